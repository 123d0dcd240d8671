import { screen, userEvent } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { api } from '@/core/server/client';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { addDays, today } from '../../../../standin/days';
import { standinInTest } from '../../../../standin/inTests';
import { certRequests } from '../../../../standin/people/certRequests';
import { join, memberIn, people, personWith } from '../../../../standin/people/people';
import type { Person } from '../../../../standin/people/records';
import { requirements } from '../../../../standin/people/requirements';
import { openAccount } from '../../../../standin/users/accounts';
import Team from './Team';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus', query = '') => openApp(user, `/team?pid=7${query}`, { team: Team });
const size = () => people(server.state).filter(person => memberIn(person, 7)).length;

test('somebody whose certificate has run out is asked about before he joins the team', async () => {
  const person = people(server.state).find(each => !memberIn(each, 7) && !each.left_at);
  if (!person) throw new Error('Everybody is in the team.');
  person.certs = [{ cert_code: 'height', valid_until: '2020-01-01' }];
  const before = size();
  await open('markus', '&assign=1');
  await press(new RegExp(`^${person.name}`), 'checkbox');
  await pressAll('Zuweisen');
  expect(size()).toBe(before);
  server.fail('/api/team.php?a=assign', 'lostReply');
  await pressAll('Trotzdem zuweisen');
  await screen.findByText('Zugewiesen: 1');
  expect(size()).toBe(before + 1);
});

test('who leads the site takes nobody out of the workshop, and a fitter with an account sees the project', async () => {
  const [welder, fitter] = people(server.state).filter(each => memberIn(each, 7)?.area === 'shop') as [Person, Person];
  const account = openAccount(server.state, {
    name: fitter.name,
    role: 'field_worker',
    person: fitter.person_id,
  }).account;
  await open('emre', '&assign=1');
  await press('Nur, wer noch nicht im Team ist', 'checkbox');
  for (const { name } of [welder, fitter]) {
    await retype('Name, Beruf, Nachweis suchen', name);
    await screen.findByText(/im\sTeam:\sWerkstatt/);
    await press(name, 'checkbox');
  }
  await pressAll('Zuweisen');
  await screen.findByText(new RegExp(`${welder.name}: Bleibt auch im Bereich Werkstatt`.replaceAll(' ', '\\s')));
  server.fail('/api/team.php?a=assign', 'lostReply');
  await pressAll('Trotzdem zuweisen');
  await screen.findByText(/^Zugewiesen: 2/);
  expect([welder, fitter].map(each => memberIn(each, 7)?.area)).toEqual(['', '']);
  expect(account.projects).toEqual([7]);
});

test('where two are enough, nobody is asked for whom the user hasn’t chosen', async () => {
  const before = certRequests(server.state).length;
  await open('markus', '&hash=req');
  await press('Für mehrere anfordern');
  expect(screen.queryAllByRole('checkbox', { checked: true })).toEqual([]);
  await pressAll('Anfordern');
  await screen.findByText('Bitte zuerst jemanden wählen.');
  await userEvent.press(screen.getAllByRole('checkbox')[0] as ReactTestInstance);
  await pressAll('Anfordern');
  expect(certRequests(server.state)).toHaveLength(before + 1);
});

test('what is asked of nobody yet is not praised', async () => {
  for (const person of people(server.state)) person.teams = [];
  requirements(server.state, 7).splice(1);
  await open('markus', '&hash=req');
  await screen.findByText('0 von 0');
  for (const praise of ['alle erfüllt', 'Erfüllt', '1 / 1']) expect(screen.queryByText(praise)).toBeNull();
});

test('who was chosen for the other area and waits is still for that one', async () => {
  await open('markus', '&assign=1');
  await press('Werkstatt');
  await press(/^Barış/, 'checkbox');
  server.fail('/api/team.php?a=assign', 'lostRequest');
  await pressAll('Zuweisen', 'Trotzdem zuweisen', 'Schließen', 'Später senden', 'Ansehen', 'Seite öffnen');
  await pressAll('Zuweisen', 'Trotzdem zuweisen');
  await screen.findByText('Zugewiesen: 1');
  expect(memberIn(personWith(server.state, 118) as Person, 7)?.area).toBe('shop');
});

test('whom a colleague has put into the other team is moved only by a second press', async () => {
  const welder = personWith(server.state, 118) as Person;
  await open('markus', '&assign=1');
  await press(/^Barış/, 'checkbox');
  join(welder, 7, 'shop');
  await pressAll('Zuweisen', 'Trotzdem zuweisen');
  await screen.findByText('Barış Taşkıran: im Team: Werkstatt');
  expect(memberIn(welder, 7)?.area).toBe('shop');
  await screen.findByText(/Barış Taşkıran: Fehlt dann im Bereich/);
  await pressAll('Trotzdem zuweisen');
  expect(memberIn(welder, 7)?.area).toBe('site');
});

test('a request whose answer got lost is no second purchase', async () => {
  const before = certRequests(server.state).length;
  await open('markus', '&hash=req');
  await press('Nachweis anfordern');
  server.fail('/api/certs.php?a=request', 'lostReply');
  await pressAll('Anfordern', 'Anfordern');
  expect(certRequests(server.state)).toHaveLength(before + 1);
});

test('who has renewed his certificate meanwhile gets no second one', async () => {
  certRequests(server.state).length = 0;
  await open('markus', '&hash=exp');
  await press('Nachweis anfordern');
  for (const each of people(server.state).flatMap(({ certs }) => certs)) each.valid_until = addDays(today(), 700);
  await pressAll('Anfordern');
  await screen.findByText(/^Inzwischen hat jemand/);
  expect(certRequests(server.state)).toEqual([]);
});

test('a site manager chooses only his own people', async () => {
  await open('emre');
  await screen.findByText(/^Sie können nur den Bereich baustelle ändern|^.*nur den Bereich/i);
  expect(screen.getAllByRole('button', { name: 'Zuweisen' })).toHaveLength(1);
  const inBoth = people(server.state).filter(person => memberIn(person, 7)?.area === '');
  expect(screen.queryAllByText(/ · zusammen /)).toHaveLength(inBoth.length);
});

test('a requirement for certain trades names them', async () => {
  const before = requirements(server.state, 7).length;
  await open('markus', '&hash=req');
  await press('Nachweis vorschreiben');
  await press(/^Wer ihn braucht: /);
  await press('Bestimmte Berufe', 'radio');
  await pressAll('Hinzufügen');
  await screen.findByText('Bitte mindestens einen Beruf wählen.');
  expect(requirements(server.state, 7)).toHaveLength(before);
});

test('who was moved meanwhile is not taken off the project, and whoever was can come back', async () => {
  const ibrahim = personWith(server.state, 103) as Person;
  const place = () => memberIn(ibrahim, 7)?.area;
  const openPlace = () => press(/^Ändern: İbrahim/);
  await open('emre');
  await openPlace();
  await press('Aus dem Projekt nehmen');
  join(ibrahim, 7, '');
  await pressAll('Aus dem Projekt nehmen');
  await screen.findByText(/^Inzwischen/);
  expect(place()).toBe('');
  await press('OK');

  // The workshop keeps him, whatever the site's manager does.
  await press('Ändern in: Werkstatt');
  expect(place()).toBe('shop');
  const taken = api('/api/team.php?a=set_area&pid=7', { worker_id: ibrahim.worker_id, area: 'site' });
  await expect(taken).rejects.toMatchObject({ status: 403 });
  join(ibrahim, 7, 'site');
  screen.unmount();
  await open('emre');
  await openPlace();
  await press('Aus dem Projekt nehmen');
  server.fail('/api/team.php?a=remove', 'lostReply');
  await pressAll('Aus dem Projekt nehmen');
  expect(place()).toBeUndefined();
  await press('Wieder aufnehmen');
  await screen.findByText('Wieder im Team');
  expect(place()).toBe('site');
});

test('a requirement that says something else by now is not deleted', async () => {
  const cranes = () => requirements(server.state, 7).find(({ source }) => source === 'manual');
  await open('markus', '&hash=req');
  await press('Löschen');
  Object.assign(cranes() ?? {}, { min: 5 });
  await pressAll('Löschen');
  await screen.findByText(/^Inzwischen/);
  await press('OK');
  expect(cranes()).toBeDefined();
  await press('Löschen');
  server.fail('/api/team.php?a=req_del', 'lostReply');
  await pressAll('Löschen');
  expect(cranes()).toBeUndefined();
});

test('one request that the server refuses holds up no other', async () => {
  const before = certRequests(server.state).length;
  for (const person of people(server.state)) if (memberIn(person, 7)?.area === 'site') person.certs = [];
  await open('markus', '&hash=req');
  await press('Für alle anfordern');
  const all = screen.getAllByRole('checkbox').length;
  server.fail('/api/certs.php?a=request', 'broken');
  await pressAll('Anfordern');
  expect(certRequests(server.state)).toHaveLength(before + all - 1);
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);
  await pressAll('Anfordern');
  expect(certRequests(server.state)).toHaveLength(before + all);
});
