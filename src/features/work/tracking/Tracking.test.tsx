import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { today } from '@/core/dates';
import { flush } from '@/core/offline/queue';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { loadBase } from '@/steel/base';
import { standinInTest } from '../../../../standin/inTests';
import { record } from '../../../../standin/steel/marks';
import { pieceValues } from '../../../../standin/work/pieces';
import Tracking from './Tracking';

const HALL = 7;
const SAVE = '/api.php?action=steel_save_group_progress';
const PIECES = '/api/work.php?a=units_save';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
});

const open = async (user = 'markus', pid = HALL) => {
  const router = await openApp(user, `/tracking?pid=${pid}`, { tracking: Tracking });
  await screen.findByPlaceholderText(/^Suchen/);
  return router;
};
const last = (found: ReactTestInstance[]) => found.at(-1) as ReactTestInstance;
const tab = (name: string) => userEvent.press(screen.getByRole('tab', { name }));
const search = (text: string) => retype('Suchen: Pos., Baugruppe, Profil, Bereich…', text);
const find = async (label: string) => {
  await search(label);
  await userEvent.press(await screen.findByText(label));
};

const group = (code: string) => server.state.steel(HALL).groups.find(each => each.code === code)?.id ?? '';
const pctOf = (code: string, step: string) => server.state.steel(HALL).marks.group[group(code)]?.[step]?.pct;
const set = (code: string, step_key: string, pct: number) => {
  const when = { work_date: '2026-12-30', changed_at: '2026-12-30 10:00' };
  record(server.state.steel(HALL), 'group', group(code), {
    step_key,
    pct,
    done_at: null,
    source: '',
    reason: '',
    ...when,
    changed_by: 'Emre',
  });
};
const typedIn = (label: string) => last(screen.getAllByLabelText(label)).props.value;
const loads = () => server.received.filter(({ path }) => path.includes('steel_get_all')).length;

test('a part is found and its progress entered; a colleague who was faster is not overwritten', async () => {
  await open();
  await find('VB-3');
  await retype('Verschrauben', '40');
  set('VB-3', 'mon_civ', 60);
  await press('Speichern (1)');
  await screen.findByText(/nicht überschrieben/);
  await screen.findByText(/[^%]60$/);
  expect(pctOf('VB-3', 'mon_civ')).toBe(60);
  expect(typedIn('Verschrauben')).toBe('40');

  server.fail(SAVE, 'lostReply');
  await press('Speichern (1)');
  await screen.findByText(/Keine Verbindung/);
  await press('Speichern (1)');
  await waitFor(() => expect(screen.queryByLabelText('Verschrauben')).toBeNull());
  expect(pctOf('VB-3', 'mon_civ')).toBe(40);
  expect(loads()).toBe(1);
});

test.each(['Tabelle', 'Details'])('%s: progress that found no line opens again with its part', async place => {
  await open();
  await search('VB-3');
  await tab(place);
  await userEvent.press(await screen.findByText(/^VB-3/));
  await retype('Verschrauben', '40');
  server.fail(SAVE, 'lostRequest');
  await press('Speichern (1)');
  await screen.findByText(/Keine Verbindung/);
  const screens = () => ({ tracking: require('./Tracking').default });
  await reopenApp('markus', '/', screens, async () => {
    await press('Ansehen');
    await press('Seite öffnen');
    await waitFor(() => expect(typedIn('Verschrauben')).toBe('40'));
    await press('Speichern (1)');
    await waitFor(() => expect(pctOf('VB-3', 'mon_civ')).toBe(40));
  });
});

test.each([
  ['at another part', () => userEvent.press(screen.getByText(/^VB-1/))],
  ['on another tab', () => tab('Tabelle')],
])('what waits in the details of a part is told %s', async (_, leave) => {
  await open();
  await search('VB-');
  await tab('Details');
  await userEvent.press(await screen.findByText(/^VB-3/));
  await retype('Verschrauben', '40');
  server.fail(SAVE, 'lostRequest');
  await press('Speichern (1)');
  await screen.findByText(/Keine Verbindung/);
  await leave();
  await press('Später senden');
  await press('Ansehen');
  await press('Seite öffnen');
  await waitFor(() => expect(typedIn('Verschrauben')).toBe('40'));
});

test('with the first step of a part its material is there, also on screen', async () => {
  server.state.steel(HALL).marks.group[group('VB-3')] = {};
  await open();
  await find('VB-3');
  await retype('Verschrauben', '40');
  await press('Speichern (1)');
  await waitFor(() => expect(screen.queryByLabelText('Verschrauben')).toBeNull());
  await userEvent.press(await screen.findByText('VB-3'));
  await waitFor(() => expect(typedIn('Materiallieferung')).toBe('100'));
});

test('pieces are entered one by one and saved together, also when their half of it fails first', async () => {
  await open();
  await find('ST-9');
  await press('ST-9-2');
  await retype('Verschrauben', '50');
  await press('ST-9-1');
  await press('Verschrauben: 100');
  await press('Schließen');
  await press('Abbrechen');
  server.fail(PIECES, 'broken');
  await press('Speichern (2)');
  await screen.findByText('Stücke nicht gespeichert');
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.queryByLabelText('Verschrauben')).toBeNull());
  expect(pctOf('ST-9', 'mon_civ')).toBe(37.5);
  expect(pieceValues(server.state, HALL).get(`g:${group('ST-9')}|mon_civ`)).toEqual([100, 50, 0, 0]);
});

test('pieces whose half of the save has no connection wait for it', async () => {
  await open();
  await find('ST-9');
  await press('ST-9-2');
  await retype('Verschrauben', '50');
  server.fail(PIECES, 'lostRequest');
  await press('Speichern (1)');
  await screen.findByText(/^Keine Verbindung/);
  await press('OK');
  await flush();
  expect(pieceValues(server.state, HALL).get(`g:${group('ST-9')}|mon_civ`)).toEqual([0, 50, 0, 0]);
});

test('a pull without a connection leaves the parts to the other screens', async () => {
  await open();
  server.isOffline = true;
  await act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  await expect(loadBase(HALL)).resolves.toBeDefined();
});

test('what only others may enter is told, and the rest is saved', async () => {
  await open();
  await find('TR-4');
  await press('Alle auf 100 %');
  await press(/^Speichern \(/);
  await screen.findByText('Einige Schritte nicht gespeichert');
  await press('OK');
  expect([pctOf('TR-4', 'cat'), pctOf('TR-4', 'kal') ?? 0]).toEqual([100, 0]);
});

test('the week leads to a part, the details take its progress and keep it', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  const router = await open();
  await search('VB-');
  await tab('Details');
  await userEvent.press(await screen.findByText(/^VB-3/));
  await retype('Verschrauben', '55');
  await userEvent.press(screen.getByText(/^VB-1/));
  await press('Abbrechen');
  expect(typedIn('Verschrauben')).toBe('55');
  const day = today();
  nextMorning();
  await press('Speichern (1)');
  await screen.findByRole('button', { name: 'Speichern' });
  expect([typedIn('Verschrauben'), pctOf('VB-3', 'mon_civ')]).toEqual(['55', 55]);
  expect(server.state.steel(HALL).marks.group[group('VB-3')]?.mon_civ?.hist.at(-1)).toEqual([day, 55]);
  jest.useRealTimers();

  await tab('Programm (KW)');
  screen.getByText('HEUTE');
  await userEvent.press(screen.getByText(/^VB-3/));
  await waitFor(() => expect(router.getPathnameWithParams()).toBe(`/part?pid=7&kind=group&id=${group('VB-3')}`));
});

test('a position and a group are made once, though the answer was lost', async () => {
  await open();
  await press('Neu');
  await press(/^Neue Position/);
  await retype('Pos.-Nr.', 'N-1');
  await retype('Gesamtmenge (kg)', '1.234,5 kg');
  await press('Speichern');
  await screen.findByText('Gültige Zahl eingeben: Gesamtmenge (kg)');
  await retype('Gesamtmenge (kg)', '1.234,5');
  server.fail('/api.php?action=steel_save_positions', 'lostReply');
  await press('Speichern');
  await screen.findByText(/Keine Verbindung/);
  const { positions, groups } = server.state.steel(HALL);
  const made = () => positions.filter(({ pos_no }) => pos_no === 'N-1');
  // A colleague has gone on with it meanwhile.
  Object.assign(made()[0] ?? {}, { profile: 'HEA 100' });
  await press('Speichern');
  await waitFor(() => expect(screen.queryByLabelText('Pos.-Nr.')).toBeNull());
  expect(made()).toMatchObject([{ qty: 1, weight_total_kg: 1234.5, profile: 'HEA 100' }]);

  await press('Neu');
  await press(/^Neue Verfolgungsgruppe/);
  await retype('Code', 'G-1');
  server.fail('/api.php?action=steel_save_group&', 'lostReply');
  await press('Speichern');
  await screen.findByText(/Keine Verbindung/);
  const own = () => groups.filter(({ code }) => code === 'G-1');
  Object.assign(own()[0] ?? {}, { zone: 'Achse 9', tags_json: '["Los 2"]', steps_off_json: '["mon"]' });
  await reopenApp(
    'markus',
    `/tracking?pid=${HALL}`,
    () => ({ tracking: require('./Tracking').default }),
    async () => {
      await press(/^1 Eintrag wartet auf Versand/);
      expect(typedIn('Code')).toBe('G-1');
      await press('Speichern');
      await waitFor(() => expect(screen.queryByLabelText('Code')).toBeNull());
    },
  );
  expect(own()).toMatchObject([{ zone: 'Achse 9', tags_json: '["Los 2"]', steps_off_json: '["mon"]' }]);
});

test('who enters no progress is led to the part', async () => {
  const router = await open('friederike');
  expect(screen.queryByRole('button', { name: 'Neu' })).toBeNull();
  await find('VB-3');
  await waitFor(() => expect(router.getPathname()).toBe('/part'));
});
