import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { addDays, today } from '@/core/dates';
import { post } from '@/features/projects/host';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pressAll, twoPeople, wake } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { ncrs } from '../../../standin/ncr/ncrs';
import { complete, filesOf, type ProjectFile, reopen } from '../../../standin/projects/office';
import { punchPoints } from '../../../standin/quality/punch/points';
import type { Account } from '../../../standin/state';
import Finish from './Finish';
import Ozet from './Ozet';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, url: string) => openApp(user, url, { finish: Finish, ozet: Ozet });

const project = (id: number) => server.state.projects.find(each => each.id === id);
const sent = (action: string) =>
  server.received.filter(({ method, path }) => method === 'POST' && path.includes(`kapanis.php?a=${action}`));

test('a project is completed only after a question, and a refusal keeps what was typed', async () => {
  await open('markus', '/finish?pid=7');
  await screen.findByText('Noch nicht erfüllt: Fortschritt, NCR');
  expect(screen.queryByText(/^Nur zur Ansicht/)).toBeNull();
  await type('Notizen', 'Schlüssel beim Pförtner');
  await type(/^Begründung/, ' kurz ');

  await press('Projekt abschließen');
  await screen.findByText(/^Nicht alle Bedingungen sind erfüllt/);
  await press('Schließen');
  expect(sent('complete')).toEqual([]);

  await press('Projekt abschließen');
  await press('Projekt abschließen');
  expect(await screen.findByRole('alert')).toHaveTextContent(/mindestens 10 Zeichen/);
  expect(project(7)?.completed).toBe(false);
  await press('Schließen');
  expect(screen.getByLabelText('Notizen')).toHaveDisplayValue('Schlüssel beim Pförtner');

  await type(/^Begründung/, 'und gut begründet');
  await press('Projekt abschließen');
  server.fail('/api/kapanis.php?a=complete', 'lostRequest');
  await press('Projekt abschließen');
  await screen.findByRole('alert');
  // He is heard, and the next load fails.
  server.fail('/api/kapanis.php?a=complete', 'slowReply');
  await press('Projekt abschließen');
  await waitFor(() => expect(project(7)?.completed).toBe(true));
  server.fail('/api/kapanis.php?a=checks', 'broken');
  await screen.findByText('Projekt abgeschlossen');
  expect(screen.getByLabelText('Notizen')).toHaveDisplayValue('Schlüssel beim Pförtner');
  expect(sent('complete').at(-1)?.body).toMatchObject({
    lang: 'de',
    reason: 'kurz und gut begründet',
    notes: 'Schlüssel beim Pförtner',
  });
  expect(project(7)?.completed).toBe(true);
  await press('Erneut versuchen');
  await screen.findByText(/^Trotz offener Bedingungen abgeschlossen: Markus Brandstätter/);
  screen.getByText('Begründung: kurz und gut begründet');
  expect(screen.queryByRole('button', { name: 'Wieder öffnen' })).toBeNull();
});

const bridge = () => filesOf(server.state).find(({ entry }) => entry.id === 3) as ProjectFile;
const hall = () => filesOf(server.state).find(({ entry }) => entry.id === 7) as ProjectFile;
const failing = (action: string) => (how: 'lostRequest' | 'lostReply') =>
  server.fail(`/api/kapanis.php?a=${action}`, how);

twoPeople('the notes of a completed project', {
  async open() {
    await open('selin', '/finish?pid=3');
    await screen.findByLabelText('Notizen');
  },
  change: () => retype('Notizen', 'Neu'),
  save: () => pressAll('Notizen speichern', 'OK'),
  fail: failing('notes'),
  rival: () => Object.assign(bridge(), { notes: 'Schlüssel liegen im Büro' }),
  other: () => Object.assign(bridge(), { shop_kept: true }),
  remove: () => Object.assign(bridge(), { deleted: { at: '2030-01-01', by: 'Selin' } }),
  hasMine: () => bridge().notes === 'Neu',
  hasRival: () => bridge().notes === 'Schlüssel liegen im Büro',
  hasOther: () => bridge().shop_kept === true,
});

twoPeople('the completion of a project', {
  async open() {
    await open('markus', '/finish?pid=7');
    await screen.findByLabelText('Notizen');
  },
  async change() {
    await type('Notizen', 'Neu');
    await type(/^Begründung/, 'und gut begründet');
  },
  save: () => pressAll('Schließen', 'Projekt abschließen', 'Projekt abschließen'),
  fail: failing('complete'),
  rival() {
    const { state } = server;
    const selin = state.users[0] as Account;
    reopen(state, selin, hall());
    complete(state, selin, hall(), '2030-01-01', {
      at: '2030-01-01',
      by: 'Selin',
      open: { ncr: 1 },
      reason: 'Winterpause',
    });
    hall().notes = 'Halle ist leer';
  },
  other: () => Object.assign(hall(), { client: '' }),
  remove: () => Object.assign(hall(), { deleted: { at: '2030-01-01', by: 'Selin' } }),
  hasMine: () => hall().entry.completed && hall().notes === 'Neu',
  hasRival: () => hall().memo?.reason === 'Winterpause',
  hasOther: () => hall().client === '',
  canRepeat: false,
});

test('notes of a completed project outlive a failure and a way out of the screen; it can be opened again', async () => {
  const app = await open('selin', '/finish?pid=3');
  await screen.findByText('Restpunkte: 2 · Mängel: 1 · Aufgaben: 0');
  await userEvent.clear(screen.getByLabelText('Notizen'));
  await type('Notizen', 'Neu');
  server.fail('/api/kapanis.php?a=notes', 'lostRequest');
  await press('Notizen speichern');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');

  app.unmount();
  for (const remaining of [punchPoints, ncrs]) remaining(server.state, 3).length = 0;
  await open('selin', '/finish?pid=3');
  expect(await screen.findByLabelText('Notizen')).toHaveDisplayValue('Neu');
  expect(screen.queryByText('Noch zu erledigen')).toBeNull();
  await press('Notizen speichern');
  await screen.findByText('Gespeichert.');
  expect(screen.getByLabelText('Notizen')).toHaveDisplayValue('Neu');

  await press('Wieder öffnen');
  await press('Wieder öffnen');
  await screen.findByText('Muss erfüllt sein');
  expect(project(3)).toMatchObject({ completed: false, phase: 'montaj' });

  await press('Werkstatt offen halten');
  await screen.findByText('Die Werkstatt wird für Nacharbeit offen gehalten.');
  await press('Werkstatt schließen');
  await screen.findByText('Die Werkstatt ist fertig.');
});

test('a project without records can be deleted, one with records cannot', async () => {
  await server.signIn('selin');
  const { new_id: id = 0 } = await post({ action: 'create', name: 'Versehen', number: '2777' });
  const app = await open('selin', `/finish?pid=${id}`);
  // Nobody has done anything yet.
  await screen.findByText('0 %');
  screen.getByText('fehlt: Kunde, Projektleiter');
  await press('Projekt löschen');
  await screen.findByText(/^Projekt in den Papierkorb verschieben/);
  await press('Projekt löschen');
  await waitFor(() => expect(app.getPathname()).toBe('/projects'));
  expect(project(id)).toBeUndefined();

  app.unmount();
  await open('selin', '/finish?pid=7');
  await screen.findByText(/^Nicht möglich, es gibt schon: \d+ Pos\./);
  await press('Projekt löschen');
  expect(screen.queryByText(/^Projekt in den Papierkorb verschieben/)).toBeNull();
});

// The quality manager has no tasks of his own there.
test.each(['emre', 'ingrid'])('who may not complete a project sees what is open: %s', async user => {
  await open(user, '/finish?pid=7');
  await screen.findByText(/^Nur zur Ansicht/);
  screen.getByText('22 offen');
  screen.getByText('11 offen');
  expect(screen.queryByLabelText('Notizen')).toBeNull();
});

test('the summary opens as a PDF in the chosen language and version', async () => {
  const app = await open('markus', '/ozet?pid=7');
  await screen.findByText('2417 · Logistikzentrum Regensburg – Halle 3');
  await press('PDF');
  await userEvent.press(screen.getByRole('checkbox'));
  await press('Sprache: Deutsch');
  await userEvent.press(screen.getByRole('radio', { name: 'English' }));
  await press('PDF öffnen');
  await waitFor(() => expect(app.getPathname()).toBe('/web'));
  expect(app.getSearchParams()).toMatchObject({ href: '/proje_ozeti.php?pid=7&pdf=1&lang=en&fin=1&cv=0' });
});

test('a completion has the day on which it is confirmed, and keeps it while it waits until the next morning', async () => {
  await open('markus', '/finish?pid=7');
  await type('Notizen', 'Schlüssel beim Pförtner');
  await type(/^Begründung/, 'Rest folgt im Frühjahr');
  nextMorning();
  await wake();
  server.fail('/api/kapanis.php?a=complete', 'lostRequest');
  await pressAll('Projekt abschließen', 'Projekt abschließen');
  nextMorning();
  const screens = () => ({ finish: require('./Finish').default });
  await reopenApp('markus', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    await press('Projekt abschließen');
    await press('Projekt abschließen');
    await waitFor(() => expect(project(7)?.completed).toBe(true));
  });
  const [first, second] = sent('complete');
  expect(first?.body).toMatchObject({ on: addDays(today(), -1) });
  expect(second?.body).toEqual(first?.body);
});

test('a completion whose answer came after the app was closed waits no more', async () => {
  await open('markus', '/finish?pid=7');
  await type(/^Begründung/, 'Rest folgt im Frühjahr');
  server.fail('/api/kapanis.php?a=complete', 'slowReply');
  await pressAll('Projekt abschließen', 'Projekt abschließen');
  await waitFor(() => expect(project(7)?.completed).toBe(true));
  const screens = () => ({ finish: require('./Finish').default });
  await reopenApp('markus', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    await screen.findByText('Projekt abgeschlossen');
    const { waitingWork } = require('@/core/session/keptWork');
    await waitFor(() => expect(waitingWork.read()).toEqual({}));
  });
});
