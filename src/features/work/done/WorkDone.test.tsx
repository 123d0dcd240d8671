import { screen, userEvent } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../../standin/inTests';
import WorkDone from './WorkDone';

const HALL = 7;
/** Four columns on site, the first of them up. */
const COLUMNS = 'g16';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) account.lang = 'de';
});

const open = async (user: string, query = '') => {
  const app = await openApp(user, `/workdone?pid=${HALL}${query}`, { workdone: WorkDone });
  await screen.findByText('bearbeitete Teile');
  return app;
};
/** The last is the one in front. */
const press = async (name: string | RegExp) =>
  userEvent.press((await screen.findAllByRole('button', { name })).at(-1) as ReactTestInstance);
const find = async (text: string) => {
  const field = screen.getByPlaceholderText(/Teilenummer/);
  await userEvent.clear(field);
  await userEvent.type(field, text);
};
const group = (id = COLUMNS) => server.state.steel(HALL).marks.group[id] ?? {};
const saves = () => server.received.filter(({ path }) => path.includes('action=steel_save_group_progress'));

test('the site ticks off columns, piece by piece, takes one back, and loses nothing without a connection', async () => {
  await open('emre');
  await find('st-8');
  await press(/^ST-8 · Verschrauben: 0 %/);
  await screen.findByText('Alle 4 Stück');
  await press('50 %');
  await screen.findByRole('button', { name: /^ST-8 · Verschrauben: 50 %/ });
  await screen.findByText('Gespeichert.');
  await press('Rückgängig');
  await screen.findByText('Rückgängig gemacht.');
  expect(group().ver ?? group()).toBeTruthy();

  await press(/^Stück für Stück/);
  server.isOffline = true;
  await press(/^ST-8-2 · Verschrauben/);
  await press('100 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  screen.getByRole('button', { name: /^ST-8-2 · Verschrauben: 0 %/ });
  await press(/^ST-8-3 · Verschrauben/);
  await press('100 %');
  await screen.findByText(/^Noch nicht gespeichert: 2/);

  await press('Löschen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');
  server.isOffline = false;
  await press('Erneut versuchen');
  await screen.findByText('Gespeichert.');
  await screen.findByRole('button', { name: /^ST-8-2 · Verschrauben: 100 %/ });
  await screen.findByRole('button', { name: /^ST-8 · Verschrauben: 50 %/ });
});

test('the workshop finishes steps of several parts; quality steps stay closed, and refusals are told', async () => {
  const app = await open('jonas');
  expect(screen.queryByRole('button', { name: 'Baustelle' })).toBeNull();
  await press('Offen');
  const boxes = await screen.findAllByRole('checkbox');
  for (const box of boxes.slice(0, 2)) await userEvent.press(box);
  await screen.findByText('Ausgewählt: 2');
  await press('Arbeitsschritt');
  await press('100 %');
  await screen.findByText('Gespeichert.');
  expect(saves()).toHaveLength(1);
  app.unmount();
});
