import type { Context } from 'hono';
import type { ProductivityReply, ProgressHistoryReply, TrackingSnapshot } from '@/features/production/records';
import type { Area, ProgressBody, ProgressItem, ProgressSaveReply } from '@/steel/records';
import { days, hoursOf } from '../daily/days';
import { stamp } from '../days';
import { isHeld } from '../ncr/ncrs';
import { type Env, projectId, refuse } from '../protocol';
import { sendToCheck, withdrawCheck } from '../quality/followUp';
import type { State } from '../state';
import { sum } from '../sum';
import { nameIn } from '../words';
import { FINISHED } from '../work/figures';
import { type Leaf, leafFinder, piecesOf, type Unit } from './figures';
import { record } from './marks';
import type { Kind, Steel } from './records';
import { steelOf } from './request';
import { rightsOf } from './rights';

/** The step that an open report holds back and that only quality staff may enter. */
export const PASSED = 'kal';

/** The step of a part that has left for the site. */
export const SHIPPED = 'sah';

const isSame = (a: unknown, b: unknown) => Math.abs(Number(a) - Number(b)) < 0.005;

/** `steel_save_progress`, `steel_save_group_progress` */
export const saveProgress = (kind: Kind) => async (c: Context<Env>) => {
  const steel = steelOf(c);
  const { state, user } = c.var;
  if (!rightsOf(state, user, projectId(c)).progress) refuse('Bu işlem için yetkiniz yok.', 403);
  const { items, source = '', token = '' } = await c.req.json<ProgressBody>();
  const nameOf = namer(steel, kind, user.lang);
  const records = kind === 'group' ? steel.groups : steel.positions;
  const { unbought, needless } = buyer(steel, kind);
  const reply = { skipped_n: 0, skipped: [], skipped_lock: [], skipped_ncr: [], conflicts: [] } as Refused;

  for (const item of items) {
    const id = idOf(item);
    const { step_key, pct, work_date, reason } = item;
    const name = nameOf(id, step_key);
    const { pct: now, done_at } = steel.marks[kind][id]?.[step_key] ?? { pct: 0, done_at: null };
    // What the user saw, or what his tracking sheet held when it was exported.
    const seen = item.base_pct ?? steel.snapshots[token]?.[`${kind}:${id}|${step_key}`] ?? now;

    const refused =
      (!name && 'skipped') ||
      reasonAgainst(c, kind, id, step_key, pct) ||
      (!isSame(seen, now) && !isSame(pct, now) && 'conflicts');
    if (refused) {
      reply.skipped_n++;
      reply[refused].push(name || `${id} · ${step_key}`);
    } else {
      const who = { changed_at: stamp(), changed_by: user.name, source, reason };
      const part = records.find(each => each.id === id);
      if (part && pct > 0)
        for (const key of unbought(part, step_key)) {
          record(steel, kind, id, { step_key: key, pct: 100, work_date, done_at: work_date, isImplied: true, ...who });
        }
      record(steel, kind, id, { step_key, pct, work_date, done_at, ...who, ...dateOf(item) });
      for (const [key, before] of part && !pct ? needless(part) : []) {
        record(steel, kind, id, { step_key: key, pct: before, work_date, done_at: null, ...who });
      }
      if (pct > 0 && phaseOf(steel, step_key) === 'saha') toSite(state, projectId(c));
      // Whichever screen it comes from, a finished step goes to its check.
      if (part && now < FINISHED && pct >= FINISHED) sendToCheck(state, projectId(c), { kind, record: part }, step_key);
      const hasFinished = (each: number) => !!part && each * piecesOf({ record: part }) >= FINISHED;
      if (hasFinished(now) && !hasFinished(pct)) withdrawCheck(state, projectId(c), id, step_key);
      // What this sheet has entered is no news to it when it comes in again.
      const exported = steel.snapshots[token];
      if (exported) exported[`${kind}:${id}|${step_key}`] = pct;
    }
  }
  return reply;
};

const phaseOf = ({ steps }: Steel, key: string) => steps.find(({ step_key }) => step_key === key)?.phase || 'imalat';

/** With its first erected part a project has left fabrication. Its start stays with whoever sets it up. */
function toSite({ projects }: State, pid: number) {
  const project = projects.find(({ id }) => id === pid);
  if (project && /^(imalat|kaplama)$/.test(project.phase)) project.phase = 'montaj';
}

/** Nobody saws steel that isn't there: a part's material is bought with its first later step, and goes with the last. */
function buyer(steel: Steel, kind: Kind) {
  const leavesOf = leafFinder(steel);
  const types = new Map(steel.types.map(type => [type.type_key, type]));
  const isLater = ({ phase }: Leaf) => phase !== 'satinalma';
  function stepsOf(part: Unit['record']) {
    const marks = steel.marks[kind][part.id] ?? {};
    const leaves = leavesOf(part, types.get(part.type_key ?? ''));
    const later = leaves.filter(isLater);
    const buying = leaves.flatMap(leaf => (isLater(leaf) ? [] : leaf.key));
    return { marks, later, buying, isBegun: later.some(({ key }) => marks[key]?.pct) };
  }
  return {
    /** What isn't bought yet when this step is the first. */
    unbought(part: Unit['record'], step: string) {
      const { marks, later, buying, isBegun } = stepsOf(part);
      if (isBegun || !later.some(({ key }) => key === step)) return [];
      return buying.filter(key => marks[key]?.pct !== 100);
    },
    /** What nobody has entered as bought, when no later step is left, and what somebody had. */
    needless(part: Unit['record']) {
      const { marks, buying, isBegun } = stepsOf(part);
      return buying.flatMap((key): [string, number][] => {
        const before = marks[key]?.before;
        return isBegun || before === undefined ? [] : [[key, before]];
      });
    },
  };
}

/** Why the user can't record a step of a part, as the field of the reply that says so; empty when he can. */
export function reasonAgainst(c: Context<Env>, kind: Kind, id: string, step_key: string, pct: number) {
  const { progress, quality } = rightsOf(c.var.state, c.var.user, projectId(c));
  const phase = phaseOf(steelOf(c), step_key);
  if (progress !== true && !progress?.includes(phase)) return 'skipped';
  if (step_key !== PASSED) return '';
  if (!quality) return 'skipped_lock';
  return pct > 0 && isHeld(c.var.state, projectId(c), kind, id) ? 'skipped_ncr' : '';
}

export type Refused = Required<ProgressSaveReply> & { conflicts: string[] };

/** Without the field the step keeps its date. */
const dateOf = ({ done_at }: ProgressItem) => (done_at === undefined ? {} : { done_at });

const idOf = (item: ProgressItem) => ('group_id' in item ? item.group_id : item.position_id);

/** "ST-17 · Schweißen"; nothing for what the project doesn't have. */
function namer({ groups, positions, steps }: Steel, kind: Kind, lang?: string) {
  const labels = new Map(
    kind === 'group' ? groups.map(({ id, code }) => [id, code]) : positions.map(({ id, pos_no }) => [id, pos_no]),
  );
  return (id: string, key: string) => {
    const step = steps.find(({ step_key }) => step_key === key);
    return step && labels.has(id) ? `${labels.get(id) ?? ''} · ${nameIn(step, lang)}` : '';
  };
}

/** `steel_progress_history`: the latest first. */
export async function progressHistory(c: Context<Env>): Promise<ProgressHistoryReply> {
  const { limit } = await c.req.json<{ limit: number }>();
  return { rows: steelOf(c).changes.slice(-limit).reverse() };
}

/** `steel_productivity` */
export async function productivity(c: Context<Env>): Promise<ProductivityReply> {
  const { from, to } = await c.req.json<{ from: string; to: string }>();
  const worked = days(c.var.state, projectId(c)).filter(({ work_date }) => work_date >= from && work_date <= to);
  const hoursIn = (area: Area) => sum(worked, day => day.area === area && hoursOf(day));
  return {
    areas: [
      { area: 'imalat', hours: hoursIn('shop') },
      { area: 'montaj', hours: hoursIn('site') },
    ],
  };
}

/** `steel_tracking_snapshot` */
export async function keepSnapshot(c: Context<Env>) {
  const { token, payload } = await c.req.json<TrackingSnapshot>();
  steelOf(c).snapshots[token] = payload;
  return { ok: true };
}
