import type { Context } from 'hono';
import type { PackList } from '@/steel/records';
import { stamp, today } from '../days';
import { type Actions, type Env, projectId } from '../protocol';
import { scopeOf } from '../setup/scope/scope';
import { piecesOf, unitsOf } from '../steel/figures';
import { record } from '../steel/marks';
import { SHIPPED } from '../steel/progress';
import type { Steel } from '../steel/records';
import { steelOf } from '../steel/request';
import { round } from '../work/figures';
import { piecesOn } from './content';
import { stateOf } from './packages';

type Counts = (list: PackList) => boolean;

/** The steps that shipping completes, each with the lists that count for it; a project's scope names some of them. */
function stepsBy(c: Context<Env>) {
  const { arrive, list } = scopeOf(c.var.state, projectId(c)).ship ?? {};
  const steps = new Map<string, Counts>([[SHIPPED, list => stateOf(list) !== 'prep']]);
  if (list) steps.set(list, () => true);
  if (arrive) steps.set(arrive, list => stateOf(list) === 'done');
  return [...steps];
}

type Pieces = Map<string, number>;

function moveStep(steel: Steel, step_key: string, before: Pieces, after: Pieces, changed_by: string) {
  const movedOf = (key: string) => (after.get(key) ?? 0) - (before.get(key) ?? 0);
  const hasMoved = [...before.keys(), ...after.keys()].some(movedOf);
  for (const unit of hasMoved ? unitsOf(steel) : []) {
    const { kind, record: part, leaves } = unit;
    const moved = movedOf(`${kind}:${part.id}`);
    if (!moved || !leaves.some(({ key }) => key === step_key)) continue;
    const all = piecesOf(unit);
    const known = (all * (steel.marks[kind][part.id]?.[step_key]?.pct ?? 0)) / 100;
    const there = Math.min(all, Math.max(0, round(known + moved)));
    const [work_date, pct] = [today(), round((100 * there) / all)];
    const done_at = there === all ? work_date : null;
    record(steel, kind, part.id, { step_key, pct, work_date, done_at, changed_at: stamp(), changed_by });
  }
  return hasMoved;
}

/**
 * Shipping is a step of each part: whatever a change sends off, or takes back, moves it along. What the board offers
 * follows from the step, so that is answered afterwards.
 */
export const withSteps = (changes: Actions): Actions =>
  Object.fromEntries(
    Object.entries(changes).map(([name, change]) => [
      name,
      async c => {
        if (c.req.method === 'GET') return change(c);
        const steel = steelOf(c);
        const before = stepsBy(c).map(([step, counts]) => ({ step, counts, pieces: piecesOn(steel, counts) }));
        const reply = await change(c);
        const moved = before.filter(({ step, counts, pieces }) =>
          moveStep(steel, step, pieces, piecesOn(steel, counts), c.var.user.name),
        );
        return moved.length && changes.boot ? { ...reply, ...(await changes.boot(c)) } : reply;
      },
    ]),
  );
