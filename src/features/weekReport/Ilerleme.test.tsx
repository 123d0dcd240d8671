import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { isoWeekOf, today } from '@/core/dates';
import { api } from '@/core/server/client';
import { values } from '@/platform/__mocks__/keyValue';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, retype } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { mondayOf, weekOf } from '../../../standin/days';
import { standinInTest } from '../../../standin/inTests';
import { photos } from '../../../standin/photoBrowser/photos';
import { keptOf } from '../../../standin/weekReport/server';
import Ilerleme from './Ilerleme';
import type { ProgressReportData } from './records';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  values.clear();
  server = standinInTest();
  // On a Monday morning nobody has photographed anything yet.
  photos(server.state, 7).push({ k: 'ho-900', at: `${today()} 07:00`, by: 'Emre Çağlayan', s: 'diary' });
});

const open = (user = 'markus') => openApp(user, '/ilerleme?pid=7', { ilerleme: Ilerleme });

const field = (label: string | RegExp) => screen.findByLabelText(label);
const type = async (label: string | RegExp, text: string) => userEvent.type(await field(label), text);
const OUTLOOK = /^Ausblick/;
const WEEK = isoWeekOf(today());

/** What the app has sent with this action and the server has taken. */
const sent = (action: string) =>
  server.received
    .filter(({ path, status }) => path.includes(`progrep.php?a=${action}&`) && status === 200)
    .map(({ body }) => body as Record<string, unknown>);

/** Holds back what is sent from now on, or only this action, until the returned function is called. */
function slowLine(action = '') {
  const { fetch } = globalThis;
  let release = () => {};
  const released = new Promise<void>(resolve => {
    release = resolve;
  });
  globalThis.fetch = async (...request) => {
    if (String(request[0]).includes(action)) await released;
    return fetch(...request);
  };
  return async () => {
    globalThis.fetch = fetch;
    await act(async () => release());
  };
}

test('the texts of three languages are written one after the other, and none is lost', async () => {
  await open();
  await type(OUTLOOK, '+');
  const isOld = /^Seit diesem Text hat sich der Fortschritt geändert/;
  expect(screen.queryByText(isOld)).toBeNull();
  expect(screen.queryByText('Aus dieser Woche gibt es keine Fotos.')).toBeNull();
  await press('Türkisch');
  screen.getByText(isOld);
  await type(OUTLOOK, '+');
  await press('Englisch');
  await type(OUTLOOK, 'Jib');

  // A look at last week, and back.
  await press(/^Kalenderwoche/);
  const weeks = await screen.findAllByRole('radio');
  await userEvent.press(weeks[1] as (typeof weeks)[0]);
  expect(await field(OUTLOOK)).toHaveDisplayValue('');
  await press(/^Kalenderwoche/);
  await userEvent.press((await screen.findAllByRole('radio'))[0] as (typeof weeks)[0]);
  expect(await field(OUTLOOK)).toHaveDisplayValue('Jib');

  server.fail('/api/progrep.php?a=save_week', 'broken');
  await press('Texte speichern');
  await screen.findByText(/HTTP 500/);
  await press('OK');

  const release = slowLine('save_week');
  await press('Texte speichern');
  await type(OUTLOOK, ' up');
  await release();
  await screen.findByText('Texte gespeichert.');
  expect(sent('save_week')).toEqual([
    { ...WEEK, lang: 'de', next: expect.stringMatching(/\+$/) },
    { ...WEEK, lang: 'tr', next: expect.stringMatching(/\+$/) },
    { ...WEEK, lang: 'en', next: 'Jib' },
  ]);
  expect(await field(OUTLOOK)).toHaveDisplayValue('Jib up');
  await press('Texte speichern');
  await waitFor(() => expect(sent('save_week')).toHaveLength(4));
  expect(sent('save_week')[3]).toMatchObject({ lang: 'en', next: 'Jib up' });
});

test('the answer to a save stays out of the week that was opened meanwhile', async () => {
  await open();
  await type(OUTLOOK, '+');
  const release = slowLine();
  await press('Texte speichern');
  await press(/^Kalenderwoche/);
  const weeks = await screen.findAllByRole('radio');
  await userEvent.press(weeks[1] as (typeof weeks)[0]);
  // Nothing to write into before the week is there.
  expect(screen.queryByLabelText(OUTLOOK)).toBeNull();
  await release();
  expect(await field(OUTLOOK)).toHaveDisplayValue('');
});

test('both kinds of a report have the same texts, also those under way', async () => {
  await open();
  await type(OUTLOOK, '+');
  const release = slowLine('save_week');
  await press('Texte speichern');
  screen.getByText(/^Prognose /);
  server.state.steel(7).stages.length = 0;
  await press('Intern');
  expect(await field(OUTLOOK)).toHaveDisplayValue(/\+$/);
  expect(screen.queryByText(/^Prognose /)).toBeNull();
  await release();
  await screen.findByText('Texte gespeichert.');
  expect(screen.getByLabelText(OUTLOOK)).toHaveDisplayValue(/\+$/);
});

const kept = () => keptOf(server.state, 7);
const texts = () => kept().texts[weekOf(mondayOf(today())).k] as ProgressReportData['texts'];
const failing = (action: string) => (how: 'lostRequest' | 'lostReply') =>
  server.fail(`/api/progrep.php?a=${action}`, how);

twoPeople("the week's outlook", {
  async open() {
    await open();
    await field(OUTLOOK);
  },
  change: () => retype(OUTLOOK, 'Mein Ausblick'),
  save: () => pressAll('Texte speichern', 'OK'),
  fail: failing('save_week'),
  rival: () => Object.assign(texts().next, { de: 'Kran fehlt' }),
  other: () => Object.assign(texts(), { phx: ['x'] }),
  // There is always a report.
  remove: () => server.fail('/api/progrep.php', 'conflict', 9),
  hasMine: () => texts().next.de === 'Mein Ausblick',
  hasRival: () => texts().next.de === 'Kran fehlt',
  hasOther: () => texts().phx[0] === 'x',
});

twoPeople('when the report goes out by itself', {
  async open() {
    await open();
    await field(OUTLOOK);
  },
  change: () => choose(/^Uhrzeit/, '07:30'),
  save: () => pressAll('Versand speichern', 'OK'),
  fail: failing('auto_save'),
  rival: () => Object.assign(kept().auto ?? {}, { time: '09:00' }),
  other: () => Object.assign(kept().auto ?? {}, { day: 2 }),
  remove: () => server.fail('/api/progrep.php', 'conflict', 9),
  hasMine: () => kept().auto?.time === '07:30',
  hasRival: () => kept().auto?.time === '09:00',
  hasOther: () => kept().auto?.day === 2,
});

test("a colleague's text is neither overwritten by a photo nor replaced without a word", async () => {
  const colleagueWrites = (next: string) => api('/api/progrep.php?a=save_week&pid=7', { ...WEEK, lang: 'de', next });
  await open();
  await field(OUTLOOK);
  await colleagueWrites('Kran fehlt');
  const boxes = screen.getAllByRole('checkbox', { name: /^\d\d\.\d\d\.\d{4}$/ });
  await userEvent.press(boxes[0] as (typeof boxes)[0]);
  await press('Texte speichern');
  await waitFor(() => expect(screen.getByLabelText(OUTLOOK)).toHaveDisplayValue('Kran fehlt'));

  await type(OUTLOOK, ' noch');
  await colleagueWrites('Kran ist da');
  await act(async () => router.push('/tasks'));
  await act(async () => router.back());
  await screen.findByText(/^Inzwischen hat jemand anderes gespeichert: Kran ist da/);
  await press('PDF');
  await press('Texte speichern');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  await press('OK');
  expect(sent('save_week')).toHaveLength(3);
  expect(screen.getByLabelText(OUTLOOK)).toHaveDisplayValue('Kran fehlt noch');
  await press('Meine verwerfen', 'link');
  await press('Meine verwerfen');
  expect(screen.getByLabelText(OUTLOOK)).toHaveDisplayValue('Kran ist da');
});

test('a signature that is being typed survives the saving of the one before', async () => {
  await open();
  const release = slowLine();
  await type('Für uns unterschreibt', 'M. Brandstätter');
  await type('Für den Kunden unterschreibt', 'K. Wies');
  await release();
  await waitFor(() =>
    expect(sent('sign_save').at(-1)).toMatchObject({ our_name: 'M. Brandstätter', cl_name: 'K. Wies' }),
  );
  expect(await field('Für uns unterschreibt')).toHaveDisplayValue('M. Brandstätter');
  expect(await field('Für den Kunden unterschreibt')).toHaveDisplayValue('K. Wies');
});

test('the own summary gives way to the automatic one only after a question', async () => {
  await open();
  const summary = /^Zusammenfassung der Woche/;
  await type(summary, ' Gut so.');
  await press('Automatischen Text verwenden', 'link');
  await press('Abbrechen');
  expect(await field(summary)).toHaveDisplayValue(/Gut so\.$/);
  await press('Automatischen Text verwenden', 'link');
  await press('Ja');
  await waitFor(() => expect(screen.getByLabelText(summary)).toHaveDisplayValue(/%\.$/));
});

test('the report goes to the chosen recipients with everything typed', async () => {
  const router = await open();
  await press(/^NCR-031/, 'checkbox');
  await screen.findByText('NCR-Auswahl gespeichert.');
  await press('Kennzahlen', 'checkbox');
  await press(/^Stefan Achatz/, 'checkbox');
  expect(screen.queryByText('Den Bericht versendet die Projektleitung.')).toBeNull();
  await type(OUTLOOK, '+');
  await press('Jetzt senden');
  await screen.findByText(/^KW \d+\/\d+ · Deutsch$/);
  await press('Jetzt senden');
  await press('Texte speichern');

  await waitFor(() => expect(router.getPathname()).toBe('/web'));
  const { href } = router.getSearchParams() as { href: string };
  expect(decodeURIComponent(href)).toMatch(
    /secs=sum,curve,.*&to=k\.wiesmueller@donaulogistik\.example,achatz@.*#sendnow$/,
  );
  expect(sent('save_week')).toMatchObject([{ lang: 'de', next: expect.stringMatching(/\+$/) }]);
});

test('closing the question while the texts are on their way sends nothing', async () => {
  const router = await open();
  await type(OUTLOOK, '+');
  await press('Jetzt senden');
  const release = slowLine();
  await press('Jetzt senden');
  await press('Texte speichern');
  await userEvent.press((await screen.findAllByRole('button', { name: 'Schließen' }))[0] as never);
  await release();
  await screen.findByText('Texte gespeichert.');
  expect(router.getPathname()).toBe('/ilerleme');
});

test('who may write but not send is told who does', async () => {
  await open('emre');
  await screen.findByText(/Projektleitung|proje müdürü/);
  expect(screen.queryByRole('button', { name: /^E-/ })).toBeNull();
});
