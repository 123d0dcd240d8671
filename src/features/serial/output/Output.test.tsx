import { act, screen } from '@testing-library/react-native';
import { addDays, fmtDM, today } from '@/core/dates';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { push } from '@/shell/links/go';
import { standinInTest } from '../../../../standin/inTests';
import type { Series } from '../../../../standin/serial/records';
import { seriesWith } from '../../../../standin/serial/series';
import Serial from '../Serial';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  for (const user of server.state.users) user.must_change_pw = false;
});

const POSTS = 'GP-1100 · Stk.';
const BOLTS = 'HV-M20-70 · kg';

const pathOf = (day: string) => `/serial?id=31&v=work&d=${day}`;
const open = (day = '') => openApp('jonas', pathOf(day), { serial: Serial });
const series = () => seriesWith(server.state, 31) as Series;
const made = (day = today()) => series().made[day] ?? {};
const shown = (label: string) => screen.getByLabelText(label).props.value;

test('what was made is typed as people type it, and goes on stock', async () => {
  const [posts, bolts] = series().products.map(({ stock }) => stock);
  await open();
  await press('Eins weniger');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
  await type(POSTS, '12');
  // It is before his eyes, though the address doesn't name the day.
  expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
  await type(BOLTS, '12-5');
  await pressAll('Speichern');
  await screen.findByText('Gültige Zahl eingeben: HV-M20-70');
  await pressAll('OK');
  expect(made()).toEqual({});

  await retype(BOLTS, '1.000,5');
  expect(shown(BOLTS)).toBe('1000,5');
  await press('Eins mehr');
  await pressAll('Speichern');
  await screen.findByText('Mengen gespeichert.');
  expect(made()).toEqual({ 101: 12, 103: 1001.5 });
  expect(series().products.map(({ stock }) => stock)).toEqual([Number(posts) + 12, Number(bolts) + 1001.5]);
});

test('a day that stands open on two pages is that of the one in front', async () => {
  await open();
  await type(POSTS, '42');
  await press('Start', 'link');
  series().made[today()] = { 101: 42 };
  await press(/^1 Eintrag wartet auf Versand/);
  await screen.findByRole('button', { name: 'Weiter zu den Stunden' });
  await press('Start', 'link');
  expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
});

test('a page behind, as it was before, takes nothing for saved', async () => {
  const day = addDays(today(), -4);
  series().made[day] = { 101: 5 };
  await open(day);
  series().made[day] = { 101: 7 };
  await act(async () => push({ pathname: '/serial', params: { id: 31, v: 'work', d: day } }));
  await screen.findByDisplayValue('7');
  await retype(POSTS, '5');
  await press('Start', 'link');
  await press(/^1 Eintrag wartet auf Versand/);
  await pressAll('Änderungen verwerfen', 'Änderungen verwerfen');
});

test('a figure typed past the stored one leaves the day marked', async () => {
  const day = addDays(today(), -5);
  series().made[day] = { 101: 5 };
  await open(day);
  await type(POSTS, '7');
  await type(BOLTS, '3');
  await retype(POSTS, '58');
  await press('Start', 'link');
  await press(/^1 Eintrag wartet auf Versand/);
  await pressAll('Änderungen verwerfen', 'Änderungen verwerfen');
});

test('a quantity that is set back after a lost answer is stored so', async () => {
  const day = addDays(today(), -6);
  series().made[day] = { 101: 8 };
  await open(day);
  const stored: unknown[] = [];
  server.fail('/api/serial.php?a=day_save', 'lostReply');
  for (const quantity of ['80', '8']) {
    await retype(POSTS, quantity);
    await pressAll('Speichern', 'OK');
    stored.push(made(day)[101]);
  }
  expect(stored).toEqual([80, 8]);
});

test('what is typed waits at its day, whatever is opened meanwhile, until it is saved or given up', async () => {
  const yesterday = addDays(today(), -1);
  await open(yesterday);
  await retype(POSTS, '77');
  await press('2 · Stunden');
  await press(`${fmtDM(yesterday)} · Menge`);
  await screen.findByLabelText(POSTS);
  expect(shown(POSTS)).toBe('77');

  expect(screen.queryByText(/wartet auf Versand/)).toBeNull();

  await reopenApp(
    'jonas',
    '/',
    () => ({ serial: require('../Serial').default }),
    async () => {
      await press(/^1 Eintrag wartet auf Versand/);
      await screen.findByDisplayValue('77');
      await pressAll('Änderungen verwerfen', 'Änderungen verwerfen');
      expect(screen.queryByDisplayValue('77')).toBeNull();
    },
  );
  expect(made(yesterday)[101]).not.toBe(77);
});

test('a slip typed while a day is being saved is refused, too', async () => {
  const before = addDays(today(), -3);
  await open(before);
  await retype(BOLTS, '3');
  server.fail('/api/serial.php?a=boot', 'slow');
  await press('Speichern');
  await type(BOLTS, ',5,5');
  await screen.findByText('Gültige Zahl eingeben: HV-M20-70');
  await pressAll('OK', 'Änderungen verwerfen', 'Änderungen verwerfen');
  expect(made(before)[103]).not.toBe(3);
});

test.each([
  ['whoever goes elsewhere while a day is saved stays there', ''],
  ['what he typed on meanwhile still waits', '9'],
])('%s', async (_, more) => {
  const before = addDays(today(), -2);
  await open(before);
  await retype(POSTS, '3');
  server.fail('/api/serial.php?a=day_save', 'slow');
  await press('Speichern, weiter zu den Stunden');
  if (more) await type(BOLTS, more);
  await press('Anforderungen', 'tab');
  await pause(200);
  await screen.findByText('Mengen gespeichert.');
  screen.getByRole('tab', { name: 'Anforderungen', selected: true });
  await press('Tagesfertigung', 'tab');
  await screen.findByLabelText(POSTS);
  const waiting = `${fmtDM(before)} · Menge`;
  expect(screen.queryAllByRole('button', { name: waiting })).toHaveLength(more ? 1 : 0);
  await pressAll(waiting, 'Änderungen verwerfen', 'Änderungen verwerfen');
});

test('what was made today is not booked on tomorrow', async () => {
  const day = today();
  await open();
  await type(POSTS, '12');
  nextMorning();
  await pressAll('Speichern');
  expect([made(day), made()]).toEqual([{ 101: 12 }, {}]);
});

/** What is typed stays with its day: each case gets another one. */
let day = addDays(today(), -9);

twoPeople('a quantity that a colleague corrects, too', {
  async open() {
    day = addDays(day, -1);
    series().made[day] = { 101: 5, 103: 6 };
    await open(day);
  },
  change: () => retype(POSTS, '7'),
  save: () => pressAll('OK', 'Speichern'),
  fail: how => server.fail('/api/serial.php?a=day_save', how),
  rival: () => Object.assign(made(day), { 101: 9 }),
  other: () => Object.assign(made(day), { 103: 8 }),
  remove: () => Object.assign(made(day), { 101: 0 }),
  hasMine: () => made(day)[101] === 7,
  hasRival: () => made(day)[101] === 9,
  hasOther: () => made(day)[103] === 8,
});
