import { api } from '@/core/server/client';
import { type DaySaveBody, type DaySaveReply, readDay } from '@/features/daily/day/records';
import { readHours } from '@/features/daily/hours/records';
import { readTimesheet, type TimesheetReply } from '@/features/daily/timesheet/records';
import { readMonths, readWeek, type WeekBulkReply } from '@/features/daily/week/records';
import { addDays, mondayOf, today, workday } from '../days';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { type Account, freshState } from '../state';
import { record } from '../steel/marks';
import type { overviewOf } from '../steel/overview';
import { sum } from '../sum';
import { crowd } from './crowd';
import { days } from './days';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('markus');
});

const daily = <T>(action: string, body?: object) => api<T>(`/api/daily.php?a=${action}&pid=${HALL}`, body);
const dayOf = (date: string, area = 'site', site = '') =>
  daily(`day&date=${date}&area=${area}&site=${site}`).then(readDay);
const sheetOf = (date: string) => daily(`puantaj&area=site&ym=${date.slice(0, 7)}`).then(readTimesheet);

/** Days of the site: one that waits for approval, and one of an earlier week that has it. */
const booked = days(freshState(), HALL).filter(({ area, sub }) => area === 'site' && !sub);
const OPEN = booked.at(-1)?.work_date ?? '';
const APPROVED = booked.findLast(({ work_date }) => work_date < addDays(OPEN, -7))?.work_date ?? '';

const cleaning = { kind: 'other' as const, id: '', label: 'Aufräumen', type_key: '', steps: [], stage: '' };
const save = (change: Partial<DaySaveBody>) =>
  daily<DaySaveReply>('save', {
    date: OPEN,
    area: 'site',
    sub: '',
    site: '',
    items: [cleaning],
    alloc: [{ worker_id: 'w103', item: 0, hours: 5 }],
    work: { w103: 8 },
    note: '',
    base_saved_at: '',
    ...change,
  });

test('a day is stored once, and never over what someone else has saved meanwhile', async () => {
  const base_saved_at = (await dayOf(OPEN)).day?.saved_at ?? '';
  const first = await save({ base_saved_at, client_key: 'k1' });
  expect(first).toMatchObject({ hours: 8, people: 1, unsplit: 3 });
  const { day, entries } = await dayOf(OPEN);
  expect(entries).toEqual([expect.objectContaining({ worker_id: 'w103', item_label: 'Aufräumen', hours: 5 })]);

  expect(await save({ base_saved_at, client_key: 'k1' })).toEqual(first);
  await expect(save({ base_saved_at, note: 'Regen' })).rejects.toMatchObject({ status: 409 });
  expect((await dayOf(OPEN)).day).toEqual(day);

  await save({ base_saved_at: day?.saved_at, note: 'Regen' });
  expect((await dayOf(OPEN)).day).toMatchObject({ note: 'Regen', saved_for: 'Emre Çağlayan' });
});

test.each([
  ['emre', 'site', '', OPEN, true],
  ['emre', 'site', '', APPROVED, false],
  ['markus', 'site', '', APPROVED, true],
  ['markus', 'shop', 'tavik_tr', OPEN, true],
  ['jonas', 'shop', 'tavik_de', OPEN, true],
  ['jonas', 'shop', 'tavik_tr', OPEN, false],
  ['friederike', 'site', '', OPEN, false],
  ['emre', 'site', '', addDays(today(), 1), false],
])('%s books %s %s on %s: %s', async (user, area, site, date, isStored) => {
  for (const account of server.state.users) account.must_change_pw = false;
  await server.signIn(user);
  const { day } = await dayOf(date, area, site);
  const stored = save({ date, area: area as 'shop', site, base_saved_at: day?.saved_at ?? '' }).then(
    () => true,
    () => false,
  );
  expect(await stored).toBe(isStored);
});

test('a cell of the timesheet changes the day; an approved one takes a reason', async () => {
  const cell = (date: string, hours: number, reason?: string) =>
    daily('cell', { area: 'site', site: '', date, worker_id: 'w103', hours, reason });
  const before = (await dayOf(OPEN)).day?.saved_at;
  await cell(OPEN, 4);
  const { worker_hours, entries, day } = await dayOf(OPEN);
  expect(worker_hours.w103).toBe(4);
  expect(sum(entries, ({ worker_id, hours }) => worker_id === 'w103' && hours)).toBeCloseTo(4);
  expect(day?.saved_at).not.toBe(before);

  await expect(cell(APPROVED, 4)).rejects.toMatchObject({ status: 409 });
  await cell(APPROVED, 4, 'Zettel gefunden');
  expect((await sheetOf(APPROVED)).hours.w103?.[APPROVED]).toBe(4);
});

test('a crew is filled in, copied and put to work; who is absent stays out', async () => {
  const date = workday(OPEN, 1);
  const change = (action: string, more = {}) =>
    daily<TimesheetReply>(action, { area: 'site', site: '', date, ...more });
  await change('absence_day', { worker_id: 'w105', kind: 'leave' });
  const copied = await change('copy_prev');
  const filled = await change('fill8');
  await change('assign', { people: { w103: { profil: 3, sac: 5 } } });
  const { hours, alloc, days: saved } = await sheetOf(date);
  const there = Object.keys(hours).filter(worker => hours[worker]?.[date]);
  expect(there).toHaveLength((copied.n ?? 0) + (filled.n ?? 0));
  expect([there.includes('w103'), there.includes('w105')]).toEqual([true, false]);
  expect(alloc.w103?.[date]).toEqual({ profil: 3, sac: 5 });
  expect(saved[date]).toEqual({ status: 'saved' });
});

test('a day that is approved or emptied takes its notification along', async () => {
  const manager = server.state.users.find(({ username }) => username === 'markus') as Account;
  const waiting = () => notificationsOf(server.state, manager).filter(({ type }) => type === 'daily').length;
  const before = waiting();
  const date = workday(OPEN, 1);
  await server.signIn('emre');
  const fill = () => daily('fill8', { area: 'site', site: '', date });
  await fill();
  expect(waiting()).toBe(before + 1);
  // It was the wrong day.
  const base_saved_at = (await dayOf(date)).day?.saved_at;
  await save({ date, base_saved_at, items: [], alloc: [], work: {}, clear: true });
  expect(waiting()).toBe(before);
  await fill();
  expect(waiting()).toBe(before + 1);
  await server.signIn('markus');
  await daily('approve', { rows: [{ area: 'site', site: '' }], dates: [date] });
  expect(waiting()).toBe(before);
});

test('whoever was on another project that day gets no second day here', async () => {
  const date = workday(OPEN, 1);
  const [day] = days(server.state, HALL);
  if (day) days(server.state, 12).push({ ...day, work_date: date, worker_hours: { w103: 8 }, entries: [] });
  const { n } = await daily<TimesheetReply>('fill8', { area: 'site', site: '', date });
  const { hours } = await sheetOf(date);
  const filled = Object.keys(hours).filter(worker => hours[worker]?.[date]);
  expect(filled).toHaveLength(n ?? 0);
  expect(filled.length).toBeGreaterThan(2);
  expect(filled).not.toContain('w103');
});

test('a step that is taken back leaves nothing in its day, and a day waits for its extra work', async () => {
  const read = async () => [(await dayOf(OPEN)).progressed, (await sheetOf(OPEN)).work[OPEN]];
  const before = await read();
  const steel = server.state.steel(HALL);
  const who = {
    step_key: 'rot',
    work_date: OPEN,
    done_at: null,
    changed_at: '',
    changed_by: '',
    source: '',
    reason: '',
  };
  for (const pct of [100, 0]) record(steel, 'group', 'g44', { ...who, pct });
  expect(await read()).toEqual(before);
  // Nor is it work to correct what an earlier day has said.
  record(steel, 'group', 'g44', { ...who, pct: 50, work_date: APPROVED });
  record(steel, 'group', 'g44', { ...who, pct: 20 });
  expect((await dayOf(OPEN)).progressed).toEqual(before[0]);

  const day = days(server.state, HALL).find(({ work_date, area }) => work_date === APPROVED && area === 'site');
  const status = async () => (await sheetOf(APPROVED)).days[APPROVED]?.status;
  expect(await status()).toBe('approved');
  if (day) days(server.state, HALL).push({ ...day, sub: 'NT-02', status: 'saved' });
  expect(await status()).toBe('saved');
});

test('a week is entered at once, but for the days that were booked piece by piece', async () => {
  const monday = mondayOf(APPROVED);
  const saturday = addDays(monday, 5);
  const hours = { w103: { [APPROVED]: 2, [saturday]: 6 } };
  const bulk = () => daily<WeekBulkReply>('week_bulk', { area: 'site', mon: monday, site: '', stage: '1', hours });
  expect(await bulk()).toMatchObject({ rows: 1, warning: expect.any(String) });
  hours.w103[saturday] = 7;
  await bulk();
  const week = readWeek(await daily(`week&date=${monday}`));
  expect(week.bulk.site?.w103).toMatchObject({ [saturday]: 7 });
  expect(week.bulk.site?.w103?.[APPROVED]).not.toBe(2);
  expect(week.bulk_locked.site).toContain(APPROVED);
  expect(week.bulk_locked.site).not.toContain(saturday);
});

test('hours entered by hand count until a newer entry covers them', async () => {
  const states = async () => readWeek(await daily('week')).manual.map(({ state, why }) => why ?? state);
  const entry = { kw: '', yr: '', from: '', to: '', area: '', note: '', as_of: OPEN, hours: '90.5' };
  expect(await states()).toEqual(['used', 'newer', 'used']);
  await daily('manual_save', { ...entry, kind: 'total' });
  expect(await states()).toEqual(['used', 'total', 'total', 'total']);
  const { project_total, manual } = readWeek(await daily('week'));
  expect(project_total?.src?.erp).toBe(90.5);
  await daily('manual_delete', { id: manual[0]?.id });
  expect(await states()).toEqual(['used', 'newer', 'used']);
});

test('all pages come to the same hours', async () => {
  const { curves } = await api<ReturnType<typeof overviewOf>>(`/api/overview.php?a=get&pid=${HALL}`);
  const { project_total } = readWeek(await daily('week'));
  const { real, rows } = readHours(await api(`/api/hours.php?a=summary&pid=${HALL}`));
  const { years } = readMonths(await daily('months'));
  const all = await Promise.all(years.map(yr => daily(`months&yr=${yr}`).then(readMonths)));
  const booked = project_total?.src?.sys ?? 0;
  expect(curves.hours.actual[curves.today_idx ?? -1]).toBeCloseTo(booked);
  expect(real.shop + real.site).toBeCloseTo(booked);
  expect(sum(rows, row => row.real_shop + row.real_site)).toBeCloseTo(booked);
  expect(sum(all, year => sum(year.people, ({ total }) => total))).toBeCloseTo(booked);
});

test('a month of 60 people can be had', async () => {
  const { hours, days: saved } = await sheetOf(crowd(server.state, HALL));
  const full = Object.values(hours).filter(month => Object.keys(month).length === 31);
  expect([full.length, Object.keys(saved).length]).toEqual([60, 31]);
});

test('whoever has left neither answers for a day nor approves it', async () => {
  const [emre] = server.state.users.filter(({ username }) => username === 'emre');
  expect(await dayOf(OPEN)).toMatchObject({ on_behalf: emre?.name });
  for (const user of server.state.users) if (user === emre) user.status = 'disabled';
  expect(await dayOf(OPEN)).toMatchObject({ on_behalf: '' });
  server.state.users = server.state.users.filter(({ username }) => username !== 'markus');
  await server.signIn('selin');
  expect((await dayOf(OPEN)).approver).toBeNull();
});
