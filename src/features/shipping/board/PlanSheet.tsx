import { isSame } from '@/core/isSame';
import { useTries } from '@/core/offline/useTries';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { NewerNote } from '@/shared/forms/NewerNote';
import { PlanFields } from '../forms/PlanFields';
import { shippingCapacity } from '../model/formats';
import { tripText } from '../model/load';
import { shippingPlanBody, shippingPlanDraft, shippingPlanError } from '../model/plans';
import type { ShippingBoot, ShippingPlan } from '../records';
import type { SheetCtx } from './context';

/** Opens a plan, or changes one: not over what a colleague has changed meanwhile. */
export function PlanSheet({ ctx, plan: asked }: { ctx: SheetCtx; plan?: ShippingPlan }) {
  const { pid, boot, change, closeSheet, tell } = ctx;
  const inBoot = ({ plans }: ShippingBoot) => plans.find(({ id }) => id === asked?.id);
  const plan = inBoot(boot);
  const stored = shippingPlanDraft(boot, plan ?? asked);
  const name = `shipping plan ${pid} ${stored.id}`;
  const draft = useDraft(name, stored);
  const theirs = Object.keys(draft.newer) as (keyof typeof stored)[];
  /** Tries to open one, each with the plans that there were before. */
  const { unheard, send } = useTries<number[]>(name, draft.isDirty);

  function isAsSeen(now: ShippingBoot) {
    const plan = inBoot(now);
    return !!plan && isSame(shippingPlanDraft(now, plan), stored);
  }

  /** Whether the new plan is there: the answer to an earlier press may have been lost. */
  function isMade() {
    const [known] = unheard();
    const came = boot.plans
      .filter(({ id }) => known?.includes(id) === false)
      .map(each => shippingPlanDraft(boot, each));
    return !asked && came.some(each => isSame(shippingPlanBody({ ...each, id: 0 }), shippingPlanBody(draft.values)));
  }

  async function store() {
    if (asked && !plan) throw new Error(wt('shp.deleted'));
    const fault = shippingPlanError(draft.values);
    if (fault) throw new Error(wt(...fault));
    const body = { plan: shippingPlanBody(draft.values) };
    if (isMade()) draft.drop();
    else {
      const known = boot.plans.map(({ id }) => id);
      const reply = await draft.save(() => send(known, () => change('plan_save', body, asked && isAsSeen)));
      if (!reply) return;
    }
    closeSheet();
    tell(wt('shp.saved'));
  }

  return (
    <Sheet
      visible
      title={asked ? wt('shp.plan_no', { no: asked.no }) : wt('shp.new')}
      onClose={() => draft.leave(closeSheet)}
      actions={[{ label: wt('shp.save'), primary: true, onPress: store }]}
    >
      <PlanFields vehicles={boot.vehicles} form={draft.values} onChange={draft.edit} />
      <NewerNote
        text={plan && theirs.length ? dotted(tripText(plan), shippingCapacity(plan.cap_t)) : undefined}
        onDrop={() => draft.drop(theirs)}
      />
    </Sheet>
  );
}
