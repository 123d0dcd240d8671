import { fmtD } from '@/core/dates';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { partHref } from '@/shell/links/partHref';
import type { Album, Group, TabKey } from './album';
import { areaText, inspectionMark, type Mark, ncrCode, ncrMark, photoCount } from './captions';
import { type GalleryRow, galleryRows, PAGE } from './gallery';
import { inspectionHref, type Link, ncrHref } from './links';
import type { PhotoRow } from './records';

/** A unit, inspection or NCR to choose. */
export type GroupRow = {
  is: 'group';
  key: string;
  cover: PhotoRow | undefined;
  title: string;
  sub?: string;
  marks?: Mark[];
  count: string;
  date: string;
};

export type Row = GalleryRow | GroupRow | { is: 'heading' | 'text'; key: string; text: string };

/** What stands under a tab: a panel of rows, with or without a head of its own. */
type Content = {
  /** The search box of a long list: what it says while it is empty. */
  search?: string;
  /** Leads from one unit or record back to all. */
  back?: string;
  title?: string;
  lead?: string;
  open?: Link;
  rows: Row[];
};

type Asked = {
  pid: number;
  /** The chosen unit, inspection or NCR. */
  selected: string | null;
  query: string;
  columns: number;
  /** How many photos of a gallery to show, when they are more than at first. */
  shown: Record<string, number>;
};

const LONG = 8;

/** Whether a search keeps an entry with this text. */
export const isFound = (text: string, query: string) => foldTr(text).includes(foldTr(query.trim()));

const note = (text: string): Row[] => [{ is: 'text', key: text, text }];
const heading = (text: string): Row => ({ is: 'heading', key: text, text });

export function contentOf(album: Album, tab: TabKey, asked: Asked): Content {
  const gallery = (photos: PhotoRow[], empty: string, name = ''): Row[] =>
    photos.length ? galleryRows(photos, asked.shown[name] ?? PAGE, asked.columns, name) : note(empty);

  switch (tab) {
    case 'saha':
      return { rows: gallery(album.site, wt('fo.empty_site')) };
    case 'atolye':
      return { rows: gallery(album.shop, wt('fo.empty_shop')) };
    case 'parcalar': {
      if (asked.selected === null) return allUnits(album, asked);
      const { photos, ...head } = oneUnit(album, asked.selected, asked);
      return { ...head, rows: gallery(photos, wt('fo.empty_parts')) };
    }
    case 'denetimler': {
      if (asked.selected === null) return allChecks(album, asked);
      const { photos, ...head } = oneCheck(album, asked.selected, asked);
      return { ...head, rows: gallery(photos, wt('fo.empty_insp')) };
    }
    case 'diger': {
      const { chat, noArea } = album;
      const chats = [heading(wt('fo.s_chat')), ...gallery(chat, '', 'chat')];
      const others = [heading(wt('fo.s_noarea')), ...note(wt('fo.s_noarea_h')), ...gallery(noArea, '', 'noArea')];
      const rows = [...(chat.length ? chats : []), ...(noArea.length ? others : [])];
      return { rows: rows.length ? rows : note(wt('fo.empty_other')) };
    }
  }
}

const photosOf = (groups: Group[], key: string) => groups.find(group => group.key === key)?.photos ?? [];

const groupRow = ({ key, photos }: Group, row: Pick<GroupRow, 'title' | 'sub' | 'marks'>, day = ''): GroupRow => ({
  is: 'group',
  key,
  cover: photos[0],
  ...row,
  count: photoCount(photos.length),
  date: fmtD(day || photos[0]?.at),
});

function allUnits({ ofUnits, units }: Album, { query }: Asked): Content {
  const rows = ofUnits.flatMap(group => {
    const { code = '', name = '' } = units[group.key] ?? {};
    return isFound(`${code} ${name}`, query)
      ? groupRow(group, { title: code || wt('fo.unknown_part'), sub: name })
      : [];
  });
  return {
    search: ofUnits.length > LONG ? wt('fo.search_part') : undefined,
    rows: rows.length ? rows : note(ofUnits.length ? wt('fo.no_match_part') : wt('fo.empty_parts')),
  };
}

function oneUnit({ ofUnits, units }: Album, key: string, { pid }: Asked) {
  const unit = units[key];
  const photos = photosOf(ofUnits, key);
  return {
    photos,
    back: wt('fo.all_parts'),
    title: unit?.code || wt('fo.unknown_part'),
    lead: dotted(unit?.name, photoCount(photos.length)),
    open: unit && { label: wt('fo.open_part'), href: partHref(pid, key) },
  };
}

const isWritten = (mark: Mark | null): mark is Mark => Boolean(mark?.text);

/** The id behind "i:" or "n:". */
const idOf = (key: string) => key.slice(2);

function allChecks(album: Album, { query }: Asked): Content {
  const { ofInspections, ofNcrs, insp } = album;
  const inspections = ofInspections.flatMap(group => {
    const { no = '', label = '', area, st, at } = insp[idOf(group.key)] ?? {};
    if (!isFound(`${no} ${label}`, query)) return [];
    const marks = [{ text: areaText(area), tone: 'mut' } as const, inspectionMark(st, 'prog')].filter(isWritten);
    return groupRow(group, { title: dotted(no, label), marks }, at);
  });
  const ncrs = ofNcrs.flatMap(group => {
    const code = ncrCode(idOf(group.key), album);
    const mark = ncrMark(album.ncr[idOf(group.key)]?.st);
    return isFound(code, query) ? groupRow(group, { title: code, marks: mark ? [mark] : [] }) : [];
  });
  const all = ofInspections.length + ofNcrs.length;
  const rows = [
    ...(inspections.length ? [heading(`${wt('fo.s_insp')} ${inspections.length}`), ...inspections] : []),
    ...(ncrs.length ? [heading(`${wt('fo.s_ncr')} ${ncrs.length}`), ...ncrs] : []),
  ];
  return {
    search: all > LONG ? wt('fo.search_insp') : undefined,
    rows: rows.length ? rows : note(all ? wt('fo.no_match_insp') : wt('fo.empty_insp')),
  };
}

function oneCheck(album: Album, key: string, { pid }: Asked) {
  const id = idOf(key);
  const back = wt('fo.all_insp');
  if (key.startsWith('n:')) {
    const photos = photosOf(album.ofNcrs, key);
    return {
      photos,
      back,
      title: ncrCode(id, album),
      lead: dotted(album.ncr[id] && ncrMark(album.ncr[id].st)?.text, photoCount(photos.length)),
      open: { label: wt('fo.open_ncr'), href: ncrHref(pid, id) },
    };
  }
  const { no = '', label, area, st, at, u } = album.insp[id] ?? {};
  const photos = photosOf(album.ofInspections, key);
  return {
    photos,
    back,
    title: wt('fo.s.insp', { no }),
    lead: dotted(label, areaText(area), inspectionMark(st)?.text, fmtD(at), photoCount(photos.length)),
    open: { label: wt('fo.open_insp'), href: inspectionHref(pid, { u }, album) },
  };
}
