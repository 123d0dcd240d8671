import { useState } from 'react';
import { useData } from '@/core/data/useData';
import { addDays } from '@/core/dates';
import { n0 } from '@/core/figures';
import { decimalParse, decimalText } from '@/core/numbers';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { EmptyText } from '@/shell/kit/notices';
import { Sheet } from '@/shell/kit/Sheet';
import { Gate } from '@/ui/Gate';
import { LoadChoice } from './LoadChoice';
import { firstFitting, isOver } from './load';
import { readShippingPlans, type ShipPlanBody, type ShipPlanReply, type ShipPlanRequest } from './records';
import { sendNew } from './sendNew';

type Props = {
  pid: number;
  /** "pos:p12", "group:g3" */
  keys: readonly string[];
  /** The only one to go; without it all that are ready. */
  piece?: number;
  onClose: () => void;
  onDone: (message: string) => void;
};

/** Puts parts on a truck: one that is planned already, or a new one. */
export function WorkShipForm({ pid, keys, piece, onClose, onDone }: Props) {
  const request: ShipPlanRequest = { keys: [...keys], n: piece ? 1 : null, early: 0, from: null };
  const q = useData(
    () => api(`/api/ship.php?a=plans&pid=${pid}`, request).then(readShippingPlans),
    [pid, JSON.stringify(request)],
  );
  const { data } = q;
  const [chosen, setChosen] = useState('');
  const { values, edit, drop, leave } = useDraft(`load ${pid}`, {
    date: data ? addDays(data.today, 3) : '',
    vehicle: 'tir',
    cap_t: decimalText(data?.vehicles.tir ?? data?.cap_t ?? 21),
    dest: data?.dest ?? '',
  });

  const plan = data?.plans.find(({ id }) => String(id) === (chosen || firstFitting(data.plans, n0(data.sel.kg))));
  const cap = plan ? n0(plan.cap_t) : n0(decimalParse(values.cap_t));
  const isTooMuch = !!data && cap > 0 && isOver(n0(plan?.kg) + n0(data.sel.kg), cap);

  async function assign() {
    if (!plan && !(cap >= 0.5 && cap <= 100)) throw new Error(wt('shp.err.cap'));
    const target = plan
      ? { plan: Number(plan.id) }
      : { new: { date: values.date, vehicle: values.vehicle, cap_t: cap, dest: values.dest.trim() } };
    const body: ShipPlanBody = { ...request, lean: 1, ...target };
    const { result } = await sendNew<ShipPlanReply>(`/api/ship.php?a=plan_add&pid=${pid}`, body, piece);
    drop();
    onDone(wt(result.over ? 'shp.assigned_over' : 'shp.assigned', { no: result.no ?? '' }));
  }

  return (
    <Sheet
      visible
      title={wt('shp.pick_t')}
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
            <LoadChoice {...{ data, plan, cap, isTooMuch }} form={values} onChange={edit} onPlan={setChosen} />
          ) : (
            <EmptyText>{wt('shp.none_sel')}</EmptyText>
          )
        }
      </Gate>
    </Sheet>
  );
}
