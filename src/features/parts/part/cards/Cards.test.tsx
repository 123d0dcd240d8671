import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { standinInTest } from '../../../../../standin/inTests';
import { storage } from '../../../../../standin/parts/places';
import { pieceValues } from '../../../../../standin/work/pieces';
import Part from '../Part';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

/** Four columns, of which one and a bit stand. */
const open = (user: string) => openApp(user, '/part?pid=7&kind=group&id=g16', { part: Part });
const LIFTING = 'g:g16|mon_kal';
const BOLTING = 'g:g16|mon_civ';

/** The steps of the site come in order: lifting, bolting, … */
const enter = (value: string, step = 0) =>
  userEvent.press(screen.getAllByRole('button', { name: value })[step] as ReturnType<typeof screen.getByRole>);

const GROUP = '/api.php?action=steel_save_group_progress';
const sent = (path: string) =>
  server.received.flatMap(request =>
    request.path.startsWith(path) ? (request.body as { items: Record<string, unknown>[] }).items : [],
  );

const valuesOf = (step: string) => pieceValues(server.state, 7).get(step);
const PIECES = '/api/work.php?a=units_save&pid=7';

test('pieces are recorded one after the other, through lost connections', async () => {
  await open('emre');
  await press(/^ST-8-2/);
  server.fail('/api/part.php', 'slow');
  server.fail(GROUP, 'lostReply');
  await enter('75');
  await press('Erneut versuchen');
  await screen.findByText(/^Gespeichert: .*: 75 %$/);
  await press(/^ST-8-4/);
  await enter('50');
  await screen.findByText(/^Gespeichert: ST-8-4 .*: 50 %$/);
  expect(valuesOf(LIFTING)).toEqual([100, 75, 0, 50]);
  expect(sent(GROUP).at(-1)).toMatchObject({ base_pct: 43.75, pct: 56.25, done_at: null });
});

test('pieces that wait for a connection show as they were meant, and the next ones build on them', async () => {
  await open('emre');
  await press(/^ST-8-2/);
  // Only the mean of all pieces arrives.
  server.fail(PIECES, 'lostRequest');
  await enter('100', 1);
  await press('OK');
  expect(screen.queryByText(/^Gespeichert/)).toBeNull();
  await press(/^ST-8-3/);
  await waitFor(() => expect(screen.getAllByRole('button', { name: '0' })[1]).toBeSelected());
  await enter('50', 1);
  await screen.findByText(/^Gespeichert: ST-8-3/);
  expect(valuesOf(BOLTING)).toEqual([0, 100, 50, 0]);
});

test.each([
  ['of the first half got lost', GROUP, 'lostReply'],
  ['of the second half was a failure', PIECES, 'broken'],
] as const)('the answer %s, and the app is closed: the pieces are finished on the next visit', async (_, path, how) => {
  await open('emre');
  await press(/^ST-8-2/);
  server.fail(path, how);
  await enter('100', 1);
  await screen.findByRole('button', { name: 'Erneut versuchen' });
  expect(valuesOf(BOLTING)).toBeUndefined();
  const screens = () => ({ part: require('../Part').default });
  await reopenApp('emre', '/part?pid=7&kind=group&id=g16', screens, async () => {
    await press(/^ST-8-2/);
    expect(valuesOf(BOLTING)).toEqual([0, 100, 0, 0]);
  });
});

test('what a colleague has recorded meanwhile is told, shown and not overwritten', async () => {
  await open('emre');
  await press(/^ST-8-3/);
  pieceValues(server.state, 7).set(LIFTING, [100, 100, 0, 0]);
  Object.assign(server.state.steel(7).marks.group.g16?.mon_kal ?? {}, { pct: 50 });
  await enter('100');
  await screen.findByText(/^1 Schritt inzwischen von anderen geändert/);
  await press('OK');
  expect(sent(PIECES)).toEqual([]);

  await waitFor(() => expect(screen.getAllByText('85 %')).toHaveLength(2));
  await enter('100');
  await screen.findByText(/^Gespeichert: ST-8-3/);
  expect(pieceValues(server.state, 7).get(LIFTING)).toEqual([100, 100, 100, 0]);
});

test('the storage place and the plan are kept through a lost connection, and follow a colleague where untouched', async () => {
  await open('markus');
  const place = await screen.findByLabelText('Standort / Lagerplatz');
  server.fail('/api/part.php', 'lostRequest');
  await press('Baustelle · Lagerfläche Nord');
  await userEvent.type(place, ', Reihe 3');
  await press(/^Speichern: /);
  await press('OK');
  await press(/^Speichern: /);
  await screen.findByText('Lagerplatz gespeichert.');
  expect(storage(server.state, 7).get('group:g16')).toBe('Baustelle · Lagerfläche Nord, Reihe 3');

  storage(server.state, 7).set('group:g16', 'Baustelle · Achse 9');
  await userEvent.press(screen.getAllByRole('button', { name: 'Ändern' })[0] as typeof place);
  await userEvent.press(screen.getAllByRole('button', { name: 'Leeren' })[0] as typeof place);
  server.fail('/api/part.php', 'lostReply');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Speichern');
  await screen.findByText(/^… – \d/);
  expect(screen.queryByText('Abbrechen')).toBeNull();
  expect(place).toHaveDisplayValue('Baustelle · Achse 9');
});
