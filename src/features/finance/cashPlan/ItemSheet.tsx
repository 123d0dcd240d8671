import type { DataQuery } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { mergeAs } from '@/core/mergeAs';
import { moneyParse } from '@/core/numbers';
import { api } from '@/core/server/client';
import { dotted, t } from '@/core/texts';
import { trimmed } from '@/core/trimmed';
import { useRecordForm } from '@/core/useRecordForm';
import { money } from '@/core/written';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { ItemFields, type ItemForm, itemForm } from './ItemFields';
import type { BudgetItem, Plan } from './records';
import { numberOf, stateOf } from './rules';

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

  const store = (typed: ItemForm, item?: BudgetItem) =>
    query.change(async () => {
      const body = { ...trimmed(typed), amount: moneyParse(typed.amount) ?? 0, ...(item && { id: item.id }) };
      await api(`/api.php?action=budget_save&pid=${pid}`, body);
      return body;
    });

  const form = useRecordForm({
    name: `cash plan ${pid}`,
    host: { data: plan, look: query.look },
    opened,
    rows: ({ items }) => items,
    formOf: item => (item ? itemForm(item) : newItem(start)),
    // A colleague's item of the same name has another amount.
    textOf: ({ title, amount }) => dotted(title.trim(), money(moneyParse(amount))),
    async check({ title, amount: typed }) {
      if (!title.trim()) throw new Error(t('Kalem adı gerekli.'));
      const amount = moneyParse(typed);
      // Money that comes back may stand here too.
      if (Number.isNaN(amount)) throw new Error(t('Geçerli bir sayı yazın: {f}', { f: t('Tutar (€)') }));
      return amount !== 0 || confirm(title, t('Tutar 0 görünüyor. Yine de kaydedilsin mi?'), t('Evet'));
    },
    create: store,
    change: store,
    // Who has paid something has paid what he saw.
    decides: ({ status }, row) => status !== undefined && status !== stateOf(row),
    merge: { amount: mergeAs(moneyParse) },
    onClose,
  });
  const { record: item } = form;

  async function remove({ id, title }: BudgetItem) {
    if (!(await confirm(`${t('Sil')}: ${title}?`, '', t('Sil'), true))) return;
    await form.remove(() => query.change(() => api(`/api.php?action=budget_delete&pid=${pid}`, { id })));
  }

  const actions: SheetAction[] = canWrite
    ? [
        ...(item ? [{ label: t('Sil'), kind: 'ghost' as const, onPress: () => remove(item) }] : []),
        { label: t('Kaydet'), primary: true, onPress: form.store },
      ]
    : [];
  return (
    <Sheet
      visible
      title={t('Ödeme kalemi')}
      sub={item && numberOf(item)}
      onClose={form.close}
      actions={actions.map(action => ({ ...action, disabled: query.busy }))}
    >
      <ItemFields plan={plan} draft={form} canWrite={canWrite} />
    </Sheet>
  );
}
