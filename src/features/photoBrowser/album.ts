import { compareNatural } from '@/core/order';
import type { PhotoBrowserData, PhotoRow } from './records';

/** The photos of one unit, inspection or NCR. */
export type Group = { key: string; photos: PhotoRow[] };

/** A reply with its photos sorted into groups, once and for all drawings. A photo may stand in several. */
export type Album = PhotoBrowserData & {
  site: PhotoRow[];
  shop: PhotoRow[];
  chat: PhotoRow[];
  /** Of parts, taken neither in the workshop nor on site. */
  noArea: PhotoRow[];
  /** By the unit's code. */
  ofUnits: Group[];
  /** Keys "i:…" and "n:…", those with the latest photo first. */
  ofInspections: Group[];
  ofNcrs: Group[];
};

export function albumOf(reply: PhotoBrowserData): Album {
  const { rows, units } = reply;
  const only = (belongs: (photo: PhotoRow) => boolean) =>
    groups(rows, photo => belongs(photo) && 'all')[0]?.photos ?? [];
  const code = ({ key }: Group) => units[key]?.code ?? '';
  const latest = (group: Group) => group.photos[0]?.at ?? '';
  const byLatest = (a: Group, b: Group) => (latest(a) < latest(b) ? 1 : latest(a) > latest(b) ? -1 : 0);
  return {
    ...reply,
    site: only(({ a }) => a === 'site'),
    shop: only(({ a }) => a === 'shop'),
    chat: only(({ s }) => s === 'chat'),
    noArea: only(({ s, a }) => s === 'part' && !a),
    ofUnits: groups(rows, ({ u }) => u).sort((a, b) => compareNatural(code(a), code(b))),
    ofInspections: groups(rows, ({ s, i }) => s === 'insp' && i && `i:${i}`).sort(byLatest),
    ofNcrs: groups(rows, ({ s, n }) => s === 'ncr' && n && `n:${n}`).sort(byLatest),
  };
}

/** In the order of the reply; a photo that a group already holds is left out. Without a key it belongs to none. */
function groups(rows: PhotoRow[], keyOf: (photo: PhotoRow) => string | false | undefined): Group[] {
  const found = new Map<string, Map<string, PhotoRow>>();
  for (const photo of rows) {
    const key = keyOf(photo);
    if (!key) continue;
    const group = found.get(key) ?? new Map();
    found.set(key, group);
    if (!group.has(photo.k)) group.set(photo.k, photo);
  }
  return Array.from(found, ([key, photos]) => ({ key, photos: [...photos.values()] }));
}

export type TabKey = 'saha' | 'atolye' | 'parcalar' | 'denetimler' | 'diger';

/** What the tabs count. */
export const countsOf = (album: Album): Record<TabKey, number> => ({
  saha: album.site.length,
  atolye: album.shop.length,
  parcalar: album.ofUnits.length,
  denetimler: album.ofInspections.length + album.ofNcrs.length,
  diger: album.chat.length + album.noArea.length,
});

/** The tab that is open until the user chooses one: the first with something in it, never the last. */
export function firstTab(album: Album | null): TabKey {
  const counts = album && countsOf(album);
  return (['saha', 'atolye', 'parcalar', 'denetimler'] as const).find(tab => counts?.[tab]) ?? 'saha';
}
