import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import { waitingWork } from '@/core/session/keptWork';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { ncrs } from '../../../../standin/ncr/ncrs';
import { acceptances } from '../../../../standin/quality/punch/acceptances';
import { punchPoints } from '../../../../standin/quality/punch/points';
import { HALL } from '../../../../standin/sample/projects';
import Restpunkte from './Restpunkte';

const SAVE = '/api/restpunkte.php?a=save';
const TOGGLE = '/api/restpunkte.php?a=toggle';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, more = '') => openApp(user, `/restpunkte?pid=${HALL}${more}`, { restpunkte: Restpunkte });

const points = () => punchPoints(server.state, HALL);
const point = (no: number) => points().find(each => each.no === no);
const row = async (text: RegExp) => userEvent.press(await screen.findByText(text));

/** What the page that prints the record was told. */
const printedValues = (app: Awaited<ReturnType<typeof open>>) => {
  const { href } = app.getSearchParams();
  return JSON.parse(new URL(decodeURIComponent(String(href)), 'https://tavik.example').searchParams.get('ov') ?? '');
};

/** Sends once without a connection, and once with it. */
async function pressTwice(name: string, path: string) {
  server.fail(path, 'lostRequest');
  await press(name);
  expect(await screen.findByRole('alert')).toHaveTextContent(/Keine Verbindung/);
  await press(name);
}

test('a manager adds an item with a photo, once, though the answer gets lost', async () => {
  await open('markus', '&new=1');
  await screen.findByText('Neuer Restpunkt');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Was ist zu tun?');
  await type('Was ist zu tun?', 'Leiter sichern');
  await press('Schließen');
  await press('Abbrechen');

  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  server.fail('/api/restpunkte.php?a=upload', 'lostRequest');
  await press('Aus Galerie');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  // Saved now, the item would be without its photo.
  expect(screen.getByRole('button', { name: 'Speichern' })).toBeDisabled();
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Speichern' })).toBeEnabled());

  const before = points().length;
  server.fail(SAVE, 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press(/^Verantwortliche Person: /);
  await userEvent.press(screen.getByRole('radio', { name: 'Emre Çağlayan' }));
  await press('Speichern');
  await screen.findByText(/gespeichert ist: Leiter sichern\./);
  await press('Ersten ändern');
  await waitFor(() => expect(screen.queryByText('Neuer Restpunkt')).toBeNull());
  expect(points()).toHaveLength(before + 1);
  expect(points().at(-1)).toMatchObject({ descr: 'Leiter sichern', responsible: 'Emre Çağlayan', cat: 'B' });
  expect(points().at(-1)?.photos).toHaveLength(1);
});

test('a site chief changes only what he means, and deletes after a question', async () => {
  await open('emre');
  await row(/^Anfahrschutz/);
  await type('Ort', ' West');
  Object.assign(point(13) ?? {}, { descr: 'Anfahrschutz streichen', responsible: 'Huber' });
  await pressTwice('Speichern', '/api/restpunkte.php?a=get');
  await screen.findByText('Anfahrschutz streichen');
  expect(point(13)).toMatchObject({ location: 'Tor 3 West', responsible: 'Huber' });

  // Both write in the same fields: he sees the other one's before he replaces it.
  await row(/^Anfahrschutz/);
  await type('Was ist zu tun?', ', grau');
  await type('Ort', ' innen');
  Object.assign(point(13) ?? {}, { descr: 'Anfahrschutz lackieren', location: 'Tor 4' });
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Inzwischen/);
  await screen.findByText(/gespeichert: Tor\s4$/);
  expect(point(13)?.descr).toBe('Anfahrschutz lackieren');
  Object.assign(point(13) ?? {}, { responsible: '' });
  await press('Speichern');
  await waitFor(() => expect(point(13)?.descr).toBe('Anfahrschutz streichen, grau'));

  // One types a name while the other chooses a person: that is the same question.
  await row(/^Anfahrschutz/);
  await type('… oder Firma / Name', 'Huber & Sohn');
  Object.assign(point(13) ?? {}, { responsible_id: 7, responsible: 'Jonas Reuter' });
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Inzwischen/);
  expect(point(13)).toMatchObject({ responsible_id: 7, responsible: 'Jonas Reuter' });
  await press('Schließen');
  await press('Ja');

  await row(/^Anfahrschutz/);
  await press('Löschen');
  await press('Abbrechen');
  expect(point(13)).toBeDefined();
  server.fail('/api/restpunkte.php?a=delete', 'lostReply');
  await press('Löschen');
  await screen.findByText(/verschwindet aus der Liste/);
  await press('Löschen');
  await waitFor(() => expect(screen.queryByText(/^Anfahrschutz/)).toBeNull());
  expect(point(13)).toBeUndefined();
});

test('a photo outlives the app, and takes no colleague’s away', async () => {
  await open('emre');
  await row(/^Anfahrschutz/);
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  await press('Aus Galerie');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Speichern' })).toBeEnabled());
  const before = point(13)?.photos ?? [];
  Object.assign(point(13) ?? {}, { photos: [...before, 'up-colleague'] });
  const screens = () => ({ restpunkte: require('./Restpunkte').default });
  await reopenApp('emre', `/restpunkte?pid=${HALL}`, screens, async () => {
    await row(/^Anfahrschutz/);
    await press('Speichern');
    await waitFor(() => expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull());
  });
  expect(point(13)?.photos).toEqual(expect.arrayContaining(['up-colleague']));
  expect(point(13)?.photos).toHaveLength(before.length + 2);
});

test('an item is ticked off with a note, and opened again', async () => {
  await open('emre');
  // Defects of parts are not his to close.
  await screen.findByText('14 mm aus dem Lot');
  const boxes = screen.getAllByRole('checkbox');
  expect(boxes).toHaveLength(points().filter(({ done }) => !done).length);
  await userEvent.press(boxes[0] as ReactTestInstance);
  await type(/^Was wurde gemacht/, 'Nachgestrichen');
  await press('Schließen');
  await press('Abbrechen');
  await pressTwice('Erledigt', TOGGLE);
  await waitFor(() => expect(point(1)).toMatchObject({ done: true, done_note: 'Nachgestrichen' }));

  await userEvent.press(screen.getAllByRole('checkbox')[0] as ReactTestInstance);
  Object.assign(point(2) ?? {}, { done: true, done_by: 'Jonas', done_note: 'Vergossen' });
  await press('Erledigt');
  expect(await screen.findByRole('alert')).toHaveTextContent(/Jonas.* · Vergossen$/);
  expect(point(2)?.done_note).toBe('Vergossen');
  await press('Schließen');

  await press(/^Alle\s+\d+$/);
  const untick = () => userEvent.press(screen.getAllByRole('checkbox', { checked: true })[0] as ReactTestInstance);
  server.fail(TOGGLE, 'lostRequest');
  await untick();
  await press('Wieder öffnen');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await untick();
  await screen.findByText(/ · Nachgestrichen\s+Die Notiz dazu geht verloren/);
  await press('Abbrechen');
  await untick();
  // While he is asked, a colleague writes something else.
  Object.assign(point(1) ?? {}, { done_note: 'Verzinkt' });
  await press('Wieder öffnen');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  expect(point(1)?.done).toBe(true);
  await untick();
  await screen.findByText(/ · Verzinkt\s+Die Notiz dazu geht verloren/);
  await press('Wieder öffnen');
  await waitFor(() => expect(point(1)?.done).toBe(false));
});

test('with an item goes the note that waits for a line', async () => {
  await open('markus');
  await screen.findByText('14 mm aus dem Lot');
  await userEvent.press(screen.getAllByRole('checkbox')[0] as ReactTestInstance);
  await type(/^Was wurde gemacht/, 'Nachgestrichen');
  server.fail(TOGGLE, 'lostRequest');
  await pressAll('Erledigt', 'Schließen', 'Später senden');
  expect(Object.keys(waitingWork.read())).toHaveLength(1);
  await userEvent.press(screen.getByText(point(1)?.descr ?? ''));
  await pressAll('Löschen', 'Löschen');
  expect(point(1)).toBeUndefined();
  expect(waitingWork.read()).toEqual({});
});

twoPeople('an item that is finished with a note', {
  async open() {
    await open('emre');
    await screen.findByText('14 mm aus dem Lot');
    await userEvent.press(screen.getAllByRole('checkbox')[0] as ReactTestInstance);
  },
  change: () => type(/^Was wurde gemacht/, 'Nachgestrichen'),
  save: () => pressAll('Erledigt'),
  fail: how => server.fail(TOGGLE, how),
  rival: () => Object.assign(point(1) ?? {}, { done: true, done_by: 'Jonas', done_note: 'Vergossen' }),
  other: () => Object.assign(point(1) ?? {}, { location: 'Tor 9' }),
  remove: () => points().shift(),
  hasMine: () => point(1)?.done_note === 'Nachgestrichen',
  hasRival: () => point(1)?.done_note === 'Vergossen',
  hasOther: () => point(1)?.location === 'Tor 9',
  canRepeat: false,
});

seenWhole('finishing an item', {
  async open() {
    await open('emre');
    await screen.findByText('14 mm aus dem Lot');
    await userEvent.press(screen.getAllByRole('checkbox')[0] as ReactTestInstance);
  },
  decide: () => pressAll('Erledigt'),
  stored: () => point(1),
  hidden: ['no', 'id'],
  isDone: () => !!point(1)?.done,
});

test('a quality manager closes the defect of a part and says how it was put right', async () => {
  await open('ingrid');
  await screen.findByText('Restpunkteliste');
  expect(screen.queryByRole('button', { name: 'Neuer Punkt' })).toBeNull();
  await type('Nr., Text, Ort, Teil, Person', 'ncr-033');
  await press('Mangel schließen', 'checkbox');
  await press('Mangel schließen');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Bitte eintragen/);
  await type('Wie wurde der Mangel behoben?', 'Ausgerichtet');
  await press('NCR-Liste');
  act(() => router.back());
  await screen.findByDisplayValue('Ausgerichtet');
  await pressTwice('Mangel schließen', '/api/restpunkte.php?a=defect_close');
  await screen.findByText('Nichts zu diesem Filter.');
  const ncr = ncrs(server.state, HALL).find(({ code }) => code === 'NCR-033');
  expect(ncr).toMatchObject({ src_done: true, src_done_note: 'Ausgerichtet' });
});

test('the acceptance record is stored and printed; unstored it can be printed too', async () => {
  const app = await open('markus');
  await press('Abnahmeprotokoll');
  await type('Bemerkungen', 'Tor 3 fehlt');
  await press('Abgenommen');
  await press('Schließen');
  await press('Abbrechen');
  Object.assign(acceptances(server.state, HALL), { scope: 'Halle 3' });

  server.fail('/abnahme.php', 'broken');
  await press('PDF');
  await screen.findByText(/^Serverfehler/);
  await press('Ohne Speichern drucken');
  await waitFor(() => expect(app.getPathname()).toBe('/web'));
  expect(printedValues(app)).toMatchObject({ remarks: 'Tor 3 fehlt', result: 'ok', parts: 0 });
  expect(acceptances(server.state, HALL).remarks).toBeUndefined();

  act(() => router.back());
  await press('Abnahmeprotokoll');
  Object.assign(acceptances(server.state, HALL), { scope: 'Halle 3, Achse 1–12' });
  await press('PDF');
  await waitFor(() => expect(app.getPathname()).toBe('/web'));
  const stored = { remarks: 'Tor 3 fehlt', result: 'ok', scope: 'Halle 3, Achse 1–12' };
  expect(acceptances(server.state, HALL)).toMatchObject(stored);
  expect(printedValues(app)).toMatchObject(stored);
});

const acceptance = () => acceptances(server.state, HALL);

twoPeople('the acceptance record', {
  async open() {
    await open('markus');
    await press('Abnahmeprotokoll');
  },
  change: () => type('Bemerkungen', 'Tor 3 fehlt'),
  save: () => pressAll('PDF'),
  fail: how => server.fail('/abnahme.php', how),
  rival: () => Object.assign(acceptance(), { remarks: 'Tor 4 fehlt' }),
  other: () => Object.assign(acceptance(), { scope: 'Halle 3' }),
  // It goes with its project.
  remove: () => server.state.users.map(user => Object.assign(user, { projects: [] })),
  hasMine: () => acceptance().remarks === 'Tor 3 fehlt',
  hasRival: () => acceptance().remarks === 'Tor 4 fehlt',
  hasOther: () => acceptance().scope === 'Halle 3',
});

test('whoever may only read prints the record without storing it', async () => {
  const app = await open('okan');
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.queryAllByRole('checkbox')).toEqual([]);
  await row(/^Geländerpfosten/);
  await screen.findByText('A – vor der Übergabe');
  await press('Schließen');
  await press('Abnahmeprotokoll');
  await type('Ort', '!');
  await press('PDF');
  await waitFor(() => expect(app.getPathname()).toBe('/web'));
  expect(server.received.filter(({ method, path }) => method === 'POST' && path.startsWith('/abnahme'))).toEqual([]);
});
