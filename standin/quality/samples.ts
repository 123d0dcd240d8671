import type { Context } from 'hono';
import type { Env } from '../protocol';
import { sum } from '../sum';
import { boardParts, pieceIn } from '../work/board/parts';
import { byHand, rates } from '../work/board/picks';
import { boardRights } from '../work/board/rights';
import { visit } from '../work/rights';
import { inspections } from './inspections';
import type { Inspection } from './records';
import { need } from './rights';

/** `a=sample`: the pieces that are picked for a full check, as workshop tracking shows them. */
export function readSample(c: Context<Env>) {
  const visitor = visit(c);
  const { state, pid, steel } = visitor;
  const can = boardRights(visitor);
  const stageNames = new Map(steel.stages.map(({ code, name }) => [String(code), name || String(code)]));
  const last = new Map<string, Inspection>();
  for (const check of inspections(state, pid)) {
    last.set(`${check.target_id} ${check.target_label}`, check);
  }
  const pieces = boardParts(visitor).flatMap(({ key, kind, id, no, name, prof, stage, rows }) => {
    const weight = kind === 'pos' ? steel.positions.find(each => each.id === id)?.weight_unit_kg : null;
    const kg =
      Number(weight) ||
      sum(
        steel.positions.filter(({ group_id }) => group_id === id),
        each => each.weight_total_kg,
      ) / rows.length;
    return rows.map(({ k, pos, smp }) => {
      const check = last.get(`${id} ${pos}`) ?? last.get(`${id} ${no}`);
      const insp = check && {
        id: check.id,
        seq: check.seq,
        status: check.status,
        who: check.done_by ?? check.assigned_to_name,
      };
      const stage_name = stageNames.get(stage) ?? stage;
      return { sid: `${key}|${k}`, kind, id, label: pos, prof, name, stage_name, kg, cls: smp, insp: insp ?? null };
    });
  });
  const chosen = byHand(state, pid);
  const rows = pieces.filter(({ cls }) => cls);
  return {
    rate: rates(state, pid).rate,
    n: rows.length,
    tot: pieces.length,
    auto_n: rows.filter(({ cls }) => cls !== 'hand').length,
    can_rate: can.rate,
    can_edit: can.sample,
    units: pieces
      .filter(({ cls }) => !cls)
      .map(({ sid, label, prof, stage_name: stage }) => ({ sid, label, prof, stage })),
    rows,
    removed: pieces.flatMap(({ sid, label, prof, stage_name }) => {
      const choice = chosen.get(sid);
      return choice && !choice.isIn ? [{ sid, label, prof, stage_name, cls: choice.cls }] : [];
    }),
  };
}

/** `a=sample_set` */
export async function setSample(c: Context<Env>) {
  const visitor = visit(c);
  need(boardRights(visitor).sample === true);
  const { sid, op } = await c.req.json<{ sid: string; op: 'add' | 'remove' }>();
  const [key = '', k] = sid.split('|');
  const { piece } = pieceIn(visitor, key, Number(k));
  const all = byHand(visitor.state, visitor.pid);
  all.set(sid, { isIn: op === 'add', cls: piece.smp || all.get(sid)?.cls || 'hand' });
  return readSample(c);
}
