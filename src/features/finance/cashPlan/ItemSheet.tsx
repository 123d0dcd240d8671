import type { DataQuery } from '@/core/data/useData';
import { checkSeen, decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { keysOf } from '@/core/keys';
import { mergeAs } from '@/core/mergeAs';
import { moneyParse } from '@/core/numbers';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { ItemFields, type ItemForm, itemForm } from './ItemFields';
import type { BudgetItem, Plan } from './records';
import { numberOf } from './rules';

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

const newItem = (due_date: string): ItemForm => ({
  ...itemForm({ id: 0, title: '', due_date, category: 'material' }),
  amount: '',
});

export function ItemSheet({ pid, query, canWrite, opened, start, onClose }: Props) {
  const plan = query.data as Plan;
  const findIn = ({ items }: Plan) => items.find(({ id }) => id === opened?.id);
  const item = opened && (findIn(plan) ?? opened);
  const name = `cash plan ${pid} ${opened?.id ?? 'new'}`;
  const draft = useDraft(name, item ? itemForm(item) : newItem(start), { proposed: !item });
  const { values, isDirty, drop, leave, save, saveOver } = draft;
  const createOnce = useCreateOnce<number, object | undefined>(name, isDirty);

  const post = (form: ItemForm, id?: number) => {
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
            return latest && itemForm(latest);
          },
          merge: { amount: mergeAs(moneyParse) },
          async send(form, changes, now) {
            // Who has paid something has paid what he saw.
            if ('status' in changes) checkSeen(itemForm(item), itemForm(findIn(now) ?? item), keysOf(changes));
            return post(form, item.id);
          },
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
    await decide({
      shown: plan,
      look: query.look,
      find: findIn,
      wanted: null,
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
  return (
    <Sheet
      visible
      title={t('Ödeme kalemi')}
      sub={item && numberOf(item)}
      onClose={() => leave(onClose)}
      actions={actions.map(action => ({ ...action, disabled: query.busy }))}
    >
      <ItemFields plan={plan} draft={draft} canWrite={canWrite} />
    </Sheet>
  );
}
