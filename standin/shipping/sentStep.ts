import { stamp, today } from '../days';
import type { Actions } from '../protocol';
import { piecesOf, unitsOf } from '../steel/figures';
import { record } from '../steel/marks';
import { SHIPPED } from '../steel/progress';
import type { Steel } from '../steel/records';
import { steelOf } from '../steel/request';
import { round } from '../work/figures';
import { contentReader, isShipment } from './content';
import { stateOf } from './packages';

/** How many pieces of each part have left for the site. */
function sentPieces(steel: Steel) {
  const contentOf = contentReader(steel);
  const sent = new Map<string, number>();
  for (const list of steel.packlists) {
    if (!isShipment(list) || stateOf(list) === 'prep') continue;
    for (const [key, n] of contentOf(list.id)) sent.set(key, (sent.get(key) ?? 0) + n);
  }
  return sent;
}

/** Sending is a step of each part: whatever a change sends off, or takes back, moves it along. */
const withStep =
  (change: Actions[string]): Actions[string] =>
  async c => {
    if (c.req.method === 'GET') return change(c);
    const steel = steelOf(c);
    const before = sentPieces(steel);
    const reply = await change(c);
    const after = sentPieces(steel);
    const movedOf = (key: string) => (after.get(key) ?? 0) - (before.get(key) ?? 0);
    const hasMoved = [...before.keys(), ...after.keys()].some(movedOf);
    for (const unit of hasMoved ? unitsOf(steel) : []) {
      const { kind, record: part, leaves } = unit;
      const moved = movedOf(`${kind}:${part.id}`);
      if (!moved || !leaves.some(({ key }) => key === SHIPPED)) continue;
      const all = piecesOf(unit);
      const known = (all * (steel.marks[kind][part.id]?.[SHIPPED]?.pct ?? 0)) / 100;
      const sent = Math.min(all, Math.max(0, round(known + moved)));
      const work_date = today();
      record(steel, kind, part.id, {
        step_key: SHIPPED,
        pct: round((100 * sent) / all),
        work_date,
        done_at: sent === all ? work_date : null,
        changed_at: stamp(),
        changed_by: c.var.user.name,
      });
    }
    return reply;
  };

export const withSteps = (changes: Actions): Actions =>
  Object.fromEntries(Object.entries(changes).map(([name, change]) => [name, withStep(change)]));
