import { today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { moneyParse } from '@/core/numbers';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { COST_CATS, type CostControl, type CostEntry } from './records';
import { categoryName } from './rules';
import type { Costs } from './useCosts';

type Props = { data: CostControl; costs: Costs; onClose: () => void };

/** What the company's books say of a category. It takes the place of all that is counted until its day. */
export function ErpSheet({ data, costs, onClose }: Props) {
  const { query, post, tell, pid } = costs;
  const draftName = `cost erp new of ${pid}`;
  const draft = useDraft(draftName, { category: 'material', amount: '', as_of: today(), note: '' }, { proposed: true });
  const { values, isDirty, edit, leave } = draft;
  const createOnce = useCreateOnce<CostEntry['id'], CostControl | undefined>(draftName, isDirty);
  const amount = moneyParse(values.amount);
  const figures = ({ items }: CostControl) => items.filter(({ src }) => src === 'erp');

  const add = () => {
    const body = { ...values, amount };
    return createOnce({
      known: figures(data).map(({ id }) => id),
      body: { ...body, amount: String(amount) },
      send: () => post('erp_save', body),
      async find(isMine) {
        const now = await query.look();
        // A colleague's figure for the same day has another amount.
        return figures(now).some(({ id, v }) => isMine(id, String(toNumber(v)))) ? { reply: now } : undefined;
      },
    });
  };

  async function save() {
    if (amount === null || Number.isNaN(amount)) throw new Error(t('Bir tutar yazın.'));
    if (values.as_of > today()) throw new Error(t('Tarih bugünden sonra olamaz.'));
    if (!(await draft.save(add))) return;
    tell(wt('rk.saved'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ml.add_erp')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      <TrText style={WT.note}>{wt('ml.f.erp_h')}</TrText>
      <Select
        label={wt('ml.f.cat')}
        options={COST_CATS.map((code): Option => [code, categoryName(data, code)])}
        value={values.category}
        onChange={category => edit({ category })}
      />
      <MoneyField
        label={wt('ml.f.amt')}
        maxLength={14}
        read={moneyParse}
        value={values.amount}
        onChangeText={text => edit({ amount: text })}
      />
      <DateField past label={wt('ml.f.asof')} value={values.as_of} onChange={as_of => edit({ as_of })} />
      <TextField label={wt('ml.f.note')} maxLength={255} value={values.note} onChangeText={note => edit({ note })} />
    </Sheet>
  );
}
