import type { PhotoRow } from './records';

export const GAP = 4;

/** What the grid leaves free at both sides of its panel. */
export const INSET = 19;

/** How many tiles stand side by side in a window of this width, and how large they are. */
export function gridOf(windowWidth: number) {
  const width = Math.min(windowWidth, 640) - 64;
  const columns = width >= 480 ? 4 : 3;
  return { columns, tile: Math.floor((width - GAP * (columns - 1)) / columns) };
}

/** Photos shown at first, and more with each press. */
export const PAGE = 60;

export type GalleryRow =
  | { is: 'day'; key: string; day: string; n: number }
  /** `from` is the place of the first one in the whole list. */
  | { is: 'tiles'; key: string; photos: PhotoRow[]; list: PhotoRow[]; from: number }
  /** `n` photos wait for a press. */
  | { is: 'more'; key: string; gallery: string; n: number };

const dayOf = (photo: PhotoRow | undefined) => photo?.at.slice(0, 10) ?? '';

/** The first `shown` photos of a list as rows of tiles under their days. */
export function galleryRows(list: PhotoRow[], shown: number, columns: number, gallery = ''): GalleryRow[] {
  const perDay = new Map<string, number>();
  for (const photo of list) perDay.set(dayOf(photo), (perDay.get(dayOf(photo)) ?? 0) + 1);

  const rows: GalleryRow[] = [];
  const limit = Math.min(shown, list.length);
  for (let from = 0; from < limit; ) {
    const day = dayOf(list[from]);
    if (!from || day !== dayOf(list[from - 1])) {
      rows.push({ is: 'day', key: `${gallery}day ${from}`, day, n: perDay.get(day) ?? 0 });
    }
    let to = from + 1;
    while (to < Math.min(from + columns, limit) && dayOf(list[to]) === day) to++;
    rows.push({ is: 'tiles', key: `${gallery}${from}`, photos: list.slice(from, to), list, from });
    from = to;
  }
  if (limit < list.length) rows.push({ is: 'more', key: `${gallery}more`, gallery, n: list.length - limit });
  return rows;
}
