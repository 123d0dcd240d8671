import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { AppState } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { fmtD, today } from '@/core/dates';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pressAll, twoPeople, wake } from '@/shell/frame/testing/twoPeople';
import type { ProgressBody } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { trucks } from '../../../../standin/shipping/planning';
import { shipments } from '../../../../standin/shipping/shipments';
import { pieceValues } from '../../../../standin/work/pieces';
import { rememberWorkQuick } from '../units/prefs';
import WorkDone from './WorkDone';

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  rememberWorkQuick('');
});

const open = async (user: string, query = '') => {
  const app = await openApp(user, `/workdone?pid=${HALL}${query}`, { workdone: WorkDone });
  await screen.findByText(/^(bearbeitete Teile|Zurück zur Liste)$/);
  return app;
};
const find = async (text: string) => {
  const field = screen.getByLabelText(/Teilenummer/);
  await userEvent.clear(field);
  await userEvent.type(field, text);
};
const saves = () => server.received.filter(({ path }) => path.includes('action=steel_save_group_progress'));

test('the site ticks off columns, piece by piece, takes one back, and loses nothing without a connection', async () => {
  await open('emre');
  expect(screen.queryByText(/^Nur zur Ansicht|^Was Sie eingeben, zählt für|^Noch nicht gespeichert/)).toBeNull();
  await find('st-8');
  await press(/^ST-8 · Heben und Stellen: 30 %/);
  await press('OK');
  expect(saves()).toHaveLength(0);
  await press(/^ST-8 · Verschrauben: 0 %/);
  await screen.findByText('Alle 4 Stück');
  await userEvent.type(screen.getByLabelText('Prozent'), '6');
  await press('Schließen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');
  await press('50 %');
  await screen.findByRole('button', { name: /^ST-8 · Verschrauben: 50 %/ });
  await screen.findByText('Gespeichert.');
  await press('Rückgängig');
  await screen.findByText('Rückgängig gemacht.');

  await press(/^Stück für Stück/);
  server.isOffline = true;
  await press(/^ST-8-2 · Verschrauben/);
  await press('100 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  screen.getByRole('button', { name: /^ST-8-2 · Verschrauben: 100 %/ });
  await press(/^ST-8-3 · Verschrauben/);
  await press('100 %');
  await screen.findByText(/^Noch nicht gespeichert: 2/);

  await press('Verwerfen');
  await screen.findByText('Ihre Eingaben verwerfen?');
  await press('Abbrechen');
  server.isOffline = false;
  await press('Erneut versuchen');
  await screen.findByText('Zur Prüfung gemeldet: 1.');
  await screen.findByRole('button', { name: /^ST-8-2 · Verschrauben: 100 %/ });
  await screen.findByRole('button', { name: /^ST-8 · Verschrauben: 50 %/ });
});

test('ticks that have waited for a line outlive a project that was completed too early', async () => {
  await open('emre');
  await find('st-8');
  server.isOffline = true;
  await press(/^ST-8 · Verschrauben: 0 %/);
  await press('50 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);

  const [hall = {}] = server.state.projects.filter(({ id }) => id === HALL);
  Object.assign(hall, { completed: true });
  server.isOffline = false;
  await press('Erneut versuchen');
  await screen.findByText(/^Noch nicht gespeichert: 1\. Keine Berechtigung/);
  await waitFor(() => expect(screen.getByRole('button', { name: /^ST-8 · Verschrauben/ })).toBeDisabled());

  Object.assign(hall, { completed: false });
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.getByRole('button', { name: /^ST-8 · Verschrauben: 50 %/ })).toBeEnabled());
  expect(screen.queryByText(/^Noch nicht gespeichert/)).toBeNull();
});

test('once he has read that his right is gone, so are its buttons', async () => {
  await open('emre');
  await find('st-8');
  const [hall = {}] = server.state.projects.filter(({ id }) => id === HALL);
  Object.assign(hall, { completed: true });
  await press(/^ST-8 · Verschrauben: 0 %/);
  await press('50 %');
  await screen.findByText(/^Keine Berechtigung/);
  await press('OK');
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.getByRole('button', { name: /^ST-8 · Verschrauben: 0 %/ })).toBeDisabled();
});

test('the site hears which of the chosen parts it has no work on yet', async () => {
  await open('emre', '&area=site');
  await press(/^Liste auswählen/);
  await press('Arbeitsschritt');
  await press('100 %');
  await screen.findByText(/^Nicht gespeicherte Schritte: \d+\.$/);
});

/** The phone comes out of the pocket. */
const backInFront = () =>
  act(async () => {
    jest.setSystemTime(Date.now() + 61_000);
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener('active');
  });

test('a step that a revision has taken away while it lay open is not called saved', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  jest.spyOn(AppState, 'addEventListener');
  await open('emre', '&area=site');
  await find('st-8');
  await press(/^ST-8 · Verschrauben: 0 %/);
  const { groups, steps } = server.state.steel(HALL);
  const erection = steps.find(({ step_key }) => step_key === 'mon_civ')?.parent_key;
  Object.assign(groups.find(({ code }) => code === 'ST-8') ?? {}, { steps_off_json: JSON.stringify([erection]) });
  await backInFront();
  await screen.findAllByText('entfällt');
  await press('100 %');
  await screen.findByText('Nicht gespeicherte Schritte: 1.');
  expect(screen.queryByText('Gespeichert.')).toBeNull();
  expect(saves()).toHaveLength(0);
});

test('in the morning without signal, ticks of the day before say so, and those of today can follow', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  jest.spyOn(AppState, 'addEventListener');
  await open('emre', '&area=site');
  const evening = today();
  await screen.findByRole('button', { name: `Heute, ${fmtD(evening)}` });
  server.isOffline = true;
  nextMorning();
  // Nothing moves under his hands.
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  await screen.findByText(new RegExp(`^Was Sie eingeben, zählt für den ${fmtD(evening)}`));
  await backInFront();

  // What was loaded the day before is enough to go on with.
  await screen.findByRole('button', { name: `Heute, ${fmtD(today())}` });
  await find('st-8');
  await press(/^ST-8 · Verschrauben: 0 %/);
  await press('50 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  server.isOffline = false;
  await press('Erneut versuchen');
  await screen.findByText('Gespeichert.');
  expect(saves().map(({ body }) => body)).toEqual([
    expect.objectContaining({ items: [expect.objectContaining({ work_date: today(), pct: 50 })] }),
  ]);
});

test('what has waited overnight is taken back on the day it was entered for', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  jest.spyOn(AppState, 'addEventListener');
  await open('emre', '&area=site');
  const evening = today();
  await find('st-8');
  server.isOffline = true;
  await press(/^ST-8 · Verschrauben: 0 %/);
  await press('50 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  nextMorning();
  await backInFront();
  await screen.findByRole('button', { name: `Heute, ${fmtD(today())}` });
  server.isOffline = false;
  await press('Erneut versuchen');
  await press('Rückgängig');
  await screen.findByText('Rückgängig gemacht.');
  expect(saves().map(({ body }) => (body as ProgressBody).items.map(({ work_date }) => work_date))).toEqual([
    [evening],
    [evening],
  ]);
});

test('the workshop finishes a step of several parts, and a colleague is not overwritten', async () => {
  for (const account of server.state.users) account.must_change_pw = false;
  await open('jonas');
  await press('Offen');
  const boxes = await screen.findAllByRole('checkbox');
  for (const box of boxes.slice(0, 2)) await userEvent.press(box);
  await screen.findByText('Ausgewählt: 2');
  await press('Arbeitsschritt');
  await press('75 %');
  await screen.findByText('Gespeichert.');
  const items = saves().flatMap(({ body }) => (body as ProgressBody).items);
  expect(items).toMatchObject([{ pct: 75 }, { pct: 75 }]);

  const [{ group_id, step_key }] = items as unknown as [{ group_id: string; step_key: string }];
  const { marks } = server.state.steel(HALL);
  const mark = marks.group[group_id]?.[step_key];
  if (mark) mark.pct = 90;
  await userEvent.press((await screen.findAllByRole('button', { name: /: 75 %$/ }))[0] as ReactTestInstance);
  await press('100 %');
  await screen.findByText('Nicht gespeicherte Schritte: 1.');
  await press('OK');
  expect(mark?.pct).toBe(90);
  await screen.findByRole('button', { name: /: 90 %$/ });
  expect(screen.queryByRole('button', { name: 'Rückgängig' })).toBeNull();
});

test('what is finished is folded away, and nothing else', async () => {
  await open('markus', '&area=shop');
  const finished = await screen.findByRole('button', { name: /^1 · Haupttragwerk/ });
  expect(finished).not.toBeExpanded();
  expect(screen.queryByText(/^ST-8/)).toBeNull();
  expect(screen.getByRole('button', { name: /^2 · / })).toBeExpanded();

  // Finished parts that stand together are a single line, and each of them is one, until it is opened.
  expect(screen.queryByText(/^TR-1/)).toBeNull();
  await press(/^Teile: 2 ·/);
  expect(screen.queryByRole('button', { name: /^TR-1 · Sägen/ })).toBeNull();
  expect(screen.queryByText('In der Werkstatt fertig')).toBeNull();
  await press(/^TR-1 · /);
  await screen.findByText('In der Werkstatt fertig');

  // A search looks everywhere.
  await find('st-8');
  await screen.findByText(/^ST-8/);
});

/** Somebody takes back what was finished of a part. */
async function takeBack(no: string) {
  const { groups, marks } = server.state.steel(HALL);
  const id = groups.find(({ code }) => code === no)?.id ?? '';
  for (const mark of Object.values(marks.group[id] ?? {})) mark.pct = 40;
  await wake();
}

test('a finished part that somebody takes back is in view again', async () => {
  await open('markus', '&area=shop');
  await screen.findByText(/^Teile: 2 ·/);
  await takeBack('TR-1');
  await screen.findByText(/^TR-1/);
  expect(screen.queryByText(/^Teile: 2 ·/)).toBeNull();
});

test('so is one whose whole group was finished', async () => {
  await open('markus', '&area=shop');
  expect(screen.queryByText(/^ST-8/)).toBeNull();
  await takeBack('ST-8');
  await screen.findByText(/^ST-8/);
});

test('opening the steps of planned pieces takes them off their truck only after a "yes"', async () => {
  const plans = () => trucks(shipments(server.state, HALL)).flatMap(({ pieces }) => [...pieces]);
  const [[key = '', n = 0] = []] = plans();
  const { groups, positions } = server.state.steel(HALL);
  const id = key.replace(/^.*:/, '');
  const no = groups.find(group => group.id === id)?.code ?? positions.find(pos => pos.id === id)?.pos_no ?? '';
  await open('markus', '&area=shop');
  await find(no);
  await press(new RegExp(`^${no} · `));
  await press('Schritte öffnen');
  await screen.findByText(new RegExp(`^${no}: ${n} Stück f.* aus dem Versandplan$`));
  await press('Abbrechen');
  expect(plans()).toContainEqual([key, n]);
  expect(screen.queryByText(/ist nicht mehr eingeplant/)).toBeNull();

  await press('Schritte öffnen');
  await pressAll('Schritte öffnen');
  await screen.findByText(`${no} ist nicht mehr eingeplant.`);
  expect(plans().map(([planned]) => planned)).not.toContain(key);
});

test('a whole stage: parts without one are named, and what was finished already is no silence', async () => {
  for (const group of server.state.steel(HALL).groups) group.stage = null;
  await open('emre', '&area=site');
  await find('st-8');
  for (const end of [/^Zur Prüfung gemeldet/, 'Gespeichert.']) {
    await choose(/^Ganzer Abschnitt/, 'Verschrauben fertig');
    await screen.findByText(/^Ohne Abschnitt: Alle Teile/);
    await pressAll('Verschrauben fertig');
    await screen.findByText(end);
  }
});

test('all steps of a stage are finished with one question, and taken back with one press', async () => {
  await open('emre', '&area=site');
  await find('st-8');
  const { steps } = server.state.steel(HALL);
  const done = () => steps.filter(({ step_key, phase }) => phase === 'saha' && pctOf(step_key) === 100).length;
  const before = done();
  await choose(/^Ganzer Abschnitt/, 'Alle Schritte fertig');
  await screen.findByText('Alle Schritte fertig? Betroffene Teile: 1');
  await pressAll('Alle Schritte fertig');
  await screen.findByText(/^Zur Prüfung gemeldet/);
  expect(done()).toBeGreaterThan(before + 3);
  // That is for the client to say.
  expect(pctOf('kab')).not.toBe(100);
  await press('Rückgängig');
  await screen.findByText('Rückgängig gemacht.');
  expect(done()).toBe(before);
});

test('ticks that wait for a connection are known everywhere, also after a restart, and lead to their page', async () => {
  // Nobody else's: what waits stays with him in the run of the app that was closed.
  await open('selin', '&area=site');
  await find('st-8');
  server.isOffline = true;
  await press(/^ST-8 · Verschrauben: 0 %/);
  await press('50 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  // Here the page says it itself.
  expect(screen.queryByRole('button', { name: /wartet auf Versand/ })).toBeNull();
  server.isOffline = false;
  const screens = () => ({ workdone: require('./WorkDone').default });
  await reopenApp('selin', '/', screens, async () => {
    await press(/^1 Eintrag wartet auf Versand/);
    await press('Erneut versuchen');
    await screen.findByText(/^(Gespeichert|Zur Prüfung)/);
    expect(screen.queryByText(/wartet auf Versand/)).toBeNull();
  });
  expect(pctOf('mon_civ')).toBe(50);
});

test('their page also opens while there is still no connection', async () => {
  await open('emre', '&area=site');
  await find('st-8');
  server.isOffline = true;
  await press(/^ST-8 · Verschrauben: 0 %/);
  await press('50 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  act(() => router.push('/'));
  await press(/^1 Eintrag wartet auf Versand/);
  await find('st-8');
  await screen.findByRole('button', { name: /^ST-8 · Verschrauben: 50 %/ });
  await press('Verwerfen');
  await press('Ja');
});

test('whoever leaves while a step is being saved loses nothing and is not asked', async () => {
  await open('emre', '&area=site');
  await find('st-8');
  server.fail('/api.php?action=steel_save_group_progress', 'slow');
  await press(/^ST-8 · Verschrauben: 0 %/);
  await press('50 %');
  await press(/^Start$/, 'tab');
  expect(screen.queryByText('Ihre Eingaben verwerfen?')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(4000));
  await waitFor(() => expect(screen.queryByLabelText(/Teilenummer/)).toBeNull());
  expect(pctOf('mon_civ')).toBe(50);
  expect(screen.queryByText(/Versand/)).toBeNull();
});

test.each([
  ['the first request was stored without an answer', '/api.php?action=steel_save_group_progress', 'lostReply'],
  ['the second request was lost', '/api/work.php?a=units_save', 'lostRequest'],
] as const)('given up by half, the pieces stand as they were meant, not at the mean: %s', async (_, path, how) => {
  await open('emre', '&part=ST-8');
  server.fail(path, how);
  await press(/^ST-8-2 · Verschrauben/);
  await press('100 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  await press('Verwerfen');
  await press('Ja');
  await screen.findByRole('button', { name: /^ST-8-2 · Verschrauben: 100 %/ });
  await screen.findByRole('button', { name: /^ST-8-1 · Verschrauben: 0 %/ });
});

test('pieces that were stored by half are finished by whoever loads them next', async () => {
  await open('emre', '&part=ST-8');
  server.fail('/api/work.php?a=units_save', 'lostRequest');
  await press(/^ST-8-2 · Verschrauben/);
  await press('100 %');
  await screen.findByText(/^Noch nicht gespeichert: 1/);
  const stored = () => pieceValues(server.state, HALL).get('g:g16|mon_civ');
  expect(stored()).toBeUndefined();
  const screens = () => ({ part: require('@/features/parts/part/Part').default });
  await reopenApp('emre', `/part?pid=${HALL}&kind=group&id=g16`, screens, async () => {
    await press(/^ST-8-2/);
    expect(stored()).toEqual([0, 100, 0, 0]);
  });
});

test('the list stays as it was while a part is shown piece by piece', async () => {
  await open('emre');
  await find('st-8');
  const card = () => screen.getByRole('checkbox', { name: 'ST-8' });
  const before = card();
  await press(/^Stück für Stück/);
  expect(screen.queryByRole('checkbox', { name: 'ST-8' })).toBeNull();
  await press('Zurück zur Liste');
  expect(card() === before).toBe(true);
});

test('who may only look sees how far the parts are', async () => {
  rememberWorkQuick('done');
  await open('friederike', '&area=site&date=2020-01-01&part=ST-8');
  expect(screen.getByRole('button', { name: /^ST-8-2 · Verschrauben/ })).toBeDisabled();
  await press('Zurück zur Liste');
  screen.getByText('Nur zur Ansicht.');
  await screen.findByText('Verlauf');
  screen.getByText(/^Was Sie eingeben, zählt für den 01\.01\.2020/);
});

/** Of ST-8, on site: bolted, and lined up. */
const marks = () => {
  const { groups, marks } = server.state.steel(HALL);
  const id = groups.find(({ code }) => code === 'ST-8')?.id ?? '';
  marks.group[id] ??= {};
  return marks.group[id];
};
const isThere = () => server.state.steel(HALL).groups.some(({ code }) => code === 'ST-8');
const pctOf = (step: string) => marks()[step]?.pct ?? 0;
const write = (step: string, pct: number) => void Object.assign(marks(), { [step]: { pct, done_at: null, hist: [] } });
const shared = {
  fail: (how: 'lostRequest' | 'lostReply') => server.fail('/api.php?action=steel_save_group_progress', how),
  rival: () => write('mon_civ', 80),
  other: () => write('mon_hiz', 10),
  remove() {
    const { groups } = server.state.steel(HALL);
    groups.splice(
      groups.findIndex(({ code }) => code === 'ST-8'),
      1,
    );
  },
  hasRival: () => pctOf('mon_civ') === 80,
  hasOther: () => pctOf('mon_hiz') === 10,
  canRepeat: false,
};
async function openStep() {
  await open('emre');
  await find('st-8');
  await press(/^ST-8 · Verschrauben: 0 %/);
}

twoPeople('a step in its sheet', {
  ...shared,
  open: openStep,
  change: async () => {},
  save: () => pressAll('50 %', 'Erneut versuchen', 'OK'),
  hasMine: () => pctOf('mon_civ') === 50,
});

twoPeople('taking a step back', {
  ...shared,
  open: openStep,
  change: () => pressAll('50 %'),
  save: () => pressAll('Rückgängig', 'Erneut versuchen', 'OK'),
  hasMine: () => isThere() && pctOf('mon_civ') === 0,
});

twoPeople('a step of all selected parts', {
  ...shared,
  async open() {
    await open('emre');
    await find('st-8');
    await press('ST-8', 'checkbox');
    await press('Arbeitsschritt');
    await choose(/^Arbeitsschritt: /, 'Verschrauben');
  },
  change: async () => {},
  save: () => pressAll('50 %', 'Erneut versuchen', 'OK'),
  hasMine: () => pctOf('mon_civ') === 50,
});

twoPeople('a step of a whole stage', {
  ...shared,
  async open() {
    await open('emre');
    await find('st-8');
    await choose(/^Ganzer Abschnitt/, 'Verschrauben fertig');
  },
  change: async () => {},
  save: () => pressAll('Verschrauben fertig', 'Erneut versuchen', 'OK'),
  hasMine: () => pctOf('mon_civ') === 100,
});
