import { act, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { DeviceEventEmitter } from 'react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype, type } from '@/shell/frame/testing/press';
import { seenWhole } from '@/shell/frame/testing/seenWhole';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { loadBase } from '@/steel/base';
import { standinInTest } from '../../../../standin/inTests';
import { assign, codeOf, deleteStage, partsOf, saveStage, stageOf } from '../../../../standin/planning/stages';
import { HALL } from '../../../../standin/sample/projects';
import ProjectStages from './ProjectStages';

const path = (action: string) => `/api/asamalar.php?a=${action}`;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user = 'markus', more = '') =>
  openApp(user, `/projectstages?pid=${HALL}${more}`, { projectstages: ProjectStages });

const steel = () => server.state.steel(HALL);
const stage = (code: string) => stageOf(steel(), code);
const part = (mark: string) => partsOf(steel()).find(each => ('code' in each ? each.code : null) === mark);
const stageOfPart = (mark: string) => codeOf(part(mark)?.stage);
const tick = (mark: string) => press(new RegExp(`^${mark}\\b`), 'checkbox');

test('parts are found, put into a stage and taken back', async () => {
  await open();
  await press(/^2 · Dach und Wand/);
  await screen.findByText(/^Abschnitt 2 · Teile: 44/);
  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  await screen.findByRole('tab', { name: 'Abschnitte', selected: true });
  await press('Teile zuordnen', 'tab');
  await screen.findByText(/^Abschnitt 2 · Teile: 44/);
  await type('Teil, Profil, Zone suchen', 'torrahmen 1–4');
  await screen.findByText(/^Abschnitt 2 · 1 Teil /);
  await press(/^Alle auswählen/);
  // What is filtered out stays chosen.
  await retype('Teil, Profil, Zone suchen', 'TR-2');
  await tick('TR-2');
  await screen.findByText(/^Ausgewählt: 2 /);
  await choose(/^2 · Dach und Wand$/, /^3 · /);
  await press('Zuordnen');
  await screen.findByText(/^In Abschnitt 3 gelegt: 2/);
  expect(screen.queryByText(/^Ausgewählt/)).toBeNull();
  expect(['TR-1', 'TR-2', 'TR-3'].map(stageOfPart)).toEqual(['3', '3', '2']);

  // One of them has been moved on by the time he takes it back.
  assign(steel(), '1', [part('TR-1') as NonNullable<ReturnType<typeof part>>]);
  server.fail(path('undo'), 'lostReply');
  await pressAll('Rückgängig', 'Rückgängig', 'OK', 'Rückgängig', 'Rückgängig');
  await screen.findByText(/^Nicht angetastet, weil inzwischen verschoben: 1/);
  expect(['TR-1', 'TR-2'].map(stageOfPart)).toEqual(['1', '2']);
});

test('a new stage offers the parts without one; what is ticked isn’t lost by the back key', async () => {
  saveStage(steel(), '', { code: '9', name: 'Vordach' });
  assign(steel(), '', [part('TR-1') as NonNullable<ReturnType<typeof part>>]);
  await open();
  await press(/^9 · Vordach/);
  await screen.findByText(/^Abschnitt 9 hat noch keine Teile/);
  await tick('TR-1');
  act(() => router.back());
  await press('Abbrechen');
  await screen.findByText(/^Ausgewählt: 1 /);
  await press('Zuordnen');
  await screen.findByText(/^In Abschnitt 9 gelegt: 1/);
});

test('parts stay chosen while their stage gets another code', async () => {
  await open('markus', '&tab=parts&f=2');
  await tick('TR-1');
  await press('Abschnitte', 'tab');
  await press('Bearbeiten: 2');
  await retype('Kürzel', 'D');
  await press('Speichern');
  await press('Teile zuordnen', 'tab');
  await screen.findByText(/^Abschnitt D · Teile: 44/);
  await choose(/^D · Dach und Wand$/, /^3 · /);
  await press('Zuordnen');
  await screen.findByText(/^In Abschnitt 3 gelegt: 1/);
  expect(['TR-1', 'TR-2'].map(stageOfPart)).toEqual(['3', 'D']);
});

test('parts leave their stage after a question', async () => {
  await open('markus', '&tab=parts&f=2');
  await tick('TR-1');
  await press('Aus Abschnitt nehmen');
  await press('Abbrechen');
  expect(stageOfPart('TR-1')).toBe('2');
  await press('Aus Abschnitt nehmen');
  await press('Aus Abschnitt nehmen');
  await waitFor(() => expect(stageOfPart('TR-1')).toBe(''));
});

test('a stage is made once, renamed with its parts and deleted', async () => {
  await open();
  await press('Neuer Abschnitt');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Bitte ein Kürzel eintragen.');
  await type('Kürzel', ' 4  a');
  await press('Schließen');
  await press('Abbrechen');
  for (const how of ['lostRequest', 'lostReply'] as const) {
    server.fail(path('save'), how);
    await press('Speichern');
    expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  }
  await press('Speichern');
  await screen.findByText('Abschnitt gespeichert.');
  expect(steel().stages.map(({ code }) => code)).toEqual(['1', '2', '3', '4 a']);

  await loadBase(HALL);
  await press('Bearbeiten: 2');
  await retype('Kürzel', 'D');
  await press('Speichern');
  await screen.findByText('Kürzel 2 heißt jetzt D. Mitgenommene Teile: 44.');
  expect(stageOfPart('TR-1')).toBe('D');
  // The rest of the app sees it too.
  expect((await loadBase(HALL)).stages.map(({ code }) => code)).toContain('D');

  await press('Bearbeiten: D');
  await press('Löschen');
  await press('Abbrechen');
  expect(stage('D')).toBeDefined();
  for (const how of ['lostRequest', 'lostReply'] as const) {
    server.fail(path('delete'), how);
    await press('Löschen');
    await press('Abschnitt löschen');
    if (how === 'lostRequest') expect(await screen.findByRole('alert')).toHaveTextContent(/^Keine Verbindung/);
  }
  await screen.findByText('Abschnitt D gelöscht. Teile ohne Abschnitt: 44.');
  expect(stage('D')).toBeUndefined();
  expect(stageOfPart('TR-1')).toBe('');
});

seenWhole('deleting a stage', {
  async open() {
    await open();
    await press('Bearbeiten: 2');
  },
  decide: () => pressAll('Löschen', 'Abschnitt löschen'),
  stored: () => stage('2'),
  hidden: ['id', 'sort_order'],
  isDone: () => !stage('2'),
});

test('stages that only parts name are made at a press', async () => {
  await open();
  server.fail(path('create_missing'), 'lostReply');
  await press('Abschnitte anlegen');
  await waitFor(() => expect(stage('N1')).toMatchObject({ name: 'Abschnitt N1' }));
  await waitFor(() => expect(screen.queryByText(/sind aber nicht angelegt/)).toBeNull());
});

test('whoever may only read sees the parts and changes nothing', async () => {
  await open('emre', '&tab=parts&f=none');
  await screen.findByText('Nur zur Ansicht.');
  await screen.findByText(/^Teile: 4 /);
  expect(screen.queryAllByRole('checkbox')).toEqual([]);
  await press('Abschnitte', 'tab');
  await screen.findByText(/^1 · /);
  expect(screen.queryByRole('button', { name: /^(Bearbeiten|Neuer|Rückgängig)/ })).toBeNull();
});

const change = (form: object) => {
  const now = stage('2');
  if (now) saveStage(steel(), now.id, { ...now, ...form });
};

twoPeople('the form of a stage', {
  async open() {
    await open();
    await press('Bearbeiten: 2');
  },
  change: () => retype('Name', 'Hülle'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(path('save'), how),
  rival: () => change({ name: 'Fassade' }),
  other: () => change({ end_date: '2031-05-03' }),
  remove: () => deleteStage(steel(), stage('2') as NonNullable<ReturnType<typeof stage>>),
  hasMine: () => stage('2')?.name === 'Hülle',
  hasRival: () => stage('2')?.name === 'Fassade',
  hasOther: () => stage('2')?.end_date === '2031-05-03',
});

const put = (mark: string, code: string) =>
  assign(
    steel(),
    code,
    partsOf(steel()).filter(each => each === part(mark)),
  );

twoPeople('parts put into a stage', {
  async open() {
    await open('markus', '&tab=parts&f=2');
    await tick('TR-1');
    await choose(/^2 · Dach und Wand$/, /^3 · /);
  },
  change: async () => undefined,
  save: () => pressAll('Zuordnen'),
  fail: how => server.fail(path('assign'), how),
  rival: () => put('TR-1', '1'),
  other: () => put('TR-2', '1'),
  remove: () => {
    steel().groups = steel().groups.filter(({ code }) => code !== 'TR-1');
  },
  hasMine: () => stageOfPart('TR-1') === '3',
  hasRival: () => stageOfPart('TR-1') === '1',
  hasOther: () => stageOfPart('TR-2') === '1',
});
