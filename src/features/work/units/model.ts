import { toNumber } from '@/core/figures';
import type { PieceShipping, WorkUnit } from '@/steel/workRecords';
import { toldPieces } from '@/steel/workSteps';
import type { WorkDoneData } from './records';

/** From here on a step counts as finished: rounding takes a little off the mean of many pieces. */
export const DONE = 99.95;

/** Whether its pieces are recorded one by one. */
export const workMany = ({ n, many }: WorkUnit) => n > 1 && !many;

/** The numbers of its pieces, from 1; of a part that is recorded as a whole just that one. */
export const workUnits = (unit: WorkUnit) => Array.from({ length: workMany(unit) ? unit.n : 1 }, (_, i) => i + 1);

/**
 * What its pieces have in a step, where somebody told them apart. Other screens give the part a new value without
 * them: once their mean is another one, nobody knows of the pieces any more.
 */
export const pieceList = ({ pct, up }: Pick<WorkUnit, 'pct' | 'up'>, step: string) => toldPieces(pct[step], up[step]);

/** How far a piece is in a step; piece 0 is the part as a whole. */
export function workPct(unit: WorkUnit, step: string, piece = 0): number {
  const list = piece > 0 ? pieceList(unit, step) : null;
  return toNumber(list ? list[piece - 1] : unit.pct[step]);
}

/** How many pieces have finished a step. */
export function workDoneN(unit: WorkUnit, step: string): number {
  const list = pieceList(unit, step);
  if (list) return list.filter(pct => toNumber(pct) >= DONE).length;
  return workPct(unit, step) >= DONE ? unit.n : 0;
}

/** Where a piece is. */
export const workShip = ({ ship }: WorkUnit, piece: number): PieceShipping => ship[piece - 1] ?? { st: 'shop' };

/** How far the workshop is with a piece, as the site sees it. */
export const shopPct = ({ shop }: WorkUnit, piece: number) => (shop[piece - 1] ? toNumber(shop[piece - 1]?.p) : 100);

const AWAY = ['pk', 'yolda', 'miss'];

/** Whether the site may work on a piece: it is finished, and on no lorry. Nobody waits for a plan or a receipt. */
export const workSiteOpen = (unit: WorkUnit, piece: number) =>
  !unit.has_shop || (shopPct(unit, piece) >= DONE && !AWAY.includes(workShip(unit, piece).st));

/** How many pieces the site can't work on yet. */
export const awayN = (unit: WorkUnit) =>
  workUnits(unit).filter(piece => !workSiteOpen(unit, piece)).length * (workMany(unit) ? 1 : unit.n);

/** Whether the area has work on this step of the part now. */
export const canWork = ({ area }: Pick<WorkDoneData, 'area'>, unit: WorkUnit, step: string) =>
  !unit.cancelled &&
  !unit.off.includes(step) &&
  (area === 'shop' || workUnits(unit).some(piece => workSiteOpen(unit, piece)));

/** The key by which shipping and inspections know a part. */
export const workShipKey = (key: string) => `${key.startsWith('g:') ? 'group' : 'pos'}:${key.slice(2)}`;

/** Without stages, parts are listed by their assemblies. */
export const workByAssembly = ({ units }: Pick<WorkDoneData, 'units'>) =>
  !units.some(({ stage }) => stage) && units.some(({ asm }) => asm);

export const workZones = ({ zone }: WorkUnit) =>
  (zone ?? '')
    .split(',')
    .map(name => name.trim())
    .filter(Boolean);

/** How far a part or a piece is in the area, by the weight of its steps; null when it has none there. */
export function workAreaPct({ cols }: Pick<WorkDoneData, 'cols'>, unit: WorkUnit, piece = 0): number | null {
  let weight = 0;
  let done = 0;
  for (const { key, w } of cols) {
    if (unit.off.includes(key)) continue;
    weight += toNumber(w);
    done += toNumber(w) * workPct(unit, key, piece);
  }
  return weight ? done / weight : null;
}
