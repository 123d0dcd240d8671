import { confirm } from '@/core/dialogs';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse } from '@/core/numbers';
import { dotted, t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { numberText } from '@/core/written';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { dayText, weekdayText } from '../cashPlan/rules';
import { lastDay, spentOn, useDayOf } from '../spentOn';
import { AmountField } from './AmountField';
import type { PnlHost } from './host';
import { COST_CATEGORIES, type PnlItem, REVENUE_CATEGORIES } from './records';
import { categoryText, currentCode, moneyHelp, shortText } from './words';

/** One of the list, or what a new one begins with. */
export type OpenItem = Partial<PnlItem>;

function formOf(item: OpenItem) {
  const kind = item.kind || 'actual';
  const code = currentCode(item.category || 'other');
  return {
    kind,
    category:
      kind === 'revenue' ? item.category || 'nachtrag' : COST_CATEGORIES.some(each => each === code) ? code : 'other',
    title: item.title ?? '',
    amount: amountText(Number(item.amount) || null),
    item_date: item.item_date ?? '',
    supplier: item.supplier ?? '',
    note: item.note ?? '',
  };
}

type Form = ReturnType<typeof formOf>;

const sheetTitle = (kind: OpenItem['kind']) => (kind === 'revenue' ? t('Gelir Kalemi') : t('Gider Kalemi'));

type Props = { host: PnlHost; opened: OpenItem; onClose: () => void };

export function ItemSheet({ host, opened, onClose }: Props) {
  const { pid, data: model, send, isBusy } = host;
  const { id } = opened;

  const store = async (typed: Form, item?: PnlItem) => {
    const supplier = typed.kind === 'revenue' ? '' : typed.supplier;
    const body = { ...typed, supplier, title: typed.title.trim(), amount: moneyParse(typed.amount) ?? 0 };
    await send('cost_item_save', { ...(item && { id: item.id }), ...body });
    return body;
  };

  const form = useRecordForm({
    name: `pnl item ${pid}${id === undefined ? ` ${opened.kind}` : ''}`,
    host,
    opened: id === undefined ? undefined : { ...opened, id },
    rows: ({ items }) => items,
    formOf: item => formOf(item ?? opened),
    // A colleague's item of the same name has another amount.
    textOf: ({ title, amount }) => dotted(title.trim(), host.money(moneyParse(amount))),
    async check({ kind, item_date, title, amount: typed }) {
      if (!title.trim()) throw new Error(t('Kalem adı gerekli.'));
      if (spentOn(kind, item_date) !== item_date) throw new Error(t('Tarih bugünden sonra olamaz.'));
      const amount = moneyParse(typed);
      if (Number.isNaN(amount)) throw new Error(t('Tutar anlaşılamadı'));
      return !!amount || confirm(sheetTitle(kind), t('Tutar 0 görünüyor. Yine de kaydedilsin mi?'), t('Evet'));
    },
    create: store,
    change: store,
    merge: { amount: mergeAs(moneyParse) },
    onClose,
  });
  const { values, record, edit } = form;
  // A colleague may have turned it into revenue.
  const { kind } = record ?? opened;
  const isRevenue = kind === 'revenue';

  async function remove() {
    if (!(await confirm(t('Sil'), t('Bu kalem silinsin mi?'), t('Sil'), true))) return;
    await form.remove(() => send('cost_item_del', { id }));
  }

  const kinds: Option[] = isRevenue
    ? [['revenue', t('Gelir')]]
    : [
        ['actual', t('Kesin')],
        ['expected', t('Beklenen')],
      ];
  const news = newerNotes(form);
  const dayOf = useDayOf(values.item_date);
  return (
    <Sheet
      visible
      title={sheetTitle(kind)}
      onClose={form.close}
      actions={[
        ...(id === undefined ? [] : [{ label: t('Sil'), kind: 'ghost' as const, disabled: isBusy, onPress: remove }]),
        { label: t('Kaydet'), primary: true, disabled: isBusy, onPress: form.store },
      ]}
    >
      {!isRevenue && (
        <Select
          label={t('Tür')}
          value={values.kind}
          options={kinds}
          onChange={kind => edit({ kind, item_date: dayOf(kind) })}
        />
      )}
      {news('kind', value => kinds.find(([kind]) => kind === value)?.[1] ?? value)}
      <Select
        label={t('Kategori')}
        value={values.category}
        options={(isRevenue ? REVENUE_CATEGORIES : COST_CATEGORIES).map(
          (code): Option => [code, categoryText(model, code)],
        )}
        onChange={category => edit({ category })}
      />
      {news('category', value => categoryText(model, value))}
      <DraftText draft={form} name="title" label={t('Ne için')} placeholder={t('Vinç kirası')} />
      <AmountField
        model={model}
        label={t('Tutar')}
        placeholder={`${numberText(2_400_000)} / ${shortText(2_400_000)} / ${shortText(850_000)}`}
        hint={moneyHelp(values.amount)}
        autoCorrect={false}
        value={values.amount}
        onChangeText={amount => edit({ amount })}
      />
      {news('amount')}
      <DateField
        {...EVER}
        {...lastDay(values.kind)}
        clear
        write={weekdayText}
        label={t('Tarih')}
        value={values.item_date}
        onChange={item_date => edit({ item_date })}
      />
      {news('item_date', dayText)}
      {!isRevenue && (
        <TextField label={t('Tedarikçi')} value={values.supplier} onChangeText={supplier => edit({ supplier })} />
      )}
      {news('supplier')}
      <DraftText draft={form} name="note" multiline label={t('Not')} />
    </Sheet>
  );
}
