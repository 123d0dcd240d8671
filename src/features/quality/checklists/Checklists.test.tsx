import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { today } from '@/core/dates';
import { store } from '@/core/deviceStore';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { writeBytes } from '@/platform/__mocks__/files';
import { phone } from '@/platform/__mocks__/images';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { checklists } from '../../../../standin/quality/checklists/lists';
import { HALL, PLAIN } from '../../../../standin/sample/projects';
import Checklists from './Checklists';
import { tickText } from './rules';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  for (const account of server.state.users) Object.assign(account, { lang: 'de', must_change_pw: false });
  await store.del(`tavik_ac_stage_${HALL}`);
});

const open = (user: string, query = `pid=${HALL}`) => openApp(user, `/checklists?${query}`, { checklists: Checklists });

const TICK = '/api/checklist.php?a=tick';
const ticks = (stage: string) => checklists(server.state, HALL).ticks[stage] ?? {};
const FIRST = 'Maße und Bohrbild geprüft';

/** Loses the connection once; the failure is told in a dialog. */
async function losing(path: string, deed: () => Promise<void>) {
  server.fail(path, 'lostRequest');
  await deed();
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await deed();
}

test('items are ticked for a stage, which is the chosen one next time', async () => {
  const app = await open('markus');
  await press(/^Abschnitt: /);
  await userEvent.press(screen.getByRole('radio', { name: /^3 · / }));
  await losing(TICK, () => press(FIRST, 'checkbox'));
  await waitFor(() => expect(ticks('3')[2]?.by).toBe('Markus Brandstätter'));
  app.unmount();
  await open('markus');
  await screen.findByRole('button', { name: /^Abschnitt: 3 · / });
  expect(screen.getByRole('checkbox', { name: FIRST })).toBeChecked();

  // Somebody else has said something with it since.
  Object.assign(ticks('3')[2] ?? {}, { note: 'vom Kollegen' });
  await press(FIRST, 'checkbox');
  await screen.findByText('Häkchen entfernen?');
  await press('Abbrechen');

  // Nothing was said with it, so nothing is asked.
  Object.assign(ticks('3')[2] ?? {}, { note: '' });
  await press(FIRST, 'checkbox');
  await waitFor(() => expect(ticks('3')[2]).toBeUndefined());
});

test('on a page left open overnight, an item is checked on the day of the morning', async () => {
  await open('markus');
  await press(/^Abschnitt: /);
  await press(/^3 · /, 'radio');
  nextMorning();
  await press(FIRST, 'checkbox');
  await press('Details');
  await userEvent.type(await screen.findByLabelText('Messwert'), '8');
  await press('Speichern');
  await waitFor(() => expect(ticks('3')[2]?.value).toBe('8'));
  expect(ticks('3')[2]?.at?.slice(0, 10)).toBe(today());
});

test('what was read is kept with a tick, and lost only after a question', async () => {
  await open('markus');
  await press('Details');
  await userEvent.type(await screen.findByLabelText('Messwert'), ' 8 mm ');
  phone.picks = [{ uri: 'a', width: 400, height: 300, fileName: 'a.heic' }];
  await writeBytes('a.jpg', new Uint8Array(2));
  server.fail('/api/checklist.php?a=upload', 'lostRequest');
  await press('Aus Galerie');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.getByRole('button', { name: 'Speichern' })).toBeEnabled());
  await press('Schließen');
  await press('Abbrechen');

  const [id = '', tick] = Object.entries(ticks('1')).at(-1) ?? [];
  Object.assign(tick ?? {}, { note: 'vom Kollegen' });
  server.fail(TICK, 'lostRequest');
  await press('Speichern');
  await screen.findByRole('alert');
  await press('Speichern');
  await waitFor(() => expect(ticks('1')[id]).toMatchObject({ value: '8 mm', note: 'vom Kollegen' }));
  expect(ticks('1')[id]?.photos).toHaveLength(1);

  const box = (await screen.findAllByRole('checkbox', { checked: true })).at(-1) as ReactTestInstance;
  await userEvent.press(box);
  await screen.findByText('Häkchen entfernen?');
  await press('Abbrechen');
  expect(ticks('1')[id]).toBeDefined();
  await userEvent.press(box);
  await screen.findByText('Häkchen entfernen?');
  // While he is asked, a colleague adds something.
  Object.assign(ticks('1')[id] ?? {}, { note: 'nachgemessen' });
  await press('Entfernen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  await press('OK');
  expect(ticks('1')[id]?.note).toBe('nachgemessen');
  await userEvent.press(box);
  await press('Entfernen');
  await waitFor(() => expect(ticks('1')[id]).toBeUndefined());
});

test('the workshop edits its own lists: an item is added once and deleted after a question', async () => {
  await open('jonas', `pid=${HALL}&area=shop`);
  await screen.findByText('Fertigung und Schweißen');
  expect(screen.queryByText('Schraubverbindungen')).toBeNull();
  const items = () => checklists(server.state, HALL).items.fab_ship ?? [];
  const field = () => screen.getAllByPlaceholderText('Neuer Punkt').at(-1) as ReactTestInstance;
  const before = items().length;
  server.fail('/api/checklist.php?a=item_add', 'lostReply');
  await userEvent.type(field(), 'Hebeösen', { submitEditing: true });
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await press('Hinzufügen');
  await waitFor(() => expect(field()).toHaveDisplayValue(''));
  expect(items()).toHaveLength(before + 1);
  // The same words once more are meant.
  await userEvent.type(field(), 'Hebeösen', { submitEditing: true });
  await waitFor(() => expect(items()).toHaveLength(before + 2));

  // In another stage, a colleague has measured something there since.
  const id = items().at(-1)?.id ?? 0;
  const lists = checklists(server.state, HALL);
  lists.ticks['2'] = { ...lists.ticks['2'], [id]: { by: 'Ali', at: '2030-05-03 10:30', value: '8 mm', photos: [] } };
  await pressAll('Punkt löschen', 'Punkt löschen');
  await screen.findByText(/Abschnitt 2: Ali.* · Messwert: 8 mm/);
  await press('OK');
  expect(items()).toHaveLength(before + 2);

  await press('Punkt löschen');
  await screen.findByText(/^„Hebeösen“ löschen/);
  await press('Abbrechen');
  expect(items()).toHaveLength(before + 2);
  await losing('/api/checklist.php?a=item_delete', async () => {
    await press('Punkt löschen');
    await press('Punkt löschen');
  });
  await waitFor(() => expect(items()).toHaveLength(before + 1));
});

test('text changed after a lost answer is a second item only if that is meant; else it waits', async () => {
  await open('jonas', `pid=${HALL}&area=shop`);
  await screen.findByText('Fertigung und Schweißen');
  const items = () => checklists(server.state, HALL).items.fab_ship ?? [];
  const field = () => screen.getAllByPlaceholderText('Neuer Punkt').at(-1) as ReactTestInstance;
  const before = items().length;
  server.fail('/api/checklist.php?a=item_add', 'lostReply');
  await userEvent.type(field(), 'Kanten', { submitEditing: true });
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  await userEvent.type(field(), ' brechen', { submitEditing: true });
  await screen.findByText(/gespeichert ist: Kanten\./);
  await press('Abbrechen');
  await screen.findByText('Kanten');
  expect(field()).toHaveDisplayValue('Kanten brechen');
  expect(items()).toHaveLength(before + 1);
  await press('Hinzufügen');
  await press('Zweiten anlegen');
  await screen.findByText('Kanten brechen');
  expect(field()).toHaveDisplayValue('');
  expect(items()).toHaveLength(before + 2);
});

test('others read the lists, also of a project without stages', async () => {
  server.state.steel(PLAIN).stages = [];
  await open('ayse', `pid=${PLAIN}&area=elsewhere`);
  await screen.findByText('Schraubverbindungen');
  expect(screen.queryByRole('button', { name: /^Abschnitt/ })).toBeNull();
  expect(screen.queryByRole('button', { name: 'Punkt löschen' })).toBeNull();
  expect(screen.getByRole('checkbox', { name: FIRST })).toBeDisabled();
});

test.each([
  [{ at: '2030-05-03 10:30', entered: '2030-05-03 16:05' }, 'Ali, 03.05.2030 10:30'],
  [{ at: '2030-05-03 10:30', entered: '2030-05-06 08:00' }, 'Ali, 03.05.2030 (eingetragen am 06.05.2030)'],
  [
    { at: '2030-05-03 10:30', value: '8', note: 'ok', photos: ['a'] },
    'Ali, 03.05.2030 10:30 · Messwert: 8 · ok · Fotos: 1',
  ],
])('a tick of %j is told as "%s"', async (tick, text) => {
  setLang('de');
  await server.signIn('ayse');
  await loadWebDict(['ac.']);
  expect(tickText({ by: 'Ali', photos: [], ...tick })).toBe(text);
});
