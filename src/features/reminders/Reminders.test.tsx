import { screen } from '@testing-library/react-native';
import { setLang } from '@/core/texts';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { deliveries, reminders, type StoredReminder, waitingFor } from '../../../standin/reminders/reminders';
import Reminders from './Reminders';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  setLang('de');
});

const open = (user: string, query = '') => openApp(user, `/reminders${query}`, { reminders: Reminders });
const stored = (id: string) => reminders(server.state).find(each => each.id === id) as StoredReminder;

test('what has come today is done, and taken back', async () => {
  await open('markus');
  await screen.findByText('Heute · 1');
  await press('Erledigt');
  await screen.findByText(/^Erledigt \d\d:\d\d$/);
  expect(deliveries(server.state).find(({ id }) => id === 501)?.people[0]?.done_at).not.toBe('');
  await press('Rückgängig');
  await screen.findByText('Heute · 1');
});

test('a deleted one no longer counts as waiting', async () => {
  await open('markus');
  await screen.findByText('Heute · 1');
  await press('Löschen: Wochenbericht an den Bauherrn');
  await pressAll('Löschen');
  const [markus] = server.state.users.filter(({ username }) => username === 'markus');
  expect(markus && waitingFor(server.state, markus)).toEqual([]);
});

test('a new one whose answer got lost is there once', async () => {
  await open('markus');
  await press('Neu');
  await type('Woran erinnern?', 'Schlüssel abgeben');
  await press('Fr');
  await retype('Uhrzeit', ' ');
  await press('Speichern');
  await screen.findByText('Bitte eine gültige Uhrzeit eingeben: Uhrzeit');
  await retype('Uhrzeit', '730');
  server.fail('/api/reminders.php?a=save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await pause();
  const own = reminders(server.state).filter(({ title }) => title === 'Schlüssel abgeben');
  expect(own).toMatchObject([{ weekdays: [1, 5], scope: 'personal', at_time: '07:30' }]);
});

test('a change that was stored unheard has nothing left to send after a restart', async () => {
  await open('markus');
  await press('Bearbeiten');
  await retype('Woran erinnern?', 'Bericht');
  server.fail('/api/reminders.php?a=save', 'lostReply');
  await pressAll('Speichern');
  await screen.findByRole('alert');
  const screens = () => ({ reminders: require('./Reminders').default });
  await reopenApp('markus', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    await screen.findByLabelText('Woran erinnern?');
    // He isn't asked whether it may be lost.
    await press('Schließen');
    expect(screen.queryByLabelText('Woran erinnern?')).toBeNull();
  });
});

test('a reminder for the team needs somebody to go to, and a second one is not sent unasked', async () => {
  await open('markus', '?pid=7&id=r2');
  server.fail('/api/reminders.php?a=send_now', 'lostReply');
  await press('Jetzt senden');
  await pressAll('OK', 'Jetzt senden');
  await screen.findByText(/^Vielleicht ist es schon unterwegs/);
  await pressAll('Abbrechen', 'Schließen');
  expect(deliveries(server.state).filter(({ manual }) => manual)).toHaveLength(1);

  await press('Neu');
  await type('Woran erinnern?', 'Aufräumen');
  await press('Speichern');
  await screen.findByText('Bitte mindestens eine Person oder Rolle wählen.');
});

test('a private one stays out of projects that he hasn’t chosen', async () => {
  await open('markus');
  await press('Neu');
  await press('Fürs Team');
  await screen.findByRole('button', { name: /^Personen/ });
  await press('Nur für mich');
  await type('Woran erinnern?', 'Zahnarzt');
  await pressAll('Speichern');
  expect(reminders(server.state).find(({ title }) => title === 'Zahnarzt')).toMatchObject({ pid: 0 });
});

test('for another project nobody of the last one is offered', async () => {
  await open('selin');
  await press('Neu');
  await press('Fürs Team');
  await screen.findByRole('button', { name: /^Personen/ });
  server.isOffline = true;
  await choose(/^Projekt/, /^2503/);
  await pause();
  expect(screen.queryByRole('button', { name: /^Personen/ })).toBeNull();
});

twoPeople('a reminder', {
  async open() {
    await open('markus');
    await press('Bearbeiten');
    await screen.findByLabelText('Woran erinnern?');
  },
  change: () => retype('Woran erinnern?', 'Neu'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/reminders.php?a=save', how),
  rival: () => Object.assign(stored('r1'), { title: 'Bericht' }),
  other: () => Object.assign(stored('r1'), { active: false }),
  remove: () => {
    const all = reminders(server.state);
    all.splice(all.indexOf(stored('r1')), 1);
  },
  hasMine: () => stored('r1')?.title === 'Neu',
  hasRival: () => stored('r1')?.title === 'Bericht',
  hasOther: () => stored('r1')?.active === false,
});

let own = '';
const remains = () => reminders(server.state).find(({ title }) => title.startsWith(own));

seenWhole('a reminder that is deleted', {
  async open() {
    own = 'Wochenbericht';
    Object.assign(remains() ?? {}, { note: 'Mit Fotos vom Dach' });
    await open('markus');
  },
  async make() {
    own = 'Schlüssel';
    await open('markus');
    await press('Neu');
    await type('Woran erinnern?', own);
    await pressAll('Speichern');
  },
  decide: () => pressAll('OK', new RegExp(`^Löschen: ${own}`), 'Löschen'),
  stored: remains,
  isDone: () => !remains(),
});

seenWhole('a reminder of the team that is deleted', {
  open: () => open('markus', '?pid=7&id=r2'),
  decide: () => pressAll('OK', 'Löschen', 'Löschen'),
  stored: () => stored('r2'),
  isDone: () => !stored('r2'),
});
