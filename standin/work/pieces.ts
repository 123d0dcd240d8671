import type { UnitsSaveReply } from '@/features/work/units/records';
import type { PieceProgressItem } from '@/steel/workRecords';
import { labelOf, partOfKey } from '../parts/part';
import { stepName } from '../parts/revisions';
import { type Actions, projectId } from '../protocol';
import { sendToCheck, withdrawCheck } from '../quality/followUp';
import type { State } from '../state';
import { piecesOf, type Unit, unitsOf } from '../steel/figures';
import { type Refused, reasonAgainst } from '../steel/progress';
import type { Steel } from '../steel/records';
import { steelOf } from '../steel/request';
import { store } from '../store';
import { sum } from '../sum';
import { FINISHED, keyOf } from './figures';

/** How far each piece of a part is in a step, in %: by "g:g3|mon", and only where somebody told them apart. */
export const pieceValues = store((state, pid: number) => erectedOneByOne(state.steel(pid)));

/** What stands half erected was put up piece after piece. */
function erectedOneByOne({ groups, marks, steps }: Steel) {
  const onSite = steps.filter(({ phase }) => phase === 'saha').map(({ step_key }) => step_key);
  const values = new Map<string, number[]>();
  for (const { id, qty } of groups) {
    for (const step of onSite) {
      const pct = marks.group[id]?.[step]?.pct ?? 0;
      const pieces = Number(qty);
      if (pieces < 2 || pct <= 0 || pct >= 100) continue;
      const each = Array.from({ length: pieces }, (_, i) => Math.min(100, Math.max(0, pct * pieces - 100 * i)));
      values.set(`g:${id}|${step}`, each);
    }
  }
  return values;
}

const isSame = (a: number[], b: number[]) =>
  a.length === b.length && a.every((pct, i) => Math.abs(pct - Number(b[i])) < 0.01);

/** `a=units_save`: comes after the part's own progress, and refuses what that would refuse. */
export const savePieces: Actions[string] = async (c): Promise<UnitsSaveReply> => {
  const { state, user } = c.var;
  const pid = projectId(c);
  const steel = steelOf(c);
  const { items } = await c.req.json<{ items: PieceProgressItem[] }>();
  const reply: Refused = { skipped_n: 0, skipped: [], skipped_lock: [], skipped_ncr: [], conflicts: [] };
  const values = pieceValues(state, pid);
  const toldOf = pieceReader(state, pid);
  const units = new Map(unitsOf(steel).map(unit => [keyOf(unit), unit]));
  let pending = 0;
  for (const { key, step, pcts, group_pct, prev } of items) {
    const part = units.get(key) ?? partOfKey(steel, key);
    const stored = part && toldOf(part, step);
    const refused =
      !part || !fits(part, step, pcts)
        ? 'skipped'
        : reasonAgainst(c, part.kind, part.record.id, step, Math.max(...(pcts ?? [group_pct]))) ||
          (stored && !isSame(stored, prev) && !(pcts && isSame(stored, pcts)) ? 'conflicts' : '');
    if (!part || refused) {
      reply.skipped_n++;
      reply[refused || 'skipped'].push(`${part ? labelOf(part) : key} · ${stepName(steel, step, user.lang)}`);
      continue;
    }
    if (pcts) values.set(`${key}|${step}`, pcts);
    else values.delete(`${key}|${step}`);
    const isFinished = prev.some((old, i) => old < FINISHED && (pcts?.[i] ?? group_pct) >= FINISHED);
    if (isFinished && sendToCheck(state, pid, part, step)) pending++;
    const hasFinished = (pieces: number[]) => pieces.some(pct => pct >= FINISHED);
    if (hasFinished(prev) && !hasFinished(pcts ?? [group_pct])) withdrawCheck(state, pid, part.record.id, step);
  }
  return { ...reply, pending };
};

export type Tracked = Pick<Unit, 'kind' | 'record' | 'leaves'>;

const fits = (part: Tracked, step: string, pcts: number[] | null) =>
  part.leaves.some(({ key }) => key === step) &&
  (!pcts || (pcts.length === piecesOf(part) && pcts.every(pct => pct >= 0 && pct <= 100)));

/**
 * Reads how far each piece of a part is in a step, where somebody told them apart. They make up the part's own value: where
 * that has changed since, nobody knows of them any more.
 */
export function pieceReader(state: State, pid: number) {
  const { marks } = state.steel(pid);
  const values = pieceValues(state, pid);
  return (part: Pick<Unit, 'kind' | 'record'>, step: string): number[] | undefined => {
    const each = values.get(`${keyOf(part)}|${step}`);
    const pct = marks[part.kind][part.record.id]?.[step]?.pct ?? 0;
    // A finished part has no unfinished piece.
    const slack = pct < 100 ? 0.5 : 0.005;
    return each && Math.abs(sum(each, value => value) / each.length - pct) < slack ? each : undefined;
  };
}
