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
const RETRY = /Erneut|Noch einmal|versuchen/;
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
  await pressAll('Serie anlegen');
  // A colleague has gone on with it meanwhile.
  Object.assign(named('Gitterroste')[0] ?? {}, { description: 'Für das Lager' });
  await pressAll('Serie anlegen');
  await screen.findByRole('tab', { name: 'Einrichtung', selected: true });
  expect(named('Gitterroste')).toMatchObject([{ number: 'X-9', location: 'regensburg', description: 'Für das Lager' }]);
});

test('a number that a colleague has taken meanwhile makes room for the next one', async () => {
  await open('selin', '?new=1');
  await type('Name', 'Gitterroste');
  Object.assign(allSeries(server.state)[0] ?? {}, { number: 'S-04' });
  await press('Serie anlegen');
  await screen.findByText('Diese Nummer hat schon eine andere Serie.');
  await waitFor(() => expect(screen.getByLabelText('Seriennummer')).toHaveDisplayValue('S-05'));
  await press('Serie anlegen');
  await screen.findByRole('tab', { name: 'Einrichtung', selected: true });
  expect(named('Gitterroste')).toMatchObject([{ number: 'S-05' }]);
});

test('each sees the views that are his, and prices only with them', async () => {
  await open('selin');
  await screen.findByText('Geschlossen');
  expect(screen.getAllByRole('link', { name: /Geschlossen/ })).toHaveLength(1);
  await open('selin', '?id=31');
  await screen.findByRole('tab', { name: 'Kosten', selected: true });
  await press('Tagesfertigung', 'tab');
  await screen.findByRole('tab', { name: 'Tagesfertigung', selected: true });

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

test('a view that cannot be loaded shows nothing of the one before, and can be tried again', async () => {
  await open('jonas', '?id=31&v=work');
  await screen.findAllByText(/GP-1100/);
  server.fail('/api/serial.php?a=boot&id=31&v=req', 'lostReply');
  await press('Anforderungen', 'tab');
  await screen.findByRole('button', { name: RETRY });
  expect(screen.queryAllByText(/GP-1100/)).toEqual([]);
  await press(RETRY);
  await screen.findByRole('button', { name: /^LA-005 · GP-1100/ });
});
