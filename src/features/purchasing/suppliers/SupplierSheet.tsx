import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { money } from '@/core/written';
import { Sheet } from '@/kit/Sheet';
import type { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot } from '../records';
import type { SpendSummary, SupplierSpend } from './records';
import { SupplierAdmin } from './SupplierAdmin';
import { SupplierOrders } from './SupplierOrders';
import { isSupplierOff } from './spend';
import { FIELDS, type SupplierForm, supplierForm } from './supplierForm';
import type { Spend, SpendReply } from './useSpend';

type Input = Pick<ComponentProps<typeof TextField>, 'keyboardType' | 'autoCapitalize' | 'maxLength'>;

const LABELS: Partial<SupplierForm> = { tax_no: 'tax', pay_terms: 'terms' };

const INPUTS: Partial<Record<keyof SupplierForm, Input>> = {
  phone: { keyboardType: 'phone-pad', autoCapitalize: 'none' },
  email: { keyboardType: 'email-address', autoCapitalize: 'none' },
  address: { maxLength: 255 },
  note: { maxLength: 255 },
};

const labelOf = (name: keyof SupplierForm) => wt(`p5.buy.f.${LABELS[name] ?? name}`);

type Props = {
  /** Empty for a new one. */
  opened: Partial<SupplierSpend>;
  summary: SpendSummary;
  boot: PurchaseBoot;
  spend: Spend;
  onClose: () => void;
};

/** One supplier: contact, orders, and what can be done with the entry. */
export function SupplierSheet({ opened, summary, boot, spend, onClose }: Props) {
  const { query, look, change } = spend;
  const canWrite = !!boot.can?.sup_w;

  async function send(body: SupplierForm & { id: number; new_ok?: 1 }): Promise<SpendReply | undefined> {
    const reply = await change('sup_save', body);
    if (reply?.ask !== 'sup_similar' || body.new_ok) return reply;
    const names = (reply.similar ?? []).map(each => each.name).join(', ');
    const question = wt('p5.buy.sup_sim_save', { n: reply.name, s: names });
    const isSure = await confirm(wt('p5.buy.sup_add'), question, wt('p5.buy.sup_save_any'));
    return isSure ? send({ ...body, new_ok: 1 }) : undefined;
  }

  // Somebody was given orders without being in the register: that is filled in as a new one.
  const unregistered = opened.id ? undefined : opened.name;
  const form = useRecordForm({
    name: unregistered ? `supplier ${unregistered}` : 'supplier',
    isFilled: !!unregistered,
    host: { data: summary, look },
    opened: opened.id ? opened : undefined,
    rows: ({ suppliers }): Partial<SupplierSpend>[] => suppliers.filter(({ id }) => id),
    formOf: row => supplierForm(row ?? opened),
    textOf: ({ name }) => name,
    create: values => send({ id: 0, ...values }),
    change: (values, { id }) => send({ id: id ?? 0, ...values }),
    onClose,
  });
  const { values, record: supplier = opened, leave } = form;
  const { id, name, sum, cnt } = supplier;

  const meta = wt('p5.buy.sup_meta', { s: money(sum, 'whole'), n: toNumber(cnt) });
  return (
    <Sheet
      visible
      title={name || wt('p5.buy.sup_add')}
      sub={name && dotted(meta, isSupplierOff(supplier) && wt('p5.buy.sup_off'))}
      onClose={() => !query.busy && form.close()}
      actions={[canWrite && { label: wt('common.save'), primary: true, disabled: query.busy, onPress: form.store }]}
    >
      {FIELDS.map(field =>
        canWrite ? (
          <DraftText
            key={field}
            label={labelOf(field)}
            maxLength={160}
            {...INPUTS[field]}
            editable={!query.busy}
            draft={form}
            name={field}
          />
        ) : (
          !!values[field] && (
            <View key={field}>
              <TrText style={WT.cap}>{labelOf(field)}</TrText>
              <TrText selectable style={WT.body}>
                {values[field]}
              </TrText>
            </View>
          )
        ),
      )}
      {canWrite && !!id && (
        <SupplierAdmin
          supplier={supplier}
          others={summary.suppliers.filter(each => each.id && each.id !== id && !isSupplierOff(each))}
          spend={spend}
          leave={leave}
          onDone={onClose}
        />
      )}
      {!!name && <SupplierOrders supplier={supplier} name={name} types={boot.types} extent={spend.extent} />}
    </Sheet>
  );
}
