import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { api } from '@/core/server/client';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../../standin/inTests';
import { raise } from '../../../../../standin/ncr/ncrs';
import { pieceValues } from '../../../../../standin/work/pieces';
import Board from '../Board';
import { readAwBoard } from '../records';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = async (user: string, query = '') => {
  await openApp(user, `/awform?pid=${HALL}`, { awform: Board });
  const search = await screen.findByPlaceholderText('Teilenummer suchen');
  if (query) await userEvent.type(search, query);
};
const tick = async (name: string) => userEvent.press(await screen.findByRole('checkbox', { name }));
const openTab = async (name: RegExp) => userEvent.press(await screen.findByRole('tab', { name }));

/** What the server has of a step of a part, piece by piece. */
async function stored(no: string, step: string) {
  const { stages } = readAwBoard(await api(`/api/awform.php?a=get&pid=${HALL}`));
  const part = stages.flatMap(({ parts }) => parts).find(each => each.no === no);
  return part?.rows.map(({ st }) => st[step]);
}

test('pieces are passed on and taken back one by one, and stored once though an answer was lost', async () => {
  await open('markus', 'PF-17');
  await tick('PF-17-1');
  await tick('PF-17-2');
  server.fail('/api.php?action=steel_save_progress', 'lostReply');
  await press('Fertig, weiter zu Bleche brennen (2)');
  await press('OK');
  await screen.findByText(/^Noch nicht gespeichert: 2/);
  await press('Verwerfen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');
  await openTab(/^Start$/);
  await press(/^2 Einträge warten auf Versand/);
  await press('Erneut versuchen');
  await screen.findByText(/^Gespeicherte Stücke: 2/);
  expect((await stored('PF-17', 'kes_tes'))?.slice(0, 3)).toEqual([100, 100, 0]);

  await openTab(/^Bleche brennen/);
  await press(/^PF-17-1/);
  await press('Sägen: Zurücknehmen');
  await screen.findByText(/^Gespeicherte Stücke: 1/);
  expect((await stored('PF-17', 'kes_tes'))?.slice(0, 3)).toEqual([0, 100, 0]);
});

test('on a dead line pieces go on from step to step, and all arrives once there is one', async () => {
  await open('markus', 'PF-17');
  server.isOffline = true;
  await tick('PF-17-1');
  await press('Fertig, weiter zu Bleche brennen (1)');
  await press('OK');
  await tick('PF-17-2');
  await press('Fertig, weiter zu Bleche brennen (1)');
  await screen.findByText(/^Noch nicht gespeichert: 2/);
  await openTab(/^Bleche brennen/);
  await tick('PF-17-1');
  await press(/^Fertig, weiter .*\(1\)$/);
  await screen.findByText(/^Noch nicht gespeichert: 3/);

  server.isOffline = false;
  await press('Erneut versuchen');
  await screen.findByText(/^Gespeicherte Stücke: 3/);
  expect(screen.queryByText(/^Noch nicht gespeichert/)).toBeNull();
  expect((await stored('PF-17', 'kes_tes'))?.slice(0, 3)).toEqual([100, 100, 0]);
  expect((await stored('PF-17', 'kes_sac'))?.slice(0, 3)).toEqual([100, 0, 0]);
});

/** Offline, a piece of each of these parts is passed on. */
async function passOffline(...parts: string[]) {
  await open('markus');
  server.isOffline = true;
  const search = screen.getByPlaceholderText('Teilenummer suchen');
  for (const [i, part] of parts.entries()) {
    await userEvent.clear(search);
    await userEvent.type(search, part);
    await tick(`${part}-${i + 1}`);
    await press(/^Fertig, weiter/);
    if (!i) await press('OK');
  }
  await screen.findByText(/^Noch nicht gespeichert: 2/);
  server.isOffline = false;
}

test('what the server breaks at holds up no other part', async () => {
  await passOffline('PF-17', 'PF-18');
  const { id = '' } = server.state.steel(HALL).positions.find(({ pos_no }) => pos_no === 'PF-17') ?? {};
  const { fetch } = globalThis;
  globalThis.fetch = async (address, init) =>
    String(init?.body).includes(`"${id}"`) ? Response.json({}, { status: 500 }) : fetch(address, init);
  await press('Erneut versuchen');
  await press('OK');
  await press('Erneut versuchen');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  expect((await stored('PF-18', 'kes_tes'))?.slice(0, 2)).toEqual([0, 100]);

  globalThis.fetch = fetch;
  await press('OK');
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.queryByText(/^Noch nicht gespeichert/)).toBeNull());
});

test('what has waited for a line outlives a project that was completed too early', async () => {
  await passOffline('PF-17', 'PF-18');
  const [hall = {}] = server.state.projects.filter(({ id }) => id === HALL);
  Object.assign(hall, { completed: true });
  await press('Erneut versuchen');
  await press('OK');
  await screen.findByText(/^Noch nicht gespeichert: 2\. Keine Berechtigung/);
  await waitFor(() => expect(screen.queryByRole('checkbox', { name: /^PF-18/ })).toBeNull());

  Object.assign(hall, { completed: false });
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.queryByText(/^Noch nicht gespeichert/)).toBeNull());
  expect((await stored('PF-18', 'kes_tes'))?.slice(0, 2)).toEqual([0, 100]);
});

test('what is refused is told, though the line breaks at the next press', async () => {
  await passOffline('PF-17', 'PF-17');
  server.fail('/api.php?action=steel_save_progress', 'conflict');
  server.fail('/api.php?action=steel_save_progress', 'lostRequest');
  await press('Erneut versuchen');
  await screen.findByText(/HTTP 409/);
  await press('OK');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.queryByText(/^Noch nicht gespeichert/)).toBeNull());
});

test('what a colleague has entered meanwhile stays, and nothing is said to be saved', async () => {
  await open('markus', 'PF-18');
  const { marks, positions } = server.state.steel(HALL);
  const { id = '' } = positions.find(({ pos_no }) => pos_no === 'PF-18') ?? {};
  await tick('PF-18-1');
  marks.pos[id] = { ...marks.pos[id], kes_tes: { pct: 40, done_at: null, hist: [] } };
  await press(/^Fertig, weiter/);
  await screen.findByText('Nicht gespeicherte Schritte: 1.');
  expect(screen.queryByText(/^Gespeicherte Stücke/)).toBeNull();
  await press('OK');
  await screen.findAllByText(/^40\s%$/);
});

test('two people pass on different pieces of one part', async () => {
  await open('markus', 'PF-18');
  const { marks, positions } = server.state.steel(HALL);
  const { id = '', qty } = positions.find(({ pos_no }) => pos_no === 'PF-18') ?? {};
  const n = Number(qty);
  await tick('PF-18-1');
  marks.pos[id] = { ...marks.pos[id], kes_tes: { pct: 100 / n, done_at: null, hist: [] } };
  pieceValues(server.state, HALL).set(
    `p:${id}|kes_tes`,
    Array.from({ length: n }, (_, i) => (i === 1 ? 100 : 0)),
  );
  await press(/^Fertig, weiter/);
  await screen.findByText(/^Gespeicherte Stücke: 1/);
  expect(screen.queryByText(/^Nicht gespeicherte Schritte/)).toBeNull();
  expect((await stored('PF-18', 'kes_tes'))?.slice(0, 3)).toEqual([100, 100, 0]);
});

test('a piece with an open non-conformance is passed on after a question only', async () => {
  const { id = '' } = server.state.steel(HALL).positions.find(({ pos_no }) => pos_no === 'PF-17') ?? {};
  raise(server.state, HALL, {
    unit_kind: 'pos',
    unit_id: id,
    label: 'PF-17',
    descr: 'Verdreht',
    created_by: 'Ingrid',
    piece: { k: 2, work: 'shape', at: 'shop', doers: [], photos: [] },
  });
  await open('markus', 'PF-17');
  await tick('PF-17-1');
  await tick('PF-17-2');
  for (const answer of ['Abbrechen', 'Fertig']) {
    await press(/^Fertig, weiter/);
    await screen.findByText('1 Stück hat eine offene NCR');
    await screen.findByText('PF-17-2. Trotzdem als fertig speichern?');
    expect((await stored('PF-17', 'kes_tes'))?.slice(0, 2)).toEqual([0, 0]);
    await press(answer);
  }
  await screen.findByText(/^Gespeicherte Stücke: 2/);

  // Taken back, it goes nowhere.
  await openTab(/^Bleche brennen/);
  await press(/^PF-17-2\s/);
  await press('Sägen: Zurücknehmen');
  await screen.findByText(/^Gespeicherte Stücke: 1/);
});

test('whoever records no steps sees where the pieces are', async () => {
  await open('emre');
  await press('Arbeitsschritte');
  await screen.findByText(/^Sie sehen, vor welchem Schritt/);
  expect(screen.queryByRole('checkbox', { name: /^PF/ })).toBeNull();
});
