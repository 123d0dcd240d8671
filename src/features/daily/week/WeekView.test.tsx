import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { addDays, fmtD, fmtDM, mondayOf, today } from '@/core/dates';
import { api } from '@/core/server/client';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { days } from '../../../../standin/daily/days';
import { standinInTest } from '../../../../standin/inTests';
import Daily from '../Daily';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query = '') => openApp(user, `/daily?pid=7&hash=/hafta${query}`, { daily: Daily });

async function press(name: string | RegExp, place = -1) {
  const all = await screen.findAllByRole('button', { name, disabled: false });
  await userEvent.press(all.at(place) as (typeof all)[0]);
}

async function enter(label: string, text: string) {
  const field = await screen.findByLabelText(label);
  await userEvent.clear(field);
  await userEvent.type(field, text);
}

test('an approver closes the week line by line, and opens it again', async () => {
  const waiting = days(server.state, 7).findLast(({ area, sub }) => area === 'site' && !sub);
  await open('markus', `&date=${waiting?.work_date}`);
  await press('Woche freigeben');
  expect(screen.queryByText(/^nicht aufgeteilt 0/)).toBeNull();
  server.fail('/api/daily.php?a=approve', 'lostRequest');
  await press('Woche freigeben');
  await screen.findByRole('alert');
  expect(waiting?.status).toBe('saved');
  // The foreman has given two hours of one to another since.
  const [[one, h] = ['', 0], [other, more] = ['', 0]] = Object.entries(waiting?.worker_hours ?? {});
  Object.assign(waiting?.worker_hours ?? {}, { [one]: h - 2, [other]: more + 2 });
  await press('Woche freigeben');
  await screen.findByText(/^Inzwischen hat jemand anderes gespeichert/);
  expect(waiting?.status).toBe('saved');
  await press('Woche freigeben');
  await screen.findByText('Gespeichert.');
  expect(waiting?.status).toBe('approved');

  await press('Freigabe zurücknehmen');
  await press('Freigabe zurücknehmen');
  await screen.findByText('Wählen Sie mindestens eine Zeile.');
  await userEvent.press(screen.getByRole('checkbox', { name: /^Baustelle/ }));
  await press('Freigabe zurücknehmen');
  await waitFor(() => expect(waiting?.status).toBe('saved'));
});

test('what the site enters meanwhile holds up nobody who approves the workshop', async () => {
  const all = days(server.state, 7);
  const waiting = all.findLast(({ area, sub }) => area === 'shop' && !sub);
  const onSite = all.find(({ area, work_date }) => area === 'site' && work_date === waiting?.work_date);
  Object.assign(waiting ?? {}, { status: 'saved' });
  await open('markus', `&date=${waiting?.work_date}`);
  await press('Woche freigeben');
  for (const box of screen.queryAllByRole('checkbox', { name: /^Baustelle/, checked: true }))
    await userEvent.press(box);
  const [one = ''] = Object.keys(onSite?.worker_hours ?? {});
  Object.assign(onSite?.worker_hours ?? {}, { [one]: 3 });
  await press('Woche freigeben');
  await screen.findByText('Gespeichert.');
  expect(waiting?.status).toBe('approved');
});

/** A column, and how far it is lifted. */
const column = () => server.state.steel(7).groups.find(({ code }) => code === 'ST-9');
const lifted = () => server.state.steel(7).marks.group[column()?.id ?? '']?.mon_kal;
const LIFTED = 'ST-9 · Heben und Stellen';

test('a foreman enters how far parts are; what goes back takes a reason', async () => {
  await open('emre');
  const search = await screen.findByPlaceholderText('Teil suchen');
  expect(screen.queryByLabelText(/ · Heben und Stellen$/)).toBeNull();
  await userEvent.type(search, 'st-9');
  await enter(LIFTED, '60');
  server.fail('/api.php?action=steel_save_group_progress', 'lostRequest');
  await press('Fortschritt speichern');
  await press('OK');
  await press('Fortschritt speichern');
  await screen.findByText(/^Für den .* gespeichert: 1$/);
  expect(lifted()?.pct).toBe(60);

  await enter(LIFTED, '40');
  await press('Vorherige Woche');
  await press('Abbrechen');
  await press('Fortschritt speichern');
  await press('Schließen');
  expect(lifted()?.pct).toBe(60);
  await press('Fortschritt speichern');
  await userEvent.type(await screen.findByLabelText(/^Niedriger als bisher: 1/), 'Neu gemessen');
  await press('Fortschritt speichern', 0);
  await waitFor(() => expect(lifted()?.pct).toBe(40));
  expect(server.received.findLast(({ path }) => path.includes('steel_save'))?.body).toMatchObject({
    source: 'week',
    items: [{ reason: 'Neu gemessen', base_pct: 60 }],
  });
});

test('what was typed in the evening is not entered for the next morning', async () => {
  jest.useFakeTimers({ advanceTimers: true, now: new Date(`${addDays(mondayOf(today()), 1)}T19:00:00`) });
  const day = today();
  server = standinInTest('de');
  await open('emre');
  await userEvent.type(await screen.findByPlaceholderText('Teil suchen'), 'st-9');
  await enter(LIFTED, '60');
  nextMorning();
  await act(() => router.setParams({ date: today() }));
  await press('Fortschritt speichern');
  await waitFor(() => expect(lifted()).toMatchObject({ pct: 60, hist: expect.arrayContaining([[day, 60]]) }));
});

test("a colleague's percentage isn't overwritten unseen, and what was typed stays", async () => {
  await open('emre');
  await userEvent.type(await screen.findByPlaceholderText('Teil suchen'), 'st-9');
  await enter(LIFTED, '60');
  Object.assign(lifted() ?? {}, { pct: 45 });
  await press('Fortschritt speichern');
  await screen.findByText(/^Nicht gespeichert: 1/);
  await press('OK');
  expect(lifted()?.pct).toBe(45);
  expect(screen.getByLabelText(LIFTED)).toHaveDisplayValue('60');
  await press('Fortschritt speichern');
  await waitFor(() => expect(lifted()?.pct).toBe(60));
});

const RADU = `Radu Ionescu ${today().slice(8)}.${today().slice(5, 7)}.`;
const ofToday = () => days(server.state, 7).find(({ area, work_date }) => area === 'site' && work_date === today());

test('a foreman enters the hours of a week; those of others stay', async () => {
  const app = await open('emre');
  await enter(RADU, '20');
  expect(screen.getByLabelText(RADU)).toHaveDisplayValue('16');
  await enter(RADU, '7,25');
  act(() => router.back());
  await press('Abbrechen');
  expect(app.getPathname()).toBe('/daily');

  server.fail('/api/daily.php?a=week_bulk', 'lostReply');
  await press('Speichern');
  await press('OK');
  // A colleague goes on from there.
  const day = ofToday();
  if (day) day.worker_hours.w108 = 5;
  await press('Speichern');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull());
  expect(ofToday()?.worker_hours).toEqual({ w107: 7.25, w108: 5 });

  await enter(RADU, '4');
  if (day) day.worker_hours.w107 = 6;
  await press('Speichern');
  await screen.findByText(`${RADU}: 6 → 4`);
  await press('Abbrechen');
  expect(ofToday()?.worker_hours.w107).toBe(6);
  await press('Speichern');
  await press('Mit meiner überschreiben');
  await waitFor(() => expect(ofToday()?.worker_hours.w107).toBe(4));

  // The stage was forgotten.
  await choose(/^Abschnitt/, '1 · Haupttragwerk');
  await press('Speichern');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull());
  expect(ofToday()?.entries.map(({ worker_id, hours, stage_key }) => [worker_id, hours, stage_key])).toEqual([
    ['w107', 4, '1'],
    ['w108', 5, '1'],
  ]);
  if (day) day.worker_hours.w103 = 3;
  await choose(/^Abschnitt/, '1 · Haupttragwerk');
  await press('Speichern');
  await waitFor(() =>
    expect(ofToday()?.entries).toContainEqual(expect.objectContaining({ worker_id: 'w103', hours: 3 })),
  );
});

test('after a lost answer hours go back to what they were, or to others, and nobody else is blamed', async () => {
  await open('emre');
  const before = ofToday()?.worker_hours.w107 ?? 0;
  for (const hours of [String(before), '5']) {
    await enter(RADU, '4');
    server.fail('/api/daily.php?a=week_bulk', 'lostReply');
    await press('Speichern');
    await press('OK');
    expect(ofToday()?.worker_hours.w107).toBe(4);
    await enter(RADU, hours);
    await press('Speichern');
    await waitFor(() => expect(ofToday()?.worker_hours.w107 ?? 0).toBe(Number(hours)));
  }
});

test('hours and progress of a week are saved by one button', async () => {
  await open('emre');
  await enter(RADU, '4');
  await userEvent.type(await screen.findByPlaceholderText('Teil suchen'), 'st-9');
  await enter(LIFTED, '60');
  await screen.findByText('2 Änderungen');
  await press('Speichern');
  await waitFor(() => expect(lifted()?.pct).toBe(60));
  expect(ofToday()?.worker_hours.w107).toBe(4);
});

test('what a colleague enters while a question is open stays', async () => {
  await open('emre');
  await enter(RADU, '4');
  await enter(RADU.replace('Radu Ionescu', 'Lukas Hinterhuber'), '2');
  await press('Speichern');
  await screen.findByText(/abwesend gemeldet: Lukas Hinterhuber/);
  const theirs = { area: 'site', site: '', mon: mondayOf(today()), stage: '', hours: { w108: { [today()]: 6 } } };
  await api('/api/daily.php?a=week_bulk&pid=7', theirs);
  await press('Trotzdem speichern');
  await waitFor(() => expect(ofToday()?.worker_hours).toMatchObject({ w107: 4, w108: 6 }));
});

test('whoever may only read goes from week to week and into a day', async () => {
  const monday = addDays(mondayOf(today()), -7);
  const app = await open('friederike');
  await press('Vorherige Woche');
  const [cell] = await screen.findAllByRole('link', { name: new RegExp(`^Baustelle ${fmtDM(monday)}`) });
  expect(screen.queryByRole('button', { name: /freigeben|speichern|füllen/ })).toBeNull();
  if (cell) await userEvent.press(cell);
  await waitFor(() => expect(app.getPathname()).toBe('/puantaj'));
  expect(app.getSearchParams()).toMatchObject({ date: monday, area: 'site' });
});

test('hours of a week that found no line wait with it, also after the app was closed', async () => {
  await open('emre');
  await enter(RADU, '6');
  server.isOffline = true;
  await press('Speichern');
  await press('OK');
  server.isOffline = false;
  const screens = () => ({ daily: require('../Daily').default });
  await reopenApp('emre', '/', screens, async () => {
    await press('Ansehen');
    await press('Seite öffnen');
    expect(await screen.findByLabelText(RADU)).toHaveDisplayValue('6');
    await press('Speichern');
    await waitFor(() => expect(ofToday()?.worker_hours.w107).toBe(6));
    await waitFor(() => expect(!!screen.queryByText(/wartet auf Versand/)).toBe(false));
  });
});

test('what found no line stays with its week while its user looks at others', async () => {
  await open('markus');
  await press('Baustelle', 0);
  await userEvent.type(await screen.findByPlaceholderText('Teil suchen'), 'st-9');
  await enter(LIFTED, '60');
  server.isOffline = true;
  await press('Fortschritt speichern');
  await press('OK');
  await press('Vorherige Woche');
  await press('Später senden');
  await screen.findByText(/^Laden fehlgeschlagen/);
  server.isOffline = false;
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Fortschritt speichern' })).toBeNull());
  await press('Werkstatt', 0);
  await press('Nächste Woche');
  await press('Fortschritt speichern');
  await waitFor(() => expect(lifted()?.pct).toBe(60));
  await waitFor(() => expect(!!screen.queryByText(/wartet auf Versand/)).toBe(false));
});

test('what is given up on the way to another week waits no more, and all weeks show the area chosen last', async () => {
  await open('markus');
  await press('Baustelle', 0);
  await userEvent.type(await screen.findByPlaceholderText('Teil suchen'), 'st-9');
  await enter(LIFTED, '60');
  server.fail('/api.php?action=steel_save_group_progress', 'lostRequest');
  await press('Fortschritt speichern');
  await press('OK');
  await press('Vorherige Woche');
  await press('Verlassen');
  await waitFor(() => expect(!!screen.queryByText(/wartet auf Versand/)).toBe(false));
  await press('Werkstatt', 0);
  await press('Nächste Woche');
  await screen.findByRole('heading', { name: new RegExp(fmtD(mondayOf(today()))) });
  expect(screen.getAllByRole('button', { name: 'Werkstatt' })[0]).toBeSelected();
});

test('what a manager has typed for the site of an earlier week waits until he sends it, wherever he looks for it', async () => {
  await open('markus', `/${addDays(mondayOf(today()), -7)}`);
  await press('Baustelle', 0);
  await userEvent.type(await screen.findByPlaceholderText('Teil suchen'), 'st-9');
  await enter(LIFTED, '60');
  server.isOffline = true;
  await press('Fortschritt speichern');
  await press('OK');
  server.isOffline = false;
  const screens = () => ({ daily: require('../Daily').default });
  await reopenApp('markus', '/daily?pid=7&hash=/hafta', screens, async () => {
    await press('Vorherige Woche');
    await userEvent.type(await screen.findByPlaceholderText('Teil suchen'), 'st-9');
    expect(await screen.findByLabelText(LIFTED)).toHaveDisplayValue('60');
    screen.getByText(/wartet auf Versand/);
    await press('Fortschritt speichern');
    await waitFor(() => expect(lifted()?.pct).toBe(60));
    await waitFor(() => expect(!!screen.queryByText(/wartet auf Versand/)).toBe(false));
  });
});
