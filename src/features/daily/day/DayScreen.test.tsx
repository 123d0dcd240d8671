import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { flush } from '@/core/offline/queue';
import { useWebDict } from '@/core/server/webDict';
import { openApp } from '@/shell/frame/testing/openApp';
import { useHere } from '@/shell/nav/route';
import { days } from '../../../../standin/daily/days';
import type { Day } from '../../../../standin/daily/records';
import { standinInTest } from '../../../../standin/inTests';
import { DayScreen } from './DayScreen';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) account.lang = 'de';
});

function Host() {
  const { pid, params } = useHere();
  const { ready } = useWebDict('day.', 'hg.', 'common.');
  return ready && <DayScreen pid={pid} first={{ date: params.date ?? '' }} onManual={() => {}} />;
}

/** The last day of the site that waits for approval. */
const booked = () => days(server.state, 7).findLast(({ area, sub }) => area === 'site' && !sub);
const date = () => booked()?.work_date ?? '';
const open = (user: string) => openApp(user, `/daily?pid=7&date=${date()}`, { daily: Host });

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

test('who comes second is asked, and no entry is lost', async () => {
  await open('emre');
  await write(' A');
  server.isOffline = true;
  await save();
  colleague({ note: 'Regen' });
  server.isOffline = false;
  await act(flush);
  await screen.findByText(/^Inzwischen/);
  await press('Zusammenführen');
  await save();
  await screen.findByText(/^Gespeichert: /);
  expect(booked()?.note).toMatch(/^Regen\n.* A$/);
  expect(screen.queryByText(/nicht gesendet/)).toBeNull();
});
