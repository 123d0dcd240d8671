import { screen } from '@testing-library/react-native';
import { addDays, fmtDM, today } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import type { Series } from '../../../../standin/serial/records';
import { seriesWith } from '../../../../standin/serial/series';
import Serial from '../Serial';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  for (const user of server.state.users) user.must_change_pw = false;
});

const TOBIAS = 'Tobias Grünwald · Std.';

const pathOf = (day: string, view = 'puantaj') => `/serial?id=31&v=${view}&d=${day}`;
const open = (day: string, view?: string) => openApp('jonas', pathOf(day, view), { serial: Serial });
const series = () => seriesWith(server.state, 31) as Series;

/** By product and person. */
const booked = (day = today()) =>
  Object.fromEntries(
    series().hours.flatMap(({ date, product_id, person_id, hours }) =>
      date === day ? [[`${product_id} ${person_id}`, hours]] : [],
    ),
  );

function book(day: string, hours: Record<string, number>) {
  const rows = Object.entries(hours).map(([key, each]) => {
    const [product_id = 0, person_id = 0] = key.split(' ').map(Number);
    return { date: day, product_id, person_id, hours: each };
  });
  series().hours = [...series().hours.filter(({ date }) => date !== day), ...rows];
}

async function staff(product: string, ...people: RegExp[]) {
  await press(`Leute hinzufügen: ${product}`);
  const { length } = screen.queryAllByText(/Nachunternehmer$/);
  expect(length).toBeLessThan(screen.getAllByRole('checkbox').length);
  for (const person of people) await press(person, 'checkbox');
  await press('OK');
}

test('a day with two products and four people is booked in one go', async () => {
  await open('', 'work');
  await type('GP-1100 · Stk.', '42');
  await type('HV-M20-70 · kg', '12,5');
  await press('Speichern, weiter zu den Stunden');
  await staff('GP-1100', /Tobias Grünwald/, /Sebastian Achleitner/);
  await staff('HV-M20-70', /Piotr Zieliński/, /Kadir Yavuz/);
  await press('Tag fertig');
  await screen.findByText('Der Tag ist abgeschlossen.');
  expect(series().made[today()]).toEqual({ 101: 42, 103: 12.5 });
  expect(Object.values(booked())).toEqual([8, 8, 8, 8]);
});

test('hours are corrected, a slip is refused, and what is typed outlives the app', async () => {
  const day = addDays(today(), -1);
  book(day, { '101 102': 8, '101 109': 8 });
  await open(day);
  await retype(TOBIAS, '7,5,5');
  await press('Löschen: Sebastian Achleitner');
  await pressAll('Speichern');
  await screen.findByText('Gültige Zahl eingeben: Tobias Grünwald');
  await pressAll('OK');
  await retype(TOBIAS, '80');
  await pressAll('Speichern');
  await screen.findByText('Tobias Grünwald: höchstens 24 Stunden am Tag');
  await pressAll('OK');
  await retype(TOBIAS, '7,5');
  await screen.findByText('Summe 7,5 Std.');

  await reopenApp(
    'jonas',
    pathOf(day),
    () => ({ serial: require('../Serial').default }),
    async () => {
      await press('Speichern');
      await screen.findByText('Gespeichert.');
    },
  );
  expect(booked(day)).toEqual({ '101 102': 7.5 });
});

test('a day has 24 hours, also for whoever works on several products', async () => {
  const day = addDays(today(), -4);
  book(day, { '101 102': 16, '103 102': 16 });
  await open(day);
  await press('Tag fertig');
  await screen.findByText('Tobias Grünwald: höchstens 24 Stunden am Tag');
});

test('a day whose hours come later is asked for until it is done', async () => {
  const day = addDays(today(), -2);
  await open(day);
  await press('Stunden nachtragen');
  await screen.findByText('Vorgemerkt: Die Stunden kommen später.');
  await open('', 'work');
  await press(fmtDM(day));
  await press('Tag fertig');
  await screen.findByText('Der Tag ist abgeschlossen.');
  await open('', 'work');
  await screen.findByLabelText('GP-1100 · Stk.');
  expect(screen.queryByRole('button', { name: fmtDM(day) })).toBeNull();
});

test('a day is not closed while its quantities are unsaved', async () => {
  await open('', 'work');
  await type('GP-1100 · Stk.', '42');
  await press('2 · Stunden');
  await pressAll('Tag fertig');
  await screen.findByText('Menge: Nicht gespeichert');
  expect(series().days[today()]).toBeUndefined();
});

/** What is typed stays with its day: each case gets another one. */
let day = addDays(today(), -9);

twoPeople('hours that a colleague books, too', {
  async open() {
    day = addDays(day, -1);
    book(day, { '101 102': 8, '103 113': 2 });
    await open(day);
  },
  change: () => retype(TOBIAS, '6'),
  save: () => pressAll('OK', 'Tag fertig'),
  fail: how => server.fail('/api/serial.php?a=hours_save', how),
  rival: () => book(day, { ...booked(day), '101 102': 4 }),
  other: () => book(day, { ...booked(day), '101 109': 5.125 }),
  remove: () => book(day, { '103 113': 2 }),
  hasMine: () => booked(day)['101 102'] === 6,
  hasRival: () => booked(day)['101 102'] === 4,
  hasOther: () => booked(day)['101 109'] === 5.125,
});
