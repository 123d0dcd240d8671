import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { fmtD } from '@/core/dates';
import { flush } from '@/core/offline/queue';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pause } from '@/shell/frame/testing/twoPeople';
import { days } from '../../../standin/daily/days';
import type { Day } from '../../../standin/daily/records';
import { standinInTest } from '../../../standin/inTests';
import Daily from './Daily';
import './day/sentLater';
import Puantaj from './timesheet/Puantaj';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

/** The last day of the site that waits for approval. Radu was there for 8 hours. */
const booked = () => days(server.state, 7).findLast(({ area, sub }) => area === 'site' && !sub) as Day;
const RADU = 'Radu Ionescu';

const openDay = () =>
  openApp('emre', `/daily?pid=7&hash=/kayit/${booked().work_date}`, { daily: Daily, puantaj: Puantaj });

/** On top of the day. */
const openTimesheet = () => act(() => router.push(`/puantaj?pid=7&gun=1&area=site&date=${booked().work_date}`));

/** In the timesheet. `meanwhile` happens when it is open. */
async function enterHours(text: string, meanwhile = () => {}) {
  openTimesheet();
  const label = `${RADU} ${fmtD(booked().work_date)}`;
  await press(new RegExp(`^${label}`));
  const input = await screen.findByLabelText(label);
  meanwhile();
  fireEvent.changeText(input, text);
  await act(async () => fireEvent(input, 'submitEditing'));
}

const goBack = () => act(async () => router.back());
const hoursInDay = async () => (await screen.findByLabelText(`${RADU} · Std.`)).props.value;

async function save() {
  await press('Tag speichern');
  await press('Trotzdem speichern');
}

/** The day holds the hours of the timesheet and the note, and nobody was asked about a colleague. */
async function expectBoth(hours: number) {
  await waitFor(() =>
    expect([booked().worker_hours.w107, booked().note]).toEqual([hours, expect.stringMatching(/Kran$/)]),
  );
  expect(screen.queryByText('Meine verwerfen')).toBeNull();
}

test('hours from the timesheet stand in the day, and are no one else’s', async () => {
  await openDay();
  expect(await hoursInDay()).toBe('8');
  await type('Notiz zum Tag', ' Kran');
  await enterHours('4');
  await waitFor(() => expect(booked().worker_hours.w107).toBe(4));
  await goBack();
  expect(await hoursInDay()).toBe('4');
  await save();
  await expectBoth(4);
});

test.each([
  ['wait for signal', () => Object.assign(server, { isOffline: true })],
  ['are still on their way', () => server.fail('/api/daily.php?a=cell', 'slow')],
])('hours that %s stand in the day, which goes out behind them', async (_, cut) => {
  await openDay();
  await hoursInDay();
  await enterHours('4', cut);
  await goBack();
  expect(await hoursInDay()).toBe('4');
  await type('Notiz zum Tag', ' Kran');
  await save();
  server.isOffline = false;
  await act(() => jest.advanceTimersByTimeAsync(4000));
  await act(flush);
  await expectBoth(4);
  expect(await hoursInDay()).toBe('4');
});

test('nor is it a colleague who fills in the crew at once', async () => {
  const day = booked();
  const missing = Object.keys(day.worker_hours).find(id => id !== 'w107') ?? '';
  delete day.worker_hours[missing];
  day.entries = day.entries.filter(({ worker_id }) => worker_id !== missing);
  await openDay();
  await type('Notiz zum Tag', ' Kran');
  const before = Object.keys(booked().worker_hours).length;
  openTimesheet();
  await press('Alle 8 Std.');
  await screen.findByText(/^Eingetragen für/);
  await goBack();
  await save();
  await expectBoth(8);
  expect(Object.keys(booked().worker_hours).length).toBeGreaterThan(before);
});

test('nor who closes the day', async () => {
  const app = await openDay();
  await type('Notiz zum Tag', ' Kran');
  openTimesheet();
  await press('Tag fertig');
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/project'));
  await goBack();
  await goBack();
  await save();
  await expectBoth(8);
});

test('work that the timesheet gives or takes stays when the day is saved', async () => {
  const dismantled = () => booked().entries.flatMap(({ type_key, hours }) => (type_key === '_demontaj' ? hours : []));
  await openDay();
  await type('Notiz zum Tag', ' Kran');
  openTimesheet();
  await press('Leute zuteilen');
  await press(new RegExp(RADU), 'checkbox');
  await retype(`${RADU} Stunden`, '3');
  await press('Speichern');
  await waitFor(() => expect(dismantled()).toEqual([3]));
  await goBack();
  await press(/^Demontage/);
  await save();
  await expectBoth(8);
  expect(dismantled()).toEqual([3]);

  await type('Notiz zum Tag', ' und Kran');
  openTimesheet();
  await press(`${RADU} entfernen`);
  await waitFor(() => expect(dismantled()).toEqual([]));
  await goBack();
  await waitFor(() => expect(screen.queryByRole('button', { name: /^Demontage.*1 Pers/ })).toBeNull());
  await save();
  await waitFor(() => expect(booked().note).toMatch(/und Kran$/));
  expect(dismantled()).toEqual([]);
});

test('a day that waits for signal stands in the timesheet', async () => {
  const { work_date } = booked();
  await openApp('emre', `/puantaj?pid=7&gun=1&area=site&date=${work_date}`, { daily: Daily, puantaj: Puantaj });
  await screen.findByLabelText(`${RADU} ${fmtD(work_date)}: 8`);
  act(() => router.push(`/daily?pid=7&hash=/kayit/${work_date}`));
  await retype(`${RADU} · Std.`, '5');
  server.isOffline = true;
  await save();
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  await goBack();
  await screen.findByLabelText(`${RADU} ${fmtD(work_date)}: 5, Warteschlange`);
});

test('hours that were saved with the day are no colleague’s in a timesheet from before, without signal', async () => {
  const { work_date } = booked();
  await openApp('markus', `/puantaj?pid=7&gun=1&area=site&date=${work_date}`, { daily: Daily, puantaj: Puantaj });
  await screen.findByLabelText(`${RADU} ${fmtD(work_date)}: 8`);
  act(() => router.push(`/daily?pid=7&hash=/kayit/${work_date}/site`));
  await retype(`${RADU} · Std.`, '5');
  await save();
  await waitFor(() => expect(booked().worker_hours.w107).toBe(5));
  server.isOffline = true;
  await enterHours('6');
  server.isOffline = false;
  await act(flush);
  await waitFor(() => expect(booked().worker_hours.w107).toBe(6));
});

test('hours that have gone out since the timesheet was closed stand there, also without signal', async () => {
  await openDay();
  await enterHours('4', () => Object.assign(server, { isOffline: true }));
  await goBack();
  await pause();
  server.isOffline = false;
  await act(flush);
  expect(booked().worker_hours.w107).toBe(4);
  server.isOffline = true;
  openTimesheet();
  await screen.findByLabelText(`${RADU} ${fmtD(booked().work_date)}: 4`);
});

test('on return to a day it is as it is by now', async () => {
  await openDay();
  await hoursInDay();
  await enterHours('4');
  booked().note = 'Regen';
  await goBack();
  await waitFor(() => expect(screen.getByLabelText('Notiz zum Tag')).toHaveDisplayValue('Regen'));
  expect([await hoursInDay(), screen.queryByText('Nicht gespeichert')]).toEqual(['4', null]);
});

test('what a colleague has changed beside the own hours is still asked about', async () => {
  await openDay();
  await type('Notiz zum Tag', ' Kran');
  booked().note = 'Regen';
  await enterHours('4');
  await waitFor(() => expect(booked().worker_hours.w107).toBe(4));
  await goBack();
  await screen.findByText('Meine verwerfen');
  expect(booked().note).not.toMatch(/Kran/);
});
