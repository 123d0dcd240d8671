import type { PlannedWeek } from '@/features/setup/checklist/records';
import type { Area } from '@/steel/records';
import { workWeeks } from '../../daily/days';
import { addDays, daysBetween, mondayOf, weekOf } from '../../days';
import { isOver } from '../../projects/over';
import { spanOf } from '../../projects/progress';
import type { Account, State } from '../../state';
import type { Steel } from '../../steel/records';
import type { RoleKey } from '../../users/records';
import { roleOf } from '../../users/roles';
import { maySetUp } from '../rights';

const LEADS: Partial<Record<RoleKey, Area>> = { site_manager: 'site', fabrication_lead: 'shop' };

/** Who runs an area also plans its people, whatever his level for setups. */
export const mayPlan = (state: State, user: Account, pid: number, area: Area) =>
  maySetUp(state, user, pid) || (LEADS[roleOf(user)] === area && !isOver(state, pid));

/** The people of each week: planned, and who was there. */
export function manpowerOf(state: State, user: Account, pid: number) {
  const steel = state.steel(pid);
  const worked = workWeeks(state, pid);
  const each = <T>(of: (area: Area) => T) => ({ shop: of('shop'), site: of('site') });
  return {
    weeks: weeksOf(steel),
    plan: each(area => Object.fromEntries(planOf(steel, area).map(({ week, planned }) => [week, planned]))),
    actual: each(area =>
      Object.fromEntries(worked.filter(week => week.area === area).map(week => [weekOf(week.monday).k, week.heads])),
    ),
    can_plan: each(area => mayPlan(state, user, pid, area)),
  };
}

const planOf = ({ manpower }: Steel, area: Area) => manpower.filter(each => each.area === area);

/** From the first to the last planned day. */
function weeksOf(steel: Steel): PlannedWeek[] {
  const { start, end } = spanOf(steel);
  if (!start || !end) return [];
  const first = mondayOf(start);
  const n = Math.max(0, daysBetween(first, mondayOf(end)) / 7 + 1);
  return Array.from({ length: n }, (_, i) => addDays(first, 7 * i)).map(mon => ({ w: weekOf(mon).k, mon }));
}

/** An area without any planned people follows its stages again. */
export function planHeads(steel: Steel, area: Area, weeks: Record<string, number>) {
  const others = steel.manpower.filter(each => each.area !== area || !(each.week in weeks));
  const planned = Object.entries(weeks).flatMap(([week, planned]) => (planned > 0 ? { area, week, planned } : []));
  steel.manpower = [...others, ...planned];
}
