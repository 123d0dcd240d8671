import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { isSet, toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse } from '@/core/numbers';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { foldTr, sortNatural } from '@/core/order';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { MoneyField } from '@/kit/MoneyField';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { newerNotes } from '@/shared/forms/newerNotes';
import { type BudgetItem, CATEGORIES, type ItemState, type Plan, PRIORITIES, type Priority, STATES } from './records';
import {
  categoryText,
  dayText,
  normDate,
  numberOf,
  priorityOf,
  priorityText,
  stateOf,
  stateText,
  weekdayText,
} from './rules';

type Props = {
  pid: number;
  query: DataQuery<Plan>;
  canWrite: boolean;
  /** Missing for a new one. */
  opened?: BudgetItem;
  /** The day of a new one. */
  start: string;
  onClose: () => void;
};

const formOf = (item: BudgetItem) => ({
  title: item.title ?? '',
  amount: amountText(isSet(item.amount) ? toNumber(item.amount) : null),
  due_date: normDate(item.due_date),
  category: item.category || 'other',
  priority: priorityOf(item) as string,
  status: stateOf(item) as string,
  supplier: item.supplier ?? '',
  note: item.note ?? '',
});

type Form = ReturnType<typeof formOf>;

const newItem = (due_date: string): Form => ({
  ...formOf({ id: 0, title: '', due_date, category: 'material' }),
  amount: '',
});

const MOST = 8;

/** Suppliers that hold what was typed. */
function suggest({ items, suppliers }: Plan, typed: string) {
  const wanted = foldTr(typed.trim());
  const names = new Set([...suppliers, ...items.map(({ supplier }) => supplier ?? '')].filter(Boolean));
  return sortNatural(
    [...names].filter(name => foldTr(name) !== wanted && foldTr(name).includes(wanted)),
    name => name,
  ).slice(0, MOST);
}

export function ItemSheet({ pid, query, canWrite, opened, start, onClose }: Props) {
  const plan = query.data as Plan;
  const findIn = ({ items }: Plan) => items.find(({ id }) => id === opened?.id);
  const item = opened && (findIn(plan) ?? opened);
  const name = `cash plan ${pid} ${opened?.id ?? 'new'}`;
  const { values, newer, isDirty, edit, drop, leave, save, saveOver } = useDraft(
    name,
    item ? formOf(item) : newItem(start),
    { proposed: !item },
  );
  const createOnce = useCreateOnce<number, object | undefined>(name, isDirty);

  const post = (form: Form, id?: number) => {
    const body = {
      ...form,
      title: form.title.trim(),
      supplier: form.supplier.trim(),
      note: form.note.trim(),
      amount: moneyParse(form.amount) ?? 0,
      ...(id && { id }),
    };
    return query.change(async () => {
      await api(`/api.php?action=budget_save&pid=${pid}`, body);
      return body;
    });
  };

  async function store() {
    if (item && !isDirty) return onClose();
    if (!values.title.trim()) throw new Error(t('Kalem adı gerekli.'));
    const amount = moneyParse(values.amount);
    // Money that comes back may stand here too.
    if (Number.isNaN(amount)) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: t('Tutar (€)') }));
    if (amount === 0 && !(await confirm(values.title, t('Tutar 0 görünüyor. Yine de kaydedilsin mi?'), t('Evet'))))
      return;
    const reply = item
      ? await saveOver({
          look: query.look,
          read(now) {
            const latest = findIn(now);
            return latest && formOf(latest);
          },
          merge: { amount: mergeAs(moneyParse) },
          send: form => post(form, item.id),
        })
      : await save(() =>
          createOnce({
            known: plan.items.map(({ id }) => id),
            body: { ...values, title: values.title.trim() },
            send: () => post(values),
            async find(isMine) {
              const own = (await query.look()).items.find(({ id, title }) => isMine(id, title));
              return own && { reply: {}, amend: () => post(values, own.id) };
            },
          }),
        );
    if (reply) onClose();
  }

  async function remove({ id, title }: BudgetItem) {
    if (!(await confirm(`${t('Sil')}: ${title}?`, '', t('Sil'), true))) return;
    await asSeen({
      shown: plan,
      look: query.look,
      read: now => ({ item: findIn(now) }),
      wanted: { item: undefined },
      send: () => query.change(() => api(`/api.php?action=budget_delete&pid=${pid}`, { id })),
    });
    drop();
    onClose();
  }

  const actions: SheetAction[] = canWrite
    ? [
        ...(item ? [{ label: t('Sil'), kind: 'ghost' as const, onPress: () => remove(item) }] : []),
        { label: t('Kaydet'), primary: true, onPress: store },
      ]
    : [];
  const lock = { disabled: !canWrite };
  const suggested = canWrite ? suggest(plan, values.supplier) : [];
  const news = newerNotes({ newer, drop });
  return (
    <Sheet
      visible
      title={t('Ödeme kalemi')}
      sub={item && numberOf(item)}
      onClose={() => leave(onClose)}
      actions={actions.map(action => ({ ...action, disabled: query.busy }))}
    >
      <TextField
        editable={canWrite}
        label={t('Ne için')}
        placeholder={t('Civata siparişi')}
        value={values.title}
        onChangeText={title => edit({ title })}
      />
      {news('title')}
      <MoneyField
        editable={canWrite}
        label={t('Tutar (€)')}
        placeholder="5000"
        keyboardType="default"
        read={moneyParse}
        value={values.amount}
        onChangeText={amount => edit({ amount })}
      />
      {news('amount')}
      <DateField
        {...EVER}
        {...lock}
        write={weekdayText}
        label={t('Gereken gün')}
        value={values.due_date}
        onChange={due_date => edit({ due_date })}
      />
      {news('due_date', dayText)}
      <Select
        {...lock}
        label={t('Kategori')}
        value={values.category}
        options={CATEGORIES.map((each): Option => [each, categoryText(each)])}
        onChange={category => edit({ category })}
      />
      {news('category', categoryText)}
      <Select
        {...lock}
        label={t('Öncelik')}
        value={values.priority}
        options={PRIORITIES.map((each): Option => [each, priorityText(each)])}
        onChange={priority => edit({ priority })}
      />
      {news('priority', value => priorityText(value as Priority))}
      <Select
        {...lock}
        label={t('Durum')}
        value={values.status}
        options={STATES.map((each): Option => [each, stateText(each)])}
        onChange={status => edit({ status })}
      />
      {news('status', value => stateText(value as ItemState))}
      <TextField
        editable={canWrite}
        label={t('Tedarikçi')}
        value={values.supplier}
        placeholder={t('Örn. Klöckner')}
        onChangeText={supplier => edit({ supplier })}
      />
      {news('supplier')}
      {suggested.length > 0 && (
        <Row>
          {suggested.map(each => (
            <Button key={each} sm title={each} onPress={() => edit({ supplier: each })} />
          ))}
        </Row>
      )}
      <TextField
        multiline
        editable={canWrite}
        label={t('Açıklama')}
        placeholder={t('Montaj için M16 civata seti, 3 hat')}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
      {news('note')}
    </Sheet>
  );
}
