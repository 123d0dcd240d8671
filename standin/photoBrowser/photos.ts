import type { PhotoBrowserData, PhotoRow } from '@/features/photoBrowser/records';
import { messages } from '../chat/messages';
import { entries } from '../dismantling/entries';
import { ncrs } from '../ncr/ncrs';
import { inspections } from '../quality/inspections';
import { stageName } from '../quality/stages';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import { seeded } from '../steel/sample/random';
import { store } from '../store';

/** How many photos each project has. */
const COUNTS: Record<number, number> = { [HALL]: 5000, 12: 214, 3: 860 };

/** What is photographed at a step, as the photo's record has it; `of` names the picture in the folder beside. */
type Shot = { of: Scene; c?: string } & Pick<PhotoRow, 's' | 'x' | 'a' | 'st'>;

/** By the letters that begin a photo's key. */
export const SCENES = {
  fr: 'frame',
  ho: 'hoist',
  jo: 'joint',
  fo: 'foot',
  st: 'stairs',
  tr: 'trestles',
  se: 'seam',
  we: 'welding',
  pr: 'primer',
  pl: 'plates',
  lo: 'lorry',
  no: 'note',
};
export type Scene = keyof typeof SCENES;

const shop = { s: 'part', x: 'shop', a: 'shop' } as const;
const site = { s: 'part', x: 'site', a: 'site' } as const;

const SHOTS: Record<string, Shot[]> = {
  tes: [
    { of: 'lo', s: 'ship', a: 'shop', c: 'Profiller eksiksiz indirildi.' },
    { of: 'no', s: 'ship', a: 'shop' },
  ],
  mrk: [{ of: 'pl', ...shop, c: 'Angerissen nach Zeichnung, Index B.' }],
  kes: [
    { of: 'pl', ...shop, c: 'Bohrbild passt, Grat entfernt.' },
    { of: 'tr', ...shop },
  ],
  cat: [
    { of: 'tr', s: 'aw', x: 'shape', a: 'shop', st: 'ok' },
    { of: 'tr', s: 'aw', x: 'measure', a: 'shop', st: 'ok', c: 'Länge +1 mm, Diagonalen gleich.' },
  ],
  kay: [
    { of: 'we', ...shop },
    { of: 'se', s: 'aw', x: 'weld', a: 'shop', st: 'ok', c: 'Kehlnaht a5 umlaufend.' },
    { of: 'se', ...shop, st: 'nok', c: 'Einbrandkerbe an der Steife, nachschweißen.' },
  ],
  kal: [
    { of: 'se', s: 'insp', a: 'shop' },
    { of: 'pl', s: 'insp', a: 'shop', c: 'Lochabstand nachgemessen.' },
    { of: 'tr', s: 'insp', a: 'shop' },
  ],
  kgn: [{ of: 'lo', s: 'ship', x: 'note', a: 'shop' }],
  kap: [
    { of: 'pr', s: 'aw', x: 'paint', a: 'shop', st: 'ok', c: 'Schichtdicke 92 µm im Mittel.' },
    { of: 'pr', s: 'part', x: 'quality' },
  ],
  sah: [
    { of: 'lo', s: 'ship', x: 'note', a: 'site', c: 'Zwei Lagen, mit Gurten gesichert.' },
    { of: 'no', s: 'ship', x: 'note', a: 'site' },
  ],
  mon: [
    { of: 'ho', ...site, c: 'Vinçle yerine alındı, 2 saat sürdü.' },
    { of: 'jo', ...site, st: 'ok', c: 'Cıvatalar torklandı ve işaretlendi.' },
    { of: 'fr', s: 'diary', a: 'site' },
    { of: 'fo', s: 'field', a: 'site', c: 'Harç için kalıp hazır.' },
    { of: 'st', ...site },
  ],
  skk: [{ of: 'se', ...site, c: 'Baustellennaht, Wetterschutz gestellt.' }],
  rot: [{ of: 'jo', s: 'field', x: 'defect', a: 'site', st: 'done', c: 'Boya çizilmiş, rötuş yapıldı.' }],
};

/** The photos of a project, the latest first: taken whenever a step of a part was reported. */
export const photos = store((state, pid: number): PhotoRow[] => {
  const { changes } = state.steel(pid);
  const done = inspections(state, pid).filter(({ done_at }) => done_at);
  const checks = new Map(done.map(check => [`${check.target_kind}:${check.target_id}`, check]));
  const reports = new Map(ncrs(state, pid).map(ncr => [`${ncr.unit_kind}:${ncr.unit_id}`, ncr.key]));
  const random = seeded(pid);
  const rows: PhotoRow[] = [];

  const count = COUNTS[pid] ?? 0;
  for (let id = 1; id <= count; id++) {
    const change = changes[Math.floor(((id - 1) / count) * changes.length)];
    const step = change?.reason ? 'kal' : (change?.step_key.slice(0, 3) ?? '');
    const shots = SHOTS[step] ?? [];
    const shot = shots[Math.floor(random() * shots.length)];
    if (!change || !shot) continue;

    const { of, ...rest } = shot;
    const { group_id, position_id, work_date } = change;
    const photo: PhotoRow = { k: `${of}-${id}`, at: change.changed_at, by: change.changed_by ?? '', ...rest };
    const u = group_id ? `group:${group_id}` : `pos:${position_id}`;
    const [check, ncr] = [checks.get(u), reports.get(u)];
    if (!['ship', 'diary'].includes(photo.s)) photo.u = u;
    if (photo.s === 'diary') photo.d = work_date ?? '';
    if (photo.s === 'aw') photo.uk = u;
    if (ncr && step.startsWith('ka') && random() < 0.5) {
      Object.assign(photo, { s: 'ncr', n: ncr, x: random() < 0.3 ? 'fix' : undefined });
    } else if (photo.s === 'insp') {
      // A loose part that is no sample has been looked at without a record.
      Object.assign(photo, check ? { i: String(check.id), at: check.done_at } : { s: 'part', x: 'quality' });
    }
    rows.push(photo);
  }
  return latestFirst(rows.reverse());
});

const latestFirst = (rows: PhotoRow[]) => rows.sort((a, b) => (a.at === b.at ? 0 : a.at < b.at ? 1 : -1));

/** With those of the dismantling log and the chat, which keep their own. */
export function allPhotos(state: State, pid: number): PhotoRow[] {
  const dismantled = entries(state, pid).flatMap(({ picture: k, at, by }): PhotoRow[] =>
    k ? [{ k, at: at?.slice(0, 16) ?? '', by: by ?? '', s: 'dem', a: 'site' }] : [],
  );
  const sent = messages(state, pid).flatMap(({ photo: k, at, body, user, isDeleted }): PhotoRow[] => {
    const by = state.users.find(({ id }) => id === user)?.name ?? '';
    return k && !isDeleted ? [{ k, at: at.slice(0, 16), by, s: 'chat', c: body || undefined }] : [];
  });
  return latestFirst([...photos(state, pid), ...dismantled, ...sent]);
}

const SOURCES = {
  field: true,
  chat: true,
  part: true,
  insp: true,
  ncr: true,
  aw: true,
  diary: true,
  ship: true,
  dem: true,
};

/** The photos, with what their reader must know of the records that they belong to. */
export function photosOf(state: State, pid: number, lang?: string): PhotoBrowserData {
  const rows = allPhotos(state, pid);
  const { groups, positions } = state.steel(pid);
  const used = new Set(rows.flatMap(({ u = '', i = '', n = '' }) => [u, i, n]));
  /** Those of a kind of record that photos name. */
  const named = <T>(records: (readonly [key: string, T])[]) =>
    Object.fromEntries(records.filter(([key]) => used.has(key)));
  return {
    sources: SOURCES,
    rows,
    units: named([
      ...groups.map(({ id, code, name }) => [`group:${id}`, { code: code ?? '', name: name ?? '' }] as const),
      ...positions.map(
        ({ id, pos_no, description }) => [`pos:${id}`, { code: pos_no ?? '', name: description ?? '' }] as const,
      ),
    ]),
    insp: named(
      inspections(state, pid).map(({ id, seq, stage, area, status: st, done_at: at, target_kind, target_id }) => {
        const label = stageName(stage, lang);
        return [String(id), { no: String(seq), label, area, st, at, u: `${target_kind}:${target_id}` }] as const;
      }),
    ),
    ncr: named(ncrs(state, pid).map(({ key, code, status: st }) => [key, { code, st }] as const)),
  };
}
