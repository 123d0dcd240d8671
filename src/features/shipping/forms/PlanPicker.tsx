import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { toNumber } from '@/core/figures';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { EmptyText } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { Gate } from '@/ui/Gate';
import { firstFitting, isOver } from '../model/load';
import { shippingAssignmentBody, shippingPlanDraft, shippingPlanError } from '../model/plans';
import { shippingTon } from '../model/typed';
import { readShippingPlans, type ShippingAssignRequest, type ShippingResult } from '../records';
import { LoadAfter } from './LoadAfter';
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
  const query = useData(async () => {
    const reply = readShippingPlans(await api(`/api/ship.php?a=plans&pid=${pid}`, request));
    // Nothing moves to where it is.
    return { ...reply, plans: reply.plans.filter(({ id }) => id !== request.from) };
  }, [pid, JSON.stringify(request)]);
  const { data } = query;
  const fresh = { ...shippingPlanDraft(data ?? UNKNOWN), choice: '' };
  const draft = useDraft(useFormKey(`load ${pid}`), fresh, { proposed: true });
  const { values, edit, drop, leave, sending } = draft;
  const [chosen, choose] = useState(values.choice);

  const add = toNumber(data?.sel.kg);
  const choice = chosen || firstFitting(data?.plans ?? [], add, data?.today ?? '');
  const plan =
    choice === 'new'
      ? { no: wt('shp.new'), kg: 0, cap_t: toNumber(shippingTon(values.cap_t)) }
      : data?.plans.find(({ id }) => String(id) === choice);
  const isTooMuch = !!plan && toNumber(plan.cap_t) > 0 && isOver(toNumber(plan.kg) + add, toNumber(plan.cap_t));

  async function assign() {
    if (!plan) throw new Error(wt('shp.err.choose'));
    const fault = choice === 'new' ? shippingPlanError(values) : null;
    if (fault) throw new Error(wt(...fault));
    choose(choice);
    edit({ choice });
    const reply = await onAssign(shippingAssignmentBody(request, choice, values)).catch(error => {
      // A colleague may be loading the same trucks.
      if (!mayBeDone(error)) query.reload();
      throw error;
    });
    if (!reply) return;
    drop();
    onDone(assignedText(reply));
  }

  const hasParts = !!data?.sel.parts;

  /** What has arrived without an answer, or a colleague has planned, waits for nothing. */
  function close() {
    if (!data || hasParts) return leave(onClose);
    drop();
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt(request.from ? 'shp.move_t' : 'shp.pick_t')}
      onClose={close}
      foot={hasParts && plan && <LoadAfter plan={plan} add={add} isTooMuch={isTooMuch} />}
      actions={
        hasParts
          ? [
              {
                label: wt(isTooMuch ? 'shp.assign_any' : 'shp.assign'),
                primary: true,
                onPress: () => sending(assign()),
              },
            ]
          : []
      }
    >
      <Gate q={query}>
        {data =>
          hasParts ? (
            <PlanChoice data={data} choice={choice} onChoose={choose} draft={draft} />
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
