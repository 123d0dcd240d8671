import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { setLang } from '@/core/session/session';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { type Entry, entries, kgByDay } from '../../../standin/dismantling/entries';
import { standinInTest } from '../../../standin/inTests';
import { allPhotos } from '../../../standin/photoBrowser/photos';
import { HALL, PLAIN } from '../../../standin/sample/projects';
import type { Account } from '../../../standin/state';
import { setRole } from '../../../standin/users/roles';
import Demontaj from './Demontaj';

const SAVE = '/api/demontaj.php?a=save';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, more = '', pid = HALL) =>
  openApp(user, `/demontaj?pid=${pid}${more}`, { demontaj: Demontaj });

const all = () => entries(server.state, HALL);
const entry = (profile: string) => all().find(each => each.profile === profile);
const openRow = async (text: RegExp) => userEvent.press(await screen.findByText(text));

async function pickPhoto() {
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  await press('Aus Galerie');
  await screen.findByRole('button', { name: 'Foto entfernen' });
}

test('a crew books piece after piece, each once, and a photo that fails waits with its entry', async () => {
  setRole(server.state, server.state.users.find(({ username }) => username === 'emre') as Account, 'field_worker');
  await open('emre', '&new=1');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Bitte das Profil eintragen.');
  await type('Profil', 'heb');
  await press(/^HEB 100\s/);
  await type('Länge (mm)', '2.000');
  await screen.findByText('20,4 kg/m × 2 m × 1 = 40,8 kg');
  expect(screen.getByLabelText('Gesamtgewicht (kg)')).toHaveDisplayValue('40,8');
  await type('Gesamtgewicht (kg)', 'x');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Gültige Zahl eingeben: Gesamtgewicht (kg)');
  await press('Berechnetes übernehmen');
  await pickPhoto();

  const before = all().length;
  server.fail(SAVE, 'lostReply');
  await press('Speichern, nächstes');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  server.fail('/api/demontaj.php?a=photo_upload', 'lostRequest');
  await press('Speichern, nächstes');
  await screen.findByText(/D-007 ist gespeichert; das Foto wartet/);
  await press('Abbrechen');

  // The next one, just the same: it is a second piece.
  await screen.findByText('D-007 ist gespeichert.');
  expect(screen.queryByRole('button', { name: 'Foto entfernen' })).toBeNull();
  await type('Profil', 'HEB 100');
  await type('Länge (mm)', '2000');
  server.fail(SAVE, 'lostRequest');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  // That of a colleague isn't his.
  all().push({ ...(all()[before] as Entry), id: 99, pos: 'D-008', by: 'Markus Brandstätter' });
  await press('Speichern');
  await screen.findByText('D-009 ist gespeichert.');
  expect(all().slice(before)).toMatchObject([
    { profile: 'HEB 100', len: 2000, qty: 1, kg: 40.8, manual: false, check: false },
    { id: 99 },
    { profile: 'HEB 100', len: 2000, qty: 1 },
  ]);
  expect(all().at(-1)?.picture).toBeUndefined();

  await openRow(/^Foto noch nicht gesendet/);
  await press('Speichern');
  await waitFor(() => expect(all()[before]?.picture).toMatch(/^up-/));
  await waitFor(() => expect(screen.queryByText(/^Foto noch nicht gesendet/)).toBeNull());
  expect(allPhotos(server.state, HALL).filter(({ s }) => s === 'dem')).toHaveLength(3);
});

test('what its user deletes while it waits for a line takes its photo along', async () => {
  await open('emre');
  await press('Teil erfassen');
  await type('Profil', 'HEB 100');
  await pickPhoto();
  server.fail(SAVE, 'lostRequest');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Schließen');
  await press('Später senden');
  await press('Ansehen');
  await press('Löschen');
  await pressAll('Löschen');
  await press('Schließen');
  await press('Teil erfassen');
  await screen.findByLabelText('Profil');
  expect(screen.queryByRole('button', { name: 'Foto entfernen' })).toBeNull();
});

test('what was being sent when the app ended waits for its user', async () => {
  await open('emre');
  await press('Teil erfassen');
  await type('Profil', 'HEB 100');
  server.fail(SAVE, 'silence');
  await press('Speichern');
  const screens = () => ({ demontaj: require('./Demontaj').default });
  await reopenApp('emre', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    await press('Speichern');
    await waitFor(() => expect(entry('HEB 100')).toBeDefined());
    await pause();
    expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
  });
});

test('whoever thinks better of a second piece goes on with the first', async () => {
  await open('emre', '&new=1');
  await type('Profil', 'HEB 100');
  server.fail(SAVE, 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await type('Länge (mm)', '2000');
  await press('Speichern, nächstes');
  await press('Abbrechen');
  expect(await screen.findByLabelText('Länge (mm)')).toHaveDisplayValue('2000');
});

test('the form that a link opens stays closed after a change of language', async () => {
  await open('emre', '&new=1');
  await press('Schließen');
  await act(() => setLang('en'));
  await screen.findByRole('button', { name: 'Add piece' });
  expect(screen.queryByLabelText('Profile')).toBeNull();
});

test('a check confirms what was typed, and nothing when that fails', async () => {
  await open('markus');
  await openRow(/^IPE 160 ·/);
  await type('Gesamtgewicht (kg)', '31,6');
  server.fail(SAVE, 'lostRequest');
  await press('Geprüft');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  expect(entry('IPE 160')).toMatchObject({ kg: 0, check: true });
  await press('Geprüft');
  await waitFor(() => expect(entry('IPE 160')?.checked?.by).toBe('Markus Brandstätter'));
  expect(entry('IPE 160')).toMatchObject({ kg: 31.6, manual: true, check: false });

  await openRow(/^IPE 160 ·/);
  await press('Prüfung zurücknehmen');
  await waitFor(() => expect(entry('IPE 160')).toMatchObject({ check: true, checked: null }));

  // What the crew has just written about it belongs to what he confirms.
  await openRow(/^IPE 160 ·/);
  Object.assign(entry('IPE 160') ?? {}, { note: 'Falsch gemessen' });
  await press('Geprüft');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(entry('IPE 160')?.checked).toBeNull();
});

test('an entry is deleted after a question, also when the first answer gets lost', async () => {
  await open('emre');
  await openRow(/^Regenrinne/);
  await press('Löschen');
  await press('Abbrechen');
  expect(entry('Regenrinne')).toBeDefined();
  server.fail('/api/demontaj.php?a=delete', 'lostReply');
  await press('Löschen');
  await screen.findByText(/ aus der Liste löschen\?$/);
  await press('Löschen');
  await screen.findByText('Gelöscht.');
  expect(screen.queryByText(/^Regenrinne/)).toBeNull();
  expect(entry('Regenrinne')).toBeUndefined();
});

test('the list is filtered, and whoever may only read sees the details', async () => {
  expect(Object.values(kgByDay(server.state, HALL))).toEqual([420, 510]);
  await open('okan', '&new=1');
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.queryByText('Teil erfassen')).toBeNull();
  await screen.findByText('420,0 kg, 5 Stück');
  await press('Zu prüfen');
  await screen.findByText('107,4 kg, 10 Stück');
  await press('Zu prüfen');
  await type('Nr., Profil, Notiz, Person', 'V-7');
  await openRow(/^IPE 200 ·/);
  await screen.findByText('336,0 kg (22,4 kg/m)');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});

test('a completed project takes no more pieces', async () => {
  Object.assign(server.state.projects.find(({ id }) => id === HALL) ?? {}, { completed: true });
  await open('selin');
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.queryByText('Teil erfassen')).toBeNull();
});

test('what was entered in a hurry shows, too', async () => {
  await open('selin', '', PLAIN);
  await screen.findByText('altes Tor · — × 1');
  await press('Nach Wochen');
  expect(await screen.findAllByText(/Stunden —$/)).not.toHaveLength(0);
});

const first = () => entry('HEB 160');

twoPeople('an entry of the log', {
  async open() {
    await open('emre');
    await openRow(/^HEB 160 ·/);
  },
  change: () => retype('Länge (mm)', '2.500'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(SAVE, how),
  rival: () => Object.assign(first() ?? {}, { len: 2800 }),
  other: () => Object.assign(first() ?? {}, { note: 'Liegt auf dem Lkw' }),
  remove: () => all().shift(),
  hasMine: () => first()?.len === 2500,
  hasRival: () => first()?.len === 2800,
  hasOther: () => first()?.note === 'Liegt auf dem Lkw',
});

seenWhole('deleting an entry', {
  async open() {
    Object.assign(first() ?? {}, { note: 'Liegt am Tor' });
    await open('emre');
    await openRow(/^HEB 160 ·/);
  },
  decide: () => pressAll('Löschen', 'Löschen'),
  stored: first,
  isDone: () => !first(),
  hidden: ['id', 'profile'],
});

const sheeting = () => entry('Trapezblech 35/207');

twoPeople('the check of an entry', {
  async open() {
    await open('markus');
    await openRow(/^Trapezblech/);
  },
  change: async () => {},
  save: () => pressAll('Geprüft'),
  fail: how => server.fail('/api/demontaj.php?a=check_set', how),
  rival: () => Object.assign(sheeting() ?? {}, { kg: 99, check: true, checked: null }),
  other: () => Object.assign(sheeting() ?? {}, { note: 'Liegt auf dem Lkw' }),
  remove: () => all().splice(all().indexOf(sheeting() as never), 1),
  hasMine: () => !!sheeting()?.checked,
  hasRival: () => sheeting()?.kg === 99,
  hasOther: () => sheeting()?.note === 'Liegt auf dem Lkw',
  canRepeat: false,
});
