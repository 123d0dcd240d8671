import type { Context } from 'hono';
import type { PartDetail, PartStep, PartUnit, StepValue } from '@/features/parts/part/records';
import { today } from '../days';
import { pagesOf } from '../menus';
import { standing } from '../ncr/ofReports';
import { type Env, projectId } from '../protocol';
import { countPlaces, placeFinder } from '../shipping/places';
import type { Account, State } from '../state';
import { capOf, doneIn, piecesOf } from '../steel/figures';
import { PASSED } from '../steel/progress';
import { sum } from '../sum';
import { isNamed } from '../users/names';
import { roleOf } from '../users/roles';
import { nameIn } from '../words';
import { fieldReports } from './fieldReports';
import { notes } from './notes';
import { labelOf, type Part, partOf } from './part';
import { listsOf, storage } from './places';
import { qualityOf } from './quality';
import { cancelledParts, revisionsOf } from './revisions';
import { mayOnPart } from './rights';
import { workOn } from './work';

/** `a=get`, and the answer to most changes. */
export function detailOf(c: Context<Env>): PartDetail {
  const { state, user } = c.var;
  const pid = projectId(c);
  const part = partOf(c);
  const { steel, kind, key, record } = part;
  const log = steel.changes.filter(change => (kind === 'group' ? change.group_id : change.position_id) === record.id);
  const own = <T extends { unit: string }>(records: T[]) => records.filter(({ unit }) => unit === key);
  return {
    unit: {
      ...unitOf(part, user.lang),
      storage: storage(state, pid).get(key),
      cancelled: cancelledParts(state, pid).get(key),
    },
    steps: stepsOf(part, user.lang),
    pct: valuesOf(part, log),
    prog: progressOf(part),
    today: today(),
    comments: own(notes(state, pid))
      .filter(({ deleted_by }) => !deleted_by)
      .map(note => ({ ...note, mine: isNamed(user, note.created_by) })),
    reports: own(fieldReports(state, pid)).map(report => standing(state, pid, report)),
    ...qualityOf(state, user, pid, part),
    log: log.toReversed(),
    work: workOn(state, pid, part).reverse(),
    ship: listsOf(part),
    revs: revisionsOf(state, pid, part, user.lang),
    loc: { c: countPlaces(placeFinder(state, pid)(part), piecesOf(part)), n: piecesOf(part) },
    storage_areas: [...new Set(storage(state, pid).values())].filter(Boolean).sort(),
    ...rightsOf(state, user, pid),
    ...closedTo(user, pid),
  };
}

/** What stands on a page of the menu, too, by the key of its row. */
const ON_PAGES: Record<string, Partial<PartDetail>> = {
  tracking: { comments: [] },
  restpunkte: { reports: [] },
  inspect: { inspections: [], qual: null },
  ncr: { ncr: {}, qual: null },
  daily: { work: [] },
  shipping: { ship: [] },
  partrev: { revs: [] },
};

/** An outside viewer reads no more of a part than his menu opens to him. A crew has to know why a part is held. */
export function closedTo(user: Account, pid: number): Partial<PartDetail> {
  if (roleOf(user) !== 'viewer') return {};
  const open = pagesOf(user, pid);
  return Object.assign({}, ...Object.entries(ON_PAGES).map(([row, nothing]) => (open.includes(row) ? {} : nothing)));
}

function unitOf(part: Part, lang?: string): PartUnit {
  const { steel, kind, record, type, members } = part;
  const isGroup = kind === 'group';
  const group = !isGroup && steel.groups.find(({ id }) => id === record.group_id);
  const names = isGroup ? [record.name] : [record.profile, record.description];
  return {
    id: record.id,
    kind,
    label: labelOf(part),
    descr: names.filter(Boolean).join(' · '),
    type_name: type && nameIn(type, lang),
    kg: sum(members, position => position.weight_total_kg),
    qty: isGroup ? null : piecesOf(part),
    material: record.material,
    assembly: record.assembly,
    stage: record.stage,
    zone: record.zone,
    plan_start: record.plan_start,
    plan_end: record.plan_end,
    fab_start: record.fab_start,
    fab_end: record.fab_end,
    mont_start: record.mont_start,
    mont_end: record.mont_end,
    phase: type?.scope_area === 'saha' ? 'saha' : 'imalat',
    group: group ? { id: group.id, label: group.code ?? '' } : null,
    members: isGroup
      ? members.map(({ id, pos_no, profile, qty, weight_total_kg }) => ({ id, pos_no, profile, qty, weight_total_kg }))
      : [],
    member_count: isGroup ? members.length : null,
    note: record.note,
  };
}

function stepsOf({ steel, leaves }: Part, lang?: string): PartStep[] {
  const parents = new Map(steel.steps.map(({ step_key, parent_key }) => [step_key, parent_key]));
  const own = new Set(leaves.flatMap(({ key }) => [key, parents.get(key)]));
  return steel.steps
    .filter(({ step_key }) => own.has(step_key))
    .map(step => ({
      key: step.step_key,
      name: nameIn(step, lang),
      parent: step.parent_key,
      phase: step.phase,
      quality: step.step_key === PASSED,
      weight: step.weight_pct,
      color: step.color,
    }));
}

function valuesOf({ steel, kind, record }: Part, log: Part['steel']['changes']) {
  const last = new Map(log.map(change => [change.step_key, change]));
  const marks = Object.entries(steel.marks[kind][record.id] ?? {});
  return Object.fromEntries(
    marks.map(([key, { pct, done_at }]): [string, StepValue] => {
      const { changed_at, changed_by } = last.get(key) ?? {};
      return [key, { pct, done_at, updated_at: changed_at, updated_by: changed_by }];
    }),
  );
}

function progressOf(part: Part): PartDetail['prog'] {
  const { steel } = part;
  const cap = capOf(steel);
  const percent = (done: number | null) => (done === null ? null : Math.round(done * 10_000) / 100);
  const total = doneIn(steel, part) ?? 0;
  const [shop, site] = (['shop', 'site'] as const).map(area => percent(doneIn(steel, part, area)));
  return { done: total >= 0.995, total: percent((total * cap) / 100), shop, site, cap };
}

const rightsOf = (state: State, user: Account, pid: number) => ({
  can_comment: mayOnPart(state, user, pid, 'comment'),
  can_check: mayOnPart(state, user, pid, 'check'),
  can_moderate: mayOnPart(state, user, pid, 'moderate'),
  can_storage: mayOnPart(state, user, pid, 'storage'),
  can_plan_fab: mayOnPart(state, user, pid, 'plan_fab'),
  can_plan_mont: mayOnPart(state, user, pid, 'plan_mont'),
});
