import type { Context } from 'hono';
import type { DismantlingLog, DismantlingWeek } from '@/features/dismantling/records';
import { days } from '../daily/days';
import { addDays, mondayOf, stamp, today, weekOf } from '../days';
import { pagesOf } from '../menus';
import { sendPhoto } from '../photoBrowser/uploads';
import { isOver } from '../projects/over';
import { type Actions, type Env, type Pages, projectId, refuse } from '../protocol';
import type { State } from '../state';
import { nextId } from '../store';
import { sum } from '../sum';
import { keepUpload } from '../uploads';
import { mayWrite } from '../users/rights';
import { amountOf, type Entry, entries, nextPosition, weighed } from './entries';

/** The log of the request's project, for whoever may see it, or change it. */
function visit(c: Context<Env>, isChange = false) {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  const pages = pagesOf(user, pid);
  const can = !isOver(state, pid) && mayWrite(user, 'site');
  if (!pages.includes('demontaj') || (isChange && !can)) refuse('Bu işlem için yetkiniz yok.', 403);
  return { state, user, pid, pages, can, all: entries(state, pid) };
}

/** What the timesheet has booked as dismantling, in a week or at all. */
function hoursIn(state: State, pid: number, monday?: string) {
  const own = days(state, pid)
    .filter(({ work_date }) => !monday || mondayOf(work_date) === monday)
    .flatMap(day => day.entries.filter(({ type_key }) => type_key === '_demontaj'));
  return { h: sum(own, ({ hours }) => hours), people: new Set(own.map(({ worker_id }) => worker_id)).size };
}

function logOf(c: Context<Env>): DismantlingLog {
  const { state, pid, pages, can, all } = visit(c);
  const mon = mondayOf(today());
  const inWeek = (monday: string) => all.filter(({ d }) => mondayOf(d) === monday);
  const mondays = [...new Set(all.map(({ d }) => mondayOf(d)))].sort().reverse();
  return {
    rows: all.map(({ picture, ...entry }) => ({ ...entry, photo: !!picture })),
    sum: {
      day: amountOf(all.filter(({ d }) => d === today())),
      week: amountOf(inWeek(mon)),
      all: amountOf(all),
      check: all.filter(({ check }) => check).length,
    },
    mon,
    sun: addDays(mon, 6),
    today: today(),
    next_pos: nextPosition(all),
    can,
    hours: { all: hoursIn(state, pid), week: hoursIn(state, pid, mon) },
    puantaj: pages.includes('puantaj') ? `/puantaj.php?pid=${pid}&area=site` : '',
    weeks: mondays.map((monday): DismantlingWeek => {
      const own = inWeek(monday);
      const k = weekOf(monday).k.replace('-', '-W');
      return { k, mon: monday, ...amountOf(own), n: own.length, h: hoursIn(state, pid, monday).h };
    }),
  };
}

const find = (all: Entry[], id: number) => all.find(entry => entry.id === id) ?? refuse('Bulunamadı.', 404);

/** To the second: a phone knows by it that a photo is a new one. */
const now = () => `${stamp()}:${String(new Date().getSeconds()).padStart(2, '0')}`;

const isSamePiece = (a: Entry, b: Entry) =>
  a.profile === b.profile && (['len', 'qty', 'kg'] as const).every(name => Number(a[name] ?? 0) === Number(b[name]));

const demontaj: Actions = {
  get: logOf,
  async save(c) {
    const { user, all } = visit(c, true);
    const { id, d, pos, profile, len, qty, kg, kg_manual, note } = await c.req.json();
    if (d > today()) refuse('Bu gün henüz gelmedi.');
    const known = id ? find(all, id) : undefined;
    const deed = { by: user.name, at: now() };
    const number = pos
      ? { pos, pos_auto: false }
      : { pos: known?.pos_auto ? known.pos : nextPosition(all), pos_auto: true };
    const typed = { d, profile, len: Number(len), qty, kg: Number(kg), manual: !!kg_manual, note, ...number };
    const next = weighed({ ...known, id: id || nextId(all), ...deed, ...typed });
    if (known) {
      const { by, at } = known;
      const changed = { ...next, by, at, upd: deed };
      // Whoever has checked it has seen another piece.
      Object.assign(known, isSamePiece(known, next) ? changed : weighed({ ...changed, checked: null }));
    } else {
      all.push(next);
    }
    const stored = find(all, next.id);
    const dup = all.some(each => each !== stored && each.pos === stored.pos);
    return { ...logOf(c), id: stored.id, pos: stored.pos, dup, check: stored.check };
  },
  async delete(c) {
    const { all } = visit(c, true);
    const { id } = await c.req.json();
    const place = all.findIndex(entry => entry.id === id);
    if (place >= 0) all.splice(place, 1);
    return logOf(c);
  },
  async check_set(c) {
    const { user, all } = visit(c, true);
    const { id, on } = await c.req.json();
    const entry = find(all, id);
    Object.assign(entry, weighed({ ...entry, checked: on ? { by: user.name, at: now() } : null }));
    return logOf(c);
  },
  async photo_upload(c) {
    const { state, user, all } = visit(c, true);
    const entry = find(all, Number(c.req.query('id')));
    const photo = (await c.req.formData()).get('file');
    if (!(photo instanceof File)) refuse('Dosya alınamadı — tekrar deneyin.');
    Object.assign(entry, { picture: keepUpload(state, photo), upd: { by: user.name, at: now() } });
    return logOf(c);
  },
  photo(c) {
    const { picture } = find(visit(c).all, Number(c.req.query('id')));
    return sendPhoto(c, picture, () => picture);
  },
};

export const pages: Pages = { '/api/demontaj.php': demontaj };
