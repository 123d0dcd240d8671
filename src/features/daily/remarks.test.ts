import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../standin/inTests';
import { flagsOf } from './day/crew/flags';
import { readDay, readSaved } from './day/records';
import { savedText } from './day/saving';
import { readTimesheet } from './timesheet/records';
import { statusText } from './timesheet/texts';

// What is said where there is a reason, and only there.

beforeAll(async () => {
  await standinInTest('de').signIn('markus');
  setLang('de');
  await loadWebDict(['day.', 'hg.', 'common.']);
});

const cert = (level: string, item: object) => ({ cert_warn: { w1: { level, items: [{ name: 'Kran', ...item }] } } });
const other = { area: 'site', label: '2503', h: 3 };

test.each([
  ['nothing of someone who is fit for the day', {}, []],
  ['nothing of what concerns others', { absent: { w2: [{ kind: 'sick' }] }, busy: { w2: [other] } }, []],
  ['a lacking certificate', cert('bad', { missing: true }), ['Kein gültiger Nachweis: Kran fehlt']],
  ['an expired one', cert('bad', { until: '2030-04-30' }), ['Kein gültiger Nachweis: Kran gültig bis 30.04.2030']],
  ['one that soon expires', cert('soon', { until: '2030-05-30' }), ['Nachweis läuft ab: Kran gültig bis 30.05.2030']],
  ['a leave', { absent: { w1: [{ kind: 'leave', from: '2030-05-03', to: '2030-05-03' }] } }, ['Urlaub 03.05.: ']],
  ['hours on another project', { busy: { w1: [{ ...other, pid: 8 }] } }, [expect.stringMatching(/: 2503 3$/)]],
])('of the crew: %s', (_, fields, expected) => {
  const flags = flagsOf(readDay(fields), 7, 'w1');
  expect(flags.map(({ text, detail }) => `${text}: ${detail}`)).toEqual(expected);
});

test.each([
  ['nothing more when all is well', { unsplit: 0.01 }, false, /^Gespeichert: 2 Pers\., 16 Std\.$/],
  ['hours that aren’t split', { unsplit: 1.5 }, false, / · nicht aufgeteilt 1,5$/],
  [
    'what the server warns of',
    { warning: 'ERP', warns: [{ name: 'Ada' }, { name: 'Ada' }] },
    false,
    / · ERP · .*Ada(?!.*Ada)/,
  ],
])('of a saved day: %s', (_, reply, hasConflicts, expected) => {
  expect(savedText(readSaved({ hours: 16, people: 2, ...reply }), hasConflicts)).toMatch(expected);
});

test.each([
  ['2030-05-04', 'Dieser Tag kommt noch'],
  ['2030-05-03', ''],
  ['2030-05-02', 'Freigegeben'],
  ['2030-05-01', 'Gespeichert · wartet auf Freigabe'],
  ['2030-04-30', 'Stunden fehlen'],
  ['2030-04-28', ''],
])('of %s in the timesheet: %j', (day, expected) => {
  const month = readTimesheet({
    today: '2030-05-03',
    first_day: '2030-04-01',
    team: [{ worker_id: 'w1' }],
    days: { '2030-05-02': { status: 'approved' }, '2030-05-01': { status: 'saved' } },
  });
  expect(statusText(month, day)).toBe(expected);
});
