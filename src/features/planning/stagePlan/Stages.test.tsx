import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import { waitingWork } from '@/core/session/keptWork';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { assign, deleteStage, stageOf } from '../../../../standin/planning/stages';
import { HALL, PLAIN } from '../../../../standin/sample/projects';
import Stages from './Stages';

const SAVE = '/api.php?action=steel_save_stage';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

async function open(user = 'markus', pid = HALL) {
  await openApp(user, `/stages?pid=${pid}`, { stages: Stages });
  await screen.findByText('Terminplan');
  await waitFor(() => expect(server.received.some(({ path }) => path.includes('lookahead'))).toBe(true));
}

const steel = (pid = HALL) => server.state.steel(pid);
const codes = (pid = HALL) => steel(pid).stages.map(({ code }) => String(code));
const sent = (action: string) => server.received.filter(({ path }) => path.includes(action));

test('who may not plan reads all the same', async () => {
  await open('emre');
  screen.getByText('stärkste Woche');
  screen.getByText('Einheiten ohne Abschnitt');
  screen.getByText('Nur zur Ansicht.');
  expect(screen.getByRole('button', { name: /^2 · Dach/ })).toBeDisabled();
  expect(
    screen.queryByRole('button', { name: /^(\+ Abschnitt|Fehlende erzeugen|Team|Zuordnen|Bearbeiten)$/ }),
  ).toBeNull();
});

test('a new stage is created once, under a code of its own', async () => {
  await open();
  await press('+ Abschnitt');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Code des Abschnitts fehlt');
  await type('Code *', '3');
  await press('Speichern');
  expect(await screen.findByRole('alert')).toHaveTextContent('Dieser Code ist schon vergeben.');
  await retype('Code *', ' 12a ');
  server.fail(SAVE, 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Speichern');
  await screen.findByText('Abschnitt gespeichert');
  expect(codes()).toEqual(['1', '2', '3', '12a']);
  expect(stageOf(steel(), '12a')).toMatchObject({ sort_order: 12, color: '#274d7e' });
});

test('a stage is deleted after a question, and its parts stay', async () => {
  await open();
  await press(/^3 · /);
  await press('Löschen');
  await screen.findByText(/^Abschnitt „3“ .* 40 Einheiten/);
  await press('Abbrechen');
  expect(codes()).toContain('3');
  server.fail('/api.php?action=steel_delete_stage', 'lostReply');
  await pressAll('Löschen', 'Löschen');
  await screen.findByText('Abschnitt gelöscht');
  expect(codes()).toEqual(['1', '2']);
  await screen.findByText(/^44 Einheiten ohne Abschnitt/);
});

test('the stages that parts name are created, none of them twice', async () => {
  for (const [i, stage] of ['10', '4'].entries()) Object.assign(steel(PLAIN).positions[i + 4] ?? {}, { stage });
  await open('selin', PLAIN);
  await press('Fehlende erzeugen');
  await screen.findByText(/^Neue Abschnitte \(3\): 3, 4, 10/);
  await press('Abbrechen');
  expect(codes(PLAIN)).toEqual(['1', '2']);

  server.fail('/api.php?action=steel_get_all', 'lostRequest');
  await pressAll('Fehlende erzeugen', 'Ja', 'OK');
  expect(sent('steel_save_stage')).toHaveLength(0);
  server.fail(SAVE, 'lostReply');
  await pressAll('Fehlende erzeugen', 'Ja', 'OK');
  expect(codes(PLAIN)).toEqual(['1', '2', '3']);
  await pressAll('Fehlende erzeugen', 'Ja');
  await screen.findByText('Abschnitte angelegt: 2');
  expect(codes(PLAIN)).toEqual(['1', '2', '3', '4', '10']);
  await press('Fehlende erzeugen');
  await screen.findByText('Es fehlt kein Abschnitt');
});

test('each area has its crew, and a colleague may change them too', async () => {
  await open();
  const crew = (area: string) =>
    steel()
      .crews.filter(worker => worker.stage_code === '2' && worker.area === area)
      .map(({ worker_id }) => worker_id)
      .sort();
  const [, team] = screen.getAllByRole('button', { name: 'Team' });
  await userEvent.press(team as ReactTestInstance);
  await screen.findByText(/^Mehr als geplant: 4 zugeordnet, 2,9/);
  await press(/^Hasan/, 'checkbox');
  await press('Montage (Baustelle)');
  await type('Name / Rolle suchen…', 'schweiß');
  await press(/^Hasan/, 'checkbox');
  steel().crews.push({ stage_code: '2', area: 'imalat', worker_id: 'w117' });

  // The workshop's goes through, the other one doesn't.
  server.fail('/api.php?action=steel_assign_stage_workers', 'slow');
  server.fail('/api.php?action=steel_assign_stage_workers', 'lostRequest');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  expect([crew('imalat'), crew('montaj')]).toEqual([SHOP, ['w103', 'w104', 'w122']]);
  await press('Speichern');
  await screen.findByText('Team des Abschnitts gespeichert');
  expect([crew('imalat'), crew('montaj')]).toEqual([SHOP, ['w101', 'w103', 'w104', 'w122']]);
});

test('with a stage goes the crew that waits for a line, and none of another project', async () => {
  await open('selin');
  await userEvent.press(screen.getAllByRole('button', { name: 'Team' })[0] as ReactTestInstance);
  await press(/^Hasan/, 'checkbox');
  server.fail('/api.php?action=steel_assign_stage_workers', 'lostRequest');
  await pressAll('Speichern', 'Schließen', 'Später senden');
  act(() => router.replace(`/stages?pid=${PLAIN}`));
  await press(/^1 · Vordach/);
  await pressAll('Löschen', 'Löschen');
  expect(codes(PLAIN)).toEqual(['2']);
  expect(Object.keys(waitingWork.read())).toHaveLength(1);
  act(() => router.replace(`/stages?pid=${HALL}`));
  await press(/^1 · /);
  await pressAll('Löschen', 'Löschen');
  expect(waitingWork.read()).toEqual({});
});

/** Without Hasan, and with the one whom the colleague has added. */
const SHOP = ['w102', 'w109', 'w113', 'w117'];

const second = () => stageOf(steel(), '2');

test('parts go into a stage and out of it, also after a lost answer', async () => {
  await open();
  const [, button] = screen.getAllByRole('button', { name: 'Zuordnen' });
  await userEvent.press(button as ReactTestInstance);
  await press(/^ST-1 /, 'checkbox');
  await type('Pos-Nr. / Gruppe / Profil suchen…', 'TR-1');
  await press(/^TR-1 /, 'checkbox');
  server.fail('/api.php?action=steel_assign_stage', 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Speichern');
  await screen.findByText('1 zugeordnet, 1 entfernt');
  expect([column(), steel().groups.find(({ code }) => code === 'TR-1')].map(part => part?.stage)).toEqual(['2', '']);
});

twoPeople('the name of a stage', {
  async open() {
    await open();
    await press(/^2 · /);
  },
  change: () => retype('Bezeichnung', 'Dach'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail(SAVE, how),
  rival: () => Object.assign(second() ?? {}, { name: 'Wand' }),
  other: () => Object.assign(second() ?? {}, { end_date: '2031-01-02' }),
  remove: () => {
    const stage = second();
    if (stage) deleteStage(steel(), stage);
  },
  hasMine: () => second()?.name === 'Dach',
  hasRival: () => second()?.name === 'Wand',
  hasOther: () => second()?.end_date === '2031-01-02',
});

const column = () => steel().groups.find(({ code }) => code === 'ST-1');
const other = () => steel().groups.find(({ code }) => code === 'ST-2');
const move = (part: ReturnType<typeof column>, stage: string) => part && assign(steel(), stage, [part]);

twoPeople('a part of another stage', {
  async open() {
    await open();
    const [, button] = screen.getAllByRole('button', { name: 'Zuordnen' });
    await userEvent.press(button as ReactTestInstance);
  },
  change: () => press(/^ST-1 /, 'checkbox'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api.php?action=steel_assign_stage', how),
  rival: () => move(column(), '3'),
  other: () => move(other(), '3'),
  remove: () => {
    const stage = second();
    if (stage) deleteStage(steel(), stage);
  },
  hasMine: () => column()?.stage === '2',
  hasRival: () => column()?.stage === '3',
  hasOther: () => other()?.stage === '3',
});

test('a part that is taken back after a lost answer returns to its own stage', async () => {
  await open();
  const [, button] = screen.getAllByRole('button', { name: 'Zuordnen' });
  await userEvent.press(button as ReactTestInstance);
  const before = column()?.stage;
  server.fail('/api.php?action=steel_assign_stage', 'lostReply');
  const stages: unknown[] = [];
  for (let turn = 0; turn < 2; turn++) {
    await press(/^ST-1 /, 'checkbox');
    await pressAll('Speichern');
    stages.push(column()?.stage);
  }
  expect(stages).toEqual(['2', before]);
});
