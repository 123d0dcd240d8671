import type { Context } from 'hono';
import type { AwNcr, AwNcrList, AwPiece } from '@/features/work/board/records';
import type { NcrBody, WorkNcrCheck } from '@/features/work/forms/records';
import { isOpen, ncrs, type PieceNcr, raise } from '../../ncr/ncrs';
import { type Env, refuse } from '../../protocol';
import { type Visit, visit } from '../rights';
import { CHECK_KEYS, CHECKS, groupOf } from './checks';
import { boardParts, pieceIn } from './parts';
import { reports } from './reports';
import { need } from './rights';

/** Who did a kind of work on a piece, and who had checked it. */
export function historyOf(piece: AwPiece, work: string): Omit<PieceNcr, 'at' | 'photos'> {
  const check = piece.q[work];
  const doers = piece.g[groupOf(work) ?? '']?.p ?? [];
  return { k: piece.k, work, doers, ...(check && { qc_by: check.by, qc_res: check.res }) };
}

/** `a=check` */
export function knownOf(c: Context<Env>): WorkNcrCheck {
  const { key = '', k, work = '' } = c.req.query();
  const { piece } = pieceIn(visit(c), key, Number(k));
  const { doers, qc_by: by, qc_res: res } = historyOf(piece, work);
  return { doers, grp: !!groupOf(work), qc: res === undefined ? null : { by, res } };
}

/** `a=ncr_create` */
export async function createNcr(c: Context<Env>) {
  const visitor = visit(c);
  need(visitor, 'ncr');
  const { key, k, work, at, text, photos } = await c.req.json<NcrBody>();
  const { part, piece } = pieceIn(visitor, key, k);
  if (!text.trim() && !photos.length) refuse('Neyin uygun olmadığını yazın (ya da fotoğraf ekleyin).');
  const { code: no } = raise(visitor.state, visitor.pid, {
    unit_kind: part.kind,
    unit_id: part.id,
    label: piece.pos,
    descr: text.trim(),
    created_by: visitor.user.name,
    piece: { ...historyOf(piece, work), at, photos },
  });
  return { no };
}

/** What an inspection has looked at. */
const workOf = (stage?: string) => CHECK_KEYS.find(check => stage && CHECKS[check].stage === stage) ?? 'other';

/** `a=list&v=ncr`: the latest first. */
export function listNcrs(visitor: Visit): AwNcrList {
  const { state, pid } = visitor;
  const parts = new Map(boardParts(visitor).map(part => [part.key, part]));
  const written = reports(state, pid);
  const list = ncrs(state, pid).flatMap((ncr): AwNcr[] => {
    const { unit_kind, unit_id, code, label, descr, created_by, created_at, insp, piece } = ncr;
    const key = `${unit_kind === 'group' ? 'g' : 'p'}:${unit_id}`;
    const part = parts.get(key);
    if (!part || (ncr.area_sel !== 'shop' && !piece)) return [];
    const k = piece?.k ?? 1;
    const row = part.rows[k - 1];
    const work = piece?.work ?? workOf(insp?.stage_key);
    return [
      {
        no: code,
        open: isOpen(ncr),
        key,
        k,
        pos: row?.pos ?? label,
        work,
        at: piece?.at ?? 'shop',
        text: descr,
        doers: piece?.doers ?? (row ? historyOf(row, work).doers : []),
        qc_by: piece?.qc_by,
        qc_res: piece?.qc_res,
        qc_id: written.has(`${key}|${k}|${work}`) ? `${key}|${k}|${work}` : null,
        by: created_by,
        date: created_at.slice(0, 10),
      },
    ];
  });
  return {
    list: list.reverse(),
    open: list.filter(({ open }) => open).length,
    by_doer: count(list.flatMap(({ doers }) => doers)),
    by_qc: count(list.flatMap(({ qc_by }) => qc_by ?? [])),
  };
}

function count(names: string[]) {
  const counts: Record<string, number> = {};
  for (const name of names) counts[name] = (counts[name] ?? 0) + 1;
  return counts;
}
