import { today } from '@/core/dates';
import { moneyParse } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { money } from '@/core/written';
import type { Option } from '@/kit/choices';
import { MoneyField } from '@/kit/MoneyField';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { CostHost } from './host';
import { COST_CATS } from './records';
import { categoryName } from './rules';

type Props = { host: CostHost; onClose: () => void };

/** What the company's books say of a category. It takes the place of all that is counted until its day. */
export function ErpSheet({ host, onClose }: Props) {
  const { data, send, tell, pid } = host;
  const nameText = (category: string, amount: unknown) => dotted(categoryName(data, category), money(amount));
  const form = useRecordForm({
    name: `cost erp ${pid}`,
    host,
    rows: ({ items }) => items.filter(({ src }) => src === 'erp'),
    formOf: () => ({ category: 'material', amount: '', as_of: today(), note: '' }),
    textOf: ({ category, amount }) => nameText(category, moneyParse(amount)),
    check({ amount: typed, as_of }) {
      const amount = moneyParse(typed);
      if (amount === null || Number.isNaN(amount)) throw new Error(t('Bir tutar yazın.'));
      if (as_of > today()) throw new Error(t('Tarih bugünden sonra olamaz.'));
    },
    create: typed => send('erp_save', { ...typed, amount: moneyParse(typed.amount) }),
    found: ({ cat, v }, now) => ({ text: nameText(cat, v), reply: now }),
    onClose,
    onStored: () => tell(wt('rk.saved')),
  });
  const { values, edit } = form;

  return (
    <Sheet
      visible
      title={wt('ml.add_erp')}
      onClose={form.close}
      actions={[{ label: wt('common.save'), primary: true, onPress: form.store }]}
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
