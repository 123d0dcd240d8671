import type { Context } from 'hono';
import type { ByStep, SteelBaseReply } from '@/steel/records';
import { workWeeks } from '../daily/days';
import { weekOf } from '../days';
import { seesMoney } from '../finance/rights';
import { stageFigures } from '../planning/stageFigures';
import { workersOf } from '../planning/stagePlan/workers';
import { codeOf } from '../planning/stages';
import { type Env, projectId } from '../protocol';
import { sum } from '../sum';
import { doneIn, unitsOf } from './figures';
import type { Mark, Steel } from './records';
import { projectName, steelOf } from './request';
import { rightsOf } from './rights';

/** `steel_get_all` */
export function getAll(c: Context<Env>): SteelBaseReply {
  const steel = steelOf(c);
  const { edit, progress } = rightsOf(c.var.state, c.var.user, projectId(c));
  const { steps, types, stages, groups, positions, listen, packlists, packlist_items, project } = steel;
  const { marks, variant, coating, manpower, crews } = steel;
  const booked = stageFigures(c.var.state, projectId(c)).stages;
  return {
    steps,
    types,
    stages: stages.map(stage => ({ ...stage, actual_hours: booked.get(codeOf(stage.code))?.h })),
    stage_workers: crews,
    ...workersOf(c.var.state, projectId(c)),
    groups,
    positions,
    listen,
    packlists,
    packlist_items,
    // What was quoted is for whoever may see money.
    project: {
      ...project,
      name: projectName(c.var.state, projectId(c)),
      ...(!seesMoney(c.var.user) && { quoteLabour: null, quoteMaterial: null }),
    },
    meta: { steel_progress_variant: variant, steel_default_coating: coating },
    steel_progress_variant: variant,
    ...(variant === 'manual' && { progress_pct: progressByHand(steel) }),
    progress_phases: Array.isArray(progress) ? progress : null,
    can_edit: edit === true,
    can_progress: progress !== undefined,
    progress: { ...ofMembers(steel), ...each(marks.pos, mark => mark.pct) },
    progress_dates: each(marks.pos, mark => mark.done_at),
    progress_start: starts(marks.pos),
    progress_hist: each(marks.pos, mark => mark.hist),
    group_progress: each(marks.group, mark => mark.pct),
    group_progress_dates: each(marks.group, mark => mark.done_at),
    group_progress_start: starts(marks.group),
    group_progress_hist: each(marks.group, mark => mark.hist),
    work_days: 5,
    work_hours: 8,
    weekly_hours: workWeeks(c.var.state, projectId(c)).map(({ area, monday, heads }) => ({
      area: area === 'shop' ? 'imalat' : 'montaj',
      yw: weekOf(monday).yw,
      heads,
    })),
    manpower,
  };
}

/** The app weighs parts by their types; shares that people set are the server's business. */
const progressByHand = (steel: Steel) => sum(unitsOf(steel), unit => unit.points * (doneIn(steel, unit) ?? 0));

function each<T>(marks: ByStep<Mark>, value: (mark: Mark) => T): ByStep<T> {
  const ofUnit = (steps: Record<string, Mark>) =>
    Object.fromEntries(Object.entries(steps).map(([key, mark]) => [key, value(mark)]));
  return Object.fromEntries(Object.entries(marks).map(([id, steps]) => [id, ofUnit(steps)]));
}

/** The day of the first entry. */
const starts = (marks: ByStep<Mark>) =>
  Object.fromEntries(
    Object.entries(marks).map(([id, steps]) => {
      const days = Object.values(steps).map(({ hist }) => hist[0]?.[0] ?? '');
      return [id, days.sort()[0] ?? ''];
    }),
  );

/** The parts of an assembly are as far as the assembly. */
function ofMembers({ marks, positions }: Steel) {
  const progress = each(marks.group, mark => mark.pct);
  return Object.fromEntries(
    positions.flatMap(({ id, group_id }) => (group_id && progress[group_id] ? [[id, progress[group_id]]] : [])),
  );
}
