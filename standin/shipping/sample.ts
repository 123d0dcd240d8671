import { today, workday } from '../days';
import { HALL, PLAIN } from '../sample/projects';
import { doneIn, labelsOf, piecesOf, type Unit, unitsOf } from '../steel/figures';
import { SHIPPED } from '../steel/progress';
import type { Steel } from '../steel/records';
import { contentReader, isShipment } from './content';
import { entry, line, pieces } from './lines';
import { detailOf, nameOf, POOL, trucks } from './planning';
import type { Load, LogEntry, Shipments, TruckPlan } from './records';

const DESTINATION = 'Regensburg, Osthafenstraße 14, Tor 2';

const PACKER = 'Jonas Reuter';

/** What the usual lorry carries, in tonnes. */
const USUAL = 24;

export function sampleShipments(steel: Steel, pid: number): Shipments {
  const plans = samplePlans(steel, pid);
  const loads = sampleLoads(steel);
  for (const { id, status } of pid === HALL ? steel.packlists : []) {
    if (status !== 'hazirlik') continue;
    Object.assign(loads.get(id) ?? {}, { plan_no: 'SP-001', std: [{ product_id: 101, n: 24 }] });
  }
  const [first] = trucks({ plans });
  const [back] = first?.pieces.keys() ?? [];
  const [shipment] = steel.packlists.filter(({ status }) => status === 'teslim').slice(-1);
  return {
    cap_t: USUAL,
    plans,
    last_plan: Math.max(...plans.map(({ id }) => id)),
    last_list: Math.max(0, ...steel.packlists.map(({ id }) => Number(id) || 0)),
    loads,
    back: new Map(pid === HALL && back ? [[back, { reason: 'out', no: shipment?.no ?? '', n: 1 }]] : []),
    log: [...sampleLog(steel, loads), ...trucks({ plans }).map(planOpened)].sort((a, b) => (a.at < b.at ? -1 : 1)),
    notes: pid === HALL ? [sampleNote()] : [],
    answers: new Map(),
  };
}

/** The next lorry takes most of what is ready, and a van what will be. */
function samplePlans(steel: Steel, pid: number): TruckPlan[] {
  const units = unitsOf(steel);
  const inShop = units.filter(({ kind, record }) => !steel.marks[kind][record.id]?.[SHIPPED]?.done_at);
  const doneOf = (unit: Unit) =>
    doneIn(steel, { ...unit, leaves: unit.leaves.filter(({ key }) => key !== SHIPPED) }, 'shop');
  const ready = inShop.filter(unit => (doneOf(unit) ?? 0) > 0.999).slice(0, 6);
  const soon = inShop.filter(unit => !ready.includes(unit) && (doneOf(unit) ?? 0) > 0.75).slice(0, 2);
  const packed = contentReader(steel);
  const away = new Set(steel.packlists.filter(isShipment).flatMap(({ id }) => [...packed(id).keys()]));
  const bought = inShop.filter(unit => doneOf(unit) === null && !away.has(`${unit.kind}:${unit.record.id}`));
  const part = (parts: Unit[], share = 1) =>
    new Map(parts.map(unit => [`${unit.kind}:${unit.record.id}`, Math.ceil(piecesOf(unit) * share)]));

  const plan = (id: number, vehicle: string, cap_t: number, inDays: number, pieces: TruckPlan['pieces']): TruckPlan => {
    const known = inDays ? { date: workday(today(), inDays), dest: DESTINATION } : { date: '', dest: '' };
    return { id, vehicle, cap_t, ...known, pieces };
  };
  if (pid === PLAIN) return [plan(POOL, '', 0, 0, part(ready)), plan(1, 'diger', 3.5, 0, new Map())];
  if (pid !== HALL) return [plan(POOL, '', 0, 0, new Map())];
  const van = plan(2, 'kamyonet', 1.2, 4, part(soon));
  return [
    plan(POOL, '', 0, 0, part(bought.slice(2, 3), 0.5)),
    plan(1, 'tir', USUAL, 2, new Map([...part(ready, 0.6), ...part(bought.slice(0, 2))])),
    { ...van, over_by: PACKER, over_at: `${workday(today(), -1)} 16:20` },
  ];
}

/** The last receipt lacked two pieces, if there were as many. */
function sampleLoads(steel: Steel) {
  const piecesOf = contentReader(steel);
  const loads = steel.packlists.filter(isShipment).map(({ id, ship_date }): [string, Load] => {
    const [key = '', n = 0] = [...piecesOf(id)].at(-1) ?? [];
    const isShort = steel.packlist_items[id]?.some(({ recv_status }) => recv_status === 'missing');
    return [
      id,
      {
        eta: workday(ship_date ?? today(), ship_date ? 1 : 2),
        taken: [],
        back: new Map(),
        std: [],
        missing: new Map(isShort ? [[key, Math.min(2, n)]] : []),
        loaded: new Set(),
        photos: [],
      },
    ];
  });
  return new Map(loads);
}

function sampleLog(steel: Steel, loads: Map<string, Load>): LogEntry[] {
  const contentOf = contentReader(steel);
  const labels = labelsOf(steel);
  return steel.packlists.filter(isShipment).flatMap(({ id, no, ship_date, received_at, received_by }) => {
    const content = contentOf(id);
    const { eta = '', missing } = loads.get(id) ?? {};
    const n = [...content.values()].reduce((all, each) => all + each, 0);
    const made = line.created(no ?? '', { parts: content.size, n, std: 0, eta });
    const lacks = [...(missing ?? [])].map(([key, lost]) => pieces(labels.get(key.replace(/^\w+:/, '')) ?? '', lost));
    return [
      entry('pack', made, PACKER, `${workday(ship_date ?? today(), -1)} 14:05`),
      ...(ship_date ? [entry('send', line.sent(no ?? '', eta), PACKER, `${ship_date} 06:50`)] : []),
      ...(received_at
        ? [entry('recv', line.received(no ?? '', received_by ?? '', lacks), received_by ?? null, received_at)]
        : []),
    ];
  });
}

const planOpened = (plan: TruckPlan) =>
  entry('plan', line.plan(nameOf(plan), true, detailOf(plan)), PACKER, `${workday(today(), -1)} 15:40`);

const sampleNote = () => ({
  id: 1,
  note_no: 'LS 88-1204',
  sender: 'Schraubenwerk Gessler GmbH & Co. KG',
  plate: null,
  received_at: `${workday(today(), -4)} 09:15`,
  entered_at: `${workday(today(), -3)} 07:05`,
  by: 'Emre Çağlayan',
  note: '2 kasa M24 cıvata, 1 palet conta',
  photos: [],
});
