import { fmtD } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { DONE } from '../units/model';
import type { AwBoard, AwCheckKey, AwGroupKey, AwPart, AwPiece, AwStage } from './records';

export const AW_CHECKS: readonly AwCheckKey[] = ['shape', 'measure', 'weld', 'paint', 'kk'];

/** What people do on a piece, with the checks that follow. `kk` follows everything. */
export const AW_GROUPS: readonly { group: AwGroupKey; checks: readonly AwCheckKey[] }[] = [
  { group: 'mont', checks: ['shape', 'measure'] },
  { group: 'weld', checks: ['weld'] },
  { group: 'paint', checks: ['paint'] },
];

/** Which pieces to show. `ret`: only those with a rejected check. */
export type AwFilter = { q: string; ret: boolean };

export const NO_FILTER: AwFilter = { q: '', ret: false };

/** A part with the pieces that are shown, and the name of its stage. */
export type AwShownPart = AwPart & { stage: string };

type AwShownStage = Omit<AwStage, 'parts'> & { parts: AwShownPart[] };

const stageName = ({ name, code }: Pick<AwStage, 'name' | 'code'>) => name || code;

/** Pieces of parts without a number have no label of their own. */
export const pieceName = ({ name }: Pick<AwPart, 'name'>, { pos, k }: Pick<AwPiece, 'pos' | 'k'>) =>
  pos || dotted(name, String(k));

export const awHasRet = ({ q }: Pick<AwPiece, 'q'>) => Object.values(q).some(check => check && check.res === 'ret');

/** Made once for each piece: a search looks at all of them with every letter. */
const texts = new WeakMap<AwPiece, string>();

function textOf(piece: AwPiece, { no }: AwPart): string {
  const text = texts.get(piece) ?? foldTr(`${piece.pos} ${no}`);
  texts.set(piece, text);
  return text;
}

/** The pieces to show, by stage and part. */
export function awStages({ stages }: Pick<AwBoard, 'stages'>, { q, ret }: AwFilter): AwShownStage[] {
  const wanted = foldTr(q.trim());
  const isShown = (piece: AwPiece, part: AwPart) =>
    (!wanted || textOf(piece, part).includes(wanted)) && (!ret || awHasRet(piece));
  return stages.flatMap(stage => {
    const parts = stage.parts.flatMap(part => {
      const rows = part.rows.filter(piece => isShown(piece, part));
      return rows.length ? { ...part, rows, stage: stageName(stage) } : [];
    });
    return parts.length ? { ...stage, parts } : [];
  });
}

/** How many pieces of a part need a look: nobody is named for their work, a check is due, or one was rejected. */
export const awMissing = ({ rows }: Pick<AwPart, 'rows'>) => ({
  miss: sum(rows, ({ g }) => Number(AW_GROUPS.some(({ group }) => toNumber(g[group]?.pct) > 0 && !g[group]?.p.length))),
  due: sum(rows, ({ due }) => Number(!!due)),
  ret: sum(rows, piece => Number(awHasRet(piece))),
});

/** Whether any check of the part has passed. */
export const awPassed = ({ rows }: Pick<AwPart, 'rows'>) =>
  rows.some(({ q }) => Object.values(q).some(check => check && check.res === 'ok'));

/** Where a piece is; empty while it hasn't left. */
export function awShip(ship: AwPiece['ship'], writeDate: (day: string) => string = fmtD): string {
  if (!ship?.st) return '';
  const d = ship.date ? writeDate(ship.date) : '';
  const no = ship.no ?? '';
  switch (ship.st) {
    case 'site':
      return wt('hg.aw_ship_site', { d });
    case 'miss':
      return wt('hg.st_miss', { no });
    case 'yolda':
      return wt('hg.aw_ship_way', { d, no });
    case 'pk':
      return wt('hg.st_pk', { no });
    default:
      return wt('hg.st_plan');
  }
}

/** A piece, and the key of the step that it waits for; "done" when it has them all. */
export type AwStepRow = {
  /** Another one once a colleague has passed the piece on: it is no longer what was ticked. */
  id: string;
  stage: AwShownStage;
  part: AwShownPart;
  piece: AwPiece;
  at: string;
};

/** Found once for each piece, which comes with its steps: passing one on looks at all of them again. */
const waiting = new WeakMap<AwPiece, string>();

/** Empty for a piece without steps. */
function waitsFor(piece: AwPiece, steps: AwBoard['steps']): string {
  const { st } = piece;
  const next = () => steps.find(({ key }) => key in st && toNumber(st[key]) < DONE)?.key ?? 'done';
  const at = waiting.get(piece) ?? (Object.keys(st).length ? next() : '');
  waiting.set(piece, at);
  return at;
}

export function awStepRows(board: Pick<AwBoard, 'stages' | 'steps'>, filter: AwFilter): AwStepRow[] {
  return awStages(board, filter).flatMap(stage =>
    stage.parts.flatMap(part =>
      (part.cx ? [] : part.rows).flatMap(piece => {
        const at = waitsFor(piece, board.steps);
        return at ? { id: `${part.key}|${piece.k}|${at}`, stage, part, piece, at } : [];
      }),
    ),
  );
}
