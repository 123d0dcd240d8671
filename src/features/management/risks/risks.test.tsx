import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { AppState } from 'react-native';
import { addDays, today } from '@/core/dates';
import { W } from '@/kit/tables';
import * as links from '@/platform/links';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { finances } from '../../../../standin/finance/finances';
import { standinInTest } from '../../../../standin/inTests';
import { addMeasure, followed, measures } from '../../../../standin/management/risks/measures';
import { rules } from '../../../../standin/management/risks/rules';
import { passed } from '../../../../standin/management/risks/warnings';
import { addMeeting, meetings } from '../../../../standin/meetings/meetings';
import { notificationsOf } from '../../../../standin/notifications/notifications';
import { PLAIN } from '../../../../standin/sample/projects';
import type { Account } from '../../../../standin/state';
import { addTask } from '../../../../standin/tasks/tasks';
import Meetings from '../../meetings/Meetings';
import Notifications from '../../notifications/Notifications';
import Management from '../view/Management';
import { nextWorkday } from './measures';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (query = 'tab=risk&p=7', user = 'selin') =>
  openApp(user, `/management?${query}`, { management: Management });

const WARNING = '3 NCR über der Frist';
const LATE = /^Fertigstellung voraussichtlich \d+ Tage nach dem Termin$/;
const account = (name: string) => server.state.users.find(({ username }) => username === name) as Account;
const lose = (how: 'lostReply' | 'lostRequest') => server.fail('/api/yonetim.php?a=onlem', how);
const taken = () => measures(server.state).slice(1);

/** Presses the button of that name at the warning with that place. */
async function pressAt(place: number, name: string) {
  const buttons = await screen.findAllByRole('button', { name });
  await userEvent.press(buttons[place] as (typeof buttons)[0]);
}

test('measures write to those in charge and set up a meeting, once though the answer gets lost', async () => {
  const before = meetings(server.state, 7).length;
  await open();
  await pressAt(0, 'Maßnahme');
  await screen.findByText('Projekt 2417: Maßnahme');
  await type('Weitere E-Mail-Adressen', 'pruefstatik@buero-huber.example');
  lose('lostReply');
  await pressAll('Senden', 'Senden');
  await screen.findByText('Gesendet. Besprechung B-07 ist angelegt.');
  // The lost answer had the invitation to open.
  await screen.findByText(/prüfen, ob alle Bescheid wissen/);
  expect(meetings(server.state, 7)).toHaveLength(before + 1);
  expect(taken()).toHaveLength(1);
  const [measure] = taken();
  expect(measure?.mailed).toEqual([
    'markus.brandstaetter@tavik.example',
    'ingrid.loewenstein@tavik.example',
    'pruefstatik@buero-huber.example',
  ]);
  expect(measure?.body).toMatch(/im Projekt 2417 .*3 NCR über der Frist.*Selin Aydın.*B-07: .* 10:00 .* Teams/s);
  expect(notificationsOf(server.state, account('markus'))[0]?.title).toContain(WARNING);
  const [note] = meetings(server.state, 7).find(({ no }) => no === 'B-07')?.entries ?? [];
  expect(note?.text).toMatch(/^3 NCR über der Frist.*60 Min\. · Teams$/s);
});

/** She takes the same proposal: the next working day at ten. */
function friederikeInvites() {
  const by = account('friederike');
  const { id } = addMeeting(server.state, by, 7, { kind: 'coord', date: nextWorkday(today()), time: '10:00' });
  addMeasure(server.state, by, { pid: 7, k: 'ncr', meeting: id, to: [], mailed: [], subject: 'NCR', body: '' });
}

/** The phone comes out of the pocket: the screen loads again. */
async function wake() {
  nextMorning();
  await act(async () => {
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener('active');
  });
  await pause();
}

test.each<[string, (() => unknown)[]]>([
  ['just now', [friederikeInvites]],
  ['and the screen has loaded again', [friederikeInvites, wake]],
  ['after his request got lost', [() => lose('lostRequest'), () => pressAll('Senden'), friederikeInvites]],
])('whoever takes measures hears first that a colleague has invited to a meeting: %s', async (_, steps) => {
  jest.spyOn(AppState, 'addEventListener');
  await open();
  await pressAt(0, 'Maßnahme');
  await type('Betreff', ' (eilt)');
  for (const step of steps) await step();
  await pressAll('Senden');
  await screen.findByText(/^Inzwischen hat jemand anderes gespeichert · Besprechung B-07 am /);
  expect(taken()).toHaveLength(1);
  await pressAll('Senden');
  await screen.findByText('Gesendet. Besprechung B-08 ist angelegt.');
  expect(taken()[1]?.subject).toMatch(/eilt/);
});

test('his own meeting is found after a lost answer and a new start, though a colleague has called another', async () => {
  await open();
  await pressAt(0, 'Maßnahme');
  lose('lostReply');
  await pressAll('Senden');
  friederikeInvites();
  const screens = () => ({ management: require('../view/Management').default });
  await reopenApp('selin', '/management?tab=risk&p=7', screens, async () => {
    await pressAt(0, 'Maßnahme');
    await pressAll('Senden');
    await screen.findByText('Gesendet. Besprechung B-07 ist angelegt.');
  });
  expect(taken()).toHaveLength(2);
});

test('a warning comes from the records, reaches those in charge, and ends with what was wrong', async () => {
  const form = { pid: 12, title: 'Statik nachreichen', who: account('markus').id, due: addDays(today(), -3) };
  const task = addTask(server.state, account('friederike'), form);
  const warning = '1 Aufgabe ist überfällig';
  const manager = await open('tab=risk&p=12');
  await screen.findByText(warning);
  const warnings = screen.getAllByRole('button', { name: 'Maßnahme' }).length;
  await pressAt(warnings - 1, 'Maßnahme');
  await screen.findByText('Projekt 2503: Maßnahme');
  await pressAll('Senden');
  await screen.findByText('Gesendet. Besprechung B-01 ist angelegt.');
  manager.unmount();

  const asked = await openApp('markus', '/notifications', { notifications: Notifications, meetings: Meetings });
  await press(`Ungelesen: Projekt 2503: ${warning}`, 'link');
  await screen.findByText(/^1 Aufgabe ist überfällig 60 Min/);
  asked.unmount();

  task.status = 'done';
  await open('tab=risk&p=12');
  await screen.findAllByText(/^2503/);
  expect(screen.queryByText(warning)).toBeNull();
  expect(screen.queryAllByRole('button', { name: 'Maßnahme' })).toHaveLength(warnings - 1);
});

test('what waits about a warning is found again from the warnings of another project', async () => {
  await open();
  await pressAt(0, 'Erledigt');
  await retype('Wie wurde es behoben?', 'Neuer Termin');
  server.fail('/api/yonetim.php?a=gecti', 'lostRequest');
  await pressAll('Warnung schließen', 'Schließen', 'Später senden');
  await press('Alle Risiken', 'link');
  await press('Warnungen und Maßnahmen', 'link');
  await press(/^1 Eintrag wartet auf Versand/);
  await screen.findByText('Projekt 2417: behoben');
  await pressAll('Warnung schließen');
  expect(passed(server.state, 7).ncr?.how).toBe('Neuer Termin');
});

test('what waits about a warning opens again with its project, though the page was opened for another', async () => {
  await open();
  await press('Alle Risiken', 'link');
  await press('Warnungen und Maßnahmen', 'link');
  await pressAt(0, 'Erledigt');
  await screen.findByText('Projekt 2619: behoben');
  await retype('Wie wurde es behoben?', 'Neuer Termin');
  server.fail('/api/yonetim.php?a=gecti', 'lostRequest');
  await pressAll('Warnung schließen', 'Schließen', 'Später senden');
  const screens = () => ({ management: require('../view/Management').default });
  await reopenApp('selin', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    await press('Warnung schließen');
    await waitFor(() => expect(passed(server.state, PLAIN).slip?.how).toBe('Neuer Termin'));
  });
});

test('a mail without a meeting needs an address, and goes out twice only if the user wants it', async () => {
  await open();
  await pressAt(1, 'Maßnahme');
  await screen.findAllByText(LATE);
  await press(/^Zur Besprechung einladen/, 'checkbox');
  await press(/^Markus/, 'checkbox');
  await pressAll('Senden');
  await screen.findByText('Von den Angekreuzten hat niemand eine E-Mail-Adresse.');
  await press(/^Markus/, 'checkbox');
  lose('lostReply');
  await pressAll('Senden', 'Senden');
  await screen.findByText('Vielleicht ist es schon unterwegs. Trotzdem senden?');
  await pressAll('Abbrechen');
  expect(taken()).toHaveLength(1);
  expect(taken()[0]?.body).toContain('Ich bitte um eine kurze Antwort');
  await pressAll('Senden', 'Senden');
  expect(taken()).toHaveLength(2);
  await screen.findByText('Gesendet.');
});

test('the usual text follows the meeting, a text of his own stays', async () => {
  await open();
  await pressAt(0, 'Maßnahme');
  const text = () => screen.getByLabelText('Text').props.value as string;
  const usual = text();
  await press(/^Zur Besprechung einladen/, 'checkbox');
  expect(text()).not.toBe(usual);
  await press(/^Zur Besprechung einladen/, 'checkbox');
  expect(text()).toBe(usual);
  await retype('Text', 'Kommt bitte vorbei.');
  await press(/^Zur Besprechung einladen/, 'checkbox');
  expect(text()).toBe('Kommt bitte vorbei.');
});

test('a prepared message that the phone can’t open isn’t told as done', async () => {
  jest.spyOn(links, 'openAddress').mockRejectedValueOnce(new Error('No app'));
  await open();
  await pressAt(2, 'Maßnahme');
  await pressAll('Senden');
  await screen.findByText('Die vorbereitete Nachricht ließ sich nicht öffnen');
  expect(taken()).toHaveLength(1);
  expect(screen.queryByText(/^Gesendet/)).toBeNull();
});

const closed = () => passed(server.state, 7);
const theirs = { at: today(), by: 'Friederike', how: 'Freigabe vom Statiker', lv: 'y' as const };

twoPeople('a warning that has passed', {
  async open() {
    await open();
    await pressAt(0, 'Erledigt');
  },
  change: () => retype('Wie wurde es behoben?', 'Alle drei nachgeschweißt'),
  save: () => pressAll('Warnung schließen'),
  fail: how => server.fail('/api/yonetim.php?a=gecti', how),
  rival: () => Object.assign(closed(), { ncr: theirs }),
  other: () => Object.assign(closed(), { tasks: theirs }),
  remove: () => Object.assign(account('selin'), { projects: [12] }),
  hasMine: () => closed().ncr?.how === 'Alle drei nachgeschweißt',
  hasRival: () => closed().ncr === theirs,
  hasOther: () => closed().tasks === theirs,
  canRepeat: false,
});

test('a closed warning is gone, and what was said of it isn’t said of the next', async () => {
  await open();
  const answer = async () => (await screen.findAllByRole('button', { name: 'Fehlalarm' }))[0];
  await pressAt(0, 'Fehlalarm');
  await screen.findByText('Danke, die Rückmeldung ist gespeichert.');
  expect(await answer()).toHaveStyle({ backgroundColor: W.sel });
  await pressAt(0, 'Erledigt');
  await retype('Wie wurde es behoben?', ' ');
  await pressAll('Warnung schließen');
  await screen.findByText('Bitte schreiben, wie es behoben wurde.');
  await retype('Wie wurde es behoben?', 'Alle drei nachgeschweißt');
  await pressAll('Warnung schließen');
  await screen.findByText('Die Warnung ist geschlossen.');
  expect(await screen.findAllByRole('button', { name: 'Erledigt' })).toHaveLength(3);
  expect(await answer()).not.toHaveStyle({ backgroundColor: W.sel });
});

test('a follow tick that isn’t stored goes back, and the user hears why', async () => {
  const follows = () => followed(server.state, account('selin').id).has(7);
  await open();
  server.fail('/api/yonetim.php?a=takip', 'lostRequest');
  await press(/^2417/, 'checkbox');
  await screen.findByText('Vorgang nicht abgeschlossen');
  expect(screen.getByRole('checkbox', { name: /^2417/ })).not.toBeChecked();
  await pressAll('OK');
  await press(/^2417/, 'checkbox');
  await screen.findByText(/^Sie folgen dem Projekt:/);
  expect(follows()).toBe(true);
});

test('feedback is counted, and a changed limit changes the warnings', async () => {
  await open();
  await pressAt(0, 'Fehlalarm');
  await screen.findByText('Danke, die Rückmeldung ist gespeichert.');
  await press('Alle Risiken', 'link');
  await press('Risikoregeln');
  await screen.findByText('Rückmeldungen: 1 zutreffend, 1 Fehlalarm');
  await retype('Überfällige NCR · Achtung', '4x');
  await pressAll('Regeln speichern');
  await screen.findByText('Gültige Zahl eingeben: Überfällige NCR · Achtung');
  await retype('Überfällige NCR · Achtung', '');
  await retype('Überfällige NCR · Kritisch', '4');
  await pressAll('Regeln speichern');
  await screen.findByText('Die Regeln sind gespeichert.');
  expect(rules(server.state).th.find(({ k }) => k === 'ncr')?.v).toEqual([null, 4]);
  expect(screen.queryByText(WARNING)).toBeNull();
});

test('whoever may not change the rules can read them', async () => {
  const real = fetch;
  globalThis.fetch = async (...request) => {
    const reply = await real(...request);
    if (!reply.url.includes('yonetim_view')) return reply;
    const { js, ...view } = await reply.json();
    return Object.defineProperty(Response.json({ ...view, js: { ...js, w: null } }), 'url', { value: reply.url });
  };
  await open('tab=risk');
  await press('Risikoregeln');
  await screen.findByText('Nur die Geschäftsleitung kann die Regeln ändern.');
  expect(screen.getByLabelText('Verzug · Kritisch').props).toMatchObject({ value: '20', editable: false });
  expect(screen.queryByRole('button', { name: 'Regeln speichern' })).toBeNull();
});

test('the summary has the project’s money only where that is ticked', async () => {
  const app = await open();
  const printed = async () => {
    await press('Projektübersicht (PDF)');
    return app.getSearchParams().href;
  };
  expect(await printed()).toBe('/proje_ozeti.php?pid=7&pdf=1&lang=de&fin=0');
  act(() => router.back());
  await press('Mit Beträgen', 'checkbox');
  expect(await printed()).toBe('/proje_ozeti.php?pid=7&pdf=1&lang=de&fin=1');
});

test('a reminder whose answer got lost goes out again only if the user wants it', async () => {
  const reminded = () => notificationsOf(server.state, account('markus')).filter(({ type }) => type === 'reminder');
  await open('tab=onlem');
  server.fail('/api/yonetim.php?a=hatirlat', 'lostReply');
  await pressAll('Erinnern', 'OK', 'Erinnern', 'Abbrechen');
  expect(reminded()).toHaveLength(1);
});

const limits = () => rules(server.state).th;
const limit = (rule: string) => limits().find(({ k }) => k === rule)?.v ?? [];

twoPeople('the rules', {
  async open() {
    await open('tab=risk');
    await press('Risikoregeln');
  },
  change: () => retype('Verzug · Kritisch', '25'),
  save: () => pressAll('Regeln speichern'),
  fail: how => server.fail('/api/yonetim.php?a=esik', how),
  rival: () => Object.assign(limit('slip'), { 1: 30 }),
  other: () => Object.assign(limit('tasks'), { 0: 2 }),
  remove: () => limits().splice(0, 1),
  hasMine: () => limit('slip')[1] === 25,
  hasRival: () => limit('slip')[1] === 30,
  hasOther: () => limit('tasks')[0] === 2,
});

const contract = () => finances(server.state, 7);

twoPeople('a contract', {
  async open() {
    await open('tab=kar');
    await pressAt(0, 'Ändern');
  },
  change: () => retype('Auftragssumme', '1.9 Mio'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/yonetim.php?a=kar', how),
  rival: () => Object.assign(contract(), { contract: 1_500_000.5 }),
  other: () => Object.assign(contract(), { share: 72.5 }),
  remove: () => Object.assign(account('selin'), { projects: [12] }),
  hasMine: () => contract().contract === 1_900_000,
  hasRival: () => contract().contract === 1_500_000.5,
  hasOther: () => contract().share === 72.5,
});

test('the usual budget share stays a suggestion, and a slip is refused', async () => {
  await open('tab=kar');
  await pressAt(0, 'Ändern');
  await retype('Budgetanteil %', '100,5');
  await pressAll('Speichern');
  await screen.findByText('Der Budgetanteil liegt zwischen 0 und 100 %.');
  await retype('Budgetanteil %', '75');
  await retype('Auftragssumme', '1.000.00');
  await pressAll('Speichern');
  await screen.findByText(/^Bitte die Auftragssumme als Zahl schreiben/);
  await retype('Auftragssumme', '2.000.000');
  await pressAll('Speichern');
  await screen.findByText('Gespeichert. Budget: 1.500.000 €');
  expect(contract()).toMatchObject({ contract: 2_000_000, share: null });
});
