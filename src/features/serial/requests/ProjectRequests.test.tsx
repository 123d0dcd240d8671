import { screen } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { allSeries } from '../../../../standin/serial/series';
import Serial from '../Serial';
import ProjectRequests from './ProjectRequests';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  for (const account of server.state.users) account.must_change_pw = false;
});

const open = (user: string, query = '') =>
  openApp(user, `/stdreq?pid=7${query}`, { stdreq: ProjectRequests, serial: Serial });
const requests = () => allSeries(server.state).flatMap(series => series.requests.map(each => ({ ...each, series })));
const stored = (id: number) => requests().find(each => each.id === id);
const sent = (operation: string) => server.received.filter(({ path }) => path.includes(`a=${operation}&`));

test('each series is asked once, for what was typed for it', async () => {
  await open('emre');
  await press('Vom Lager anfordern');
  await press('Anforderung senden');
  await screen.findByText('Bitte mindestens eine Menge eintragen.');
  await type('GP-1100 · Menge', '1e3');
  await press('Anforderung senden');
  await screen.findByText('Gültige Zahl eingeben: GP-1100');
  expect(sent('create')).toHaveLength(0);
  await retype('GP-1100 · Menge', '12');

  await choose(/^Serienfertigung/, /^KK/);
  await type('DB-40 · Menge', '2');
  await choose(/^Serienfertigung/, /^TG/);
  expect(screen.getByLabelText('GP-1100 · Menge')).toHaveDisplayValue('12');
  await type('HV-M20-70 · Menge', '1.200');
  await press('Anforderung senden');
  await screen.findByText('Bitte wählen, bis wann es gebraucht wird.');
  await pressAll(/^Gebraucht bis/, 'Heute');
  await choose(/^Lieferort/, 'Anderer Ort');
  await press('Anforderung senden');
  await screen.findByText('Bitte den Lieferort eintragen.');
  await type('Name des Ortes', 'Lager 2 ');

  const before = requests().length;
  server.fail('/api/stdreq.php?a=create', 'lostRequest');
  await pressAll('Anforderung senden');
  server.fail('/api/stdreq.php?a=create', 'lostReply');
  await pressAll('Anforderung senden', 'Anforderung senden');
  await screen.findByText(/^TG · .*: Die Anforderung ist bei der Werkstatt\.$/);
  expect(requests()).toHaveLength(before + 1);
  // What was typed for the other series comes next.
  expect(screen.getByLabelText('DB-40 · Menge')).toHaveDisplayValue('2');
  await pressAll('Anforderung senden');
  await screen.findByText('Die Anforderung ist bei der Werkstatt.');
  expect(screen.queryByLabelText('DB-40 · Menge')).toBeNull();

  const lines = [
    { product_id: 101, qty: 12 },
    { product_id: 103, qty: 1200 },
  ];
  const common = { pid: 7, need: today(), place: 'Lager 2' };
  expect(requests().filter(({ place }) => place === 'Lager 2')).toMatchObject([
    { ...common, series: { id: 31 }, lines },
    { ...common, series: { id: 32 }, lines: [{ product_id: 104, qty: 2 }] },
  ]);
  await screen.findByRole('button', { name: /^KK · LA-008/, selected: true });
});

test('two requests that have waited for a line are both sent, also when they go to the same place', async () => {
  await open('emre');
  const before = requests().length;
  server.isOffline = true;
  for (const quantity of ['12', '7']) {
    await press('Vom Lager anfordern');
    await type('GP-1100 · Menge', quantity);
    await pressAll(/^Gebraucht bis/, 'Heute', 'Anforderung senden', 'Schließen', 'Später senden');
  }
  server.isOffline = false;
  for (const _ of [1, 2]) await pressAll('Ansehen', 'Seite öffnen', 'Anforderung senden');
  expect(requests()).toHaveLength(before + 2);
});

test('an emptied field is asked about before it counts as nothing', async () => {
  await open('emre', '&r=2');
  await press('Annehmen');
  await retype('GP-1100: Angekommen', 'x');
  await press('Speichern');
  await screen.findByText('Gültige Zahl eingeben: GP-1100');
  await retype('GP-1100: Angekommen', ' ');
  await press('Speichern');
  await screen.findByText('GP-1100: 0 von 36 Stk. da');
  await press('Abbrechen');
  expect(stored(2)?.st).toBe('yolda');
  await retype('GP-1100: Angekommen', '34');
  await press('Speichern');
  await screen.findByText('Wareneingang gespeichert.');
  // It was the first of the open ones by its link: it stays in view.
  await screen.findByText('34 von 36 Stk. da');
});

twoPeople('a receipt', {
  async open() {
    await open('emre', '&r=2');
    await press('Annehmen');
  },
  change: () => retype('GP-1100: Angekommen', '30'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/stdreq.php?a=receive', how),
  rival() {
    const { series } = stored(2) ?? {};
    const request = series?.requests.find(({ id }) => id === 2);
    Object.assign(request ?? {}, { st: 'teslim', lines: [{ product_id: 101, qty: 36, got: 35 }] });
  },
  other: () => stored(2)?.cm.push({ by_name: 'Jonas Reuter', at: `${today()} 08:00`, text: 'Gute Fahrt' }),
  remove() {
    const { series } = stored(2) ?? {};
    if (series) series.requests = series.requests.filter(({ id }) => id !== 2);
  },
  hasMine: () => stored(2)?.lines[0]?.got === 30,
  hasRival: () => stored(2)?.lines[0]?.got === 35,
  hasOther: () => !!stored(2)?.cm.length,
  canRepeat: false,
});

test('a reader follows a request to the workshop, and a finished one is shown at once', async () => {
  await open('jonas', '&r=1');
  await screen.findByText('58 von 60 Stk. da');
  expect(screen.queryByLabelText('Kommentare')).toBeNull();
  expect(screen.queryByRole('button', { name: /^(Annehmen|Vom Lager anfordern)$/ })).toBeNull();
  await press('Offen');
  await screen.findByRole('button', { name: /^TG · LA-005/, selected: true });
  await press('In der Werkstatt ansehen');
  await screen.findByRole('tab', { name: 'Anforderungen', selected: true });
  await screen.findByRole('button', { name: 'Termin zusagen' });
});
