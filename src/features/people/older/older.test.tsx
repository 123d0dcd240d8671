import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, type } from '@/shell/frame/testing/press';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { absences } from '../../../../standin/people/absences';
import { join, memberIn, people, personWith } from '../../../../standin/people/people';
import { type Person, trades } from '../../../../standin/people/records';
import PeopleNative from './PeopleNative';
import TeamNative from './TeamNative';

const path = (action: string) => `/api/people.php?a=${action}`;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const openPeople = (query = '', user = 'markus') => openApp(user, `/people${query}`, { people: PeopleNative });
const openTeam = (query = '', user = 'markus') => openApp(user, `/team?pid=7${query}`, { team: TeamNative });

const person = (id: number) => personWith(server.state, id) as Person;

twoPeople('the details of a person', {
  async open() {
    await openPeople('?hash=p103');
    await press('Bearbeiten');
  },
  change: () => type('Telefon', '0170'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(path('save'), how),
  rival: () => Object.assign(person(103), { phone: '0151' }),
  other: () => Object.assign(person(103), { employer: 'sub', employer_name: 'Kranverleih Huber' }),
  remove: () => people(server.state).splice(people(server.state).indexOf(person(103)), 1),
  hasMine: () => people(server.state).some(({ phone }) => phone === '0170'),
  hasRival: () => people(server.state).some(({ phone }) => phone === '0151'),
  hasOther: () => person(103)?.employer_name === 'Kranverleih Huber',
});

test('personal data that the server keeps from the user are neither shown nor overwritten', async () => {
  const { birth_date } = person(103);
  const { fetch } = globalThis;
  globalThis.fetch = async (...request) => {
    const reply = await fetch(...request);
    if (!String(request[0]).includes(path('list'))) return reply;
    const text = (await reply.text()).replace(/"(birth_date|birth_place|passport_no)":"[^"]*",?/g, '');
    return Object.defineProperty(new Response(text), 'url', { value: reply.url });
  };
  await openPeople('?hash=103');
  await press('Bearbeiten');
  await type('Telefon', '0170');
  expect(screen.queryByText('Passnummer')).toBeNull();
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(birth_date).toBeTruthy();
  expect(person(103)).toMatchObject({ phone: '0170', birth_date });
});

test('a new person and his new trade are stored once, though both answers get lost', async () => {
  const [before, known] = [people(server.state).length, trades(server.state).length];
  await openPeople();
  await press('Person anlegen');
  await type('Name *', 'Jan Novák');
  await choose(/^Beruf/, '+ Neuer Beruf');
  await type('Türkischer Name des Berufs', 'İskeleci');
  for (const [action, button] of [
    ['trade_add', 'Hinzufügen'],
    ['save', 'Speichern'],
  ] as const) {
    server.fail(path(action), 'lostReply');
    await press(button);
    await screen.findByText(/^Keine Verbindung/);
    await press(button);
    await pause();
  }
  // His own page has opened.
  await screen.findByText(/^İskeleci · TAVIK TR/);
  expect(trades(server.state)).toHaveLength(known + 1);
  expect(people(server.state).slice(before)).toMatchObject([{ name: 'Jan Novák', trade: trades(server.state).at(-1) }]);
});

test('the list is narrowed, and whoever leaves is gone from it', async () => {
  await openPeople();
  await type('Name, Beruf, Nachweis suchen', 'ibrahim');
  await waitFor(() => expect(screen.queryByText('Hasan Yıldırım')).toBeNull());
  expect(screen.getByText('Monteur · 1')).toBeVisible();
  await userEvent.press(screen.getByText('İbrahim Şahin'));
  await press('Scheidet aus');
  await press('Scheidet aus');
  await screen.findByText('Als ausgeschieden eingetragen.');
  expect(person(103).left_at).toBeDefined();
  await press('Schließen');
  await screen.findByText('Nichts zu diesem Filter.');
});

test('what fails is said: an absence stays, and so does a member whom a colleague has moved meanwhile', async () => {
  const before = absences(server.state).length;
  const app = await openPeople('?hash=104');
  server.fail(path('absence_delete'), 'lostRequest');
  await press(/^Abwesenheit löschen/);
  await press('Löschen');
  await screen.findByText('Vorgang nicht abgeschlossen');
  expect(absences(server.state)).toHaveLength(before);
  app.unmount();

  const member = people(server.state).find(each => memberIn(each, 7)) as Person;
  await openTeam();
  await screen.findByRole('link', { name: member.name });
  join(member, 7, '');
  await press(`Aus dem Team nehmen: ${member.name}`);
  await press('Aus dem Team nehmen');
  await screen.findByText('Vorgang nicht abgeschlossen');
  expect(memberIn(member, 7)).toBeDefined();
  await press('OK');
  await press(`Aus dem Team nehmen: ${member.name}`);
  await press('Aus dem Team nehmen');
  await waitFor(() => expect(memberIn(member, 7)).toBeUndefined());
});

test('people of the pool are taken into the team, members are not taken twice', async () => {
  const isFree = (each: Person) => !memberIn(each, 7) && !each.left_at;
  const free = people(server.state).find(isFree) as Person;
  const member = people(server.state).find(each => memberIn(each, 7)) as Person;
  await openTeam('&assign=1');
  await press('Zuweisen');
  await screen.findByText('Bitte mindestens eine Person wählen.');
  expect(await screen.findByRole('checkbox', { name: new RegExp(`^${member.name}`) })).toBeDisabled();
  await press(new RegExp(`^${free.name}`), 'checkbox');
  await press('Werkstatt');
  await press('Zuweisen');
  await screen.findByText('Neu im Team: 1');
  expect(memberIn(free, 7)).toMatchObject({ area: 'shop' });
});
