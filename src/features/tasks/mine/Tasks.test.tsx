import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import { waitingWork } from '@/core/session/keptWork';
import { setLang } from '@/core/session/session';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, twoPeople, wake } from '@/shell/frame/testing/twoPeople';
import { today } from '../../../../standin/days';
import { standinInTest } from '../../../../standin/inTests';
import type { Task } from '../../../../standin/tasks/records';
import { tasks } from '../../../../standin/tasks/tasks';
import Tasks from './Tasks';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/tasks${query}`, { tasks: Tasks });
const task = (no: string) => tasks(server.state).find(each => each.no === no) as Task;
const sent = (op: string) =>
  server.received.filter(({ path, body }) => path.includes('a=task&') && (body as { op?: string })?.op === op);

test('what is late stands first, and a task is done from the list', async () => {
  await open('markus');
  const rows = (await screen.findAllByText(/^A-\d+$/)).map(row => row.props.children);
  expect(rows[0]).toBe('A-112');
  await press(/Schraubenliste freigeben/);
  // It would be the first time.
  await screen.findByText('Termin speichern');
  expect(screen.queryByText(/Verschiebung/)).toBeNull();
  await press('Erledigt');
  await pause();
  expect(task('A-113')).toMatchObject({ status: 'done' });
  await pressAll('Schließen');
  expect(screen.queryByRole('button', { name: /^A-113/ })).toBeNull();
});

test('a task that a link opens stays closed after a change of language; deleted, it leaves nothing to send', async () => {
  await open('markus', '?task=112');
  await type('Kommentar schreiben…', 'Kran kommt morgen');
  server.fail('/api/meetings.php?a=task', 'lostRequest');
  await pressAll('Kommentar senden', 'OK', 'Schließen', 'Später senden');
  await act(() => setLang('en'));
  await pause();
  expect(screen.queryByRole('button', { name: 'Delete task' })).toBeNull();
  await press(/^A-112/);
  await pressAll('Delete task', 'Delete');
  expect(waitingWork.read()).toEqual({});
});

test('what was due today is late on the next morning, on a list that was left open', async () => {
  task('A-113').due = today();
  await open('markus');
  const row = await screen.findByRole('button', { name: /^A-113/ });
  expect(row).toHaveTextContent(/heute/);
  nextMorning();
  await wake();
  expect(row).toHaveTextContent(/Überfällig.*seit 1 T/);
});

test('a late task is postponed with a reason, not into the past', async () => {
  await open('markus');
  await press(/Montagefolge/);
  await press('Termin speichern');
  await screen.findByText('Bitte den Grund angeben.');
  await pressAll('OK');
  await type('Grund', 'Kran fällt aus');
  await press('Termin speichern');
  await screen.findByText('Bitte einen Tag ab heute wählen.');
  expect(sent('postpone')).toEqual([]);
});

test('a task is postponed from its own day on, which nobody has typed', async () => {
  task('A-113').due = '2031-05-05';
  await open('markus');
  await press(/Schraubenliste/);
  await press('Verschieben');
  await screen.findByRole('button', { name: 'Neuer Termin: Mo 05.05.2031' });
  await press('Schließen');
  await waitFor(() => expect(screen.queryByText('Einzelheiten')).toBeNull());
});

test('of two quick ticks none undoes the other, and what a colleague has added stays', async () => {
  await open('markus');
  await press(/Montagefolge/);
  await screen.findByText('Traglasten für die Binder prüfen');
  task('A-112').subs?.push(['Zufahrt sperren', false]);
  await press('Kranstandort auf dem Lageplan eintragen', 'checkbox');
  await press('Traglasten für die Binder prüfen', 'checkbox');
  await pause();
  expect(task('A-112').subs).toEqual([
    ['Kranstandort auf dem Lageplan eintragen', false],
    ['Traglasten für die Binder prüfen', true],
    ['Zufahrt sperren', false],
  ]);
});

test('the non-conformance of a task opens in its place, and the way back leads to the task', async () => {
  Object.assign(task('A-112'), { ncr: { code: 'NCR-041', url: '/ncr.php?pid=7&open=fr:9102' } });
  await open('markus');
  await press(/Montagefolge/);
  await press(/^Abweichung öffnen/);
  // A sheet of the page below would lie over the one that opens.
  const isThere = () => screen.queryByText(/^Abweichung öffnen/, { includeHiddenElements: true });
  await waitFor(() => expect(isThere()).toBeNull());
  act(() => router.back());
  await screen.findByRole('button', { name: /^Abweichung öffnen/ });
});

test('subtasks of the same name are ticked and added one by one', async () => {
  task('A-112').subs = ['Foto', 'Schrauben', 'Foto'].map(text => [text, false]);
  await open('markus');
  await press(/Montagefolge/);
  const second = async () => (await screen.findAllByRole('checkbox', { name: 'Foto' }))[1] as ReactTestInstance;
  await userEvent.press(await second());
  await pause();
  expect(task('A-112').subs?.map(([, isDone]) => isDone)).toEqual([false, false, true]);

  await type('Neue Teilaufgabe', 'Foto');
  server.fail('/api/meetings.php?a=task&', 'lostReply');
  await pressAll('Hinzufügen', 'OK', 'Hinzufügen');
  expect(task('A-112').subs).toHaveLength(4);

  // It shows at once, and is taken back when it fails.
  server.fail('/api/meetings.php?a=task&', 'lostRequest');
  await userEvent.press(await second());
  await pressAll('OK');
  expect(await second()).toBeChecked();
});

test('a comment is not dropped unasked, and after a lost answer it is there once', async () => {
  await open('markus');
  await press(/Montagefolge/);
  await type('Kommentar schreiben…', 'Kommt am Montag');
  await pressAll('Schließen', 'Abbrechen');
  server.fail('/api/meetings.php?a=task&', 'lostReply');
  await pressAll('Kommentar senden', 'OK', 'Kommentar senden');
  expect(task('A-112').hist?.filter(({ t }) => t === 'Kommt am Montag')).toHaveLength(1);
});

test('what became of a task has its day, also where nobody knows the time', async () => {
  task('A-112').hist = [{ t: 'Aufgabe angelegt', d: '2030-03-04', by: 'Jonas Reuter' }];
  await open('markus');
  await press(/Montagefolge/);
  await screen.findByText('Jonas Reuter · 04.03.2030');
});

test('photos whose answer got lost are attached once', async () => {
  await open('markus');
  await press(/Montagefolge/);
  await screen.findByText('Einzelheiten');
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.jpg' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  server.fail('/api/meetings.php?a=task_upload', 'lostReply');
  await press('Aus Galerie');
  await screen.findByText('Foto nicht gesendet');
  await pressAll('OK', 'Erneut versuchen');
  expect(task('A-112').files).toHaveLength(1);
  expect(screen.queryByText('Foto nicht gesendet')).toBeNull();
});

test('a task that was deleted though the answer got lost has left the list', async () => {
  await open('markus');
  await press(/Montagefolge/);
  await screen.findByText('Einzelheiten');
  server.fail('/api/meetings.php?a=task&', 'lostReply');
  await pressAll('Aufgabe löschen', 'Löschen');
  expect(task('A-112')).toBeUndefined();
  expect(screen.queryByText(/Montagefolge/)).toBeNull();
  await screen.findByText('A-113');
});

test('who answers for a task may not give it away or delete it', async () => {
  await open('emre');
  await press(/Vinç için zemin/);
  await screen.findByText('Einzelheiten');
  expect(screen.queryByRole('button', { name: 'Aufgabe löschen' })).toBeNull();
  expect(screen.queryByRole('button', { name: /^Verantwortlich:/ })).toBeNull();
  expect(screen.getByRole('button', { name: 'Termin speichern' })).toBeVisible();
});

twoPeople('a postponed task', {
  async open() {
    await open('markus');
    await press(/Montagefolge/);
    await screen.findByText('Einzelheiten');
  },
  async change() {
    await retype('Grund', 'Kran fehlt');
    await press(/^Neuer Termin/);
    await press('Heute');
    await pause();
  },
  save: () => pressAll('Termin speichern', 'OK'),
  fail: how => server.fail('/api/meetings.php?a=task&', how),
  rival: () => Object.assign(task('A-112'), { due: '2031-05-05', post: 2 }),
  other: () => Object.assign(task('A-112'), { reminder: 'd2+late' }),
  remove: () => {
    const all = tasks(server.state);
    all.splice(all.indexOf(task('A-112')), 1);
  },
  hasMine: () =>
    task('A-112')?.due === today() && task('A-112').hist?.filter(({ t }) => t === 'Kran fehlt').length === 1,
  hasRival: () => task('A-112')?.due === '2031-05-05',
  hasOther: () => task('A-112')?.reminder === 'd2+late',
  canRepeat: false,
});

test('a task that a colleague has just given to somebody else isn’t taken from him unseen', async () => {
  await open('markus');
  await press(/Montagefolge/);
  await screen.findByRole('button', { name: /^Verantwortlich:/ });
  task('A-112').who = 7;
  await choose(/^Verantwortlich:/, /^Emre Çağlayan/);
  await pause();
  expect(task('A-112').who).toBe(7);
  await pressAll('OK');
  await choose(/^Verantwortlich:/, /^Emre Çağlayan/);
  await pause();
  expect(task('A-112').who).toBe(3);
});

twoPeople('the text of a task', {
  async open() {
    await open('markus');
    await press(/Montagefolge/);
    await press('Text bearbeiten');
    await screen.findByLabelText('Aufgabe');
  },
  change: () => retype('Aufgabe', 'Neu'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/meetings.php?a=task&', how),
  rival: () => Object.assign(task('A-112'), { title: 'Montagefolge festlegen' }),
  other: () => Object.assign(task('A-112'), { reminder: 'd2+late' }),
  remove: () => {
    const all = tasks(server.state);
    all.splice(all.indexOf(task('A-112')), 1);
  },
  hasMine: () => task('A-112')?.title === 'Neu',
  hasRival: () => task('A-112')?.title === 'Montagefolge festlegen',
  hasOther: () => task('A-112')?.reminder === 'd2+late',
});

test('a new date that waits for a line is in sight as soon as its task is', async () => {
  task('A-112').due = '2031-05-05';
  await open('markus');
  await press(/Montagefolge/);
  await press('Verschieben');
  await type('Grund', 'Kran fehlt');
  await press(/^Neuer Termin/);
  await press('Heute');
  server.fail('/api/meetings.php?a=task&', 'lostRequest');
  await pressAll('Termin speichern', 'OK', 'Schließen', 'Später senden');
  await press(/^1 Eintrag wartet auf Versand/);
  expect(await screen.findByLabelText('Grund')).toHaveDisplayValue('Kran fehlt');
  await pressAll('Termin speichern');
  expect(task('A-112').due).toBe(today());
});

test('the shell leads back to the text of a task that found no line', async () => {
  await open('markus');
  await press(/Montagefolge/);
  await press('Text bearbeiten');
  await retype('Aufgabe', 'Kranbahn prüfen');
  server.fail('/api/meetings.php?a=task&', 'lostRequest');
  await pressAll('Speichern');
  await reopenApp(
    'markus',
    '/',
    () => ({ tasks: require('./Tasks').default }),
    async () => {
      await press(/^1 Eintrag wartet auf Versand/);
      expect(await screen.findByLabelText('Aufgabe')).toHaveDisplayValue('Kranbahn prüfen');
    },
  );
});

test('a postponement whose answer came after the app was closed counts once', async () => {
  const before = Number(task('A-112').post);
  await open('markus');
  await press(/Montagefolge/);
  await type('Grund', 'Kran fehlt');
  await press(/^Neuer Termin/);
  await press('Heute');
  server.fail('/api/meetings.php?a=task&', 'slowReply');
  await pressAll('Termin speichern');
  await waitFor(() => expect(task('A-112').due).toBe(today()));
  const screens = () => ({ tasks: require('./Tasks').default });
  await reopenApp('markus', '/tasks', screens, async () => {
    await press(/Montagefolge/);
    await pressAll('Termin speichern');
    expect(screen.queryByLabelText('Grund')).toBeNull();
  });
  expect(task('A-112').post).toBe(before + 1);
});
