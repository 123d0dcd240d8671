import { fmtD } from '@/core/dates';
import { isSame } from '@/core/isSame';
import { keysOf } from '@/core/keys';
import { askForSecond } from '@/core/offline/useCreateOnce';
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
import type { SheetHost } from './host';

type Body = ReturnType<typeof shippingPlanBody>;

/** Opens a plan, or changes one: not over what a colleague has changed meanwhile. */
export function PlanSheet({ host, plan: asked }: { host: SheetHost; plan?: ShippingPlan }) {
  const { pid, data: boot, send, closeSheet, tell } = host;
  const inBoot = ({ plans }: ShippingBoot) => plans.find(({ id }) => id === asked?.id);
  const plan = inBoot(boot);
  const stored = shippingPlanDraft(boot, plan ?? asked);
  const name = `shipping plan ${pid} ${stored.id}`;
  const draft = useDraft(name, stored, { proposed: !asked });
  const theirs = keysOf(draft.newer);
  const { unheard, send: sendKnown } = useTries<{ known: number[]; body: Body }>(name, draft.isDirty);

  function isAsSeen(now: ShippingBoot) {
    const plan = inBoot(now);
    return !!plan && isSame(shippingPlanDraft(now, plan), stored);
  }

  /** The new plan as it is stored, if it is: the answer to an earlier press may have been lost. */
  function made() {
    const sent = unheard();
    const came = asked ? [] : boot.plans.filter(({ id }) => sent.at(-1)?.known.includes(id) === false);
    return came
      .map(each => shippingPlanBody({ ...shippingPlanDraft(boot, each), id: 0 }))
      .find(each => sent.some(({ body }) => isSame(each, body)));
  }

  async function store() {
    if (asked && !plan) throw new Error(wt('shp.deleted'));
    const fault = shippingPlanError(draft.values);
    if (fault) throw new Error(wt(...fault));
    const body = shippingPlanBody(draft.values);
    const there = made();
    if (isSame(there, body)) draft.drop();
    else {
      if (there && !(await askForSecond(dotted(fmtD(there.date), there.dest)))) return;
      const known = boot.plans.map(({ id }) => id);
      const request = () => send('plan_save', { plan: body }, asked && isAsSeen);
      if (!(await draft.save(() => sendKnown({ known, body }, request)))) return;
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
