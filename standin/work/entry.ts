import type { Context } from 'hono';
import type { WorkDoneData, WorkRowsReply } from '@/features/work/units/records';
import type { Area } from '@/steel/records';
import { addDays, today } from '../days';
import { mayOnPart } from '../parts/rights';
import { isOver } from '../projects/over';
import type { Env } from '../protocol';
import { inspectorOf } from '../quality/inspectors';
import { isInspector, mayInspect } from '../quality/rights';
import { checkedSteps } from '../quality/stages';
import { rightsOf } from '../steel/rights';
import { nameIn } from '../words';
import { columnsOf } from './columns';
import { areaIn, type Visit, visit } from './rights';
import { manualShares } from './shares';
import { workUnits } from './units';
import { workedOn } from './worked';

/** Nobody remembers what was done before. */
const DAYS_BACK = 60;

const dateIn = (c: Context<Env>) => c.req.query('date') || today();

/** `a=get` */
export function workDone(c: Context<Env>): WorkDoneData {
  const visitor = visit(c);
  const { state, pid, steel, user, areas, lock } = visitor;
  const area = areaIn(c, visitor);
  const columns = columnsOf(steel).filter(column => column.area === area);
  return {
    area,
    areas,
    today: today(),
    floor: addDays(today(), -DAYS_BACK),
    cols: columns.map(({ key, step, top, weight }) => ({
      key,
      name: nameIn(step, user.lang),
      w: weight,
      top: top?.step_key,
    })),
    lock,
    chk: checkedSteps(state, pid),
    can: rightsIn(visitor, area),
    stages: steel.stages.map(({ code, name }) => ({ code: String(code), name })),
    types: Object.fromEntries(
      steel.types.map(type => [type.type_key, { name: nameIn(type, user.lang), unit: type.unit }]),
    ),
    summary: workedOn(steel, area, dateIn(c), user.lang),
    manual: manualShares(state, pid),
    units: workUnits(visitor, area),
  };
}

function rightsIn({ state, user, pid, pages, writes }: Visit, area: Area): WorkDoneData['can'] {
  const { edit, pack, receive } = rightsOf(state, user, pid);
  return {
    write: writes(area),
    part: mayOnPart(state, user, pid, 'comment'),
    ncr: mayOnPart(state, user, pid, 'check'),
    ship: pack === true,
    receive: receive === true,
    // Every finished step opens a check: only whoever it is for can answer it.
    lot:
      mayInspect(user) && !isOver(state, pid) && isInspector(user, { assigned_to: inspectorOf(state, pid, area).id }),
    pay: edit === true,
    flow: writes(area),
    puantaj: pages.includes('puantaj'),
  };
}

/** `a=rows` */
export async function workRows(c: Context<Env>): Promise<WorkRowsReply> {
  const visitor = visit(c);
  const { keys } = await c.req.json<{ keys: string[] }>();
  const area = areaIn(c, visitor);
  return {
    units: workUnits(visitor, area, new Set(keys)),
    summary: workedOn(visitor.steel, area, dateIn(c), visitor.user.lang),
  };
}
