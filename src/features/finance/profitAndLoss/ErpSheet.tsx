import { today } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse } from '@/core/numbers';
import { dotted, t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { dayText, weekdayText } from '../cashPlan/rules';
import { AmountField } from './AmountField';
import type { PnlHost } from './host';
import { COST_CATEGORIES, type ErpEntry } from './records';
import { categoryText, moneyText } from './words';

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
export function ErpSheet({ host, entry: opened, onClose }: Props) {
  const { pid, data: model, send } = host;

  const store = async (typed: Form, entry?: ErpEntry) => {
    const body = { ...typed, amount: moneyParse(typed.amount) ?? 0 };
    await send('cost_erp_save', { ...(entry && { id: entry.id }), ...body });
    return body;
  };

  const form = useRecordForm({
    name: `books ${pid}`,
    host,
    opened,
    rows: ({ costs }) => costs?.erp_rows ?? [],
    formOf,
    textOf: ({ category, amount }) =>
      dotted(categoryText(model, category), moneyText(model, moneyParse(amount), 'exact')),
    check({ amount: typed, as_of }) {
      const amount = moneyParse(typed);
      if (amount === null) throw new Error(t('Tutar girin.'));
      if (Number.isNaN(amount)) throw new Error(t('Tutar anlaşılamadı'));
      if (!as_of) throw new Error(t('Tarih girin.'));
      if (as_of > today()) throw new Error(t('Bugüne kadar bir tarih girin.'));
    },
    create: store,
    change: store,
    merge: { amount: mergeAs(moneyParse) },
    onClose,
  });
  const { values, edit } = form;

  const news = newerNotes(form);
  return (
    <Sheet
      visible
      title={t('ERP maliyeti')}
      onClose={form.close}
      actions={[{ label: t('Kaydet'), primary: true, onPress: form.store }]}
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
      <DraftText draft={form} name="note" label={t('Not')} maxLength={255} />
    </Sheet>
  );
}
