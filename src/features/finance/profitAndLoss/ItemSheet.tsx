import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse } from '@/core/numbers';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { numberText } from '@/core/written';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { asTrimmed } from '@/shared/forms/asTrimmed';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { dayText, weekdayText } from '../cashPlan/rules';
import { lastDay, spentOn } from '../spentOn';
import { AmountField } from './AmountField';
import type { PnlHost } from './host';
import type { PnlModel } from './model';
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

type Props = { host: PnlHost; opened: OpenItem; onClose: () => void };

export function ItemSheet({ host, opened, onClose }: Props) {
  const { pid, data: model, look, send, isBusy } = host;
  const { id } = opened;
  const findIn = ({ items }: PnlModel) => items.find(item => item.id === id);
  // A colleague may have turned it into revenue.
  const shown = (id !== undefined && findIn(model)) || opened;
  const isRevenue = shown.kind === 'revenue';
  const title = isRevenue ? t('Gelir Kalemi') : t('Gider Kalemi');
  const name = `pnl item ${pid} ${id ?? opened.kind}`;
  const draft = useDraft(name, formOf(shown));
  const { values, isDirty, edit, drop, leave, save, saveOver } = draft;
  const createOnce = useCreateOnce<number | string, object | undefined>(name, isDirty);

  const post = async (form: Form, own?: number | string) => {
    const supplier = form.kind === 'revenue' ? '' : form.supplier;
    const body = { ...form, supplier, title: form.title.trim(), amount: moneyParse(form.amount) ?? 0 };
    await send('cost_item_save', { ...(own !== undefined && { id: own }), ...body });
    return body;
  };

  async function store() {
    if (id !== undefined && !isDirty) return onClose();
    if (!values.title.trim()) throw new Error(t('Kalem adı gerekli.'));
    if (spentOn(values.kind, values.item_date) !== values.item_date) throw new Error(t('Tarih bugünden sonra olamaz.'));
    const amount = moneyParse(values.amount);
    if (Number.isNaN(amount)) throw new Error(t('Tutar anlaşılamadı'));
    if (!amount && !(await confirm(title, t('Tutar 0 görünüyor. Yine de kaydedilsin mi?'), t('Evet')))) return;
    const reply =
      id === undefined
        ? await save(() =>
            createOnce({
              known: model.items.map(item => item.id),
              body: { ...values, title: values.title.trim() },
              send: () => post(values),
              async find(isMine) {
                const own = (await look()).items.find(item => isMine(item.id, item.title ?? ''));
                return own && { reply: {}, amend: () => post(values, own.id) };
              },
            }),
          )
        : await saveOver({
            look,
            read(now) {
              const item = findIn(now);
              return item && formOf(item);
            },
            merge: { amount: mergeAs(moneyParse), title: asTrimmed },
            send: form => post(form, id),
          });
    if (reply) onClose();
  }

  async function remove() {
    if (!(await confirm(t('Sil'), t('Bu kalem silinsin mi?'), t('Sil'), true))) return;
    await decide({
      shown: model,
      look,
      find: findIn,
      wanted: null,
      send: () => send('cost_item_del', { id }),
    });
    drop();
    onClose();
  }

  const kinds: Option[] = isRevenue
    ? [['revenue', t('Gelir')]]
    : [
        ['actual', t('Kesin')],
        ['expected', t('Beklenen')],
      ];
  const news = newerNotes(draft);
  return (
    <Sheet
      visible
      title={title}
      onClose={() => leave(onClose)}
      actions={[
        ...(id === undefined ? [] : [{ label: t('Sil'), kind: 'ghost' as const, disabled: isBusy, onPress: remove }]),
        { label: t('Kaydet'), primary: true, disabled: isBusy, onPress: store },
      ]}
    >
      {!isRevenue && (
        <Select
          label={t('Tür')}
          value={values.kind}
          options={kinds}
          onChange={kind => edit({ kind, item_date: spentOn(kind, values.item_date) })}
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
      <DraftText draft={draft} name="title" label={t('Ne için')} placeholder={t('Vinç kirası')} />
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
      <DraftText draft={draft} name="note" multiline label={t('Not')} />
    </Sheet>
  );
}
