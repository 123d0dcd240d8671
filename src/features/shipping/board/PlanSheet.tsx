import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/shell/kit/Sheet';
import { PlanFields } from '../forms/PlanFields';
import { shippingPlanBody, shippingPlanDraft, shippingPlanError } from '../model/plans';
import type { ShippingBoot, ShippingPlan } from '../records';
import type { BoardCtx } from './context';

/** Opens a plan, or changes one: not over what a colleague has changed meanwhile. */
export function PlanSheet({ ctx, plan: asked }: { ctx: BoardCtx; plan?: ShippingPlan }) {
  const { pid, boot, change, closeSheet, tell } = ctx;
  const inBoot = ({ plans }: ShippingBoot) => plans.find(({ id }) => id === asked?.id);
  const stored = shippingPlanDraft(boot, inBoot(boot) ?? asked);
  const { values, edit, save, leave } = useDraft(`shipping plan ${pid} ${stored.id}`, stored);

  function isAsSeen(now: ShippingBoot) {
    const plan = inBoot(now);
    return !!plan && isSame(shippingPlanDraft(now, plan), stored);
  }

  async function store() {
    const fault = shippingPlanError(values);
    if (fault) throw new Error(wt(...fault));
    const body = { plan: shippingPlanBody(values) };
    if (!(await save(() => change('plan_save', body, asked && isAsSeen)))) return;
    closeSheet();
    tell(wt('shp.saved'));
  }

  return (
    <Sheet
      visible
      title={asked ? wt('shp.plan_no', { no: asked.no }) : wt('shp.new')}
      onClose={() => leave(closeSheet)}
      actions={[{ label: wt('shp.save'), primary: true, onPress: store }]}
    >
      <PlanFields vehicles={boot.vehicles} form={values} onChange={edit} />
    </Sheet>
  );
}
