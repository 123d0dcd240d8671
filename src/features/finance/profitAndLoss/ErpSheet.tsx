import { today } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse } from '@/core/numbers';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { dayText, weekdayText } from '../cashPlan/rules';
import { AmountField } from './AmountField';
import type { PnlHost } from './host';
import type { PnlModel } from './model';
import { COST_CATEGORIES, type ErpEntry } from './records';
import { categoryText } from './words';

const formOf = (entry?: ErpEntry) => ({
  category: entry?.category ?? 'labour',
  amount: amountText(isSet(entry?.amount) ? toNumber(entry?.amount) : null),
  as_of: entry?.as_of ?? today(),
  note: entry?.note ?? '',
});

type Form = ReturnType<typeof formOf>;

type Props = {
  host: PnlHost;
  /** Missing for a new one. */
  entry?: ErpEntry;
  onClose: () => void;
};

/** What the company's books say of a category up to a day. */
export function ErpSheet({ host, entry, onClose }: Props) {
  const { pid, data: model, look, send } = host;
  const entriesOf = ({ costs }: PnlModel) => costs?.erp_rows ?? [];
  const findIn = (now: PnlModel) => entriesOf(now).find(({ id }) => id === entry?.id);
  const name = `books ${pid} ${entry?.id ?? 'new'}`;
  const draft = useDraft(name, formOf(entry && (findIn(model) ?? entry)), { proposed: !entry });
  const { values, isDirty, edit, leave, save, saveOver } = draft;
  const createOnce = useCreateOnce<number, object | undefined>(name, isDirty);

  const post = async (form: Form, id?: number) => {
    const body = { ...form, amount: moneyParse(form.amount) ?? 0 };
    await send('cost_erp_save', { ...(id && { id }), ...body });
    return body;
  };

  async function store() {
    if (entry && !isDirty) return onClose();
    const amount = moneyParse(values.amount);
    if (amount === null) throw new Error(t('Tutar girin.'));
    if (Number.isNaN(amount)) throw new Error(t('Tutar anlaşılamadı'));
    if (!values.as_of) throw new Error(t('Tarih girin.'));
    if (values.as_of > today()) throw new Error(t('Bugüne kadar bir tarih girin.'));
    const reply = entry
      ? await saveOver({
          look,
          read(now) {
            const stored = findIn(now);
            return stored && formOf(stored);
          },
          merge: { amount: mergeAs(moneyParse) },
          send: form => post(form, entry.id),
        })
      : await save(() =>
          createOnce({
            known: entriesOf(model).map(({ id }) => id),
            body: { ...values, amount: String(amount) },
            send: () => post(values),
            async find(isMine) {
              // A colleague's figure for the same day has another amount.
              const own = entriesOf(await look()).find(each => isMine(each.id, String(toNumber(each.amount))));
              return own && { reply: {}, amend: () => post(values, own.id) };
            },
          }),
        );
    if (reply) onClose();
  }

  const news = newerNotes(draft);
  return (
    <Sheet
      visible
      title={t('ERP maliyeti')}
      onClose={() => leave(onClose)}
      actions={[{ label: t('Kaydet'), primary: true, onPress: store }]}
    >
      <Select
        label={t('Kategori')}
        value={values.category}
        options={COST_CATEGORIES.map((code): Option => [code, categoryText(model, code)])}
        onChange={category => edit({ category })}
      />
      {news('category', value => categoryText(model, value))}
      <AmountField
        model={model}
        label={t('Tutar')}
        placeholder="48.200"
        value={values.amount}
        onChangeText={amount => edit({ amount })}
      />
      {news('amount')}
      <DateField
        past
        write={weekdayText}
        label={t('Hangi güne kadar')}
        value={values.as_of}
        onChange={as_of => edit({ as_of })}
      />
      {news('as_of', dayText)}
      <DraftText draft={draft} name="note" label={t('Not')} maxLength={255} />
    </Sheet>
  );
}
