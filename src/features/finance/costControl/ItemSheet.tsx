import { View } from 'react-native';
import { fmtD } from '@/core/dates';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { money } from '@/core/written';
import type { Option } from '@/kit/choices';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { lastDay, spentOn, useDayOf } from '../spentOn';
import type { CostHost } from './host';
import { COST_CATS, type CostEntry } from './records';
import { categoryName } from './rules';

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

type Props = {
  host: CostHost;
  /** Missing for a new one. */
  opened?: CostEntry;
  onClose: () => void;
};

/** A cost that stands nowhere else: spent already, or still to come. */
export function ItemSheet({ host, opened, onClose }: Props) {
  const { data, send, tell, pid } = host;
  /** Entered elsewhere; here it can be corrected. */
  const isCredit = Number(opened?.v) < 0;

  const store = ({ title, amount, ...typed }: Form, { id }: Pick<CostEntry, 'id'> = { id: '' }) =>
    send('cost_item_save', { id, ...typed, title: title.trim(), amount: moneyParse(amount) });

  const form = useRecordForm({
    name: `cost item ${pid}`,
    host,
    opened,
    rows: ({ items }) => items.filter(({ src }) => src === 'manual'),
    formOf: (entry, { today }) => itemForm(today, entry),
    // A colleague's of the same name has another amount.
    textOf: ({ title, amount }) => dotted(title.trim(), money(moneyParse(amount))),
    check({ title, amount: typed, kind, date }) {
      const amount = moneyParse(typed) ?? 0;
      const isAmount = isCredit ? Math.abs(amount) > 0 : amount > 0;
      if (!title.trim() || !isAmount) throw new Error(wt('ml.need_title'));
      if (spentOn(kind, date) !== date) throw new Error(t('Tarih bugünden sonra olamaz.'));
    },
    create: store,
    change: store,
    merge: { amount: mergeAs(moneyParse) },
    onClose,
    onStored: () => tell(wt('rk.saved')),
  });
  const { values, edit } = form;
  const note = newerNotes(form);
  const dayOf = useDayOf(values.date);

  const text = (name: 'title' | 'supplier' | 'note', label: string, maxLength: number, placeholder?: string) => (
    <View>
      <DraftText draft={form} name={name} {...{ label, maxLength, placeholder }} />
    </View>
  );

  return (
    <Sheet
      visible
      title={wt(opened ? 'kb.edit' : 'ml.add_item')}
      onClose={form.close}
      actions={[{ label: wt('common.save'), primary: true, onPress: form.store }]}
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
        {note('amount')}
      </View>
      <Select
        label={wt('ml.f.cat')}
        options={COST_CATS.map((code): Option => [code, categoryName(data, code)])}
        value={values.category}
        onChange={category => edit({ category })}
      />
      {note('category', code => categoryName(data, code))}
      <DateField
        {...lastDay(values.kind)}
        label={wt('ml.f.date')}
        value={values.date}
        onChange={date => edit({ date })}
      />
      {note('date', fmtD)}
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
      {note('kind', kind => wt(`ml.kind.${kind}`))}
      {text('supplier', wt('ml.f.sup'), 160)}
      {text('note', wt('ml.f.note'), 2000)}
    </Sheet>
  );
}
