import type { Context } from 'hono';
import type { ShippingPackage } from '@/features/shipping/records';
import type { DiaryDay, DiaryHind, DiaryPhoto, DiaryWeather, DiaryWeek, DiaryWork } from '@/features/siteDiary/records';
import { notices, wordsOf } from '../claims/notices';
import type { Notice } from '../claims/records';
import { clientOf } from '../customers/customers';
import { days as bookedDays } from '../daily/days';
import { addDays, daysBetween, mondayOf, stamp, today, weekOf } from '../days';
import { absencesOf } from '../people/absences';
import { crewOf, personWith } from '../people/people';
import { photos } from '../photoBrowser/photos';
import { filesOf } from '../projects/office';
import { isOver } from '../projects/over';
import { spanOf } from '../projects/progress';
import { isManager } from '../projects/projectList';
import { type Env, projectId } from '../protocol';
import { incidents } from '../safety/incidents';
import { packagesOf } from '../shipping/packages';
import type { State } from '../state';
import { piecesOf, type Unit, unitsOf } from '../steel/figures';
import type { Steel } from '../steel/records';
import { sum } from '../sum';
import { isNamed } from '../users/names';
import { mayRead, mayWrite } from '../users/rights';
import { diaryPhotos, entryOf, photoFacts } from './diary';
import { sampleReports } from './sample';

const CATEGORIES = [
  'access',
  'predecessor',
  'pred_defect',
  'plans',
  'material',
  'equipment',
  'weather',
  'client_change',
  'other',
];
const RESPONSIBLE = ['ag', 'predecessor', 'force', 'tavik', 'supplier'];

const MOST_WEEKS = 26;

export const LANGS = ['tr', 'de', 'en'];

export function rightsIn({ state, user }: Env['Variables'], pid: number) {
  const completed = isOver(state, pid);
  const can_write = mayWrite(user, 'site') && !completed;
  return {
    completed,
    can_write,
    can_hind: can_write || (mayWrite(user, 'claims') && !completed),
    hse_read: mayRead(user, 'hse'),
  };
}

/** The week that the request names, else the current one. */
export function mondayAsked(c: Context<Env>) {
  const { yr, kw } = c.req.query();
  const first = mondayOf(`${yr}-01-04`);
  return Number(kw) ? addDays(first, 7 * (Number(kw) - 1)) : mondayOf(today());
}

export function weekReply(c: Context<Env>, mon = mondayAsked(c)): DiaryWeek {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { completed, ...rights } = rightsIn(c.var, pid);
  const { location, site_chief_name } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  const dates = [0, 1, 2, 3, 4, 5, 6].map(n => addDays(mon, n));
  const steel = state.steel(pid);
  const units = new Map(unitsOf(steel).map(unit => [unit.record.id, unit]));
  const hindering = notices(state, pid).filter(
    ({ responsible, status }) => responsible !== 'intern' && status !== 'void',
  );

  const packages = packagesOf(state, pid, user.lang);
  const days = dates.map((date, dow): DiaryDay => {
    const entry = entryOf(state, pid, date);
    const notes = entry.notes.map(note => ({ ...note, can_del: isNamed(user, note.by) || isManager(user, 'site') }));
    const { booked, crews } = peopleOn(state, pid, date);
    const others = sum(entry.extra, ({ c: count }) => count);
    // What is erected on the day it arrives stands there twice: it was delivered, and it was erected.
    const work = [...arrivedOn(packages, date), ...workOn(steel, units, date)];
    const ofStage = (stage: number) => Math.round(sum(work, row => row.step === stage && row.kg));
    return {
      date,
      dow,
      wx: entry.slots && { slots: entry.slots, manual: true },
      n: booked + others,
      n_ts: booked,
      n_ex: others,
      people: crews,
      extra: entry.extra,
      work,
      kg: [0, 1, 2, 3].map(ofStage),
      mount: ofStage(2),
      work_print: entry.work_print,
      notes: notes.filter(({ kind }) => kind === 'n'),
      expl: notes.filter(({ kind }) => kind === 'a'),
      photos: photosOn(state, pid, date),
      hind: hindering
        .filter(({ date_from, ended_on }) => date_from <= date && (!ended_on || ended_on >= date) && date <= today())
        .map(({ id, date_from }) => ({ id, cont: date_from < date })),
      hse: incidents(state)
        .filter(each => rights.hse_read && each.project_id === pid && each.date === date)
        .map(({ id, code, kind, time, status, description }) => ({
          id,
          code,
          kind,
          at: time,
          status,
          desc: description,
        })),
    };
  });
  const used = new Set(days.flatMap(({ hind }) => hind.map(({ id }) => id)));
  const reports = sampleReports(pid).map(({ monday, ...report }) => ({
    ...report,
    ...weekOf(monday),
    to: 'Dipl.-Ing. Ulrike Fassbinder',
    lang: 'de',
    by: 'Markus Brandstätter',
  }));
  const now = mondayOf(today());
  const begun = mondayOf(firstDay(state, pid));
  return {
    ...weekOf(mon),
    mon,
    today: today(),
    now: stamp().slice(11),
    days,
    weeks: Array.from({ length: Math.min(MOST_WEEKS, 1 + daysBetween(begun, now) / 7) }, (_, ago) => {
      const monday = addDays(now, -7 * ago);
      return { ...weekOf(monday), mon: monday, sat: addDays(monday, 5), cur: !ago };
    }),
    project: { address: location, geo: !!townOf(location), completed, chief: site_chief_name },
    client: { lang: clientOf(state, pid)?.report_lang ?? 'de' },
    ...rights,
    hind: Object.fromEntries(
      hindering.filter(({ id }) => used.has(id)).map(notice => [notice.id, hindIn(notice, user.lang)]),
    ),
    hind_cats: CATEGORIES,
    hind_resp: RESPONSIBLE,
    reports,
  };
}

/** When a project began, by its plan or by what was entered first; today while there is neither. */
function firstDay(state: State, pid: number) {
  const entered = [
    ...bookedDays(state, pid).map(({ work_date }) => work_date),
    ...photos(state, pid).map(({ d }) => d),
  ];
  return [today(), spanOf(state.steel(pid)).start, ...entered].filter(Boolean).sort()[0] ?? today();
}

const hindIn = (notice: Notice, lang?: string): DiaryHind => ({
  no: notice.no,
  cat: notice.category,
  status: notice.status,
  resp: notice.responsible,
  from: notice.date_from,
  to: notice.ended_on,
  tf: notice.time_from,
  tt: notice.time_to,
  days: notice.delay_days,
  desc: wordsOf(notice, lang).what,
  aff: Object.fromEntries(LANGS.map(code => [code, wordsOf(notice, code).affected])),
  tasks: [],
});

/** Those of the time records, and who of the team was away. */
function peopleOn(state: State, pid: number, date: string) {
  const booked = bookedDays(state, pid).filter(({ work_date, area }) => work_date === date && area === 'site');
  const present = [...new Set(booked.flatMap(day => Object.keys(day.worker_hours)))].flatMap(
    id => personWith(state, id) ?? [],
  );
  const away = present.length
    ? crewOf(state, pid, 'site').filter(
        each => !present.includes(each) && absencesOf(state, each.person_id, date).length,
      )
    : [];
  const trades = [...new Set([...present, ...away].map(({ trade }) => trade))];
  const crews = trades.map(trade => ({
    trade,
    on: present.filter(each => each.trade === trade).map(({ name }) => name),
    off: away
      .filter(each => each.trade === trade)
      .map(({ name, person_id }) => ({ n: name, why: absencesOf(state, person_id, date)[0]?.kind })),
  }));
  return { booked: present.length, crews };
}

const arrivedOn = (packages: ShippingPackage[], date: string): DiaryWork[] =>
  packages
    .filter(({ received_at }) => received_at?.startsWith(date))
    .flatMap(({ units, std }) => [
      ...units.map(each => ({ ...each, unit: 'adet' })),
      ...std.map(product => ({ ...product, label: product.code })),
    ])
    .flatMap(({ label, name, unit, kgu, got }) =>
      got
        ? { part: label, desc: name, step: 0, qty: got, unit: unit || 'adet', kg: Math.round(got * Number(kgu ?? 0)) }
        : [],
    );

const LATER = ['skk', 'rot', 'kab', 'iso_mont_nz', 'iso_test'];

const isLater = (step: string) => LATER.some(each => step.startsWith(each));

/** Whether a part stood when a day ended. */
function stands({ marks }: Steel, { kind, record, leaves }: Unit, day: string) {
  const erection = leaves.filter(({ area, key }) => area === 'site' && !isLater(key));
  const pctOf = (step: string) =>
    marks[kind][record.id]?.[step]?.hist.filter(([done]) => (done ?? '') <= day).at(-1)?.[1] ?? 0;
  return erection.length > 0 && erection.every(({ key }) => Number(pctOf(key)) >= 100);
}

/** What was done to each part on a day: 1 begun, 2 erected, which happens once, 3 finished off or accepted. */
function workOn(steel: Steel, units: Map<string, Unit>, date: string): DiaryWork[] {
  const steps = new Map<Unit, string[]>();
  for (const { work_date, step_key, group_id, position_id } of steel.changes) {
    const unit = work_date === date ? units.get(group_id ?? position_id ?? '') : undefined;
    if (!unit?.leaves.some(({ key, area }) => key === step_key && area === 'site')) continue;
    steps.set(unit, [...(steps.get(unit) ?? []), step_key]);
  }
  return [...steps].map(([unit, done]) => {
    const { record, kg } = unit;
    const isErected = stands(steel, unit, date) && !stands(steel, unit, addDays(date, -1));
    const step = isErected ? 2 : done.some(isLater) ? 3 : 1;
    const [part, desc] = [record.code ?? record.pos_no ?? '', record.name ?? record.description];
    return { part, desc, step, qty: piecesOf(unit), unit: 'adet', kg: Math.round(kg) };
  });
}

/** Keys such as "fr-123"; those of uploads count from 100,001. */
export const photoId = (key: string) => Number(key.split('-')[1]) + (key.startsWith('up-') ? 100_000 : 0);

function photosOn(state: State, pid: number, date: string): DiaryPhoto[] {
  return diaryPhotos(state, pid, date).map(({ k, at, by, c: caption }) => {
    const { part, ev, pdf = true } = photoFacts(state, pid).get(k) ?? {};
    const [t, id] = k.split('-');
    const url = `/api/app_modules.php?a=img&pid=${pid}&t=${t}&id=${id}`;
    return {
      id: photoId(k),
      thumb: `${url}&size=thumb`,
      url,
      caption,
      at: ev || at.slice(11),
      ev: !!ev,
      by: by ?? '',
      part,
      pdf,
    };
  });
}

const TOWNS = ['Regensburg', 'İstanbul', 'Würzburg'];

const townOf = (address?: string | null) => TOWNS.find(town => address?.includes(town));

const SKIES = ['partly', 'cloudy', 'rain', 'sunny', 'cloudy', 'fog', 'partly'];

/** What the weather service says of the days up to today. */
export function serviceWeather(c: Context<Env>, mon = mondayAsked(c)): Record<string, DiaryWeather> {
  const { location } = filesOf(c.var.state).find(({ entry }) => entry.id === projectId(c)) ?? {};
  const days = townOf(location) ? [0, 1, 2, 3, 4, 5, 6].map(n => addDays(mon, n)).filter(day => day <= today()) : [];
  return Object.fromEntries(
    days.map(day => {
      const seed = Number(day.slice(8));
      const slots = ['07:00', '12:00', '16:00'].map((t, i) => {
        const s = SKIES[(seed + i) % SKIES.length] ?? 'cloudy';
        return { t, s, c: (seed % 9) + 2 * i, w: 8 + ((seed * 3) % 20), p: s === 'rain' ? 1.4 : 0 };
      });
      return [day, { slots }];
    }),
  );
}
