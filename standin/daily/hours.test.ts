import { api } from '@/core/server/client';
import type { TimesheetChanges } from '@/features/daily/timesheet/records';
import { readTimesheet } from '@/features/daily/timesheet/records';
import { readMonths, readWeek } from '@/features/daily/week/records';
import { mondayOf, today } from '../days';
import { standinInTest } from '../inTests';
import { sum } from '../sum';
import { days } from './days';
import type { Day } from './records';
import { setWorkshops } from './workshops';

const HALL = 7;
const TODAY = today();
/** People of the workshop, by their company. */
const [DE, TR] = ['w102', 'w101'];

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('markus');
});

const daily = <T>(action: string, body?: object) => api<T>(`/api/daily.php?a=${action}&pid=${HALL}`, body);
const change = <Name extends keyof TimesheetChanges>(name: Name, body: Partial<TimesheetChanges[Name]> = {}) =>
  daily(name, { area: 'site', site: '', date: TODAY, ...body });
const enterWeek = (hours: Record<string, number>, { site = '', stage = '' } = {}) =>
  daily('week_bulk', {
    area: site ? 'shop' : 'site',
    site,
    stage,
    mon: mondayOf(TODAY),
    hours: Object.fromEntries(Object.entries(hours).map(([worker, own]) => [worker, { [TODAY]: own }])),
  });

/** Another record of today, as its foreman has saved it: all hours on one kind of work, or on none. */
function book({ type, hours, ...day }: Partial<Day> & { hours: Record<string, number>; type?: string }) {
  const job = { item_kind: 'type', item_id: type ?? '', item_label: type ?? '', type_key: type } as const;
  days(server.state, HALL).push({
    work_date: TODAY,
    area: 'site',
    site: '',
    sub: '',
    status: 'saved',
    saved_at: `${TODAY} 06:00`,
    saved_by: 'Emre Çağlayan',
    note: '',
    worker_hours: hours,
    entries: type ? Object.entries(hours).map(([worker_id, own]) => ({ worker_id, hours: own, ...job })) : [],
    ...day,
  });
}

/** Everybody's hours of today in each record, with what they are split over: "8 = profil 3 + sac@2 5". */
const booked = () =>
  Object.fromEntries(
    days(server.state, HALL)
      .filter(({ work_date }) => work_date === TODAY)
      .map(({ area, site, sub, worker_hours, entries }) => [
        [area, site, sub].filter(Boolean).join(' '),
        Object.fromEntries(
          Object.entries(worker_hours).map(([worker, hours]) => {
            const own = entries.filter(({ worker_id }) => worker_id === worker);
            const jobs = own.map(
              each => `${[each.type_key || 'any', each.stage_key].filter(Boolean).join('@')} ${each.hours}`,
            );
            return [worker, [hours, jobs.sort().join(' + ')].filter(Boolean).join(' = ')];
          }),
        ),
      ]),
  );

test('a corrected hour in the week touches one person, and a stage that is chosen later nobody’s work', async () => {
  await enterWeek({ w103: 8, w107: 8, w108: 8 });
  await change('assign', { people: { w103: { profil: 4, sac: 4 }, w107: { profil: 8 } } });
  await enterWeek({ w103: 6, w107: 8, w108: 8 });
  expect(booked()).toEqual({ site: { w103: '6 = profil 3 + sac 3', w107: '8 = profil 8', w108: '8' } });

  const same = { w103: 6, w107: 8, w108: 8 };
  expect(await enterWeek(same, { stage: '2' })).toMatchObject({ rows: 3 });
  const staged = { site: { w103: '6 = profil@2 3 + sac@2 3', w107: '8 = profil@2 8', w108: '8 = any@2 8' } };
  expect(booked()).toEqual(staged);
  expect(await enterWeek(same, { stage: '1' })).toMatchObject({ rows: 0, warning: expect.any(String) });
  expect(booked()).toEqual(staged);
  await change('assign', { people: { w108: { sac: 5 } } });
  expect(booked().site?.w108).toBe('8 = any@2 3 + sac@2 5');
});

test('whoever has worked on extra work today is neither filled in nor copied', async () => {
  book({ sub: 'NT-02', hours: { w103: 8 } });
  await change('copy_prev');
  await change('fill8');
  const { site, ...others } = booked();
  expect(others).toEqual({ 'site NT-02': { w103: '8' } });
  expect(site).toMatchObject({ w107: expect.stringMatching(/^\d/) });
  expect(site).not.toHaveProperty('w103');
});

test('whoever has worked in the other area today gets no second whole day there', async () => {
  book({ area: 'shop', site: 'tavik_de', hours: { w103: 8 } });
  await change('fill8');
  expect(booked().site).toMatchObject({ w107: '8' });
  expect(booked().site).not.toHaveProperty('w103');
  expect(readWeek(await daily('week')).worked.w103).toMatchObject({ [TODAY]: 8 });
});

test('a usual day is booked on the only kind of work that it has brought', async () => {
  const { groups, changes } = server.state.steel(HALL);
  const column = groups.find(({ code }) => code === 'ST-9');
  const lifted = { group_id: column?.id, step_key: 'mon_kal', old_pct: 0, new_pct: 60 };
  changes.push({ id: 0, changed_at: `${TODAY} 09:00`, work_date: TODAY, ...lifted });
  await change('fill8');
  expect(booked().site?.w103).toBe('8 = profil 8');
});

test.each([
  ['the rest of the day', 'sac', { profil: 4, sac: 4 }, '4 = profil 4', '4 = sac 4'],
  ['more than the main record holds', 'sac', { profil: 8 }, '4 = profil 4', '4 = sac 4'],
  ['the whole day while the extra work is free', undefined, { profil: 8 }, '4 = profil 4', '4 = profil 4'],
])('assigning %s leaves the extra work what it has', async (_, type, types, main, extra) => {
  book({ hours: { w103: 4 } });
  book({ sub: 'NT-02', hours: { w103: 4 }, type });
  await change('assign', { people: { w103: types } });
  expect(booked()).toEqual({ site: { w103: main }, 'site NT-02': { w103: extra } });
  const { alloc } = readTimesheet(await daily(`puantaj&area=site&ym=${TODAY.slice(0, 7)}`));
  expect(sum(Object.values(alloc.w103?.[TODAY] ?? {}), Number)).toBe(8);
});

test("the week's table of a company holds its own records only, and lent people stay where they worked", async () => {
  book({ area: 'shop', site: 'tavik_tr', hours: { [DE]: 8, [TR]: 8 } });
  book({ area: 'shop', site: 'tavik_de', hours: { w109: 4 }, bulk: true });
  const { bulk } = readWeek(await daily('week'));
  const shownOf = (worker: string) => bulk.shop?.[worker]?.[TODAY] ?? 0;
  expect([DE, TR, 'w109'].map(shownOf)).toEqual([0, 8, 4]);
  await enterWeek({ [DE]: shownOf(DE), w109: 6 }, { site: 'tavik_de' });
  expect(booked()).toEqual({ 'shop tavik_tr': { [DE]: '8', [TR]: '8' }, 'shop tavik_de': { w109: '6' } });
});

test('booked hours stay in sight when a project gets a second workshop, or loses it', async () => {
  const all = () => sum(days(server.state, HALL), day => sum(Object.values(day.worker_hours), Number));
  const shown = async () =>
    Object.keys(readTimesheet(await daily(`puantaj&area=shop&ym=${TODAY.slice(0, 7)}`)).hours).sort();
  book({ area: 'shop', site: 'tavik_tr', hours: { [TR]: 8 }, type: 'sac' });
  book({ area: 'shop', site: 'tavik_de', hours: { [DE]: 7 } });
  const before = all();
  setWorkshops(server.state, HALL, ['tavik_de']);
  expect(booked()).toEqual({ shop: { [TR]: '8 = sac 8', [DE]: '7' } });
  expect(await shown()).toEqual(expect.arrayContaining([TR, DE]));
  setWorkshops(server.state, HALL, ['tavik_tr', 'tavik_de']);
  expect(booked()).toEqual({ 'shop tavik_tr': { [TR]: '8 = sac 8' }, 'shop tavik_de': { [DE]: '7' } });
  expect(all()).toBeCloseTo(before);
});

test('hours by hand that span two months are in both as long as they took', async () => {
  const range = { kind: 'range', from: '2024-02-29', to: '2024-03-01', as_of: '', kw: '', yr: '' };
  await daily('manual_save', { ...range, area: 'site', hours: '10', note: '' });
  const { totals } = readMonths(await daily('months&yr=2024'));
  expect([totals['2024-02']?.erp, totals['2024-03']?.erp]).toEqual([5, 5]);
});
