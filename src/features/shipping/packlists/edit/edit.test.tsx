import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../../standin/inTests';
import { HALL } from '../../../../../standin/sample/projects';
import { PackLists } from '../PackLists';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = () => openApp('markus', `/shipping?pid=${HALL}`, { shipping: () => <PackLists pid={HALL} /> });
const sent = () => server.received.filter(({ path }) => path.includes('action=steel_save_packlist'));
const lists = () => server.state.steel(HALL).packlists;

async function chooseParts() {
  await press('Ladeliste aus Teilen erstellen');
  await userEvent.press((await screen.findAllByRole('checkbox', { name: / kg$/ }))[0] as ReactTestInstance);
}

test('parts are chosen for a new list, which a lost answer never stores twice', async () => {
  const before = lists().length;
  await open();
  await press('Ladeliste aus Teilen erstellen');
  await press('Ladeliste erstellen');
  expect(await screen.findByRole('alert')).toHaveTextContent('Zuerst Teile auswählen');
  await press('Abbrechen');
  await chooseParts();
  await press('Abbrechen');
  await press('Abbrechen');
  await press('Ladeliste erstellen');

  await retype(/^Anzahl für Position/, 'zwei');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/Anzahl nicht lesbar/);
  expect(sent()).toHaveLength(0);

  await press('Restmengen übernehmen');
  await retype('Fahrzeug / Kennzeichen', 'R-TK 2417');
  server.fail('/api.php?action=steel_save_packlist', 'lostReply');
  await press('Speichern');
  expect(await screen.findByText(/Keine Verbindung/)).toBeTruthy();
  await press('Speichern');
  await waitFor(() => expect(screen.queryByText('Neues Packstück')).toBeNull());
  expect(lists()).toHaveLength(before + 1);
  expect(lists().at(-1)).toMatchObject({ truck: 'R-TK 2417', status: 'hazirlik' });
});

test('a list that a colleague has changed meanwhile shows it, and keeps what was typed', async () => {
  const list = lists().find(({ status }) => status === 'hazirlik');
  if (!list) throw new Error('No list is being loaded');
  const [item, other] = server.state.steel(HALL).packlist_items[list.id] ?? [];
  await open();
  await press(new RegExp(`^${list.no}`));
  await press('Bearbeiten');
  await retype('Fahrzeug / Kennzeichen', 'R-TK 2417');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Entfernen' }))[0] as ReactTestInstance);
  Object.assign(list, { name: 'Dachbinder', truck: 'R-PV 9', status: 'yuklendi' });
  await press('Speichern');
  expect(await screen.findByText(/^Der Eintrag wurde geändert/)).toBeTruthy();
  expect(sent()).toHaveLength(0);
  expect(screen.getByLabelText('Beschreibung')).toHaveDisplayValue('Dachbinder');
  expect(screen.getByText(/R-PV 9$/)).toBeTruthy();

  await press('Speichern');
  await waitFor(() => expect(screen.queryByLabelText('Beschreibung')).toBeNull());
  expect(list).toMatchObject({ name: 'Dachbinder', truck: 'R-TK 2417', status: 'yuklendi' });
  const left = server.state.steel(HALL).packlist_items[list.id]?.map(({ position_id }) => position_id);
  expect(left).not.toContain(item?.position_id);
  expect(left?.[0]).toBe(other?.position_id);
});

test('parts that a colleague has packed meanwhile are shown before they are packed twice', async () => {
  await open();
  await chooseParts();
  await press('Ladeliste erstellen');
  const { positions, packlists, packlist_items } = server.state.steel(HALL);
  packlists.push({ id: '99', no: 'L-99', kind: 'sevkiyat', status: 'hazirlik' });
  packlist_items['99'] = positions.map(({ id }) => ({ position_id: id, qty: 9999, note: '' }));
  await press('Speichern');
  await screen.findByText(/^Der Eintrag wurde geändert/);
  expect(screen.getAllByText(/ \/ 0 · /).length).toBeGreaterThan(0);
  expect(sent()).toHaveLength(0);
  await press('Speichern');
  await waitFor(() => expect(sent()).toHaveLength(1));
});

test('whoever gives up a new list after a lost answer finds it stored', async () => {
  await open();
  await chooseParts();
  await press('Ladeliste erstellen');
  await retype('Beschreibung', 'Torrahmen Achse 4');
  server.fail('/api.php?action=steel_save_packlist', 'lostReply');
  await press('Speichern');
  await screen.findByText(/Keine Verbindung/);
  await press('Abbrechen');
  await press('Ja');
  expect(await screen.findByText(/Torrahmen Achse 4$/)).toBeTruthy();
});
