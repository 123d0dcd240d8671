import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../standin/inTests';
import { absences } from '../../../standin/people/absences';
import { certOf, join, memberIn, people, personWith } from '../../../standin/people/people';
import { hoursOf } from '../../../standin/people/pool/changes';
import { type Person, trades } from '../../../standin/people/records';
import OlderPeople from './OlderPeople';
import OlderTeam from './OlderTeam';

const path = (action: string) => `/api/people.php?a=${action}`;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const openPeople = (query = '', user = 'markus') => openApp(user, `/people${query}`, { people: OlderPeople });
const openTeam = (query = '', user = 'markus') => openApp(user, `/team?pid=7${query}`, { team: OlderTeam });

/** The server's answers to an action, with other contents. */
function alter(action: string, change: (text: string) => string) {
  const { fetch } = globalThis;
  globalThis.fetch = async (...request) => {
    const reply = await fetch(...request);
    if (!String(request[0]).includes(path(action))) return reply;
    return Object.defineProperty(new Response(change(await reply.text())), 'url', { value: reply.url });
  };
}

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

const cert = (id: number, code: string) => certOf(person(id), code);

twoPeople('a certificate', {
  async open() {
    await openPeople('?hash=101');
    await press('Bearbeiten: EN ISO 9606-1 · 135 (MAG)');
  },
  change: () => retype('Nachweis-Nr.', 'TR-1'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(path('cert_save'), how),
  rival: () => Object.assign(cert(101, 'welder') ?? {}, { cert_no: 'TR-2' }),
  other: () => Object.assign(cert(101, 'welder') ?? {}, { valid_until: '2035-01-01' }),
  remove: () => Object.assign(person(101), { certs: [] }),
  hasMine: () => cert(101, 'welder')?.cert_no === 'TR-1',
  hasRival: () => cert(101, 'welder')?.cert_no === 'TR-2',
  hasOther: () => cert(101, 'welder')?.valid_until === '2035-01-01',
});

test('what a member lacks is entered from his sheet, with its photo, and deleted after a yes', async () => {
  await openTeam();
  await userEvent.press(await screen.findByRole('link', { name: 'Tobias Grünwald' }));
  await press('Eintragen');
  await press(/^Ausgestellt am/);
  await press('Heute');
  phone.picks = [{ uri: 'card', width: 900, height: 600 }];
  await writeBytes('card.jpg', new Uint8Array(4));
  await press('Foto aufnehmen');
  await pause();
  await press('Speichern');
  await screen.findByText('Gespeichert. Der Nachweis wartet auf die Prüfung.');
  expect(cert(102, 'welder')).toMatchObject({ issued_on: today(), file_id: 0 });
  await press('Bearbeiten: EN ISO 9606-1 · 135 (MAG)');
  server.fail(path('cert_delete'), 'lostReply');
  await pressAll('Löschen', 'Abbrechen');
  expect(cert(102, 'welder')).toBeDefined();
  await pressAll('Löschen', 'Löschen');
  expect(cert(102, 'welder')).toBeUndefined();
  await screen.findByText('Gespeichert.');
});

test('personal data that the server keeps from the user are neither shown nor overwritten', async () => {
  const { birth_date } = person(103);
  alter('list', text => text.replace(/"(birth_date|birth_place|passport_no)":"[^"]*",?/g, ''));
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
  await press('Als ausgeschieden eintragen');
  await press('Als ausgeschieden eintragen');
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

test('whom a colleague takes into the team meanwhile stays where he put him', async () => {
  const isFree = (each: Person) => !memberIn(each, 7) && !each.left_at;
  const [mine, his] = people(server.state).filter(isFree) as [Person, Person];
  await openTeam('&assign=1');
  await press(new RegExp(`^${mine.name}`), 'checkbox');
  await press(new RegExp(`^${his.name}`), 'checkbox');
  await press('Werkstatt');
  join(his, 7, 'site');
  await press('Zuweisen');
  await screen.findByText(`${his.name} · Schon im Team`);
  expect(memberIn(mine, 7)).toBeUndefined();
  await press('Zuweisen');
  await screen.findByText('Neu im Team: 1');
  expect([mine, his].map(each => memberIn(each, 7)?.area)).toEqual(['shop', 'site']);
});

test('a team without companies and certificates opens, and so do its members', async () => {
  alter('team', text => JSON.stringify({ ...JSON.parse(text), companies: null, cert_types: null, requirements: null }));
  const member = people(server.state).find(each => memberIn(each, 7) && each.employer === 'tavik_tr') as Person;
  await openTeam();
  await userEvent.press(await screen.findByRole('link', { name: member.name }));
  await screen.findByText(/ · TAVIK TR$/);
});

test('nobody is deleted with a certificate that a colleague has entered meanwhile', async () => {
  const { person_id: id, certs } = people(server.state).find(each => !hoursOf(server.state, each).length) as Person;
  await openPeople(`?hash=${id}`);
  await screen.findByText('Person löschen');
  certs.push({ cert_code: 'first_aid' });
  for (const isThere of [true, false]) {
    await press('Person löschen');
    await press('Person löschen');
    if (isThere) await press('OK');
    else await screen.findByText('Person gelöscht.');
    expect(!!person(id)).toBe(isThere);
  }
});
