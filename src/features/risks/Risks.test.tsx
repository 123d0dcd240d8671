import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { meetings } from '../../../standin/meetings/meetings';
import { addRisk, risks, type StoredRisk } from '../../../standin/risks/risks';
import type { Account } from '../../../standin/state';
import Meetings from '../meetings/Meetings';
import Risks from './Risks';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/risks?pid=7${query}`, { risks: Risks });
const first = () => risks(server.state, 7).find(({ id }) => id === 1) as StoredRisk;

test('a new risk whose answer got lost is entered once', async () => {
  await open('markus');
  await press('Risiko eintragen');
  await press('Speichern');
  await screen.findByText('Bitte das Risiko beschreiben.');
  await type('Was kann schiefgehen?', 'Kein Strom');
  server.fail('/api/risks.php?a=save', 'lostReply');
  await pressAll('Speichern', 'Speichern');
  await screen.findByText('Kein Strom');
  expect(risks(server.state, 7).filter(({ title }) => title === 'Kein Strom')).toHaveLength(1);
});

test('after a restart the shell leads back to what was typed, not to what a link had opened before', async () => {
  await open('markus', '&open=1');
  await screen.findByLabelText('Was kann schiefgehen?');
  await press('Schließen');
  await press('Risiko eintragen');
  await type('Was kann schiefgehen?', 'Kein Strom');
  server.fail('/api/risks.php?a=save', 'lostRequest');
  await pressAll('Speichern');
  await screen.findByRole('alert');
  const screens = () => ({ risks: require('./Risks').default });
  await reopenApp('markus', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    await pause();
    expect(await screen.findByLabelText('Was kann schiefgehen?')).toHaveDisplayValue('Kein Strom');
  });
});

test('for a red risk a meeting is planned, and after a lost answer no second one unasked', async () => {
  await open('markus');
  await press('Besprechen');
  const before = meetings(server.state, 7).length;
  server.fail('/api/risks.php?a=meet', 'lostReply');
  await pressAll('Besprechung ansetzen', 'Besprechung ansetzen');
  await screen.findByText(/^Vielleicht ist es schon unterwegs/);
  expect(meetings(server.state, 7)).toHaveLength(before + 1);
  await pressAll('Abbrechen');
});

test('a suggestion whose answer got lost becomes one risk', async () => {
  await open('markus');
  await press(/^Vorschläge: /);
  await press('Übernehmen');
  await type('Maßnahmen', 'Zweite Schicht');
  server.fail('/api/risks.php?a=sg_accept', 'lostReply');
  await pressAll('Übernehmen', 'Übernehmen');
  expect(risks(server.state, 7).filter(({ source }) => source === 'auto')).toMatchObject([
    { measure: 'Zweite Schicht' },
  ]);
});

test('what a colleague has made of a suggestion isn’t taken for the user’s own', async () => {
  await open('markus');
  await press(/^Vorschläge: /);
  await press('Übernehmen');
  await type('Maßnahmen', 'Zweite Schicht');
  server.fail('/api/risks.php?a=sg_accept', 'lostRequest');
  await pressAll('Übernehmen');
  const selin = server.state.users.find(({ username }) => username === 'selin') as Account;
  const title = String(screen.getAllByText(/^Fehlende Nachweise/).at(-1)?.props.children);
  const theirs = addRisk(server.state, selin, 7, { ...first(), title, measure: 'Kurs am Montag' });
  await pressAll('Übernehmen');
  expect(theirs.measure).toBe('Kurs am Montag');
  expect(risks(server.state, 7).map(({ measure }) => measure)).toContain('Zweite Schicht');
});

test('a risk that is closed stays in the minutes of the days on which it was open', async () => {
  await open('markus');
  await press('Erledigt');
  await pause();
  expect(risks(server.state, 7)[3]?.status).toBe('closed');
  await openApp('markus', '/meetings?pid=7&hash=m4', { meetings: Meetings });
  await screen.findByText(/Beschichter hat im Winter/);
});

test('who may only read changes nothing', async () => {
  await open('emre', '&open=1');
  await screen.findByText('Risiko');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});

test('a risk names who answers for it, also when he can no longer be chosen', async () => {
  const petra = server.state.users.find(({ username }) => username === 'petra');
  Object.assign(first(), { owner_id: petra?.id });
  await open('markus', '&open=1');
  await screen.findByRole('button', { name: `Verantwortlich: ${petra?.name}` });
});

test('a note of a meeting becomes a risk that leads back to it, and a risk shows its tasks', async () => {
  await open('markus', '&from_item=401');
  expect(await screen.findByLabelText('Was kann schiefgehen?')).toHaveDisplayValue(/^Der Prüfstatiker kommt/);
  await pressAll('Speichern');
  expect(risks(server.state, 7).at(-1)).toMatchObject({ source: 'meeting', link_label: 'B-04' });
  await press(/Kranstandort/);
  await screen.findByText(/^A-118/);
});

test('nobody closes a risk in its form past what a colleague has just planned against it', async () => {
  await open('markus', '&open=1');
  await choose(/^Stand/, 'Erledigt');
  Object.assign(first(), { measure: 'Zweiter Kran ab Montag' });
  await pressAll('Speichern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(first()?.status).not.toBe('closed');
  expect(screen.getByDisplayValue('Zweiter Kran ab Montag')).toBeVisible();
  await pressAll('Speichern');
  expect(first()).toMatchObject({ status: 'closed', measure: 'Zweiter Kran ab Montag' });
});

twoPeople('a risk', {
  async open() {
    await open('markus', '&open=1');
    await screen.findByLabelText('Was kann schiefgehen?');
  },
  change: () => retype('Was kann schiefgehen?', 'Neu'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/risks.php?a=save', how),
  rival: () => Object.assign(first(), { title: 'Kran kippt' }),
  other: () => Object.assign(first(), { status: 'closed' }),
  remove: () => {
    const all = risks(server.state, 7);
    all.splice(all.indexOf(first()), 1);
  },
  hasMine: () => first()?.title === 'Neu',
  hasRival: () => first()?.title === 'Kran kippt',
  hasOther: () => first()?.status === 'closed',
});
