import type { Context } from 'hono';
import type { NcrPhoto } from '@/features/ncr/records';
import { stamp } from '../days';
import { photos } from '../photoBrowser/photos';
import { sendPhoto } from '../photoBrowser/uploads';
import { type Env, refuse } from '../protocol';
import { inspections } from '../quality/inspections';
import { keepPhoto, nameOf, tokenOf } from '../quality/photos';
import type { State } from '../state';
import { type Ncr, ncrs } from './ncrs';
import { partPhoto, photoIn, type StoredPart } from './records';
import { note, projectsIn, type Visit } from './visit';

export function photo(c: Context<Env>) {
  const { state } = c.var;
  const projects = projectsIn(c);
  return sendPhoto(c, nameOf(c.req.query('id')), () =>
    projects.flatMap(({ id }) => {
      const all = ncrs(state, id);
      const photos = [...photosByNcr(state, id, all).values(), ...all.flatMap(({ parts }) => parts.map(p => p.photos))];
      return photos.flat().map(each => nameOf(each.id));
    }),
  );
}

/**
 * The photos of each non-conformance itself, by its key: of the check or the report that raised it, and those that the
 * photo browser knows. Its parts have their own.
 */
export function photosByNcr(state: State, pid: number, all: Ncr[]) {
  const ofParts = new Set(all.flatMap(({ parts }) => parts.flatMap(part => part.photos.map(({ id }) => id))));
  const checks = new Map(inspections(state, pid).map(({ id, photos }) => [id, photos]));
  const shown = (name: string, from: string): NcrPhoto => ({ ...photoIn(name), t: 'fp', from, ok: true });
  const found = new Map<string, NcrPhoto[]>();
  const byCheck = new Map<string, NcrPhoto[]>();
  for (const { key, insp, piece } of all) {
    const checked = insp ? (checks.get(insp.id) ?? []) : [];
    const own = [
      ...checked.map(token => shown(nameOf(token), 'insp')),
      ...(piece?.photos ?? []).map(name => shown(name, 'field')),
    ];
    found.set(key, own);
    if (insp) byCheck.set(String(insp.id), own);
  }
  for (const { k, i = '', n = '', s, x } of photos(state, pid).toReversed()) {
    if (s === 'field') found.get(n)?.push(shown(k, 'field'));
    if (s === 'insp') byCheck.get(i)?.push(shown(k, 'insp'));
    if (s === 'ncr' && !ofParts.has(tokenOf(k))) found.get(n)?.push(shown(k, x === 'fix' ? 'fix' : 'ncr'));
  }
  return found;
}

/** Gives the tokens of those that the record doesn't have yet. The photo browser shows them too. */
async function keep(c: Context<Env>, { state, user, pid, ncr }: Visit, has: string[], x?: 'fix') {
  const sent = (await c.req.formData()).getAll('files[]').filter((each): each is File => typeof each !== 'string');
  if (!sent.length) refuse('Dosya alınamadı — tekrar deneyin.');
  const known = [...has];
  for (const file of sent) {
    const token = await keepPhoto(state, file, known);
    if (!known.includes(token)) known.push(token);
  }
  const fresh = known.slice(has.length);
  const { key: n, area_sel, unit_kind, unit_id } = ncr;
  const u = unit_id ? `${unit_kind}:${unit_id}` : undefined;
  const common = { at: stamp(), by: user.name, s: 'ncr', n, x, u, a: area_sel === 'all' ? '' : area_sel } as const;
  photos(state, pid).unshift(...fresh.map(token => ({ k: nameOf(token), ...common })));
  return fresh;
}

export async function addPhotos(c: Context<Env>, visit: Visit, x?: 'fix') {
  const { state, pid, ncr } = visit;
  const all = photosByNcr(state, pid, [ncr]).get(ncr.key) ?? [];
  const has = all.filter(({ from }) => from === (x ?? 'ncr')).map(({ id }) => id);
  const fresh = await keep(c, visit, has, x);
  if (fresh.length) note(visit, x ? 'fix_photo' : 'photo', '', fresh.length);
}

export async function addPartPhotos(c: Context<Env>, visit: Visit, part: StoredPart) {
  const { ph: side, k } = c.req.query();
  const ph = side === 'b' ? 'b' : 'a';
  const has = part.photos.map(({ id }) => id);
  const fresh = await keep(c, visit, has, ph === 'a' ? 'fix' : undefined);
  const rest = { ph, st: part.stage, at: stamp(), by: visit.user.name, ...(k && { k: true }) } as const;
  part.photos.push(...fresh.map(token => partPhoto(nameOf(token), rest)));
  if (fresh.length) note(visit, ph === 'a' ? 'part_photo_a' : 'part_photo', fresh.length, part.label);
}

export function dropPhoto({ state, pid }: Visit, token: string) {
  const all = photos(state, pid);
  const place = all.findIndex(({ k }) => tokenOf(k) === token);
  if (place >= 0) all.splice(place, 1);
}
