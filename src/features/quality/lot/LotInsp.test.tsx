import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import type { ReactTestInstance } from 'react-test-renderer';
import { findParts } from '@/features/ncr/create/usePartSearch';
import { setLotSelection } from '@/features/work/units/lotSelection';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { openApp } from '@/shell/frame/testing/openApp';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { standinInTest } from '../../../../standin/inTests';
import { inspections } from '../../../../standin/quality/inspections';
import { HALL } from '../../../../standin/sample/projects';
import LotInsp from './LotInsp';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = `?pid=${HALL}`) => openApp(user, `/lotinsp${query}`, { lotinsp: LotInsp });

const all = (name: string | RegExp, role: 'button' | 'radio' = 'button') => screen.findAllByRole(role, { name });
/** The last is the one in front. */
const press = async (name: string | RegExp, role?: 'radio') =>
  userEvent.press((await all(name, role)).at(-1) as ReactTestInstance);
async function chooseLastProject() {
  await press(/^Projekt: /);
  await press(/ · /, 'radio');
}
const inLots = () => inspections(server.state, HALL).filter(({ lot }) => lot);

test('an inspector records a lot, and a lost answer stores it no second time', async () => {
  const before = inLots().length;
  const app = await open('petra');
  await userEvent.type(await screen.findByPlaceholderText('Teilenummer oder Name'), 'HEB');
  await press('Übrige bestanden');
  const [counts] = [(await screen.findByText(/^Teile: \d+ · [1-9]\d* bestanden, 0 nicht$/)).props.children as string];
  const n = Number(/(\d+) bestanden/.exec(counts)?.[1]);
  await press('Nicht bestanden', 'radio');
  await press('Speichern');
  await screen.findByText(/: Fehlerart\?$/);
  await press('OK');
  await press('Fehlerart: —');
  await press('Schweißnaht', 'radio');
  await userEvent.type(screen.getByPlaceholderText('Was wurde festgestellt?'), 'Poren');
  await press('Foto · Messgerät · Notiz');
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.jpg' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  await press('Aus Galerie');
  await screen.findByText('1 Foto · Messgerät · Notiz');

  server.fail('/api/inspections.php?a=lot', 'lostReply');
  await press('Speichern');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await press('Speichern');
  await screen.findByText(new RegExp(`^Los \\d+: ${n - 1} bestanden, 1 nicht$`));
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/'));
  expect(server.received.filter(({ path }) => path.includes('a=lot&'))).toHaveLength(1);
  expect(inLots()).toHaveLength(before + n);
  expect(inLots().at(-1)?.photos).toHaveLength(1);
});

test('a lot that was changed after a lost answer goes out once more only if that is wanted', async () => {
  await open('petra');
  const sent = () => server.received.filter(({ path }) => path.includes('a=lot&')).length;
  const pass = async (place: number) => userEvent.press((await all('Bestanden', 'radio'))[place] as ReactTestInstance);
  await pass(0);
  server.fail('/api/inspections.php?a=lot', 'lostReply');
  await press('Speichern');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await pass(1);
  await press('Speichern');
  await screen.findByText(/gespeichert ist: .* · Teile: 1 · 1 bestanden, 0 nicht\./);
  await press('Abbrechen');
  expect(sent()).toBe(1);
  await press('Speichern');
  await press('Zweiten anlegen');
  await screen.findByText(/^Los \d+: 2 bestanden, 0 nicht$/);
  await press('OK');
  expect(sent()).toBe(2);
});

test('the results of a lot that found no line wait with their project to be sent, however long that takes', async () => {
  await open('markus', '');
  await chooseLastProject();
  await userEvent.press((await all('Bestanden', 'radio'))[0] as ReactTestInstance);
  server.isOffline = true;
  await press('Speichern');
  await press('OK');
  server.isOffline = false;
  jest.setSystemTime(Date.now() + 8 * 24 * 3_600_000);
  const screens = () => ({ lotinsp: require('./LotInsp').default });
  await reopenApp('markus', '/', screens, async () => {
    await screen.findByText(/^1 .*wartet auf Versand/);
    await press('Ansehen');
    await press('Seite öffnen');
    await screen.findByText(/ · 1 bestanden, 0 nicht$/);
    await press('Speichern');
    await screen.findByText(/^Los \d+: 1 bestanden, 0 nicht$/);
    await press('OK');
    await waitFor(() => expect(!!screen.queryByText(/wartet auf Versand/)).toBe(false));
  });
});

test('what is found while a lot is being saved is left for the next one', async () => {
  const app = await open('petra');
  const before = inLots().length;
  const pass = async (place: number) => fireEvent.press((await all('Bestanden', 'radio'))[place] as ReactTestInstance);
  await pass(0);
  await press(/^Prüfschritt: /);
  await press(/^Anziehmomente/, 'radio');
  server.fail('/api/inspections.php?a=lot', 'slow');
  fireEvent.press(screen.getByRole('button', { name: 'Speichern' }));
  await pass(1);
  await screen.findByText(/^Los \d+: 1 bestanden, 0 nicht$/, {}, { timeout: 5000 });
  await press('OK');
  await screen.findByText('Änderungen noch nicht gespeichert.');
  await press('Abbrechen');
  await screen.findByText(/ · 1 bestanden, 0 nicht$/);
  await press('Speichern');
  await screen.findByText(/^Los \d+: 1 bestanden, 0 nicht$/);
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/'));
  const stored = inLots().slice(before);
  expect(new Set(stored.map(({ target_id }) => target_id)).size).toBe(2);
  expect(new Set(stored.map(({ stage_key }) => stage_key)).size).toBe(1);
}, 20_000);

test('parts picked elsewhere have passed, on the site; that is not thrown away unasked', async () => {
  const picked = server.state.steel(HALL).positions.slice(0, 3);
  setLotSelection(
    HALL,
    picked.map(({ id }) => `pos:${id}`),
  );
  const app = await open('ingrid');
  await screen.findByText(/ · 3 bestanden, 0 nicht$/);
  await screen.findByRole('button', { name: /^Prüfschritt: Anziehmomente/ });
  act(() => router.back());
  await screen.findByText('Änderungen noch nicht gespeichert.');
  await press('Abbrechen');
  expect(app.getPathname()).toBe('/lotinsp');
  await screen.findByText(/ · 3 bestanden, 0 nicht$/);
  // The page's own button needs no question.
  await press('Abbrechen');
  await waitFor(() => expect(app.getPathname()).toBe('/'));
  act(() => router.push(`/lotinsp?pid=${HALL}`));
  await screen.findByText(/ · 0 bestanden, 0 nicht$/);
});

test('a colleague who has recorded the same parts meanwhile is not taken for the user himself', async () => {
  await open('petra');
  const before = inLots().length;
  await userEvent.press((await all('Bestanden', 'radio'))[0] as ReactTestInstance);
  server.fail('/api/inspections.php?a=lot', 'lostRequest');
  await press('Speichern');
  await press('OK');
  const check = { ...(inLots().at(-1) as ReturnType<typeof inLots>[0]), lot: 9999, status: 'passed' as const };
  const [first] = await findParts(HALL, '', true);
  inspections(server.state, HALL).push({ ...check, target_kind: 'pos', target_id: first?.id ?? '', done_by: 'Ingrid' });
  await press('Speichern');
  await screen.findByText(/^Los \d+: 1 bestanden, 0 nicht$/);
  await press('OK');
  expect(inLots()).toHaveLength(before + 2);
});

test('parts picked elsewhere are not mixed with the results of an earlier lot', async () => {
  await open('petra');
  await press('Übrige bestanden');
  await press('Foto · Messgerät · Notiz');
  await userEvent.type(screen.getByLabelText('Notiz'), 'Achse 9');
  const earlier = (await screen.findByText(/^Teile: /)).props.children as string;
  const pick = () => {
    setLotSelection(HALL, [`pos:${server.state.steel(HALL).positions[0]?.id}`]);
    act(() => router.push(`/lotinsp?pid=${HALL}`));
  };
  pick();
  await press('Mit dem früheren weiter');
  expect(screen.getAllByText(/^Teile: /).at(-1)).toHaveTextContent(earlier);

  server.fail('/api/inspections.php?a=lot', 'lostReply');
  await press('Speichern');
  await press('OK');
  pick();
  await press('Verwerfen, neu beginnen');
  await screen.findAllByText(/ · 1 bestanden, 0 nicht$/);
  await press('Foto · Messgerät · Notiz');
  expect(screen.getAllByLabelText('Notiz').at(-1)).toHaveDisplayValue('');
  // It has nothing to do with the earlier one, whatever became of that.
  await press('Speichern');
  await screen.findByText(/^Los \d+: 1 bestanden, 0 nicht$/);
  await press('OK');
});

test('another project has its own parts; those of the first one are given up only after a question', async () => {
  await open('selin', '');
  const counts = async () => (await screen.findByText(/^Teile: \d/)).props.children as string;
  const first = await counts();
  await press('Übrige bestanden');
  await chooseLastProject();
  await press('Abbrechen');
  expect(await counts()).not.toContain(': 0 bestanden');
  await chooseLastProject();
  await press('Ja');
  await screen.findByText(/ · 0 bestanden, 0 nicht$/);
  expect(await counts()).not.toBe(first);
});

test('without parts there is nothing to pass or to save', async () => {
  Object.assign(server.state.steel(HALL), { groups: [], positions: [] });
  await open('ingrid');
  await screen.findByText('Noch keine Teile.');
  expect(screen.queryByRole('button', { name: /bestanden$/ })).toBeNull();
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});

test('a plan that can’t be loaded is asked for once more', async () => {
  server.fail('/api/qual.php', 'lostRequest');
  await open('ingrid');
  await screen.findByText(/Keine Verbindung/);
  expect(screen.queryByText(/ Teile: /)).toBeNull();
  await press('Erneut versuchen');
  await screen.findByText(/^Teile: \d/);
});

test('whoever may neither inspect nor assign is told so', async () => {
  await open('okan');
  await screen.findByText(/^Sie dürfen keine eigene Prüfung starten/);
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
});
