import type { PieceShipping, ShippingState, WorkUnit } from '@/steel/workRecords';
import { DONE, shopPct, workAreaPct, workMany, workPct, workShip, workSiteOpen, workUnits } from './model';
import type { WorkDoneData } from './records';

/** Where pieces are; those in the workshop are either finished or not. */
export type Place = ShippingState | 'ready';

export type WorkBanner = {
  /** Key of the server's text. */
  title: 'hg.shop_done' | 'hg.in_ship' | 'hg.in_fab' | 'hg.not_site';
  /** Pieces in each place, and the first of them. */
  places: Map<Place, { n: number; example: PieceShipping }>;
  /** Only one piece is meant. */
  one: boolean;
  /** How far the workshop is, and with which step it goes on. */
  progress: number;
  now: string;
};

/**
 * What stands in place of the steps of a part (or piece) that the area has no work on: the workshop is through with it,
 * or it hasn't come to the site. Null when its steps are to be shown.
 */
export function workBanner(
  data: Pick<WorkDoneData, 'area' | 'cols'>,
  unit: WorkUnit,
  piece = 0,
  reopened = false,
): WorkBanner | null {
  if (unit.cancelled) return null;
  const isShop = data.area === 'shop';
  const pieces = piece ? [piece] : workUnits(unit);
  const progressOf = (each: number) =>
    isShop ? (workAreaPct(data, unit, workMany(unit) ? each : 0) ?? 100) : shopPct(unit, each || 1);

  if (isShop) {
    if (!unit.has_shop || reopened || pieces.some(each => progressOf(each) < DONE)) return null;
  } else if (pieces.some(each => workSiteOpen(unit, each))) return null;

  const places: WorkBanner['places'] = new Map();
  for (const each of pieces) {
    const example = workShip(unit, each);
    const place = example.st !== 'shop' ? example.st : progressOf(each) >= DONE ? 'ready' : 'shop';
    const { n, example: first } = places.get(place) ?? { n: 0, example };
    places.set(place, { n: n + 1, example: first });
  }
  const one = pieces.length === 1;
  const next = data.cols.find(({ key }) => !unit.off.includes(key) && workPct(unit, key, piece) < DONE);
  return {
    title: isShop
      ? 'hg.shop_done'
      : places.has('yolda')
        ? 'hg.in_ship'
        : places.get('shop')?.n === pieces.length
          ? 'hg.in_fab'
          : 'hg.not_site',
    places,
    one,
    progress: progressOf(piece || (one ? 1 : 0)),
    now: (isShop ? next?.name : unit.shop[(piece || 1) - 1]?.now) ?? '',
  };
}
