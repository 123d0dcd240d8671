import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { allSeries } from '../../../standin/serial/series';
import Serial from './Serial';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  for (const account of server.state.users) account.must_change_pw = false;
});

const open = (user: string, query = '') => openApp(user, `/serial${query}`, { serial: Serial });
const named = (name: string) => allSeries(server.state).filter(each => each.name === name);

test('a series is created once, however often the line breaks, and then set up', async () => {
  await open('selin', '?new=1');
  await press('Serie anlegen');
  await screen.findByText('Bitte einen Namen eintragen.');
  const number = () => screen.getByLabelText('Seriennummer').props.value;
  expect(number()).toBe('S-04');
  await choose(/^Fertigungsort/, 'Werkstatt Gebze');
  expect(number()).toBe('SG-01');
  await retype('Seriennummer', 'X-9');
  await choose(/^Fertigungsort/, 'Werkstatt Regensburg');
  expect(number()).toBe('X-9');

  await type('Name', 'Gitterroste');
  server.fail('/api/serial.php?a=create', 'lostRequest');
  await pressAll('Serie anlegen');
  server.fail('/api/serial.php?a=create', 'lostReply');
  await pressAll('Serie anlegen', 'Serie anlegen');
  await screen.findByRole('tab', { name: 'Einrichtung', selected: true });
  expect(named('Gitterroste')).toMatchObject([{ number: 'X-9', location: 'regensburg' }]);
});

test('each sees the views that are his, and prices only with them', async () => {
  await open('selin', '?id=31');
  await screen.findByRole('tab', { name: 'Kosten', selected: true });
  await press('Tagesfertigung', 'tab');
  await screen.findByRole('heading', { name: 'Tagesfertigung' });

  await open('emre', '?id=31&v=cost');
  await screen.findByText(/Sie können Produkte vom Lager anfordern/);
  expect(screen.queryByRole('tab', { name: 'Kosten' })).toBeNull();
  for (const view of ['cost', 'work', 'setup', 'pub']) {
    const reply = await (await fetch(`/api/serial.php?a=boot&id=31&v=${view}`)).text();
    expect(reply).not.toMatch(/mat_cost|coat_cost|"rate/);
  }
  expect((await fetch('/seri_rapor.php?id=31')).status).toBe(403);

  await open('petra');
  await screen.findByText(/Berechtigung|Zugriff/);
});

test('another day that cannot be loaded shows no figures of the one before', async () => {
  await open('jonas', '?id=31&v=work');
  await screen.findByText(/^TG · Treppengeländer/);
  server.fail('/api/serial.php?a=boot&id=31&v=req', 'lostReply');
  await press('Anforderungen', 'tab');
  await press(/Erneut|Noch einmal|versuchen/);
  await waitFor(() => expect(screen.queryByText(/nicht geladen/)).toBeNull());
  expect(screen.getByRole('tab', { name: 'Anforderungen', selected: true })).toBeTruthy();
});
