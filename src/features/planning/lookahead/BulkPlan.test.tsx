import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { addDays, today } from '../../../../standin/days';
import { standinInTest } from '../../../../standin/inTests';
import Lookahead from './Lookahead';

let server: ReturnType<typeof standinInTest>;
const now = today();

beforeEach(() => {
  server = standinInTest('de');
  // ST-1 to ST-3
  for (const group of groups().slice(0, 3)) Object.assign(group, { mont_start: now, mont_end: '' });
});

const groups = () => server.state.steel(7).groups;
const group = (place = 0) => groups()[place] ?? { id: '' };
const planPath = (id: string) => `/api/part.php?pid=7&kind=group&id=${id}&a=plan`;
const plans = () =>
  server.received.filter(({ method, path }) => method === 'POST' && path.endsWith('a=plan')).map(({ body }) => body);

async function open(user = 'markus') {
  await openApp(user, '/lookahead?pid=7', { lookahead: Lookahead });
  await press('Sammelplanung');
}
const choose = (part: string) => press(new RegExp(`^${part}\\b`), 'checkbox');
const pickToday = async (field: 'Beginn' | 'Ende') => {
  await press(new RegExp(`^${field}:`));
  await press('Heute');
};
const SAVE = /^Plan für \d+ Teile? speichern/;

test('a broken connection leaves the rest selected, and the sheet open', async () => {
  await open();
  await press(SAVE);
  await screen.findByText('Zuerst Teile auswählen.');
  for (const part of ['ST-1', 'ST-2', 'ST-3']) await choose(part);
  await press(SAVE);
  await screen.findByText('Datum für Beginn oder Ende wählen.');
  await pickToday('Ende');

  server.fail(planPath(group(1).id), 'lostRequest');
  await press(SAVE);
  await screen.findByText('Plan teilweise gespeichert');
  screen.getByText(/^Montageplan\sfür\s1\sTeil\serfasst.*Nicht\sgespeichert:\sST-2:/s);
  await press('OK');
  expect(group().mont_end).toBe(now);
  screen.getByText('2 / 124 Teile ausgewählt');

  await press(SAVE);
  await screen.findByText('Plan gespeichert');
  await press('OK');
  expect(screen.queryByRole('button', { name: SAVE })).toBeNull();
  expect([group(1), group(2)]).toMatchObject([{ mont_end: now }, { mont_end: now }]);
});

test('a part that would end before it begins stays as it is; only what was warned of is confirmed', async () => {
  Object.assign(group(0), { mont_start: addDays(now, 5) });
  Object.assign(group(1), { mont_start: '', fab_end: addDays(now, 9) });
  await open('emre');
  screen.getByText('Montageplan');
  expect(screen.queryByText('Fertigungsplan')).toBeNull();
  for (const part of ['ST-1', 'ST-2', 'ST-3']) await choose(part);
  await pickToday('Ende');
  await press(SAVE);
  await screen.findByText(/ST-1: Das Ende darf nicht vor dem Beginn liegen/);
  await press('OK');
  expect(group()).toMatchObject({ mont_end: '' });
  expect(plans()).toHaveLength(2);

  // ST-1 is still selected.
  await choose('ST-2');
  await pickToday('Beginn');
  await press(SAVE);
  await screen.findByText(/^ST-2: Fertigungsplan endet am/);
  await press('Abbrechen');
  expect(plans()).toHaveLength(2);
  await press(SAVE);
  await press('Trotzdem speichern');
  await screen.findByText('Plan gespeichert');
  await waitFor(() => expect(plans()).toHaveLength(4));
  expect(plans().slice(2)).toEqual([
    { phase: 'mont', start: now, end: now },
    { phase: 'mont', start: now, end: now, hold_ack: 1 },
  ]);
});

twoPeople('the plan of many parts', {
  async open() {
    await open();
    await screen.findByText('0 / 124 Teile ausgewählt');
  },
  async change() {
    await choose('ST-1');
    await pickToday('Ende');
  },
  save: () => pressAll(SAVE, 'OK'),
  fail: how => server.fail(planPath(group().id), how),
  rival: () => Object.assign(group(), { mont_end: '2031-01-01' }),
  other: () => Object.assign(group(), { mont_start: addDays(now, -1) }),
  remove: () => groups().shift(),
  hasMine: () => groups().some(({ mont_end }) => mont_end === now),
  hasRival: () => group().mont_end === '2031-01-01',
  hasOther: () => group().mont_start === addDays(now, -1),
});
