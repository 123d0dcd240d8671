import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, type } from '@/shell/frame/testing/press';
import { addDays, today } from '../../../standin/days';
import { standinInTest } from '../../../standin/inTests';
import { addIncident, incidents } from '../../../standin/safety/incidents';
import { trainings } from '../../../standin/safety/trainings';
import { HALL } from '../../../standin/sample/projects';
import Safety from './Safety';

const path = (action: string) => `/api/hse.php?a=${action}`;
const lastYear = Number(today().slice(0, 4)) - 1;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = `?pid=${HALL}`) => openApp(user, `/hse${query}`, { hse: Safety });

const stored = (description: string) => incidents(server.state).filter(each => each.description === description);

const add = () =>
  addIncident(server.state, 'Emre Çağlayan', { project_id: HALL, kind: 'hazard', description: 'Bohle lose' });

async function chooseMayOfLastYear() {
  await press(/^Datum: /);
  await press(/^Monat und Jahr wählen/);
  await press(String(lastYear));
  await press('Mai');
  await press(/ 05\.05\.\d+$/);
}

/** Without an answer, and once more. */
async function saveTwice(action: string) {
  server.fail(path(action), 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Speichern');
}

test('an incident moved to another year is still the same one after a lost answer', async () => {
  const incident = add();
  await open('emre', `?pid=${HALL}&id=${incident.id}`);
  await press('Bearbeiten');
  await chooseMayOfLastYear();
  await saveTwice('inc_save');
  await screen.findByText(`${incident.code} · Gefahrenstelle`);
  expect(incident.date).toBe(`${lastYear}-05-05`);
  await press('Schließen');
  await press('Filter (1)');
  await screen.findByRole('button', { name: `Jahr ${lastYear}` });
});

test('a new incident whose day is corrected after a lost answer doesn’t become two', async () => {
  add();
  await open('emre');
  await press('Ereignis erfassen');
  await type('Was ist passiert? *', 'Nachgetragen');
  server.fail(path('inc_save'), 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await chooseMayOfLastYear();
  await press('Speichern');
  await screen.findByText(/Nachgetragen\. /);
  await press('Ersten ändern');
  await screen.findByText(/ · Beinaheunfall$/);
  expect(stored('Nachgetragen')).toMatchObject([{ date: `${lastYear}-05-05` }]);
});

test('a photo that follows a lost answer is added, the first one isn’t doubled', async () => {
  const incident = add();
  await open('emre', `?pid=${HALL}&id=${incident.id}`);
  for (const name of ['a', 'b']) {
    phone.picks = [{ uri: name, width: 400, height: 300, fileName: `${name}.heic` }];
    await writeBytes(`${name}.jpg`, new Uint8Array(2));
    if (name === 'a') server.fail(path('upload'), 'lostReply');
    await press('Aus Galerie');
    if (name === 'a') await screen.findByText(/^Keine Verbindung/);
  }
  await waitFor(() => expect(incident.photos).toHaveLength(2));
});

const planned = () => trainings(server.state).find(({ id }) => id === 8);

async function openCompletion() {
  await open('ayse', `?pid=${HALL}&tab=tr&id=8`);
  await press('Schließen');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Durchgeführt' }))[0] as never);
  await press(/^Radu Ionescu/, 'checkbox');
}

test('a training that was held in the year before the planned one is found there, also without an answer', async () => {
  Object.assign(planned() ?? {}, { held_on: `${lastYear + 2}-01-05` });
  await openCompletion();
  server.fail(path('tr_done'), 'lostReply');
  await press('Speichern');
  await press('OK');
  await screen.findByText('Teilnehmer · 3');
  expect(planned()).toMatchObject({ status: 'held', held_on: today() });
});

test('who was at a training isn’t overwritten once a colleague has entered it', async () => {
  await openCompletion();
  // It would be handed out unseen.
  Object.assign(planned() ?? {}, { cert_code: 'welder' });
  await press('Speichern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(planned()?.status).toBe('planned');
  Object.assign(planned() ?? {}, { status: 'held', held_on: addDays(today(), -1) });
  await press('Speichern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  expect(planned()?.people.map(({ name }) => name)).toContain('Radu Ionescu');
});

test('a training that a colleague has held stays so when its plan is corrected', async () => {
  Object.assign(planned() ?? {}, { held_on: today() });
  await open('ayse', `?pid=${HALL}&tab=tr&id=8`);
  await press('Bearbeiten');
  await type('Ort', 'Container 2');
  Object.assign(planned() ?? {}, { status: 'held' });
  await press('Speichern');
  await screen.findByText(/Container 2$/);
  expect(planned()).toMatchObject({ status: 'held', held_on: today(), location: 'Container 2' });
});

test('a head count shows what it counts, also of the other company', async () => {
  addIncident(server.state, '', { kind: 'hazard', company: 'tavik_de', description: 'Bei den anderen' });
  await open('selin', '');
  await press('Filter (1)');
  await screen.findByRole('button', { name: 'TAVIK TR' });
  expect(screen.queryByText('Bei den anderen')).toBeNull();
  await userEvent.press((await screen.findAllByRole('button', { name: 'Offen' }))[0] as never);
  await screen.findByText('Bei den anderen');
});

test('an action that was added before a lost answer isn’t there twice', async () => {
  const incident = add();
  await open('emre', `?pid=${HALL}&id=${incident.id}`);
  await press('Bearbeiten');
  await press('Maßnahme hinzufügen');
  // As keyboards leave it.
  await type('Was ist zu tun?', 'Bohle tauschen ');
  await choose(/^Verantwortlich: /, 'Mehmet Işık');
  await saveTwice('inc_save');
  await screen.findByText(`${incident.code} · Gefahrenstelle`);
  expect(incident.actions).toMatchObject([{ text: 'Bohle tauschen', owner_user_id: 6 }]);
});
