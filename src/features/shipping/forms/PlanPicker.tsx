import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { n0 } from '@/core/figures';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { EmptyText } from '@/shell/kit/notices';
import { Sheet } from '@/shell/kit/Sheet';
import { Gate } from '@/ui/Gate';
import { firstFitting, isOver } from '../model/load';
import { shippingAssignmentBody, shippingPlanDraft, shippingPlanError } from '../model/plans';
import { shippingTon } from '../model/typed';
import { readShippingPlans, type ShippingAssignRequest, type ShippingResult } from '../records';
import { PlanChoice } from './PlanChoice';

type Props = {
  pid: number;
  request: ShippingAssignRequest;
  /** Sends `plan_add`; undefined when nothing was sent. */
  onAssign: (
    body: ReturnType<typeof shippingAssignmentBody>,
  ) => Promise<{ result?: ShippingResult | null } | undefined>;
  onClose: () => void;
  onDone: (message: string) => void;
};

const UNKNOWN = { today: '', vehicles: {}, cap_t: 0 };

/** Puts parts on a truck: one that is planned already, or a new one. */
export function PlanPicker({ pid, request, onAssign, onClose, onDone }: Props) {
  const q = useData(async () => {
    const reply = readShippingPlans(await api(`/api/ship.php?a=plans&pid=${pid}`, request));
    // Nothing moves to where it is.
    return { ...reply, plans: reply.plans.filter(({ id }) => id !== request.from) };
  }, [pid, JSON.stringify(request)]);
  const { data } = q;
  const [chosen, setChosen] = useState('');
  const { values, edit, drop, leave } = useDraft(`load ${pid}`, shippingPlanDraft(data ?? UNKNOWN));

  const wanted = data && (chosen || firstFitting(data.plans, n0(data.sel.kg)));
  const plan = data?.plans.find(({ id }) => String(id) === wanted);
  const cap = plan ? n0(plan.cap_t) : n0(shippingTon(values.cap_t));
  const isTooMuch = !!data && cap > 0 && isOver(n0(plan?.kg) + n0(data.sel.kg), cap);

  async function assign() {
    const fault = plan ? null : shippingPlanError(values);
    if (fault) throw new Error(wt(...fault));
    const reply = await onAssign(shippingAssignmentBody(request, plan ? String(plan.id) : 'new', values));
    if (!reply) return;
    drop();
    onDone(assignedText(reply));
  }

  return (
    <Sheet
      visible
      title={wt(request.from ? 'shp.move_t' : 'shp.pick_t')}
      onClose={() => leave(onClose)}
      actions={
        data?.sel.parts
          ? [{ label: wt(isTooMuch ? 'shp.assign_any' : 'shp.assign'), primary: true, onPress: assign }]
          : []
      }
    >
      <Gate q={q}>
        {data =>
          data.sel.parts ? (
            <PlanChoice {...{ data, plan, cap, isTooMuch }} form={values} onChange={edit} onPlan={setChosen} />
          ) : (
            <EmptyText>{wt('shp.none_sel')}</EmptyText>
          )
        }
      </Gate>
    </Sheet>
  );
}

/** Tells which plan took the parts, and whether they were too much for it. */
export const assignedText = ({ result }: { result?: ShippingResult | null }) =>
  wt(result?.over ? 'shp.assigned_over' : 'shp.assigned', { no: result?.no ?? '' });
