import type { FieldReport } from '@/features/parts/part/records';
import { raiseOfReport } from '../ncr/ofReports';
import { type Deed, tell } from '../notifications/deeds';
import { takeBack } from '../notifications/notifications';
import { photos } from '../photoBrowser/photos';
import { HALL } from '../sample/projects';
import { productWith } from '../shipping/products';
import { shipments } from '../shipping/shipments';
import type { State } from '../state';
import { labelsOf } from '../steel/figures';
import { store } from '../store';
import { storyDefects, storyKey } from './sample/story';

/** What people report of a part from their phones: a defect, or with the kind "note" something worth knowing. */
export type StoredReport = FieldReport & {
  unit: string;
  /** Of a defect. */
  category?: string;
  /** Missing pieces, and the purchase request that is to bring them. */
  qty?: number | null;
  pr_ref?: string;
  /** The packing list that it was missing from. */
  load?: string;
  client_key?: string;
};

/** The newest first. */
export const fieldReports = store((state, pid: number) => {
  const seen = photos(state, pid).flatMap(({ k, s, x, u, st, c, at, by }): Omit<StoredReport, 'id'>[] => {
    if (s !== 'field' || !u) return [];
    const isDefect = x === 'defect';
    const done = st === 'done' ? { done_at: at, done_by: by } : {};
    const common = { unit: u, body: c, photos: [{ id: k }], created_at: at, created_by: by };
    return [{ ...common, ...done, kind: isDefect ? 'defect' : 'note', status: st === 'done' ? 'done' : 'open' }];
  });
  const story = pid === HALL ? storyDefects().map(defect => ({ ...defect, unit: storyKey(state.steel(pid)) })) : [];
  const all = [...seen, ...story, ...shortages(state, pid)].sort((a, b) => (a.created_at < b.created_at ? 1 : -1));
  return all.map((report, place): StoredReport => ({ ...report, id: all.length - place }));
});

/** What was missing from the deliveries of the sample. */
function shortages(state: State, pid: number): Omit<StoredReport, 'id'>[] {
  const { packlists } = state.steel(pid);
  return [...shipments(state, pid).loads].flatMap(([load, { missing }]) => {
    const { no, received_at, received_by } = packlists.find(({ id }) => id === load) ?? {};
    const found = { created_at: received_at ?? '', created_by: received_by, photos: [], status: 'open', load };
    return [...missing].map(([unit, qty]) => ({
      ...found,
      kind: 'defect',
      category: 'missing',
      unit,
      qty,
      body: no ?? '',
    }));
  });
}

const noticeOf = (pid: number, { id }: Pick<StoredReport, 'id'>) => `report ${pid} ${id}`;

/** It is settled: nobody is to look for it, or to buy it. */
export const askNoMore = (state: State, pid: number, report: Pick<StoredReport, 'id'>) =>
  takeBack(state, noticeOf(pid, report));

/** Gives its id. The photo browser shows its photos too. */
export function addDefect(state: State, pid: number, defect: Omit<StoredReport, 'id' | 'kind' | 'status'>) {
  const all = fieldReports(state, pid);
  const { unit: u, body: c, created_at: at, created_by: by, client_key, category } = defect;
  // A phone that never heard the answer reports the same defect again.
  const known = all.find(report => client_key && report.client_key === client_key);
  if (known) return known.id;
  const id = (all[0]?.id ?? 0) + 1;
  const report: StoredReport = { ...defect, id, kind: 'defect', status: 'open' };
  all.unshift(report);
  // What is missing has to be bought, not mended.
  const isMissing = category === 'missing';
  const ncr = isMissing ? undefined : raiseOfReport(state, pid, report);
  const [kind, part = ''] = u.split(':');
  const tellOf = (to: Pick<Deed, 'posts' | 'people' | 'route'>) =>
    tell(state, {
      of: noticeOf(pid, report),
      by,
      type: 'defect',
      title: isMissing
        ? ['Eksik parça', 'Teil fehlt', 'Part missing']
        : ['Kusurlu parça', 'Mangel an einem Teil', 'Faulty part'],
      body: [labelsOf(state.steel(pid)).get(part) ?? productWith(state, u)?.code, c].filter(Boolean).join(' · '),
      pid,
      ...to,
    });
  const partPage = `/part.php?pid=${pid}&kind=${kind}&id=${encodeURIComponent(part)}`;
  // A truck may lack several parts, which are one message.
  const route = ncr
    ? `/ncr.php?pid=${pid}&open=${ncr.key}`
    : defect.load
      ? `/sevkiyat.php?pid=${pid}&tab=miss`
      : partPage;
  tellOf({ posts: ['shop', 'ka', 'pm'], people: [ncr?.responsible], route });
  if (isMissing) tellOf({ posts: ['sa'], route: `/purchasing.php?pid=${pid}` });
  const photo = {
    at,
    by: by ?? '',
    s: 'field',
    x: 'defect',
    a: 'site',
    st: 'open',
    u,
    c: c ?? '',
    n: ncr?.key,
  } as const;
  photos(state, pid).unshift(...defect.photos.map(({ id }) => ({ k: String(id), ...photo })));
  return id;
}
