import { readFileSync } from 'node:fs';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Keyboard, RefreshControl } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import type { ProductType } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import BoardSettings from './BoardSettings';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

async function open(username = 'markus', query = '') {
  await openApp(username, `/boardcfg?pid=7${query}`, { boardcfg: BoardSettings });
  await screen.findByText('Plan-Stunden-Übersicht');
}

const field = (label: string, place = 0) => screen.getAllByLabelText(label)[place] as ReactTestInstance;
const types = () => server.state.steel(7).types;

function chooseFile(name: string) {
  const uri = `file:///cache/${name}`;
  disk.set(uri, new Uint8Array(readFileSync(`src/shared/files/fixtures/${name}`)));
  picker.files = [{ uri, name }];
}

test('a project manager edits the product types and saves them', async () => {
  await open();
  screen.getByText('Anteile automatisch — aus den Planstunden berechnet');
  const before = field('Projektanteil %', 0).props.value;
  fireEvent.changeText(field('Projektanteil %'), '4');
  fireEvent.changeText(field('Projektanteil %'), '40');
  screen.getByText(/^Summe der Anteile: 4\d(,\d)? %$/);
  fireEvent.changeText(field('Projektanteil %'), before);
  expect(screen.queryByText('Änderungen noch nicht gespeichert.')).toBeNull();
  // Without leaving the field, as on a phone.
  fireEvent.changeText(field('Projektanteil %'), '42,5');
  fireEvent.changeText(field('Name'), '');
  expect(field('Name').props.value).toBe('');
  fireEvent.changeText(field('Name'), 'Träger');

  // What isn't saved waits for him, and for nobody else.
  screen.unmount();
  await open('selin');
  expect(field('Name').props.value).toBe('Profilstahl');
  screen.unmount();
  await open();
  screen.getByText('Änderungen noch nicht gespeichert.');

  await press('Art hinzufügen');
  fireEvent.press(field('Löschen'));
  await screen.findByText(/^„Träger“ wird in \d+ Positionen verwendet/);
  server.fail('/api.php?action=steel_save_product_types', 'broken');
  await pressAll('Speichern', 'Trotzdem speichern');
  await screen.findByText(/^Nicht gespeichert: .*HTTP 500/);
  await pressAll('Speichern', 'Trotzdem speichern');
  await screen.findByText('Produktarten gespeichert');
  expect(screen.queryByText('Änderungen noch nicht gespeichert.')).toBeNull();
  expect(types()[0]).toMatchObject({ name_tr: 'Çelik profil', name_de: 'Träger', project_weight_pct: 42.5 });
  expect(types()[6]).toMatchObject({ name_tr: 'Yeni tür' });
});

test('a type that is counted in another unit keeps its planned hours, and a moved progress is asked about', async () => {
  await open();
  const planned = () => screen.getAllByText(/^\d+\.\d{3},\d$/).map(({ props }) => props.children);
  const before = planned();
  fireEvent.press(field('Einheit: kg'));
  await press('Stk.', 'radio');
  expect(field('Werkstatt (Einheit/Std)').props.value).toBe('0,33');
  expect(planned()).toEqual(before);
  await press('Speichern');
  await screen.findByText('Fortschritt 69 % → 74 %');
  await press('Abbrechen');
  expect(types()[0]?.unit).toBe('kg');
  fireEvent.press(field('Einheit: Stk.'));
  await press('kg', 'radio');
  expect(screen.queryByText('Änderungen noch nicht gespeichert.')).toBeNull();
});

const row = (key: string) => types().find(({ type_key }) => type_key === key) as ProductType;

twoPeople('a product type', {
  open,
  change: async () => fireEvent.changeText(field('Name'), 'Träger'),
  save: () => pressAll('Speichern', 'Trotzdem speichern'),
  fail: how => server.fail('/api.php?action=steel_save_product_types', how),
  rival: () => Object.assign(row('profil'), { name_de: 'Walzprofile' }),
  other: () => Object.assign(row('izgara'), { norm_hours_shop: 7 }),
  remove: () => types().splice(0, 1),
  hasMine: () => row('profil')?.name_de === 'Träger',
  hasRival: () => row('profil')?.name_de === 'Walzprofile',
  hasOther: () => row('izgara').norm_hours_shop === 7,
});

test('a type that was deleted here and used elsewhere meanwhile stays', async () => {
  const unused = types().length;
  types().push({ ...row('diger'), type_key: 'tur7', name_de: 'Dächer' });
  await open();
  fireEvent.press(screen.getAllByLabelText('Löschen').at(-1) as ReactTestInstance);
  Object.assign(server.state.steel(7).positions[0] ?? {}, { type_key: 'tur7' });
  await pressAll('Speichern', 'Trotzdem speichern');
  await screen.findByText(/„Dächer“ wird in 1 Position/);
  expect(types()).toHaveLength(unused + 1);
});

test('typed edits outlive a pull at the page, unless the user gives them up', async () => {
  const pullDown = () => act(async () => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await open();
  fireEvent.changeText(field('Name'), 'Träger');
  await pullDown();
  await press('Abbrechen');
  expect(field('Name').props.value).toBe('Träger');
  await pullDown();
  const leave = jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => fireEvent(field('Name'), 'blur'));
  await press('Ja');
  await waitFor(() => expect(field('Name').props.value).toBe('Profilstahl'));
  leave.mockRestore();
});

test('all parts get their type from their text only after a question', async () => {
  const [loose] = server.state.steel(7).positions.filter(({ group_id }) => !group_id);
  if (!loose) throw new Error('Every part belongs to an assembly.');
  Object.assign(loose, { description: 'Gitterrost 30/3', type_key: 'profil' });
  await open();
  await press('Übernehmen');
  await screen.findByText(/wird aus dem Beschreibungstext neu bestimmt/);
  await press('Abbrechen');
  expect(loose.type_key).toBe('profil');
  await press('Übernehmen');
  await press('Ja');
  await screen.findByText(/^Produktart bei \d+ von \d+ Positionen aktualisiert/);
  expect(loose.type_key).toBe('izgara');
});

test('what is typed while the types are being saved stays', async () => {
  await open();
  fireEvent.changeText(field('Name', 1), 'Blech');
  server.fail('/api.php?action=steel_save_product_types', 'slow');
  fireEvent.press(screen.getByRole('button', { name: 'Speichern' }));
  await waitFor(() => expect(server.received.at(-1)?.path).toContain('steel_save_product_types'));
  fireEvent.changeText(field('Name', 2), 'Roste');
  await screen.findByText('Produktarten gespeichert', {}, { timeout: 5000 });
  expect([field('Name', 1).props.value, field('Name', 2).props.value]).toEqual(['Blech', 'Roste']);
  expect(types()[2]?.name_de).toBe('Gitterroste');
  await press('Speichern');
  await waitFor(() => expect(types()[2]?.name_de).toBe('Roste'));
}, 10_000);

test("a customer's sheet comes in, goes on after a break, and gives its phases to the positions", async () => {
  await open('markus', '&rozuve=setup');
  chooseFile('customer.pdf');
  await press('Rozuve-Excel importieren');
  await screen.findByText(/^Importfehler: Diese Datei ist keine Excel-Datei/);

  chooseFile('customer.xlsx');
  server.fail('/api.php?action=steel_save_progress', 'lostRequest');
  await press('Rozuve-Excel importieren');
  await screen.findByText(/^customer.xlsx: 4 Positionen, 10 Abschlusseinträge/);
  expect(server.state.steel(7).variant).toBe('');
  await press('Ja');
  await screen.findByText(/^Importfehler: Keine Verbindung/);
  screen.getByText(/4 Positionen, 0 Abschlusseinträge importiert/);
  await press('Rest senden');
  await screen.findByText('4 Positionen, 10 Abschlusseinträge importiert');

  await screen.findByText(/^Dieses Projekt nutzt die Rozuve-Arbeitsschritte/);
  await press('Phasen aus Excel zuweisen');
  await screen.findByText('Alle Phasen sind bereits zugewiesen — keine Änderung');

  screen.unmount();
  for (const position of server.state.steel(7).positions.slice(1)) position.stage = '';
  await open();
  await press('Phasen aus Excel zuweisen');
  await screen.findByText(/^4 Positionen erhalten eine Phase \(3 ändern sich, 1 bereits gleich\)/);
  // While he is asked, a colleague puts one of them elsewhere.
  Object.assign(server.state.steel(7).positions[1] ?? {}, { stage: '7' });
  await press('Ja');
  await screen.findByText(/Inzwischen hat jemand anderes gespeichert: .+ → 7$/);
  expect(server.state.steel(7).positions.map(({ stage }) => stage)).toEqual(['3', '7', '', '']);
  await press('Phasen aus Excel zuweisen');
  await press('Ja');
  await screen.findByText('3 Positionen wurde eine Phase zugewiesen');
  expect(server.state.steel(7).positions.map(({ stage }) => stage)).toEqual(['3', '3', '4', '4']);
});

test('who may not write can read it all', async () => {
  await open('ingrid');
  screen.getByDisplayValue('Profilstahl');
  screen.getByRole('button', { name: 'Einrichtung bearbeiten' });
  expect(screen.queryByRole('button', { name: /Speichern|hinzufügen|Vorschau|Übernehmen|Löschen/ })).toBeNull();
});
