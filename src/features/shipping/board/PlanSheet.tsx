import { mergeAs } from '@/core/mergeAs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Sheet } from '@/kit/Sheet';
import { PlanFields } from '../forms/PlanFields';
import { shippingCapacity } from '../model/formats';
import { tripText } from '../model/load';
import { type ShippingPlanDraft, shippingPlanBody, shippingPlanDraft, shippingPlanError } from '../model/plans';
import { shippingTon } from '../model/typed';
import type { ShippingPlan } from '../records';
import type { SheetHost } from './host';

/** Opens a plan, or changes one. */
export function PlanSheet({ host, plan }: { host: SheetHost; plan?: ShippingPlan }) {
  const { pid, data: boot, look, send, closeSheet, tell } = host;
  const store = (values: ShippingPlanDraft) => send('plan_save', { plan: shippingPlanBody(values) });
  const form = useRecordForm({
    name: `shipping plan ${pid}`,
    host: { data: boot, look },
    opened: plan,
    rows: ({ plans }) => plans,
    formOf: (row, now) => shippingPlanDraft(now, row),
    textOf: values => dotted(tripText(shippingPlanBody(values)), shippingCapacity(shippingTon(values.cap_t))),
    check(values) {
      const fault = shippingPlanError(values);
      if (fault) throw new Error(wt(...fault));
    },
    create: store,
    change: store,
    merge: { cap_t: mergeAs(shippingTon) },
    onClose: closeSheet,
    onStored: () => tell(wt('shp.saved')),
  });

  return (
    <Sheet
      visible
      title={plan ? wt('shp.plan_no', { no: plan.no }) : wt('shp.new')}
      onClose={form.close}
      actions={[{ label: wt('shp.save'), primary: true, onPress: form.store }]}
    >
      <PlanFields vehicles={boot.vehicles} draft={form} />
    </Sheet>
  );
}
