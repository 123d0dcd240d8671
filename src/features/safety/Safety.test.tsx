import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { fmtD } from '@/core/dates';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople, wake } from '@/shell/frame/testing/twoPeople';
import { addDays, today } from '../../../standin/days';
import { standinInTest } from '../../../standin/inTests';
import { certOf, personWith } from '../../../standin/people/people';
import { addIncident, incidents, nextActionId } from '../../../standin/safety/incidents';
import { trainings } from '../../../standin/safety/trainings';
import { HALL } from '../../../standin/sample/projects';
import Safety from './Safety';

const path = (action: string) => `/api/hse.php?a=${action}`;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = `?pid=${HALL}`) => openApp(user, `/hse${query}`, { hse: Safety });

/** Today's, so that it is in the year that the page begins with. */
function add(fields: Partial<Parameters<typeof addIncident>[2]> = {}) {
  const action = { id: nextActionId(server.state), text: 'Netz spannen', owner_user_id: 6, due_on: today() };
  return addIncident(server.state, 'Emre Çağlayan', {
    project_id: HALL,
    kind: 'hazard',
    description: 'Bohle lose',
    actions: [action],
    ...fields,
  });
}

const stored = (description: string) => incidents(server.state).filter(each => each.description === description);
const tap = async (text: string | RegExp) => userEvent.press(await screen.findByText(text));

test('in the morning a new incident is of today, also without signal', async () => {
  jest.useFakeTimers({ now: new Date('2030-05-07T18:00') });
  server = standinInTest('de');
  await open('emre');
  await screen.findByRole('button', { name: 'Ereignis erfassen' });
  server.isOffline = true;
  nextMorning();
  await wake();
  await press('Ereignis erfassen');
  await screen.findByRole('button', { name: 'Datum: Mi 08.05.2030' });
});

test('a site manager records an accident, once, though the answer gets lost', async () => {
  await open('emre');
  await press('Ereignis erfassen');
  await choose(/^Art: /, 'Unfall');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Bitte beschreiben, was passiert ist.');
  await type('Was ist passiert? *', 'Von der Leiter gerutscht');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Bitte angeben, wer betroffen ist.');
  await press(/^Betroffene Person: /);
  await press(/^Jemand, der nicht/, 'radio');
  await type('Name', 'Jan Novák');
  await retype('Ausfalltage', '12 Tage');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Gültige Zahl/);
  await retype('Ausfalltage', '4');
  await press('Maßnahme hinzufügen');
  await type('Was ist zu tun?', 'Leitern prüfen');

  server.fail(path('inc_save'), 'lostReply');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  await press('Speichern');
  await screen.findByText(/an diese wird niemand erinnert/i);
  await press('OK');
  // What was saved stands open.
  await screen.findByText(/^K-\d\d-\d+ · Unfall$/);
  await screen.findByText(/noch nicht erstattet/);
  expect(stored('Von der Leiter gerutscht')).toMatchObject([
    { person_name: 'Jan Novák', lost_days: 4, actions: [{ text: 'Leitern prüfen', done: false }] },
  ]);
});

test('what belongs to another year is shown there', async () => {
  add();
  const lastYear = Number(today().slice(0, 4)) - 1;
  await open('emre');
  await press('Ereignis erfassen');
  await type('Was ist passiert? *', 'Nachgetragen');
  await press(/^Datum: /);
  await press(/^Monat und Jahr wählen/);
  await press(String(lastYear));
  await press('Mai');
  await press(/ 05\.05\.\d+$/);
  await press('Speichern');
  await screen.findByText(/^K-\d\d-\d+ · Beinaheunfall$/);
  await press('Schließen');
  await press('Filter (1)');
  await screen.findByRole('button', { name: `Jahr ${lastYear}` });
  await screen.findByText('Nachgetragen');
  expect(screen.queryByText('Bohle lose')).toBeNull();
  // Nobody has said at what time of that day.
  expect(stored('Nachgetragen')).toMatchObject([{ time: '' }]);
});

test('the company narrows its incidents, and no figure passes for its own', async () => {
  await open('selin', '');
  await screen.findByText(/^Das Jahr \d+ · Alle Firmen$/);
  await press('Filter (1)');
  await screen.findByRole('button', { name: 'TAVIK TR' });
  await press('Statistik', 'tab');
  await screen.findByText('Ohne Unterweisung', { exact: false });
  expect(screen.queryByRole('button', { name: 'TAVIK TR' })).toBeNull();
});

test('a link finds its incident in earlier years, or says that it is gone', async () => {
  add();
  const old = add({ date: `${Number(today().slice(0, 4)) - 2}-06-03`, description: 'Damals' });
  await open('ayse', `?id=${old.id}`);
  await screen.findByText(`${old.code} · Gefahrenstelle`);
  screen.unmount();
  await open('ayse', '?id=9999');
  await screen.findByText('Diesen Eintrag gibt es nicht mehr.');
});

test('what is still open is counted after its year has ended, and found there', async () => {
  incidents(server.state).length = 0;
  add({ description: 'Von heute' });
  add({ description: 'Vom letzten Jahr', date: `${Number(today().slice(0, 4)) - 1}-12-30` });
  await open('emre');
  await screen.findByText('Von heute');
  await press('In anderen Jahren offen: 1');
  await screen.findByText('Vom letzten Jahr');
  expect(screen.queryByText('Von heute')).toBeNull();
});

test('a record that holds next to nothing opens, and can be corrected', async () => {
  const old = incidents(server.state).find(({ id }) => id === 408);
  await open('selin', '?pid=15&id=408');
  await press('Bearbeiten');
  await type('Ort', 'Rampe');
  await press('Speichern');
  await waitFor(() => expect(old).toMatchObject({ location: 'Rampe', company: '', person_name: 'Huber' }));
  expect(old?.actions).toMatchObject([{ text: 'klären', owner_name: 'Huber', done: false }]);
});

test('the head counts filter the list, and the filters are cleared', async () => {
  const late = add({ description: 'Geländer fehlt' });
  Object.assign(late.actions[0] ?? {}, { due_on: addDays(today(), -1) });
  add({ description: 'Schon gut', status: 'closed', actions: [] });
  await open('emre');
  await screen.findByText('Schon gut');
  await press(/Maßnahmen überfällig$/);
  await screen.findByText('Geländer fehlt');
  expect(screen.queryByText('Schon gut')).toBeNull();
  await type('Nr., Person, Ort, Text', 'xyz');
  await screen.findByText('Nichts zu diesem Filter.');
  await press('Filter zurücksetzen');
  await screen.findByText('Schon gut');
});

test('an incident is closed with its open actions, and opened again', async () => {
  const incident = add();
  await open('emre');
  await tap('Bohle lose');
  await press('Abschließen');
  await screen.findByText(/^Noch offene Maßnahmen: 1\./);
  await press('Abbrechen');
  expect(incident.status).toBe('open');
  await press('Abschließen');
  await press('Abschließen');
  // Nothing is over before it has happened.
  expect(await screen.findByRole('button', { name: 'Gestern' })).toBeDisabled();
  await press('Speichern');
  await waitFor(() => expect(incident).toMatchObject({ status: 'closed', closed_at: today() }));
  await press('Wieder öffnen');
  await waitFor(() => expect(incident.status).toBe('open'));
});

test('whoever owns an action ticks it off, and nothing else', async () => {
  const incident = add();
  incident.actions.push({ id: 999, text: 'Bohle tauschen', owner_user_id: 3 });
  await open('mehmet');
  await tap('Bohle lose');
  expect(await screen.findByRole('checkbox', { name: 'Bohle tauschen' })).toBeDisabled();
  // The certificates are closed to him.
  expect(screen.getAllByRole('tab', { name: /^(Ereignisse|Nachweise)/ })).toHaveLength(1);
  expect(screen.queryByRole('button', { name: 'Bearbeiten' })).toBeNull();
  await press('Netz spannen', 'checkbox');
  await press('Speichern');
  await waitFor(() => expect(incident.actions[0]).toMatchObject({ done: true, done_by: 'Mehmet Işık' }));
  server.fail(path('act_done'), 'lostRequest');
  await press('Netz spannen', 'checkbox');
  await screen.findByText('Vorgang nicht abgeschlossen');
});

test('a photo is removed by its name, and a record that was made by mistake altogether', async () => {
  const incident = add({ photos: ['se-1', 'se-2'] });
  await open('ayse');
  await tap('Bohle lose');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Foto entfernen' }))[1] as never);
  // Meanwhile another one takes its place.
  incident.photos.splice(0, 1);
  incident.photos.push('se-3');
  await press('Foto löschen');
  await waitFor(() => expect(incident.photos).toEqual(['se-3']));

  server.fail(path('inc_delete'), 'lostReply');
  await press('Löschen');
  await press('Abbrechen');
  expect(stored('Bohle lose')).toHaveLength(1);
  await press('Löschen');
  await press('Löschen');
  await waitFor(() => expect(screen.queryByText('Bohle lose')).toBeNull());
  expect(stored('Bohle lose')).toEqual([]);
});

test('the management reads the report of the month', async () => {
  await open('friederike', `?pid=${HALL}&tab=stat`);
  await screen.findByRole('button', { name: 'Monatsbericht' });
  screen.getByRole('button', { name: 'Gefahr melden' });
});

test('a hazard reported on the spot is stored once, and its photos follow when they failed', async () => {
  add();
  await open('mehmet');
  const kinds = () => screen.queryAllByRole('button', { name: 'Unsicheres Verhalten' }).length;
  await screen.findByRole('button', { name: 'Gefahr melden' });
  const onPage = kinds();
  await press('Gefahr melden');
  expect(kinds()).toBe(onPage);
  await type('Was haben Sie gesehen? *', 'Netz gerissen');
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  await press('Aus Galerie');
  await screen.findByRole('button', { name: 'Foto entfernen' });

  server.fail(path('report'), 'lostReply');
  await press('Melden');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  server.fail(path('upload'), 'lostRequest');
  await press('Melden');
  await screen.findByText(/nur die Fotos fehlen noch/);
  await press('Melden');
  await screen.findByText(/^K-\d\d-\d+ · Gefahrenstelle$/);
  expect(stored('Netz gerissen')).toHaveLength(1);
  expect(stored('Netz gerissen')[0]?.photos).toHaveLength(1);
});

test('a hazard reported without a line says the next morning when it was seen, and is stored once', async () => {
  await open('mehmet');
  await press('Gefahr melden');
  await type('Was haben Sie gesehen? *', 'Netz gerissen');
  const seen = fmtD(today());
  server.fail(path('report'), 'lostReply');
  await press('Melden');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  const [first] = stored('Netz gerissen');
  nextMorning();
  await press('Melden');
  await screen.findByText(/^K-\d\d-\d+ · Gefahrenstelle$/);
  expect(incidents(server.state).filter(({ description }) => description.includes('Netz'))).toEqual([first]);
  expect(server.received.findLast(each => each.path.startsWith(path('report')))?.body).toMatchObject({
    description: expect.stringMatching(new RegExp(`^${seen} \\d\\d:\\d\\d — Netz gerissen$`)),
  });
});

test('a hazard that is changed after a lost answer becomes a second one only if its reporter wants that', async () => {
  await open('mehmet');
  await press('Gefahr melden');
  const field = 'Was haben Sie gesehen? *';
  await type(field, 'Netz gerissen');
  nextMorning();
  server.fail(path('report'), 'lostReply');
  await press('Melden');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  const nets = () => incidents(server.state).filter(({ description }) => description.includes('Netz'));
  await type(field, ', Achse 4');
  await press('Melden');
  await screen.findByText(/gespeichert ist: .* — Netz gerissen\. Soll/);
  await press('Abbrechen');
  expect(nets()).toHaveLength(1);
  await press('Melden');
  await press('Zweiten anlegen');
  await screen.findByText(/^K-\d\d-\d+ · Gefahrenstelle$/);
  expect(nets()).toHaveLength(2);
});

test('a second hazard begins empty while the first waits for a line, and neither is lost', async () => {
  await open('mehmet');
  const what = 'Was haben Sie gesehen? *';
  server.isOffline = true;
  await press('Gefahr melden');
  await type(what, 'Netz gerissen');
  await pressAll('Melden', 'Schließen', 'Später senden');
  server.isOffline = false;
  await press('Gefahr melden');
  expect(screen.getByLabelText(what)).toHaveDisplayValue('');
  await type(what, 'Bohle lose');
  await pressAll('Melden', 'Schließen', 'Ansehen', 'Seite öffnen', 'Melden');
  expect([...stored('Netz gerissen'), ...stored('Bohle lose')]).toHaveLength(2);
});

test('what finds no line waits in its form, to which the shell leads, also after the app was closed', async () => {
  await open('mehmet');
  await press('Gefahr melden');
  await type('Was haben Sie gesehen? *', 'Netz gerissen');
  server.fail(path('report'), 'lostRequest');
  await press('Melden');
  await screen.findByRole('alert');
  expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
  await reopenApp(
    'mehmet',
    '/',
    () => ({ hse: require('./Safety').default }),
    async () => {
      await press('Ansehen');
      await screen.findByText('Netz gerissen');
      await press('Seite öffnen');
      await press('Melden');
      await screen.findByText(/^K-\d\d-\d+ · Gefahrenstelle$/);
      expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
    },
  );
  expect(stored('Netz gerissen')).toHaveLength(1);
});

const bohle = () => incidents(server.state).find(({ description }) => description.startsWith('Bohle'));

twoPeople('an incident that is corrected', {
  async open() {
    add({ location: 'Achse 1', company: 'joint' });
    await open('emre');
    await tap('Bohle lose');
    await press('Bearbeiten');
  },
  change: () => type('Was ist passiert? *', ', Achse 2'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail(path('inc_save'), how),
  rival: () => Object.assign(bohle() ?? {}, { description: 'Bohle fehlt' }),
  other: () => {
    // A colleague ticks an action off and adds another one.
    const { actions = [] } = bohle() ?? {};
    Object.assign(actions[0] ?? {}, { done: true });
    actions.push({ id: 999, text: 'Absperren' });
  },
  remove: () => incidents(server.state).pop(),
  hasMine: () => bohle()?.description === 'Bohle lose, Achse 2' && bohle()?.company === 'joint',
  hasRival: () => bohle()?.description === 'Bohle fehlt',
  hasOther: () => bohle()?.actions.length === 2 && !!bohle()?.actions[0]?.done,
});

twoPeople('an incident that is closed', {
  async open() {
    add({ actions: [] });
    await open('emre');
    await tap('Bohle lose');
  },
  change: () => press('Abschließen'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(path('inc_status'), how),
  rival: () => Object.assign(bohle() ?? {}, { status: 'closed', closed_by: 'Jonas', closed_at: addDays(today(), -1) }),
  other: () => Object.assign(bohle() ?? {}, { location: 'Achse 9' }),
  remove: () => incidents(server.state).pop(),
  hasMine: () => bohle()?.closed_by === 'Emre Çağlayan',
  hasRival: () => bohle()?.closed_by === 'Jonas',
  hasOther: () => bohle()?.location === 'Achse 9',
  canRepeat: false,
});

const last = () => trainings(server.state).at(-1);

test('a training is planned and held, and its certificate shows in the pool at once', async () => {
  await open('ayse', `?pid=${HALL}&tab=tr`);
  await userEvent.press((await screen.findAllByRole('button', { name: 'Unterweisung planen' }))[0] as never);
  await choose(/^Thema: /, 'Sonstiges');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/bitte einen Titel eingeben/);
  await type('Titel', 'Rettung aus der Höhe');
  await press(/^Teilnehmer · 0 gewählt: /);
  await press(/^Lukas Hinterhuber/, 'checkbox');
  await press(/^Radu Ionescu/, 'checkbox');
  await press('OK');
  await type('Gäste', 'Eva Huber; Bauherr');
  await choose(/^Nachweis: /, 'Arbeiten in der Höhe');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent(/^Bitte bestätigen/);
  await press('Diesen Nachweis ausstellen', 'checkbox');
  server.fail(path('tr_save'), 'lostReply');
  const before = trainings(server.state).length;
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Speichern');
  await screen.findByText('Teilnehmer · 3');
  expect(trainings(server.state)).toHaveLength(before + 1);
  expect(last()).toMatchObject({ status: 'planned', title: 'Rettung aus der Höhe' });
  expect(personWith(server.state, 104)?.certs).toEqual([]);
  await press('Schließen');

  const row = (await screen.findAllByRole('button', { name: 'Durchgeführt' }))[0];
  await userEvent.press(row as never);
  await press(/^Radu Ionescu/, 'checkbox');
  phone.picks = [{ uri: 'list', width: 400, height: 300, fileName: 'list.heic' }];
  await writeBytes('list.jpg', new Uint8Array(2));
  await press('Aus Galerie');
  server.fail(path('tr_signed'), 'lostRequest');
  await press('Speichern');
  await screen.findByText(/nur die unterschriebene Liste fehlt noch/);
  await press('Speichern');
  await screen.findByText(/Ausgestellte Nachweise: 1$/);
  await press('OK');
  expect(last()?.people.map(({ name }) => name)).toEqual(['Lukas Hinterhuber', 'Eva Huber']);
  const person = personWith(server.state, 104);
  expect(person && certOf(person, 'height')).toMatchObject({ issued_on: today() });
  await press('Schließen');
  await screen.findByRole('button', { name: 'Unterschriebene Liste' });
});

twoPeople('a training that is corrected', {
  async open() {
    const known = last();
    Object.assign(known ?? {}, { held_on: today(), status: 'held', company: 'joint', cert_code: '' });
    known?.people.push({ name: 'Yılmaz, Ahmet', company: 'Müller, Schmidt GmbH' });
    await open('emre', `?pid=${HALL}&tab=tr&id=${known?.id}`);
    await press('Bearbeiten');
  },
  change: () => type('Titel', '!'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(path('tr_save'), how),
  rival: () => Object.assign(last() ?? {}, { title: 'Rettung' }),
  other: () => last()?.people.push({ person_id: 105, name: 'Çağrı Gündoğdu' }),
  remove: () => trainings(server.state).pop(),
  hasMine: () =>
    !!last()?.title?.endsWith('!') && !!last()?.people.some(({ company }) => company === 'Müller, Schmidt GmbH'),
  hasRival: () => last()?.title === 'Rettung',
  hasOther: () => !!last()?.people.some(({ person_id }) => person_id === 105),
});

test('a training that opens filled in is stored once, also by a form that was opened again', async () => {
  await open('ayse', '?tab=stat');
  const before = trainings(server.state).length;
  for (const isHeard of [false, true]) {
    if (!isHeard) server.fail(path('tr_save'), 'lostReply');
    await pressAll('Statistik', 'Unterweisen', 'Speichern', 'Schließen');
    await press('Statistik', 'tab');
  }
  expect(trainings(server.state)).toHaveLength(before + 1);
});

test('the statistics name who was never trained, and lead to a training for them', async () => {
  await open('ayse', '?tab=stat');
  await screen.findByText('Ganze Firma');
  await screen.findByText(/^Logistikzentrum.* · 2 Personen$/);
  await press('Unterweisen');
  await screen.findByText('Gehaltene Unterweisung');
  await screen.findByRole('button', { name: /^Teilnehmer · 1 gewählt: Uğur Demirhan/ });
  await press('Speichern');
  await screen.findByText('Teilnehmer · 1');
  await press('Schließen');
  await press('Statistik', 'tab');
  await screen.findByText(/^Logistikzentrum.* · 2 Personen$/);
  expect(screen.queryByText(/^Vordach.* · 1 Person$/)).toBeNull();
});

const CASES = {
  'an incident that is deleted': ['Löschen', 'Löschen'],
  'an incident that is closed': ['Abschließen', 'Speichern'],
};
describe.each(Object.entries(CASES))('%s', (name, buttons) => {
  seenWhole(name, {
    open: async () => open('ayse', `?pid=${HALL}&id=${add({ actions: [], location: 'Achse 1' }).id}`),
    decide: () => pressAll('OK', ...buttons),
    stored: bohle,
    isDone: () => bohle()?.status !== 'open',
    // In another year it isn't on the page any more.
    hidden: ['date'],
  });
});

let training = 0;
const stays = () => trainings(server.state).find(({ id }) => id === training);

seenWhole('a training that is deleted', {
  open() {
    training = last()?.id ?? 0;
    return open('ayse', `?pid=${HALL}&tab=tr&id=${training}`);
  },
  decide: () => pressAll('OK', 'Löschen', 'Löschen'),
  stored: stays,
  isDone: () => !stays(),
  hidden: ['held_on'],
});
