import type { Context } from 'hono';
import type { ManualHourEntry, ManualSaveBody } from '@/features/daily/week/records';
import type { Area } from '@/steel/records';
import { addDays, daysBetween, mondayOf, stamp, today, weekOf, workday } from '../days';
import { type Env, refuse } from '../protocol';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import { nextId, store } from '../store';
import { sum } from '../sum';
import { speech } from '../words';
import { visit } from './rights';

type Entry = Omit<ManualHourEntry, 'state' | 'why' | 'mon' | 'sun'>;

/** Hours that came from the office as one figure, the oldest first. */
const entries = store((_, pid: number): Entry[] => (pid === HALL ? sample() : []));

function sample(): Entry[] {
  const monday = addDays(mondayOf(today()), -28);
  const { kw, yr } = weekOf(monday);
  const who = { created_by: 'Markus Brandstätter', updated_at: `${workday(today(), -12)} 09:40` };
  const crane = { from: monday, to: addDays(monday, 11), area: 'site' } as const;
  const planning = { as_of: addDays(today(), -370), area: 'shop', hours: 184.5 } as const;
  return [
    { id: 1, kind: 'total', ...planning, note: 'Arbeitsvorbereitung', ...who },
    { id: 2, kind: 'week', kw, yr, area: 'site', hours: 40, note: 'Kranfirma', ...who },
    { id: 3, kind: 'range', ...crane, hours: 76, note: 'Kranfirma, laut Rechnung', ...who },
  ];
}

type Span = [from: string, to: string];

function spanOf({ kind, yr, kw, from, to, as_of }: Entry): Span {
  const monday = addDays(mondayOf(`${yr || 2000}-01-04`), 7 * (Number(kw) - 1) || 0);
  if (kind === 'week') return [monday, addDays(monday, 6)];
  return kind === 'range' ? [from ?? '', to ?? ''] : ['', as_of ?? ''];
}

const areaOf = ({ area }: Entry) => area || 'all';

/** A newer entry takes the place of the older ones that lie within it. */
export function manualHours(state: State, pid: number): ManualHourEntry[] {
  const counted: Entry[] = [];
  const all = entries(state, pid).toReversed();
  return all.map(entry => {
    const [from, to] = spanOf(entry);
    const newer = counted.find(each => {
      const [start, end] = spanOf(each);
      return [areaOf(entry), 'all'].includes(areaOf(each)) && start <= from && end >= to;
    });
    const isOut = from > today();
    if (!newer && !isOut) counted.push(entry);
    const week = entry.kind === 'week' ? { mon: from, sun: to } : {};
    const why = newer?.kind === 'total' ? 'total' : 'newer';
    return { ...entry, ...week, ...(newer ? { state: 'replaced', why } : { state: isOut ? 'out' : 'used' }) };
  });
}

const used = (state: State, pid: number) => manualHours(state, pid).filter(entry => entry.state === 'used');

/** What falls into a span; what only has an end counts there. */
export function manualIn(state: State, pid: number, first: string, last: string) {
  const hours = { shop: 0, site: 0, all: 0 };
  for (const entry of used(state, pid)) {
    const [start, to] = spanOf(entry);
    const from = start || to;
    const common = daysBetween(from > first ? from : first, to < last ? to : last) + 1;
    hours[areaOf(entry)] += (entry.hours * Math.max(0, common)) / (daysBetween(from, to) + 1);
  }
  return hours;
}

/** In all, and up to when. */
export function manualTotal(state: State, pid: number) {
  const own = used(state, pid);
  const ends = own.map(entry => spanOf(entry)[1]).sort();
  return { erp: sum(own, ({ hours }) => hours), erp_to: ends.at(-1) };
}

/** A word of warning where hours would be counted twice. */
export function coverIn(state: State, pid: number, area: Area, lang: string | undefined, from: string, to = from) {
  const own = used(state, pid).filter(entry => {
    const [start, end] = spanOf(entry);
    return entry.kind !== 'total' && [area, 'all'].includes(areaOf(entry)) && start <= to && end >= from;
  });
  const { say, figure } = speech(lang);
  const hours = figure(sum(own, entry => entry.hours));
  return own.length
    ? {
        msg: say(
          `Bu günler için ERP’den ${hours} sa girilmiş.`,
          `Für diese Tage sind schon ${hours} Std. aus dem ERP eingetragen.`,
          `${hours} h from ERP are already entered for these days.`,
        ),
      }
    : null;
}

/** `a=manual_save`: a second entry for the same time and area changes the first. */
export async function saveManual(c: Context<Env>) {
  const { all, user } = editing(c);
  const { id, kind, ...body } = await c.req.json<ManualSaveBody & { kind: Entry['kind'] }>();
  const hours = Number(body.hours);
  const times = { week: { yr: Number(body.yr), kw: Number(body.kw) }, range: { from: body.from, to: body.to } };
  const time = kind === 'total' ? { as_of: body.as_of } : times[kind];
  const area = (body.area || 'all') as Entry['area'];
  const isSame = (each: Entry) =>
    each.kind === kind && areaOf(each) === area && spanOf(each).join() === spanOf({ ...each, ...time }).join();
  if (!(hours > 0) || !Object.values(time).every(Boolean)) refuse('Saat ya da tarih eksik.');

  const known = id ? all.find(each => each.id === id) : all.find(isSame);
  if (id && !known) refuse('Bulunamadı.', 404);
  const values = { kind, area, hours, note: body.note, updated_at: stamp() };
  const next = nextId(all);
  const entry = known
    ? { id: known.id, created_by: known.created_by, updated_by: user.name, ...values, ...time }
    : { id: next, created_by: user.name, ...values, ...time };
  // What was changed last is the newest.
  if (known) all.splice(all.indexOf(known), 1);
  all.push(entry);
  if (id) return { msg: 'ERP kaydı güncellendi.' };
  if (!known) return { msg: 'ERP kaydı eklendi.' };
  return {
    msg: kind === 'week' ? 'Bu hafta için kayıt vardı — güncellendi.' : 'Bu tarih için kayıt vardı — güncellendi.',
  };
}

/** `a=manual_delete` */
export async function deleteManual(c: Context<Env>) {
  const { all } = editing(c);
  const { id } = await c.req.json<{ id: number }>();
  const i = all.findIndex(each => each.id === id);
  if (i < 0) refuse('Bulunamadı.', 404);
  all.splice(i, 1);
  return { ok: true };
}

function editing(c: Context<Env>) {
  const { state, pid, approves, user } = visit(c);
  if (!approves) refuse('Bu işlem için yetkiniz yok.', 403);
  return { all: entries(state, pid), user };
}
