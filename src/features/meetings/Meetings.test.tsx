import { act, screen, userEvent } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { today } from '@/core/dates';
import { setLang } from '@/core/session/session';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { meetings } from '../../../standin/meetings/meetings';
import type { Meeting } from '../../../standin/meetings/records';
import { mails } from '../../../standin/meetings/server';
import { topics } from '../../../standin/meetings/topics';
import type { Account } from '../../../standin/state';
import { addTask, tasks } from '../../../standin/tasks/tasks';
import Meetings from './Meetings';

const { opened } = jest.requireMock<typeof import('@/platform/__mocks__/links')>('@/platform/links');

const PID = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (hash = '', user = 'markus') =>
  openApp(user, `/meetings?pid=${PID}&hash=${encodeURIComponent(hash)}`, { meetings: Meetings });
const meeting = (id: number) => meetings(server.state, PID).find(each => each.id === id) as Meeting;
const sent = (action: string) => server.received.filter(({ path }) => path.includes(`a=${action}&`));

test('what is said in a meeting stands in its minutes, which go out once', async () => {
  meeting(5).guests.push({ name: 'Hedwig Steinmayr', email: '' });
  await open('m5');
  await press('Hinzufügen: Technik');
  await press('Beschluss');
  await type('Text', 'Wir montieren ab Achse 4.');
  await press('Hinzufügen');
  await screen.findByText(/Wir montieren ab Achse 4/);

  await press('Abschließen und Protokoll verschicken');
  await screen.findByText(/keine Aufgabe verteilt/);
  await press('Abbrechen');
  expect(meeting(5).closed).toBe(false);

  await pressAll('Abschließen und Protokoll verschicken', 'Abschließen und Protokoll verschicken');
  await screen.findByText('E-Mails verschickt: 2');
  await screen.findByText(/^Ohne E-Mail-Adresse: .*, Hedwig Steinmayr$/);
  await pressAll('OK');
  expect(screen.getByRole('button', { name: 'Protokoll wieder öffnen' })).toBeVisible();
  expect(screen.queryByRole('button', { name: 'Hinzufügen: Technik' })).toBeNull();
});

test('the minutes don’t go out unasked while something written without signal is missing in them', async () => {
  await open('m5');
  await press('Hinzufügen: Technik');
  await press('Beschluss');
  await type('Text', 'Wir montieren ab Achse 4.');
  server.fail('/api/meetings.php?a=item_add', 'lostRequest');
  await pressAll('Hinzufügen', 'Schließen', 'Später senden', 'Abschließen und Protokoll verschicken');
  await screen.findByText('Abbrechen');
  await pressAll('Abbrechen');
  expect(meeting(5).closed).toBe(false);
  await pressAll('Ansehen', 'Seite öffnen', 'Hinzufügen');
  expect(meeting(5).entries).toMatchObject([{ text: 'Wir montieren ab Achse 4.' }]);
});

test.each(['a colleague has closed it', 'the answer got lost'])('no second mail when %s', async how => {
  const [markus] = server.state.users.filter(({ username }) => username === 'markus');
  addTask(server.state, markus as Account, { pid: PID, title: 'Kran bestellen', who: 3, meeting_id: 5 });
  await open('m5');
  await screen.findByText('Abschließen und verschicken');
  // People tick off their tasks meanwhile, old and new ones: the minutes go out all the same.
  for (const task of tasks(server.state)) task.status = 'done';
  if (how === 'the answer got lost') server.fail('/api/meetings.php?a=meeting_close', 'lostReply');
  else meeting(5).closed = true;
  const button = 'Abschließen und Protokoll verschicken';
  await pressAll(button);
  expect(meeting(5).closed).toBe(true);
  await pressAll('OK', button);
  expect(mails(server.state)).toHaveLength(how === 'the answer got lost' ? 1 : 0);
});

test('a task for a meeting today, pressed again after lost answers, is there once, and so is the meeting', async () => {
  // On some weekdays there is one already.
  for (const meeting of meetings(server.state, PID)) if (meeting.date === today()) meeting.closed = true;
  await open();
  await press('Neue Aufgabe');
  await press('Hinzufügen');
  await screen.findByText('Bitte einen Text eingeben.');
  await type('Text', 'Kran abbestellen');
  await press('Hinzufügen');
  await screen.findByText('Bitte angeben, wer es macht und bis wann.');
  await choose(/^Besprechung:/, 'Heute eine neue anlegen');
  await choose(/^Verantwortlich:/, 'Emre Çağlayan');
  await press(/^Fällig/);
  await press('Heute');
  const before = meetings(server.state, PID).length;
  server.fail('/api/meetings.php?a=meeting_create', 'lostReply');
  await pressAll('Hinzufügen');
  server.fail('/api/meetings.php?a=item_add', 'lostReply');
  await pressAll('Hinzufügen', 'Hinzufügen');
  expect(meetings(server.state, PID)).toHaveLength(before + 1);
  const [task, ...more] = tasks(server.state).filter(({ title }) => title === 'Kran abbestellen');
  expect(more).toEqual([]);
  expect(task).toMatchObject({ who: 3, meeting_id: before + 1, reminder: 'd1+late' });
  expect(screen.queryByRole('button', { name: 'Hinzufügen' })).toBeNull();
});

test('when a colleague deletes the meeting on screen, the list shows, not another one', async () => {
  await open('m5');
  await screen.findByText('Abschließen und verschicken');
  const all = meetings(server.state, PID);
  all.splice(all.indexOf(meeting(5)), 1);
  await pressAll('Abschließen und Protokoll verschicken', 'Abschließen und Protokoll verschicken', 'OK');
  expect(screen.getByRole('button', { name: 'Neue Besprechung' })).toBeVisible();
  expect(mails(server.state)).toEqual([]);
});

test('what is said after a colleague has closed the minutes doesn’t go into them', async () => {
  await open('m5');
  await press('Hinzufügen: Technik');
  await press('Notiz');
  await type('Text', 'Kran steht noch');
  meeting(5).closed = true;
  await pressAll('Hinzufügen', 'Hinzufügen');
  await screen.findByText('B-05 · Protokoll abgeschlossen');
  await choose(/^Besprechung:/, /^B-06/);
  await pressAll('Hinzufügen');
  expect(meeting(5).entries).toEqual([]);
  expect(meeting(6).entries).toMatchObject([{ text: 'Kran steht noch', topic: 'tech' }]);
});

test('whoever adds something at the head of the minutes says what it belongs to', async () => {
  await open('m5');
  await press('Hinzufügen: B-05');
  await press('Notiz');
  await choose(/^Thema:/, 'Einkauf');
  await type('Text', 'Schrauben sind da');
  await pressAll('Hinzufügen');
  expect(meeting(5).entries).toMatchObject([{ text: 'Schrauben sind da', topic: 'buy' }]);
});

test('two people have the same name: the task goes to the right one', async () => {
  for (const user of server.state.users) if (user.id === 7) user.name = 'Emre Çağlayan';
  await open('m5');
  await press('Hinzufügen: Technik');
  await type('Text', 'Schweißplan ergänzen');
  await choose(/^Verantwortlich:/, 'Emre Çağlayan · Werkstattleiter');
  await press(/^Fällig/);
  await press('Heute');
  await pressAll('Hinzufügen');
  expect(tasks(server.state).at(-1)).toMatchObject({ title: 'Schweißplan ergänzen', who: 7 });
});

test('who leads no meetings sees his own tasks, and reads the minutes', async () => {
  await open('', 'okan');
  await screen.findByText(/nur die Aufgaben, die Ihnen zugeteilt sind/);
  expect(screen.getAllByText(/^A-\d+$/)).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'Neue Aufgabe' })).toBeNull();
  await press(/^Besprechungen/, 'tab');
  await press(/^B-05/, 'link');
  await screen.findByText('Tagesordnung');
  for (const name of [/^Hinzufügen/, 'Bearbeiten', /^Abschließen/, 'Besprechung löschen']) {
    expect(screen.queryByRole('button', { name })).toBeNull();
  }
});

test('a press on a meeting shows its tasks alone, and a task opens in front', async () => {
  await open();
  await press('Filter');
  await press(/^B-04 · Wochenbesprechung/);
  await screen.findByText(/^Nur B-04/);
  expect(screen.queryByText('Montagefolge mit dem Kranverleih abstimmen')).toBeNull();
  await press(/Schraubenliste freigeben/);
  await press('Erledigt');
  await pause();
  await pressAll('Schließen');
  expect(screen.queryByRole('button', { name: /^A-113/ })).toBeNull();
  expect(tasks(server.state).find(({ no }) => no === 'A-113')?.status).toBe('done');
});

test('the site manager speaks to the task of somebody else, but doesn’t take it away', async () => {
  await openApp('emre', `/meetings?pid=${PID}&task=112`, { meetings: Meetings });
  await type('Kommentar schreiben…', 'Kran steht bis Freitag');
  await pressAll('Kommentar senden');
  expect(tasks(server.state)[0]?.hist?.at(-1)?.t).toBe('Kran steht bis Freitag');
  expect(screen.queryByRole('button', { name: 'Aufgabe löschen' })).toBeNull();
});

test('only a changed name of a topic is sent, and once', async () => {
  await open('basliklar');
  const field = await screen.findByLabelText('Name des Themas: Technik');
  await userEvent.press(field);
  await userEvent.type(field, '');
  expect(sent('topic_save')).toEqual([]);
  await retype('Name des Themas: Technik', 'Statik');
  await pressAll('Speichern');
  expect(topics(server.state, PID)[0]?.name).toBe('Statik');
  expect(sent('topic_save')).toHaveLength(1);
  await pressAll(/^Nach unten: Statik/);
  expect(topics(server.state, PID).map(({ code }) => code)).toEqual(['site', 'tech', 'buy', 'client']);
});

test('with a topic goes its new name that found no line', async () => {
  await open('basliklar');
  server.isOffline = true;
  await retype('Name des Themas: Technik', 'Statik');
  await pressAll('Speichern', 'OK');
  server.isOffline = false;
  await pressAll('OK', /^Löschen: Technik/, 'Löschen', 'Schließen');
  expect(topics(server.state, PID).map(({ code }) => code)).not.toContain('tech');
  expect(screen.queryByText(/auf Versand/)).toBeNull();
});

test('leaving the field doesn’t replace the name that a colleague has given a topic; the button does', async () => {
  await open('basliklar');
  const field = await screen.findByLabelText('Name des Themas: Technik');
  const [topic] = topics(server.state, PID);
  Object.assign(topic ?? {}, { name: 'Planung' });
  await retype('Name des Themas: Technik', 'Statik');
  await pressAll('OK');
  await userEvent.type(field, '');
  await pause();
  expect(topic?.name).toBe('Planung');
  await pressAll('Speichern');
  expect(topic?.name).toBe('Statik');
});

twoPeople('a meeting', {
  async open() {
    await open('m5');
    await press('Bearbeiten');
    await screen.findByLabelText('Uhrzeit');
  },
  change: () => retype('Uhrzeit', '10:30'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/meetings.php?a=meeting_update', how),
  rival: () => Object.assign(meeting(5), { time: '15:00' }),
  other: () => Object.assign(meeting(5), { people: [2] }),
  remove: () => {
    const all = meetings(server.state, PID);
    all.splice(all.indexOf(meeting(5)), 1);
  },
  hasMine: () => meeting(5)?.time === '10:30',
  hasRival: () => meeting(5)?.time === '15:00',
  hasOther: () => meeting(5)?.people.length === 1,
});

twoPeople('a decision in the minutes', {
  async open() {
    meeting(4).closed = false;
    await open('m4');
    await press('Eintrag bearbeiten');
    await screen.findByLabelText('Text');
  },
  change: () => retype('Text', 'Neu'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/meetings.php?a=item_update', how),
  rival: () => Object.assign(decision() ?? {}, { text: 'Anders' }),
  other: () => Object.assign(decision() ?? {}, { pin: true }),
  remove: () => void meeting(4).entries.shift(),
  hasMine: () => decision()?.text === 'Neu',
  hasRival: () => decision()?.text === 'Anders',
  hasOther: () => decision()?.pin === true,
});

const decision = () => meeting(4).entries.find(({ kind }) => kind === 'dec');

test('a topic that a colleague has chosen meanwhile stands under the field', async () => {
  meeting(4).closed = false;
  await open('m4');
  await press('Eintrag bearbeiten');
  await choose(/^Thema: /, 'Kunde');
  Object.assign(decision() ?? {}, { topic: 'buy' });
  await pressAll('Speichern', 'OK');
  await screen.findByText(/^Inzwischen hat jemand anderes gespeichert:\sEinkauf$/);
  expect(decision()?.topic).toBe('buy');
});

test('the back key leads from the minutes to the list', async () => {
  await open('toplantilar');
  await press(/^B-04/, 'link');
  await screen.findByText('Alle Besprechungen');
  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(screen.queryByText('Alle Besprechungen')).toBeNull();
  await screen.findByRole('link', { name: /^B-04/ });
});

test('the first meeting of a project begins with whoever opens it, and a guest who is still being typed comes too', async () => {
  await openApp('selin', '/meetings?pid=12&hash=toplantilar', { meetings: Meetings });
  await screen.findByText('Noch keine Besprechung.');
  await press('Neue Besprechung');
  await retype('Link zur Online-Besprechung', 'http://unsicher.example');
  await press('Besprechung anlegen');
  await screen.findByText('Der Link muss mit https:// beginnen.');
  await retype('Link zur Online-Besprechung', ' https://teams.example/1 ');
  await type('Name des Gastes', 'Hedwig Steinmayr');
  server.fail('/api/meetings.php?a=meeting_create', 'lostReply');
  await pressAll('Besprechung anlegen', 'Besprechung anlegen');
  expect(meetings(server.state, 12)).toEqual([
    expect.objectContaining({
      kind: 'weekly',
      people: [1],
      held_by: 1,
      teams: 'https://teams.example/1',
      guests: [{ name: 'Hedwig Steinmayr', email: '' }],
    }),
  ]);
  expect(screen.getByRole('link', { name: /^B-01/ })).toBeVisible();
});

test('a link to a meeting that was typed without its beginning leads there, too', async () => {
  Object.assign(meeting(5), { teams: 'teams.example/1' });
  await open('m5');
  await press('Online teilnehmen');
  expect(opened.at(-1)).toBe('https://teams.example/1');
});

test('a task that a link has opened stays closed after a change of language', async () => {
  await open('aksiyonlar/112');
  await pressAll('Schließen');
  await act(() => setLang('en'));
  await screen.findAllByText('Meetings');
  await pause();
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull();
});

test('a topic that got a task meanwhile is not deleted unseen', async () => {
  const isThere = () => topics(server.state, PID).some(({ code }) => code === 'tech');
  await open('basliklar');
  await press(/^Löschen: Technik/);
  const [task] = tasks(server.state).filter(({ pid, topic }) => pid === PID && topic !== 'tech');
  Object.assign(task ?? {}, { topic: 'tech' });
  await pressAll('Löschen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(isThere()).toBe(true);
  await pressAll('OK', /^Löschen: Technik/, 'Löschen');
  expect(isThere()).toBe(false);
});

test('a task goes with its entry in the minutes only as the user has seen it', async () => {
  const [markus] = server.state.users.filter(({ username }) => username === 'markus');
  const form = { pid: PID, title: 'Kran bestellen', who: markus?.id ?? 0, meeting_id: 5, topic: 'site' };
  const task = addTask(server.state, markus as Account, form);
  await open('m5');
  await screen.findByText('Kran bestellen');
  const remove = async () => {
    await pressAll('OK');
    const entry = screen.getAllByRole('button', { name: 'Löschen' });
    await userEvent.press(entry[0] as ReactTestInstance);
    await pressAll('Löschen');
  };
  task.desc = '80 Tonnen, mit Lotsen';
  await remove();
  expect(tasks(server.state)).toContain(task);
  await remove();
  expect(tasks(server.state)).not.toContain(task);
});

test('the shell leads back to what was said about a task, also after the app was closed', async () => {
  const other = tasks(server.state).find(({ pid, no }) => pid === PID && no !== 'A-112');
  // A link has led him here, to another task.
  await openApp('markus', `/meetings?pid=${PID}&task=${other?.id}`, { meetings: Meetings });
  await press('Schließen');
  await press(/^A-112/);
  await type('Kommentar schreiben…', 'Kran kommt um sieben');
  server.isOffline = true;
  await press('Kommentar senden');
  await pause();
  server.isOffline = false;
  const screens = () => ({ meetings: require('./Meetings').default });
  await reopenApp('markus', '/', screens, async () => {
    await press('Ansehen');
    await press('Seite öffnen');
    expect(await screen.findByLabelText('Kommentar schreiben…')).toHaveDisplayValue('Kran kommt um sieben');
  });
});
