import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { addDays, today } from '@/core/dates';
import { flush, offline } from '@/core/offline/queue';
import { disk } from '@/platform/__mocks__/files';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, retype } from '@/shell/frame/testing/press';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { days } from '../../../../standin/daily/days';
import type { Day } from '../../../../standin/daily/records';
import { standinInTest } from '../../../../standin/inTests';
import Daily from '../Daily';
import './sentLater';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

/** The last day of the site that waits for approval. */
const booked = () => days(server.state, 7).findLast(({ area, sub }) => area === 'site' && !sub);
const date = () => booked()?.work_date ?? '';
const open = (user: string, query = '') =>
  openApp(user, `/daily?pid=7&hash=/kayit/${date()}${query}`, { daily: Daily });

async function press(name: string | RegExp) {
  const all = await screen.findAllByRole('button', { name, disabled: false });
  await userEvent.press(all.at(-1) as (typeof all)[0]);
}
const write = async (text: string) => userEvent.type(await screen.findByLabelText('Notiz zum Tag'), text);

const note = async () => (await screen.findByLabelText('Notiz zum Tag')).props.value;
const saves = () => server.received.filter(({ path }) => path.includes('a=save&'));

/** The day has someone without work, which is asked about each time. */
async function save() {
  await press('Tag speichern');
  await press('Trotzdem speichern');
}

/** Someone else saves the day. */
function colleague(change: Partial<Day>) {
  const day = booked();
  if (day) Object.assign(day, { saved_by: 'Markus Brandstätter', saved_at: `${date()} 18:20:00` }, change);
}

test('a foreman saves a day; an unsaved one holds him back', async () => {
  await open('emre');
  await note();
  // Nothing is wrong with the day so far.
  const warnings =
    /^Nicht gespeichert|^Meine verwerfen|^Freigegeben|^Stunden noch nicht aufgeteilt|nicht ändern|auf Nachträge/i;
  expect(screen.queryByText(warnings)).toBeNull();
  await write(' Kran ab 10 Uhr');
  await screen.findByText('Nicht gespeichert');
  await press('Vorheriger Tag');
  await press('Abbrechen');
  await press('Tag speichern');
  await press('Abbrechen');
  expect(saves()).toHaveLength(0);
  await save();
  await screen.findByText(/^Gespeichert: /);
  expect(booked()?.note).toMatch(/Kran ab 10 Uhr$/);
  // The server chose the area of the first day; the next one stays in it.
  await press('Vorheriger Tag');
  await waitFor(() => expect(server.received.at(-1)?.path).toMatch(/a=day&.*&area=site/));
});

test('without signal a day is saved, left, changed and saved again, and counts once', async () => {
  await open('emre');
  await write(' A');
  server.isOffline = true;
  await save();
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  await press('Vorheriger Tag');
  await screen.findByText(/^Laden fehlgeschlagen/);
  await press('Nächster Tag');
  expect(await note()).toMatch(/ A$/);
  await write(' B');
  await save();
  server.isOffline = false;
  await act(flush);
  await waitFor(() => expect(booked()?.note).toMatch(/ A B$/));
  expect(saves()).toHaveLength(1);
  await waitFor(() => expect(screen.queryByText(/^Keine Verbindung/)).toBeNull());
  expect(await note()).toMatch(/ A B$/);
});

test('hours that wait for signal on the wrong day are taken back', async () => {
  await openApp('emre', `/daily?pid=7&hash=/kayit/${today()}/site`, { daily: Daily });
  const worker = () => screen.findByRole('checkbox', { name: 'Çağrı Gündoğdu' });
  await userEvent.press(await worker());
  server.isOffline = true;
  await save();
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  await userEvent.press(await worker());
  await press('Tag speichern');
  await press('Tag leeren');
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  server.isOffline = false;
  await act(flush);
  expect(saves().map(({ body }) => body)).toEqual([expect.objectContaining({ work: {}, clear: true })]);
  expect(days(server.state, 7).find(({ work_date }) => work_date === today())).toBeUndefined();
  await press('Tag speichern');
  await screen.findByText('Es ist noch nichts eingetragen.');
});

test('without signal a new day begins with the crew of the last one, and never replaces what a colleague has saved', async () => {
  const last = booked() as Day;
  const work_date = addDays(last.work_date, 1);
  disk.clear();
  await open('emre');
  await note();
  server.isOffline = true;
  // Of an earlier day that it has never had the phone says nothing.
  await press('Vorheriger Tag');
  await screen.findByText(/^Laden fehlgeschlagen/);
  expect(screen.queryByLabelText('Notiz zum Tag')).toBeNull();
  await press('Nächster Tag');
  await retype('Radu Ionescu · Std.', '5');
  await save();
  await press('Nächster Tag');
  await screen.findByText(/^Laden fehlgeschlagen/);
  await press(/^Wie gestern/);
  await press('Alle übernehmen');
  await save();
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  days(server.state, 7).push({ ...last, work_date, entries: [], note: 'Regen', saved_at: `${work_date} 18:20:00` });
  server.isOffline = false;
  await act(flush);
  await press('Zusammenführen');
  const { worker_hours: work } = last;
  expect(work.w107).toBe(5);
  expect(saves()[1]?.body).toMatchObject({ date: work_date, items: [], work, note: '', base_saved_at: '' });
  await save();
  await screen.findByText(/^Gespeichert: /);
  expect(booked()).toMatchObject({ work_date, note: 'Regen' });
});

test('a day that went out after it was left is there without signal, too', async () => {
  await open('emre');
  await write(' A');
  server.isOffline = true;
  await save();
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  await press('Vorheriger Tag');
  server.isOffline = false;
  await act(flush);
  await waitFor(() => expect(server.received.at(-1)?.path).toMatch(/a=parts&/));
  server.isOffline = true;
  await press('Nächster Tag');
  expect(await note()).toMatch(/ A$/);
});

test('the app was closed since: a day of the phone opens without signal, and takes hours', async () => {
  await open('emre', '/site');
  await note();
  const screens = () => ({ daily: require('../Daily').default });
  await reopenApp('emre', '/', screens, async () => {
    await screen.findByRole('tab', { name: 'Start' });
    server.isOffline = true;
    act(() => require('expo-router').router.push(`/daily?pid=7&hash=/kayit/${date()}/site`));
    await retype('Radu Ionescu · Std.', '5');
    await save();
    await screen.findByText(/^Keine Verbindung — Eintrag/);
  });
});

test('who comes second is asked, and no entry is lost', async () => {
  await open('emre');
  await write(' A');
  server.isOffline = true;
  await save();
  colleague({ note: 'Regen' });
  server.isOffline = false;
  await act(flush);
  await press('Zusammenführen');
  await save();
  await screen.findByText(/^Gespeichert: /);
  expect(booked()?.note).toMatch(/^Regen\n.* A$/);
  expect(screen.queryByText(/nicht gesendet/)).toBeNull();
});

test('what came after the approval is refused, and leads back to its day', async () => {
  const app = await open('emre');
  await write(' A');
  server.isOffline = true;
  await save();
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  colleague({ status: 'approved', approved_by: 'Markus Brandstätter' });
  await press('Vorheriger Tag');
  server.isOffline = false;
  await act(flush);
  act(() => router.replace('/'));
  await press('Ansehen');
  await press('Seite öffnen');
  expect(await note()).toMatch(/ A$/);
  expect(app.getSearchParams().hash).toContain(date());
});

test('a refused day of extra work opens as that', async () => {
  await open('emre');
  await note();
  await choose(/^Nachtrag: /, /^NT-05/);
  await userEvent.press((await screen.findAllByRole('checkbox'))[0] as never);
  await write('Konsolen');
  server.isOffline = true;
  await press('Tag speichern');
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  const approved = { status: 'approved', approved_by: 'Markus Brandstätter', saved_at: `${date()} 18:20:00` } as const;
  days(server.state, 7).push({ ...(booked() as Day), ...approved, sub: 'NT-05' });
  server.isOffline = false;
  await act(flush);
  act(() => router.replace('/'));
  await press('Ansehen');
  await press('Seite öffnen');
  expect(await note()).toBe('Konsolen');
});

test('the own entry can be given up for the newer one; its note stays at hand', async () => {
  await open('emre');
  await write(' A');
  colleague({ note: 'Regen' });
  await save();
  await press('Meine verwerfen');
  await press('Abbrechen');
  expect(await note()).toMatch(/ A$/);
  await press('Meine verwerfen');
  await press('Meine verwerfen');
  await screen.findByText(/^Notiz aus .* A$/);
  expect(await note()).toBe('Regen');
});

test('who overwrites the newer entry without signal has made his choice', async () => {
  await open('emre');
  await write(' A');
  colleague({ note: 'Regen' });
  await save();
  await screen.findByText('Meine verwerfen');
  server.isOffline = true;
  await press('Mit meiner überschreiben');
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  server.isOffline = false;
  await act(flush);
  await waitFor(() => expect(booked()?.note).toMatch(/ A$/));
});

test('an answer that gets lost leaves no second entry and no question', async () => {
  await open('emre');
  await write(' A');
  server.fail('/api/daily.php?a=save', 'lostReply');
  await save();
  await write(' B');
  await save();
  await screen.findByText(/^Gespeichert: /);
  expect(booked()?.note).toMatch(/ A B$/);

  server.fail('/api/daily.php?a=save', 'lostReply');
  await write(' C');
  await save();
  server.isOffline = true;
  await write(' D');
  await save();
  await press('Vorheriger Tag');
  server.isOffline = false;
  // It was made over the record from before the lost answer.
  await act(flush);
  await waitFor(() => expect(booked()?.note).toMatch(/ C D$/));
  const isRefused = () => offline.read().failed.some(({ key }) => key.endsWith(`${date()}:site`));
  await waitFor(() => expect(isRefused()).toBe(false));
});

test('a day is approved once it is saved; a lost connection is said', async () => {
  await open('markus', '/site');
  await write(' A');
  await press('Tag freigeben');
  await screen.findByText(/^Speichern Sie erst/);
  await press('OK');
  await save();
  await screen.findByText(/^Gespeichert: /);
  server.fail('/api/daily.php?a=approve', 'lostRequest');
  await press('Tag freigeben');
  await press('OK');
  expect(booked()?.status).toBe('saved');
  // The foreman has corrected the hours since.
  Object.assign(booked()?.worker_hours ?? {}, { w107: 12 });
  await press('Tag freigeben');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  await press('OK');
  expect([booked()?.status, screen.getByLabelText('Radu Ionescu · Std.').props.value]).toEqual(['saved', '12']);
  // The day is approved with its extra work.
  const extra = { ...(booked() as Day), sub: 'NT-02', worker_hours: { w107: 2 }, entries: [] };
  days(server.state, 7).push(extra);
  await press('Tag freigeben');
  await press('OK');
  expect(extra.status).toBe('saved');
  await press('Tag freigeben');
  await screen.findByText('Freigegeben (Markus Brandstätter)');
  await press('Freigabe zurücknehmen');
  await screen.findByText('Wartet auf Freigabe');
});

/** The column that the day's page is opened for, and how far it is lifted. */
const column = () => server.state.steel(7).groups.find(({ code }) => code === 'ST-9');
const lifted = () => server.state.steel(7).marks.group[column()?.id ?? '']?.mon_kal?.pct;
const enter = async (percent: string) => {
  const field = await screen.findByLabelText('Heben und Stellen %');
  await userEvent.clear(field);
  await userEvent.type(field, percent);
};

test('a percentage entered again and again, without signal and with it, ends as entered last', async () => {
  await open('emre', `&kind=group&part=${column()?.id}`);
  await enter('50');
  server.isOffline = true;
  await save();
  await enter('60');
  await save();
  server.isOffline = false;
  // It takes the place of the one that waits.
  await enter('70');
  await save();
  await screen.findByText(/^Gespeichert: /);
  expect(lifted()).toBe(70);
  expect(screen.queryByText(/^Nicht gespeichert/)).toBeNull();
});

test('a percentage that waited for signal stays in view, and the next one builds on it', async () => {
  await open('emre', `&kind=group&part=${column()?.id}`);
  await enter('50');
  server.isOffline = true;
  await save();
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  server.isOffline = false;
  // The day itself is through some time before.
  server.fail('/api.php?action=steel_save_group_progress', 'slow');
  act(() => void flush());
  await waitFor(() => expect(screen.queryByText(/^Keine Verbindung/)).toBeNull());
  await act(() => jest.advanceTimersByTimeAsync(4000));
  await waitFor(() => expect(lifted()).toBe(50));
  expect(await screen.findByLabelText('Heben und Stellen %')).toHaveDisplayValue('50');
  await enter('70');
  await save();
  await screen.findByText(/^Gespeichert: /);
  expect(lifted()).toBe(70);
  expect(screen.queryByText(/^Nicht gespeichert/)).toBeNull();
});

test('percentages that were stored without an answer are saved', async () => {
  await openUnsaved();
  await enter('50');
  server.fail('/api.php?action=steel_save_group_progress', 'gateway');
  await press('Tag speichern');
  await screen.findByText('Gespeichert.');
  expect([lifted(), screen.queryByText('Nicht gespeichert')]).toEqual([50, null]);
});

test('whoever leaves a day while it is being saved loses nothing and is not warned', async () => {
  await open('emre');
  await write(' A');
  server.fail('/api/daily.php?a=save', 'slow');
  await save();
  await press('Vorheriger Tag');
  expect(screen.queryByRole('button', { name: 'Verlassen' })).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(4000));
  await waitFor(() => expect(booked()?.note).toMatch(/ A$/));
  await press('Nächster Tag');
  expect(await note()).toMatch(/ A$/);
  expect(screen.queryByText('Nicht gespeichert')).toBeNull();
});

test('a part that has left the list still tells what was done to it', async () => {
  const entry = booked()?.entries.find(({ step_key }) => step_key);
  const steel = server.state.steel(7);
  steel.groups = steel.groups.filter(({ id }) => id !== entry?.item_id);
  await open('emre');
  const card = new RegExp(`^${entry?.item_label}\\b`);
  await press(card);
  const names = steel.steps.filter(({ step_key }) => entry?.step_key?.split(',').includes(step_key));
  expect(screen.getByRole('button', { name: card, expanded: true })).toBeOnTheScreen();
  for (const { name_de } of names) expect(screen.getAllByText(name_de as string).length).toBeGreaterThan(0);
});

test('when only the day itself could be stored, the percentages stay in the form', async () => {
  await open('emre', `&kind=group&part=${column()?.id}`);
  await enter('50');
  server.fail('/api.php?action=steel_save_group_progress', 'conflict');
  await save();
  await press('OK');
  await screen.findByText('Nicht gespeichert');
  await save();
  await screen.findByText(/^Gespeichert: /);
  expect(lifted()).toBe(50);
});

/** The same day before anybody has saved it. */
async function openUnsaved() {
  const [day, all] = [date(), days(server.state, 7)];
  all.splice(all.indexOf(booked() as Day), 1);
  await openApp('emre', `/daily?pid=7&hash=/kayit/${day}&kind=group&part=${column()?.id}`, { daily: Daily });
}

test('percentages without a crew end as entered last, too', async () => {
  await openUnsaved();
  await enter('50');
  server.isOffline = true;
  await press('Tag speichern');
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  server.isOffline = false;
  await enter('70');
  await press('Tag speichern');
  await waitFor(() => expect(lifted()).toBe(70));

  server.isOffline = true;
  await enter('90');
  await press('Tag speichern');
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  await enter('70');
  await press('Tag speichern');
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  server.isOffline = false;
  await act(flush);
  await waitFor(() => expect(screen.queryByText(/^Keine Verbindung/)).toBeNull());
  expect(lifted()).toBe(70);
});

test("a colleague's percentage stays when an own save from before goes out late", async () => {
  await open('emre', `&kind=group&part=${column()?.id}`);
  await enter('50');
  server.isOffline = true;
  await save();
  const marks = server.state.steel(7).marks.group[column()?.id ?? ''];
  Object.assign(marks?.mon_kal ?? {}, { pct: 80 });
  server.isOffline = false;
  await enter('70');
  await save();
  await screen.findByText('Nicht gespeichert: 1');
  await screen.findByText(/^Gespeichert: /);
  expect(lifted()).toBe(80);
});

test("what has gone out is no longer entered: a colleague's later percentage stays", async () => {
  await open('emre', `&kind=group&part=${column()?.id}`);
  await enter('50');
  server.isOffline = true;
  await save();
  await write(' A');
  server.isOffline = false;
  await act(flush);
  await waitFor(() => expect(screen.queryByText(/^Keine Verbindung/)).toBeNull());
  Object.assign(server.state.steel(7).marks.group[column()?.id ?? '']?.mon_kal ?? {}, { pct: 80 });
  await save();
  await screen.findByText(/^Gespeichert: (?!.*geändert)/);
  expect(lifted()).toBe(80);
});

test('without a crew only percentages are saved; a part that has none stays in the form', async () => {
  await openUnsaved();
  await enter('50');
  await userEvent.type(await screen.findByLabelText('Teil suchen'), 'st-1');
  await press(/^ST-1/);
  await press('Tag speichern');
  await screen.findByText(/^Fortschritt gespeichert.*Nicht gespeichert/);
  await screen.findByRole('button', { name: /^ST-1/ });
});

test('two people who are absent wait for a line one beside the other', async () => {
  await open('emre', '/site');
  await note();
  server.isOffline = true;
  for (const name of ['Stefan Oberhofer', 'Murat Yeşilyurt']) {
    await press('Abwesenheit eintragen');
    expect(await screen.findByLabelText('Notiz')).toHaveDisplayValue('');
    await choose(/^Wer\?/, name);
    await userEvent.type(await screen.findByLabelText('Notiz'), `Mit ${name} geklärt`);
    await press('Speichern');
    await screen.findByText(/^Keine Verbindung/);
    await press('Schließen');
    await press('Später senden');
  }
  server.isOffline = false;
  const stored = () => server.received.filter(({ path, status }) => path.includes('a=absence_save') && status === 200);
  for (const n of [1, 2]) {
    await press('Ansehen');
    await press('Seite öffnen');
    await press('Speichern');
    await press('Senden');
    await waitFor(() => expect(stored()).toHaveLength(n));
  }
  expect(stored().map(({ body }) => (body as { note: string }).note)).toEqual([
    'Mit Murat Yeşilyurt geklärt',
    'Mit Stefan Oberhofer geklärt',
  ]);
});

test('an absence that found no line waits with its day, also after the app was closed', async () => {
  const app = await open('emre', '/site');
  await press('Abwesenheit eintragen');
  await userEvent.type(await screen.findByLabelText('Notiz'), 'Grippe');
  server.fail('/api/people.php?a=absence_save', 'lostRequest');
  await press('Speichern');
  await screen.findByText(/^Keine Verbindung/);
  await press('Schließen');
  await press('Später senden');
  await press('Vorheriger Tag');
  await press('Ansehen');
  await press('Seite öffnen');
  expect(await screen.findByLabelText('Notiz')).toHaveDisplayValue('Grippe');
  expect(app.getSearchParams().hash).toContain(date());
  const screens = () => ({ daily: require('../Daily').default });
  await reopenApp('emre', '/', screens, async () => {
    await press('Ansehen');
    await press('Seite öffnen');
    expect(await screen.findByLabelText('Notiz')).toHaveDisplayValue('Grippe');
    await press('Speichern');
    await press('Senden');
    const sent = () => server.received.findLast(({ path }) => path.includes('a=absence_save'));
    await waitFor(() => expect(sent()).toMatchObject({ status: 200, body: { from: date(), note: 'Grippe' } }));
  });
});
