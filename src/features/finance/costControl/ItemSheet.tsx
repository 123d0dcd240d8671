import { View } from 'react-native';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse } from '@/core/numbers';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { money } from '@/core/written';
import type { Option } from '@/kit/choices';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { NewerNote } from '@/shared/forms/NewerNote';
import { lastDay, spentOn, useDayOf } from '../spentOn';
import { COST_CATS, type CostControl, type CostEntry } from './records';
import { categoryName } from './rules';
import type { Costs } from './useCosts';

const itemForm = (today: string, entry?: CostEntry) => ({
  title: entry?.title ?? '',
  category: entry?.cat ?? 'other',
  amount: amountText(Number(entry?.v) || null),
  date: entry?.d ?? today,
  kind: entry?.kind ?? 'actual',
  supplier: entry?.supplier ?? '',
  note: entry?.note ?? '',
});

type Form = ReturnType<typeof itemForm>;

const textOf = (title: string | null | undefined, amount: unknown) => dotted(title?.trim(), money(amount));

type Props = {
  data: CostControl;
  costs: Costs;
  /** Missing for a new one. */
  opened?: CostEntry;
  onClose: () => void;
};

/** A cost that stands nowhere else: spent already, or still to come. */
export function ItemSheet({ data, costs, opened, onClose }: Props) {
  const { query, post, tell, pid } = costs;
  const manual = ({ items }: CostControl) => items.filter(({ src }) => src === 'manual');
  const find = (now: CostControl) => manual(now).find(({ id }) => id === opened?.id);
  const draftName = `cost item ${opened ? opened.id : 'new'} of ${pid}`;
  const draft = useDraft(draftName, itemForm(data.today, opened && (find(data) ?? opened)), {
    proposed: !opened,
  });
  const { values, newer, isDirty, edit, drop, leave } = draft;
  const dayOf = useDayOf(values.date);
  const createOnce = useCreateOnce<CostEntry['id'], CostControl | undefined>(draftName, isDirty);
  /** Entered elsewhere; here it can be corrected. */
  const isCredit = Number(opened?.v) < 0;

  const store = ({ title, amount, ...form }: Form, id: CostEntry['id'] = '') =>
    post('cost_item_save', { id, ...form, title: title.trim(), amount: moneyParse(amount) });

  const add = () =>
    createOnce({
      known: manual(data).map(({ id }) => id),
      // A colleague's of the same name has another amount.
      body: { ...values, text: textOf(values.title, moneyParse(values.amount)) },
      send: () => store(values),
      async find(isMine) {
        const stored = manual(await query.look()).find(({ id, title, v }) => isMine(id, textOf(title, v)));
        return stored && { reply: undefined, amend: () => store(values, stored.id) };
      },
    });

  const update = () =>
    draft.saveOver({
      look: query.look,
      read(now) {
        const entry = find(now);
        return entry && itemForm(now.today, entry);
      },
      send: latest => store(latest, opened?.id),
      merge: { amount: mergeAs(moneyParse) },
    });

  async function save() {
    const amount = moneyParse(values.amount) ?? 0;
    const isAmount = isCredit ? Math.abs(amount) > 0 : amount > 0;
    if (!values.title.trim() || !isAmount) throw new Error(wt('ml.need_title'));
    if (spentOn(values.kind, values.date) !== values.date) throw new Error(t('Tarih bugünden sonra olamaz.'));
    if (!(await (opened ? update() : draft.save(add)))) return;
    tell(wt('rk.saved'));
    onClose();
  }

  const text = (name: 'title' | 'supplier' | 'note', label: string, maxLength: number, placeholder?: string) => (
    <View>
      <DraftText draft={draft} name={name} {...{ label, maxLength, placeholder }} />
    </View>
  );

  return (
    <Sheet
      visible
      title={wt(opened ? 'kb.edit' : 'ml.add_item')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      {text('title', wt('ml.f.title'), 200, wt('ml.f.title_ph'))}
      <View>
        <MoneyField
          label={wt('ml.f.amt')}
          maxLength={14}
          read={moneyParse}
          // The keypad has no minus.
          keyboardType={isCredit ? 'default' : 'decimal-pad'}
          value={values.amount}
          onChangeText={amount => edit({ amount })}
        />
        <NewerNote text={newer.amount} onDrop={() => drop(['amount'])} />
      </View>
      <Select
        label={wt('ml.f.cat')}
        options={COST_CATS.map((code): Option => [code, categoryName(data, code)])}
        value={values.category}
        onChange={category => edit({ category })}
      />
      <DateField
        {...lastDay(values.kind)}
        label={wt('ml.f.date')}
        value={values.date}
        onChange={date => edit({ date })}
      />
      <Select
        label={wt('ml.f.kind')}
        hint={wt('ml.f.kind_h')}
        options={[
          ['actual', wt('ml.kind.actual')],
          ['expected', wt('ml.kind.expected')],
        ]}
        value={values.kind}
        onChange={kind => edit({ kind, date: dayOf(kind) })}
      />
      {text('supplier', wt('ml.f.sup'), 160)}
      {text('note', wt('ml.f.note'), 2000)}
    </Sheet>
  );
}
