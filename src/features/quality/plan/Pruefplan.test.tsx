import { fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openApp } from '@/shell/frame/testing/openApp';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { ownPlan, type Stage, template } from '../../../../standin/quality/stages';
import { HALL } from '../../../../standin/sample/projects';
import { readItpPlan } from '../records';
import Pruefplan from './Pruefplan';
import { planBody, rowsOf } from './rows';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = `?pid=${HALL}`) => openApp(user, `/pruefplan${query}`, { pruefplan: Pruefplan });

const press = async (name: string, place = -1) =>
  userEvent.press((await screen.findAllByRole('button', { name })).at(place) as ReactTestInstance);

const names = () => screen.getAllByLabelText('Name').map(({ props }) => props.value);

test('a quality manager changes the plan of a project', async () => {
  const app = await open('ingrid');
  await screen.findByText('Eigener Plan des Projekts');
  const before = names();
  await press('Nach oben', 0);
  expect(names().slice(0, 2)).toEqual([before[1], before[0]]);
  await press('Löschen');
  await press('Schritt hinzufügen');
  await userEvent.type(screen.getAllByLabelText('Name').at(-1) as ReactTestInstance, 'Verzinkung');
  await userEvent.type(screen.getAllByLabelText('Name deutsch').at(-1) as ReactTestInstance, 'Feuerverzinkung');
  await screen.findByRole('header', { name: 'Feuerverzinkung' });

  server.fail('/api/qual.php?a=itp_save', 'lostRequest');
  await press('Speichern');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/'));
  const stages = ownPlan(server.state, HALL).stages ?? [];
  expect(stages.map(({ name }) => name)).toEqual([before[1], before[0], ...before.slice(2, -1), 'Verzinkung']);
  expect(stages.at(-1)).toMatchObject({ name_de: 'Feuerverzinkung', area: 'shop', point: 'W', auto_next: true });
});

test('the plan of a project gives way to the template only after a question', async () => {
  await open('ingrid');
  await press('Zur Vorlage zurück');
  await press('Abbrechen');
  expect(ownPlan(server.state, HALL).stages).not.toBeNull();
  await press('Zur Vorlage zurück');
  write('size', { point: 'H' });
  ownPlan(server.state, HALL).stages?.push({ ...(stage('weld') as Stage), key: 'zinc', name_de: 'Verzinkung' });
  await press('Zur Vorlage zurück');
  await screen.findByText(/Prüfpunkt: Haltepunkt\s+Verzinkung$/);
  await press('OK');
  expect(stage('zinc')).toBeDefined();
  await press('Zur Vorlage zurück');
  await press('Zur Vorlage zurück');
  await screen.findByText('Gespeichert.');
  await press('OK');
  expect(ownPlan(server.state, HALL).stages).toBeNull();
});

test('what is typed while the plan is being saved is not dropped; a lost answer is no news', async () => {
  const app = await open('ingrid');
  await screen.findByText('Eigener Plan des Projekts');
  const type = (text: string) => fireEvent.changeText(screen.getAllByLabelText('Name')[0] as ReactTestInstance, text);
  type('Zuschnitt');
  server.fail('/api/qual.php?a=itp_save', 'lostReply');
  await press('Speichern');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');

  server.fail('/api/qual.php?a=itp_save', 'slow');
  fireEvent.press(screen.getByRole('button', { name: 'Speichern' }));
  await waitFor(() => expect(server.received.filter(({ path }) => path.includes('itp_save'))).toHaveLength(2));
  type('Zuschnitt und Bohren');
  await screen.findByText('Gespeichert.', {}, { timeout: 5000 });
  await press('OK');
  await screen.findByText('Änderungen noch nicht gespeichert.');
  await press('Abbrechen');
  expect(names()[0]).toBe('Zuschnitt und Bohren');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/'));
  expect(ownPlan(server.state, HALL).stages?.[0]?.name).toBe('Zuschnitt und Bohren');
}, 20_000);

const stage = (key: string) => ownPlan(server.state, HALL).stages?.find(each => each.key === key);
const write = (key: string, change: object) => void Object.assign(stage(key) ?? {}, change);

twoPeople('the name of a stage', {
  open: async () => {
    await open('ingrid');
    await screen.findByText('Eigener Plan des Projekts');
  },
  change: async () => fireEvent.changeText(screen.getAllByLabelText('Name')[1] as ReactTestInstance, 'Maße'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/qual.php?a=itp_save', how),
  rival: () => write('size', { name: 'Aufmaß' }),
  // Another field, another stage, and all places.
  other() {
    write('size', { norm: 'A-NORM' });
    write('weld', { name: 'Nähte' });
    ownPlan(server.state, HALL).stages?.reverse();
  },
  remove: () => void ownPlan(server.state, HALL).stages?.splice(1, 1),
  hasMine: () => stage('size')?.name === 'Maße',
  hasRival: () => stage('size')?.name === 'Aufmaß',
  hasOther: () =>
    stage('size')?.norm === 'A-NORM' &&
    stage('weld')?.name === 'Nähte' &&
    ownPlan(server.state, HALL).stages?.at(-1)?.key === 'papers',
});

test('what a colleague has changed in the same place is named before it is replaced, and nothing else', async () => {
  await open('ingrid');
  await screen.findByText('Eigener Plan des Projekts');
  fireEvent.changeText(screen.getAllByLabelText('Name')[0] as ReactTestInstance, 'Zeugnisse');
  await userEvent.press(screen.getAllByRole('button', { name: /^Prüfpunkt: / })[1] as ReactTestInstance);
  await userEvent.press(await screen.findByRole('radio', { name: /^R / }));
  write('size', { point: 'H', norm: 'A-NORM' });
  write('weld', { area: 'site' });
  await press('Speichern');
  await press('OK');
  const note = await screen.findByText(/gespeichert: /);
  expect(note).toHaveTextContent(/gespeichert: [^:]+: Prüfpunkt: Haltepunkt$/);
  await press('Speichern');
  await press('OK');
  expect(stage('size')).toMatchObject({ point: 'R', norm: 'A-NORM' });
  expect(stage('weld')).toMatchObject({ area: 'site' });
});

test('without a project it is the template; cancelled, nothing changes', async () => {
  const app = await open('ingrid', '');
  await screen.findByText('Vorlage Prüfplan');
  expect(screen.queryByRole('button', { name: 'Zur Vorlage zurück' })).toBeNull();
  await press('Löschen', 0);
  await press('Abbrechen');
  await waitFor(() => expect(app.getPathname()).toBe('/'));
  expect(template(server.state).stages).toBeNull();
});

test('an inspector reads the plan', async () => {
  await open('petra');
  await screen.findByText('Eigener Plan des Projekts · nur zur Ansicht');
  expect(screen.getAllByLabelText('Name deutsch')[0]?.props.editable).toBe(false);
  // The project has lost a step: its key says nothing to anybody.
  screen.getByText('Nicht mehr im Projekt');
  expect(screen.queryByText('tes')).toBeNull();
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
  expect(screen.queryByRole('button', { name: 'Löschen' })).toBeNull();
});

test('stages are sent as they came, with the lists of their items', () => {
  const items = [
    { text: 'Boy', text_de: 'Länge' },
    { text: 'Delik', text_en: 'Hole' },
  ];
  const [row] = planBody(rowsOf([{ key: 'a', name: 'Ölçü', lines: 'Boy\nDelik', items }]));
  expect(row).toMatchObject({ area: '', point: '', lines: 'Boy\nDelik', lines_de: 'Länge\n', lines_en: '\nHole' });
  expect(row).toMatchObject({ active: false, norm: '' });
  expect(row).not.toHaveProperty('items');
});

test('checklists that come as a list or a number are texts, too', () => {
  const stage = { key: 'a', name: 'Ölçü', lines: ['Boy', 'Delik'], lines_de: 5 };
  const [row] = rowsOf(readItpPlan({ stages: [stage] }).stages);
  expect(row).toMatchObject({ lines: 'Boy\nDelik', lines_de: '5', lines_en: '' });
});
