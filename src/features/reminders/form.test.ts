import { setLang } from '@/core/texts';
import { clockIn, neverFault, newReminder, reminderFault } from './form';

setLang('tr');

const form = { ...newReminder('personal', 0), title: 'Aufräumen' };
const ofTeam = { scope: 'project', pid: 7, users: [3] } as const;

test.each([
  ['nothing to remind of', { title: ' ' }, 'rem.e_title'],
  ['no day of the week', { freq: 'weekly', weekdays: [] }, 'rem.e_days'],
  ['no date', { freq: 'once' }, 'rem.e_date'],
  ['no project', { ...ofTeam, pid: 0 }, 'rem.e_proj'],
  ['nobody', { ...ofTeam, users: [] }, 'rem.e_to'],
  ['a role', { ...ofTeam, users: [], roles: ['workshop'] }, undefined],
] as const)('%s', (_, change, fault) => {
  expect(reminderFault({ ...form, ...change } as typeof form)?.[0]).toBe(fault);
});

const OVER = 'Bu zaman geçti, hatırlatma hiç gelmezdi.';
const OUTSIDE = 'Seçilen sürede hiç gelmezdi. Lütfen tarihleri kontrol edin.';

test.each([
  ['each day', { freq: 'daily', weekdays: [] }, ''],
  ['once, this morning', { freq: 'once', once_date: '2030-05-03' }, OVER],
  ['once, this evening', { freq: 'once', once_date: '2030-05-03', at_time: '18:00' }, ''],
  ['once, after its period', { freq: 'once', once_date: '2030-06-01', end_date: '2030-05-31' }, OUTSIDE],
  ['a period that ends before it begins', { start_date: '2030-06-02', end_date: '2030-06-01' }, OUTSIDE],
  ['a period without its day', { start_date: '2030-05-07', end_date: '2030-05-12' }, OUTSIDE],
  ['a period with its day', { start_date: '2030-05-07', end_date: '2030-05-13' }, ''],
  ['a month whose last day is meant', { freq: 'monthly', month_day: 31, end_date: '2030-05-31' }, ''],
  ['a period that is over', { start_date: '2030-04-01', end_date: '2030-05-02' }, OVER],
] as const)('%s', (_, change, fault) => {
  expect(neverFault({ ...form, ...change } as typeof form, '2030-05-03 15:00')).toBe(fault);
});

test('its clock is the one of its time zone', () => {
  const now = new Date('2030-05-03T22:30Z');
  expect(['Europe/Istanbul', 'Europe/Berlin'].map(zone => clockIn(zone, now))).toEqual([
    '2030-05-04 01:30',
    '2030-05-04 00:30',
  ]);
});
