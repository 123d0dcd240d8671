import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { disk } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { ncrs } from '../../../../standin/ncr/ncrs';
import Ncr from '../register/Ncr';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) Object.assign(account, { lang: 'de', must_change_pw: false });
});

const open = (user: string, query: string) => openApp(user, `/ncr${query}`, { ncr: Ncr });

const refusal = async (text: string | RegExp) => expect(await screen.findByRole('alert')).toHaveTextContent(text);
const all = () => ncrs(server.state, HALL);
const sent = (action: string) =>
  server.received.filter(({ method, path }) => method === 'POST' && path.includes(`a=${action}`));

test('a quality manager raises one with its repair; an answer that gets lost makes no second one', async () => {
  await open('ingrid', `?pid=${HALL}`);
  const before = (await screen.findAllByText(/^NCR-\d+$/)) && all().length;
  await press('Neue NCR');
  await press('Neue NCR');
  await refusal('Bitte ein Teil wählen.');
  await type('Teil', 'wr-12');
  await press(/^WR-12/);
  await press('Neue NCR');
  await refusal('Bitte die Fehlerart wählen.');
  await choose(/^Fehlerart/, 'Schweißnaht');
  await press('Neue NCR');
  await refusal('Bitte den Fehler beschreiben.');
  await type('Beschreibung', 'Poren in der Kehlnaht');
  await press(/^Verfolgt von: Ingrid/);
  await press(/^Okan/, 'checkbox');
  await press('OK');
  await choose(/^Schritte der Nacharbeit/, /^Schweißnaht/);

  await press('Schließen');
  await press('Abbrechen');
  server.fail('/api/ncr.php?a=create', 'lostReply');
  await press('Neue NCR');
  await refusal(/^Keine Verbindung/);
  expect(all()).toHaveLength(before + 1);
  // What is changed since waits in the form, unless a second one is wanted.
  await type('Beschreibung', '!');
  await press('Neue NCR');
  await screen.findByText(/Noch eine NCR anlegen/);
  await press('Abbrechen');
  await retype('Beschreibung', 'Poren in der Kehlnaht');
  server.fail('/api/ncr.php?a=stages_save', 'lostRequest');
  await press('Neue NCR');
  await screen.findByText(/Noch eine NCR anlegen/);
  await press('Abbrechen');
  await screen.findByText(/^Nicht gespeichert wurde: Schritte der Nacharbeit: Keine Verbindung/);
  await press('OK');
  await screen.findByText(/^NCR-\d+ · WR-12/);
  expect(all()).toHaveLength(before + 1);
  expect(all().at(-1)).toMatchObject({
    descr: 'Poren in der Kehlnaht',
    followers: { length: 2 },
    parts: [{ label: 'WR-12' }],
    stages: { length: 4 },
  });
});

test('a missing item goes to purchasing; what is typed isn’t dropped unasked', async () => {
  await open('ingrid', `?pid=${HALL}&new=group:g1`);
  const before = all().length;
  await choose(/^Fehlerart/, 'Fehlteil');
  await type('Beschreibung', 'Zwei Schrauben');
  server.fail('/api/ncr.php?a=create', 'lostReply');
  await press('Neue NCR');
  await refusal(/^Keine Verbindung/);
  await press('Neue NCR');
  await press('Abbrechen');
  expect(sent('create')).toHaveLength(1);
  await press('Neue NCR');
  await press('Ja');
  await screen.findByText(/^Fehlteil gemeldet/);
  await press('OK');
  await waitFor(() => expect(screen.queryByLabelText('Beschreibung')).toBeNull());
  expect(all()).toHaveLength(before);
  expect(sent('parts_add')).toHaveLength(0);
});

/** Raises a record whose repair’s stages then stay on their way. */
async function raise() {
  await open('ingrid', `?pid=${HALL}&new=group:g1`);
  await choose(/^Fehlerart/, 'Schweißnaht');
  await type('Beschreibung', 'Poren');
  await choose(/^Schritte der Nacharbeit/, /^Schweißnaht/);
  server.fail('/api/ncr.php?a=stages_save', 'silence');
  await press('Neue NCR');
  await waitFor(() => expect(sent('stages_save')).toHaveLength(1));
}
const screens = () => ({ ncr: require('../register/Ncr').default });

test('closed while the repair’s stages are still on their way, the app doesn’t offer the record once more', async () => {
  await raise();
  await reopenApp('ingrid', `/ncr?pid=${HALL}&new=group:g1`, screens, async () => {
    expect(await screen.findByLabelText('Beschreibung')).toHaveDisplayValue('');
  });
});

test.each([
  ['they are sent when the record opens', {}, /^Naht ausfugen · Nachschweißen · /],
  [
    'a colleague’s own plan stays',
    { stages: [{ de: 'Neu' }, { de: 'Tauschen' }, { de: 'Fertig' }] },
    'Tauschen · Fertig',
  ],
])('closed while the repair’s stages are still on their way: %s', async (_case, planned, shown) => {
  await raise();
  const record = Object.assign(all().at(-1) ?? {}, planned) as ReturnType<typeof all>[0];
  await reopenApp('ingrid', `/ncr?pid=${HALL}&open=${record.key}`, screens, async () => {
    await screen.findByText(shown);
  });
  expect(record.parts).toHaveLength(1);
});

test('what found no line waits for its user, also after the app was closed, and is there once', async () => {
  await open('ingrid', `?pid=${HALL}&new=group:g1`);
  await choose(/^Fehlerart/, 'Schweißnaht');
  await type('Beschreibung', 'Poren');
  const before = all().length;
  server.fail('/api/ncr.php?a=create', 'lostReply');
  await press('Neue NCR');
  await refusal(/^Keine Verbindung/);
  await reopenApp('ingrid', '/', screens, async () => {
    await press('Ansehen');
    await press('Seite öffnen');
    expect(await screen.findByLabelText('Beschreibung')).toHaveDisplayValue('Poren');
    await press('Neue NCR');
    await press('Abbrechen');
    await waitFor(() => expect(screen.queryByText(/wartet auf Versand/)).toBeNull());
  });
  expect(all()).toHaveLength(before + 1);
});

test('while one waits in its closed sheet, the next begins empty', async () => {
  await open('ingrid', `?pid=${HALL}`);
  await screen.findAllByText(/^NCR-\d+$/);
  for (const text of ['Poren am Kopf', 'Poren am Fuß']) {
    await press('Neue NCR');
    expect(await screen.findByLabelText('Beschreibung')).toHaveDisplayValue('');
    await type('Teil', 'wr-12');
    await press(/^WR-12/);
    await choose(/^Fehlerart/, 'Schweißnaht');
    await type('Beschreibung', text);
    server.fail('/api/ncr.php?a=create', 'lostRequest');
    await press('Neue NCR');
    await refusal(/^Keine Verbindung/);
    await press('Schließen');
    await press('Später senden');
  }
  await press('Nicht gesendete Einträge anzeigen');
  const waiting = await screen.findAllByRole('button', { name: 'Seite öffnen' });
  await userEvent.press(waiting.at(-2) as ReactTestInstance);
  expect(await screen.findByLabelText('Beschreibung')).toHaveDisplayValue('Poren am Kopf');
  await press('Neue NCR');
  await press('OK');
  await screen.findByText(/^NCR-\d+ · WR-12/);
  expect(all().at(-1)?.descr).toBe('Poren am Kopf');
});

test.each([
  ['before', ['Schließen']],
  ['while', ['Neue NCR', 'Schließen']],
])('no part can be chosen when the line has gone %s it is typed: it waits until one can', async (when, buttons) => {
  await open('ingrid', `?pid=${HALL}`);
  await screen.findAllByText(/^NCR-\d+$/);
  server.isOffline = when === 'before';
  await press('Neue NCR');
  await choose(/^Fehlerart/, 'Schweißnaht');
  await type('Beschreibung', 'Poren an WR-12');
  server.isOffline = true;
  await pressAll(...buttons);
  await press('Später senden');
  server.isOffline = false;
  await pressAll('Ansehen', 'Seite öffnen');
  expect(await screen.findByLabelText('Beschreibung')).toHaveDisplayValue('Poren an WR-12');
  await press('Neue NCR');
  await refusal('Bitte ein Teil wählen.');
  await type('Teil', 'wr-12');
  await press(/^WR-12/);
  await pressAll('Neue NCR', 'OK');
  await screen.findByText(/^NCR-\d+ · WR-12/);
  expect(all().at(-1)?.descr).toBe('Poren an WR-12');
});

test('a part for an open one that waits is still for that one', async () => {
  await open('ingrid', `?pid=${HALL}`);
  await screen.findAllByText(/^NCR-\d+$/);
  await press('Neue NCR');
  await press('Zu offener NCR');
  await type('Teil', 'tr-4');
  await press(/^TR-4/);
  server.fail('/api/ncr.php?a=parts_add', 'lostRequest');
  await press('Teil hinzufügen');
  await refusal(/^Keine Verbindung/);
  await press('Schließen');
  await press('Später senden');
  await press('Ansehen');
  await press('Seite öffnen');
  await press('Teil hinzufügen');
  await screen.findByText(/^Das Teil gehört jetzt zu NCR-/);
});

test('a workshop lead adds a part to an open one, with its photo and a note', async () => {
  phone.picks = [{ uri: 'file:///naht.jpg', width: 800, height: 600 }];
  disk.set('file:///naht.jpg.jpg', Buffer.from('naht'));
  await open('jonas', `?pid=${HALL}&area=shop`);
  await press('Zu offener NCR');
  await choose(/^Welche NCR/, /^NCR-032/);
  await type('Teil', 'tr-4');
  await press(/^TR-4/);
  await press('Foto aufnehmen');
  await type('Notiz', 'Kante');
  server.fail('/api/ncr.php?a=part_note', 'lostRequest');
  await press('Teil hinzufügen');
  await refusal(/^Keine Verbindung/);
  await press('Teil hinzufügen');
  await screen.findByText('Das Teil gehört jetzt zu NCR-032.');
  await press('OK');
  await screen.findByText(/^NCR-032 · /);
  expect(
    all()
      .find(({ code }) => code === 'NCR-032')
      ?.parts.at(-1),
  ).toMatchObject({
    label: 'TR-4',
    note: 'Kante',
    photos: [{ ph: 'b' }],
  });
});

test('among all projects the project is chosen first, and its parts are offered', async () => {
  await open('ingrid', '');
  await press('Neue NCR');
  await type('Teil', 'nirgends');
  await screen.findByText('Kein Teil gefunden.');
  server.fail('/api/inspections.php?a=search', 'lostRequest');
  await choose(/^Projekt/, /Kelheim|Kulesi/);
  await press('Erneut versuchen');
  await screen.findAllByText('Baugruppe');
});
