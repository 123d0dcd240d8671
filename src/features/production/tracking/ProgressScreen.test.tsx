import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fireEvent, screen, userEvent, waitFor, within } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import type { ProgressBody } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { record } from '../../../../standin/steel/marks';
import ProgressScreen from './ProgressScreen';
import { type Entry, fillIn } from './testing/fillIn';

const { disk } = jest.requireMock<typeof import('@/platform/__mocks__/files')>('@/platform/files');
const { picker } = jest.requireMock<typeof import('@/platform/__mocks__/pickFiles')>('@/platform/pickFiles');

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  disk.clear();
});

async function open(username = 'markus') {
  const router = await openApp(username, '/progress?pid=7', { progress: ProgressScreen });
  await screen.findByText('Gesamtfortschritt'.toUpperCase());
  return router;
}

/** Closes the dialog of that title and answers its message, with plain spaces. */
async function dialog(title: string | RegExp): Promise<string> {
  await screen.findByText(title);
  const texts = within(screen.UNSAFE_getAllByType(Modal).at(-1) as never).getAllByText(/\S/);
  const [, message] = texts.map(text => text.props.children);
  await press('OK');
  return String(message).replaceAll('\u00a0', ' ');
}

/** The form goes out, people fill it in, and it comes back. */
async function roundTrip(entries: Entry[], meanwhile = () => {}) {
  await press('Fortschrittsformular herunterladen');
  await dialog(/exportiert/i);
  meanwhile();
  const [uri = '', form = new Uint8Array()] = [...disk][0] ?? [];
  disk.set(uri, await fillIn(form, entries));
  picker.files = [{ uri, name: 'takip.xlsx' }];
  await press('Ausgefülltes Excel hochladen');
  await screen.findByText('Vorschau des Rückimports');
}

const saved = () =>
  server.received
    .filter(({ path }) => path.includes('steel_save'))
    .map(({ body }) =>
      (body as ProgressBody).items.map(item => [...Object.values(item).slice(0, 3), item.reason].join(' ')),
    );

test('the form comes back, and what others have entered meanwhile is marked', async () => {
  await open();
  await roundTrip(
    [
      ['group:g43', 'kal', 100],
      ['group:g44', 'rot', 60],
      ['group:g44', 'kab', '20,5'],
      ['pos:p560', 'mon_kal', 'x'],
    ],
    () => {
      const change = {
        step_key: 'rot',
        pct: 40,
        work_date: '2030-05-06',
        changed_at: '2030-05-06 10:00',
        done_at: null,
      };
      record(server.state.steel(7), 'group', 'g44', change);
    },
  );
  expect(saved()).toEqual([]);
  screen.getByText('seit dem Herunterladen geändert');
  await press('Übernehmen');
  const message = await dialog('3 Änderungen übernommen');
  expect(message).toMatch(/^Den Qualitätsschritt .*: BT-8 · Qualitätskontrolle abgeschlossen$/m);
  const { group, pos } = server.state.steel(7).marks;
  expect([group.g44?.rot?.pct, group.g44?.kab?.pct, pos.p560?.mon_kal?.pct]).toEqual([60, 20.5, 100]);
  await waitFor(() => expect(screen.queryByText('Vorschau des Rückimports')).toBeNull());
});

test('a colleague keeps his entry also when the copy of the form never reached the server', async () => {
  await open();
  server.fail('/api.php?action=steel_tracking_snapshot', 'lostRequest');
  await roundTrip([['group:g44', 'kab', 20]]);
  const mark = { step_key: 'kab', work_date: '2030-05-06', changed_at: '2030-05-06 10:00', done_at: null };
  record(server.state.steel(7), 'group', 'g44', { ...mark, pct: 80 });
  await press('Übernehmen');
  expect(await dialog('0 Änderungen übernommen')).toMatch(/inzwischen von anderen geändert/);
  expect(server.state.steel(7).marks.group.g44?.kab?.pct).toBe(80);
});

test('a slip is named when the form comes back as it was, and can be taken back', async () => {
  const mark = { step_key: 'kab', work_date: '2030-05-06', changed_at: '2030-05-06 10:00', done_at: null };
  const { marks } = server.state.steel(7);
  record(server.state.steel(7), 'group', 'g44', { ...mark, pct: 40 });
  await open();
  await roundTrip([['group:g44', 'kab', 90]]);
  await press('Übernehmen');
  await dialog('1 Änderung übernommen');
  const [uri = '', form = new Uint8Array()] = [...disk][0] ?? [];
  disk.set(uri, await fillIn(form, [['group:g44', 'kab', 40]]));
  await press('Ausgefülltes Excel hochladen');
  await screen.findByText(/^TP-4 .*: 90\s%$/);
  expect(screen.queryByText(/^Keine Änderung/)).toBeNull();
  await press('Werte der Datei übernehmen');
  await press('Übernehmen');
  await userEvent.press(screen.getAllByRole('button', { name: 'Übernehmen' }).at(-1) as never);
  await dialog('1 Änderung übernommen');
  expect(marks.group.g44?.kab?.pct).toBe(40);
});

test('a half-done import says what arrived and sends only the rest again', async () => {
  await open();
  await roundTrip([
    ['group:g44', 'kab', 20],
    ['pos:p560', 'mon_kal', 'x'],
  ]);
  server.fail('/api.php?action=steel_save_group', 'lostRequest');
  await press('Übernehmen');
  expect((await dialog('Konnte nicht übernommen werden')).split('\n')).toEqual([
    'Keine Verbindung — Internetverbindung prüfen.',
    '1 Änderung übernommen.',
    '1 Änderung wartet noch in der Vorschau — bitte erneut „Übernehmen“ drücken.',
  ]);

  // Also for a user who has left meanwhile.
  screen.unmount();
  await open();
  screen.getByText('1 Zeile wird gespeichert');
  await press('Übernehmen');
  await dialog('1 Änderung übernommen');
  expect(saved()).toEqual([['p560 mon_kal 100 '], ['g44 kab 20 '], ['g44 kab 20 ']]);
});

test('taking work back needs a word, which a closed sheet keeps', async () => {
  await open();
  await roundTrip([
    ['group:g1', 'kay_ana', '-'],
    ['group:g44', 'kab', 20],
  ]);
  await press('Übernehmen');
  const field = () => screen.getByLabelText(/Kurze Begründung/);
  fireEvent.changeText(field(), 'Riss in der Naht');
  await userEvent.press(screen.getAllByRole('button', { name: 'Schließen' })[0] as never);
  expect(saved()).toEqual([]);
  await press('Übernehmen');
  expect(field().props.value).toBe('Riss in der Naht');
  await userEvent.press(screen.getAllByRole('button', { name: 'Übernehmen' }).at(-1) as never);
  await dialog('2 Änderungen übernommen');
  expect(saved()).toEqual([['g1 kay_ana 0 Riss in der Naht', 'g44 kab 20 ']]);
});

test('another file is refused, and the form read before stays', async () => {
  await open();
  await roundTrip([['group:g44', 'kab', 20]]);
  const pdf = readFileSync(join(__dirname, '../../../shared/files/fixtures/customer.pdf'));
  disk.set('file:///plan.pdf', pdf);
  picker.files = [{ uri: 'file:///plan.pdf', name: 'plan.pdf' }];
  await press('Ausgefülltes Excel hochladen');
  expect(await dialog('Datei konnte nicht gelesen werden')).toContain('keine Excel-Datei');
  screen.getByText('takip.xlsx');
});

test('without the right to write there is no form, but the reports open', async () => {
  const router = await open('ingrid');
  await waitFor(() => expect(server.received.some(({ path }) => path.startsWith('/api/steps.php'))).toBe(true));
  for (const name of [/formular herunterladen/, /Excel hochladen/])
    expect(screen.getByRole('button', { name })).toBeDisabled();
  await userEvent.press(screen.getByText('Projektübersicht'));
  await waitFor(() => expect(router.getPathname()).toBe('/web'));
  expect(router.getSearchParams()).toMatchObject({ href: '/project.php?id=7&tab=prog' });
});
