import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { router } from 'expo-router';
import { addDays, addMonths, fmtD } from '@/core/dates';
import { sum } from '@/core/figures';
import { flush } from '@/core/offline/queue';
import { shortNumber } from '@/core/written';
import { disk } from '@/platform/__mocks__/files';
import { docNow } from '@/shared/report/openReport';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { reopenApp } from '@/shell/frame/testing/reopenApp';
import { pause, wake } from '@/shell/frame/testing/twoPeople';
import { days } from '../../../../standin/daily/days';
import type { Day } from '../../../../standin/daily/records';
import { standinInTest } from '../../../../standin/inTests';
import { absencesOf } from '../../../../standin/people/absences';
import { people } from '../../../../standin/people/people';
import { reminders } from '../../../../standin/reminders/reminders';
import Puantaj from './Puantaj';
import { longDay } from './texts';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  disk.clear();
  server = standinInTest('de');
});

/** The last day of the site that waits for approval, or has it. */
const booked = (status: Day['status'] = 'saved') =>
  days(server.state, 7).findLast(day => day.area === 'site' && !day.sub && day.status === status) as Day;

const open = (user: string, { work_date } = booked()) =>
  openApp(user, `/puantaj?pid=7&area=site&gun=1&date=${work_date}`, { puantaj: Puantaj, docview: () => null });

type Node = ReturnType<typeof screen.getByText>;

async function press(name: string | RegExp) {
  const all = await screen.findAllByRole('button', { name, disabled: false });
  await userEvent.press(all.at(-1) as Node);
}

const RADU = 'Radu Ionescu';
const TOMASZ = 'Tomasz Wiśniewski';

const labelOf = (name: string, { work_date } = booked()) => `${name} ${fmtD(work_date)}`;

/** Opens a cell and types over what stands there. */
async function type(name: string, text: string, day = booked()) {
  const label = labelOf(name, day);
  const shown = screen.queryByLabelText(label);
  // An empty one is called like its field.
  if (!shown || shown.props.role === 'button') await press(new RegExp(`^${label}`));
  const input = await screen.findByLabelText(label);
  fireEvent.changeText(input, text);
  return input;
}

/** Leaves the cell with the key for the next one. */
async function enter(...cell: Parameters<typeof type>) {
  const input = await type(...cell);
  await act(async () => fireEvent(input, 'submitEditing'));
}

const changes = () =>
  server.received
    .filter(({ method, path }) => method === 'POST' && path.includes('/api/daily.php'))
    .map(({ path, body }) => [/a=(\w+)/.exec(path)?.[1], body as Record<string, unknown>] as const);

const hoursOf = (worker: string, day = booked()) => day.worker_hours[worker];

test.each([
  ['07.05.2030', '08.05.2030'],
  ['31.05.2030', '01.06.2030'],
])(
  'who has left %s open finds %s in the morning, also without signal: his hours go there',
  async (evening, morning) => {
    const [work_date = '', before = ''] = [morning, evening].map(day => day.split('.').reverse().join('-'));
    jest.useFakeTimers({ now: new Date(`${before}T18:00`) });
    server = standinInTest('de');
    await openApp('emre', '/puantaj?pid=7&area=site', { puantaj: Puantaj });
    await screen.findByRole('button', { name: `${RADU} ${evening}` });
    server.isOffline = true;
    nextMorning();
    await wake();
    await press(`${RADU} ${morning}`);
    await enter(RADU, '8', { work_date } as Day);
    await screen.findByLabelText(`${RADU} ${morning}: 8, Warteschlange`);
    server.isOffline = false;
    await act(flush);
    expect(changes().map(([, { date }]) => date)).toEqual([work_date]);
  },
);

test.each(['2030-12-31T18:00', '2031-01-01T06:00'])(
  'on the first morning of a year the page also opens without signal, with the crew that was loaded on %s',
  async at => {
    jest.useFakeTimers({ now: new Date(at) });
    server = standinInTest('de');
    await openApp('emre', '/', { puantaj: Puantaj });
    act(() => router.push('/puantaj?pid=7&area=site&gun=1&date=2030-12-31'));
    await screen.findByRole('button', { name: new RegExp(`^${RADU} 31.12.2030`) });
    act(() => router.back());
    server.isOffline = true;
    jest.setSystemTime(new Date('2031-01-01T07:00'));
    act(() => router.push('/puantaj?pid=7&area=site&gun=1'));
    await press(`${RADU} 01.01.2031`);
    await enter(RADU, '8', { work_date: '2031-01-01' } as Day);
    await screen.findByLabelText(`${RADU} 01.01.2031: 8, Warteschlange`);
    server.isOffline = false;
    await act(flush);
    expect(changes().map(([, { date }]) => date)).toEqual(['2031-01-01']);
  },
);

test('who has left an unsaved sheet over today finds both as they were in the morning', async () => {
  jest.useFakeTimers({ now: new Date('2030-05-07T18:00') });
  server = standinInTest('de');
  await openApp('emre', '/puantaj?pid=7&area=site', { puantaj: Puantaj });
  await press('Alle 8 Std.');
  await screen.findByText(/^Tagessumme: [1-9]/);
  await press('Leute zuteilen');
  await press('Alle auswählen');
  nextMorning();
  await wake();
  await screen.findByText('Demontage · Dienstag 07.05.2030');
  expect(screen.getAllByRole('checkbox', { checked: true })).not.toHaveLength(0);
});

test('people who wait to be put to work are found again from another day of the other area', async () => {
  const { work_date } = booked();
  await open('markus');
  await press('Leute zuteilen');
  await press('Alle auswählen');
  server.isOffline = true;
  await press('Speichern');
  await press('Schließen');
  await press('Später senden');
  server.isOffline = false;
  await press('Bereich: Baustelle');
  await userEvent.press(screen.getByRole('radio', { name: 'Werkstatt' }));
  await press('Zurück');
  await press('Ansehen');
  await press('Seite öffnen');
  await screen.findByText(`Demontage · ${longDay(work_date)}`);
  await press('Speichern');
  await waitFor(() => expect(changes().at(-1)?.[1]).toMatchObject({ area: 'site', date: work_date }));
});

test('a wrong cell holds its user back, and people who wait are still told of', async () => {
  const before = { work_date: addDays(booked().work_date, -1) } as Day;
  await open('markus');
  await press('Leute zuteilen');
  await press('Alle auswählen');
  server.fail('/api/daily.php?a=assign', 'lostRequest');
  await press('Speichern');
  await press('Schließen');
  await press('Später senden');
  await press('Zurück');
  const input = await type(RADU, '17', before);
  await press('Ansehen');
  await press('Seite öffnen');
  await screen.findByText(/Stunden von 0 bis 16/);
  fireEvent.changeText(input, '');
  await press('Ansehen');
  await press('Seite öffnen');
  await screen.findByText(`Demontage · ${longDay(booked().work_date)}`);
});

test('a foreman goes down the crew, and paging takes along what he has just typed', async () => {
  await open('emre');
  await enter(RADU, '7,25');
  await screen.findByLabelText(labelOf(TOMASZ));
  await enter(TOMASZ, '17');
  await screen.findByText(/^Tomasz Wiśniewski · .*Stunden von 0 bis 16/);
  await press('Zurück');
  expect(await screen.findByLabelText(labelOf(TOMASZ))).toHaveDisplayValue('17');

  await type(TOMASZ, '9.5');
  await press('Zurück');
  await waitFor(() => expect([hoursOf('w107'), hoursOf('w108')]).toEqual([7.25, 9.5]));
  await press('Weiter');
  await screen.findByLabelText(`${labelOf(TOMASZ)}: 9,5`);
});

test('a letter takes the place of hours, and hours that of a letter', async () => {
  await open('emre');
  await enter(RADU, 'k');
  await screen.findByLabelText(`${labelOf(RADU)}: K`);
  await enter(RADU, '6');
  await screen.findByLabelText(`${labelOf(RADU)}: 6`);
  expect(changes().map(([name, { kind, hours }]) => [name, kind ?? hours])).toEqual([
    ['absence_day', 'sick'],
    ['cell', 0],
    ['absence_day', ''],
    ['cell', 6],
  ]);
});

test('without signal hours wait on the phone, outlive the screen and arrive once', async () => {
  const app = await open('emre');
  await screen.findByLabelText(`${labelOf(RADU)}: 8`);
  server.isOffline = true;
  await enter(RADU, '5');
  await screen.findByText(/^Keine Verbindung — Eintrag/);
  await enter(RADU, '5,5');
  await screen.findByLabelText(`${labelOf(RADU)}: 5,5, Warteschlange`);
  app.unmount();

  server.isOffline = false;
  await open('emre');
  await act(flush);
  await screen.findByLabelText(`${labelOf(RADU)}: 5,5`);
  expect(hoursOf('w107')).toBe(5.5);
  expect(changes().map(([, { hours }]) => hours)).toEqual([5.5]);
});

test('hours that were stored behind an error page go back to what they were, also once they have been loaded', async () => {
  await open('emre');
  for (const isLoaded of [false, true]) {
    server.fail('/api/daily.php?a=cell', 'gateway');
    await enter(RADU, '3');
    await waitFor(() => expect(hoursOf('w107')).toBe(3));
    if (isLoaded) await enter(TOMASZ, '5');
    await pause(100);
    await enter(RADU, '8');
    await waitFor(() => expect(hoursOf('w107')).toBe(8));
    await screen.findByLabelText(`${labelOf(RADU)}: 8`);
  }
});

test.each([
  ['5', 9],
  ['k', 10],
] as const)(
  '%s that waited leaves what a colleague has entered meanwhile, until its user has seen it',
  async (text, theirs) => {
    await open('emre');
    await screen.findByLabelText(`${labelOf(RADU)}: 8`);
    server.isOffline = true;
    await enter(RADU, text);
    await screen.findByLabelText(`${labelOf(RADU)}: ${text.toUpperCase()}, Warteschlange`);
    Object.assign(booked(), { saved_by: 'Petra Schönfelder' }).worker_hours.w107 = theirs;
    server.isOffline = false;
    await act(flush);
    await screen.findByText(/nicht gesendet/i);
    await screen.findByLabelText(`${labelOf(RADU)}: ${theirs}`);
    expect([hoursOf('w107'), absencesOf(server.state, 107, booked().work_date)]).toEqual([theirs, []]);
    await enter(RADU, text);
    await waitFor(() => expect(hoursOf('w107')).not.toBe(theirs));
    await waitFor(() => expect(screen.queryByText(/nicht gesendet/i)).toBeNull());
  },
);

test('hours for all that were stored without an answer are no colleague’s', async () => {
  delete booked().worker_hours.w108;
  await open('markus');
  server.fail('/api/daily.php?a=fill8', 'lostReply');
  await press('Alle 8 Std.');
  await press('OK');
  expect(hoursOf('w108')).toBe(8);
  await enter(TOMASZ, '9');
  await waitFor(() => expect(hoursOf('w108')).toBe(9));
});

test('the app was closed since: without signal the sheet says how old it is, has the last entries and takes hours', async () => {
  await open('emre');
  await screen.findByLabelText(`${labelOf(RADU)}: 8`);
  await enter('Stefan Oberhofer', 'k');
  await pause(10);
  const screens = () => ({ puantaj: require('./Puantaj').default });
  await reopenApp('emre', '/', screens, async () => {
    await screen.findByRole('tab', { name: 'Start' });
    server.isOffline = true;
    act(() => require('expo-router').router.push(`/puantaj?pid=7&area=site&gun=1&date=${booked().work_date}`));
    await screen.findByText(/^Server nicht erreichbar — Stand/);
    await screen.findByLabelText(`${labelOf('Stefan Oberhofer')}: K`);
    await enter(RADU, '5');
    await screen.findByLabelText(`${labelOf(RADU)}: 5, Warteschlange`);
  });
});

test('where it finds no line, it leads to the page that takes hours without one', async () => {
  const app = await openApp('emre', '/', { puantaj: Puantaj });
  await screen.findByRole('tab', { name: 'Start' });
  server.isOffline = true;
  act(() => router.push('/puantaj?pid=7&area=site&date=2030-05-03'));
  await press('Tageserfassung öffnen');
  expect([app.getPathname(), app.getSearchParams()]).toEqual(['/daily', { pid: '7', hash: '/kayit/2030-05-03/site' }]);
});

test.each([
  ['8', 'k', [undefined, 'sick']],
  ['K', '6', [6, undefined]],
])('over a cell with %s, which was cleared without signal, comes %s', async (before, text, [hours, kind]) => {
  const day = booked();
  await open('emre');
  if (before === 'K') await enter(RADU, 'k');
  await screen.findByLabelText(`${labelOf(RADU)}: ${before}`);
  await act(flush);
  server.isOffline = true;
  await enter(RADU, '');
  await screen.findByLabelText(`${labelOf(RADU)}, Warteschlange`);
  await enter(RADU, text);
  await screen.findByLabelText(`${labelOf(RADU)}: ${text.toUpperCase()}, Warteschlange`);
  server.isOffline = false;
  await act(flush);
  expect(hoursOf('w107')).toBe(hours);
  expect(absencesOf(server.state, 107, day.work_date)[0]?.kind).toBe(kind);
});

test('the paper holds what has just been typed', async () => {
  await open('emre');
  await type(RADU, '7,25');
  await press('PDF');
  await waitFor(() => expect(/>7,25</.test(docNow()?.html ?? '')).toBe(true));
});

test('an approved day changes only with a reason', async () => {
  const approved = booked('approved');
  await open('markus', approved);
  await enter(RADU, '3', approved);
  await screen.findByText('Grund der Änderung');
  await press('Schließen');
  await screen.findByText(/^Radu Ionescu · .*: Gespeichert ist /);
  expect(changes()).toEqual([]);

  await press('Speichern');
  await screen.findByText('Grund der Änderung');
  await userEvent.type(screen.getAllByLabelText('Grund der Änderung').at(-1) as Node, ' Zettel gefunden ');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(hoursOf('w107', approved)).toBe(3);
  expect(changes()).toEqual([['cell', expect.objectContaining({ reason: 'Zettel gefunden' })]]);
});

test('a change to an approved day can be given up, and asks again only when it is wanted', async () => {
  const approved = booked('approved');
  approved.worker_hours.w107 = 8;
  const app = await open('markus', approved);
  await enter(RADU, '3', approved);
  await press('Schließen');
  await screen.findByText(/^Radu Ionescu · .*: Gespeichert ist 8$/);
  const isAsked = () => screen.queryByText('Grund der Änderung') !== null;

  // The app takes no second tap for the same page at once, and the clock of the test before may have been ahead.
  jest.setSystemTime(Date.now() + 600_000);
  await press('PDF');
  await waitFor(() => expect(app.getPathname()).toBe('/docview'));
  expect([isAsked(), />3</.test(docNow()?.html ?? '')]).toEqual([false, false]);
  act(() => router.back());
  await press('Zurück');
  expect(isAsked()).toBe(false);
  await press('Weiter');
  expect(await screen.findByLabelText(labelOf(RADU, approved))).toHaveDisplayValue('3');

  await press('Speichern');
  await press('Schließen');
  await press('Verwerfen');
  await screen.findByLabelText(`${labelOf(RADU, approved)}: 8`);
  expect([changes(), hoursOf('w107', approved)]).toEqual([[], 8]);
});

test('what a colleague has entered meanwhile is replaced only on purpose', async () => {
  await open('emre');
  const input = await type(RADU, '6');
  booked().worker_hours.w107 = 9;
  await enter(TOMASZ, '6,5');
  await waitFor(() => expect(hoursOf('w108')).toBe(6.5));
  const total = sum(Object.values(booked().worker_hours), hours => hours);
  await screen.findByText(new RegExp(`^Tagessumme: ${shortNumber(total)}\\b`));
  fireEvent(input, 'blur');
  await screen.findByText(/^Radu Ionescu · .*: 9$/);
  expect(hoursOf('w107')).toBe(9);
  await press('Speichern');
  await waitFor(() => expect(hoursOf('w107')).toBe(6));
});

test('in a sheet that has long been open a colleague’s hours show before they are replaced', async () => {
  await open('emre');
  await screen.findByLabelText(`${labelOf(RADU)}: 8`);
  booked().worker_hours.w107 = 9;
  await act(() => jest.advanceTimersByTimeAsync(61_000));
  const input = await type(RADU, '6');
  const total = sum(Object.values(booked().worker_hours), hours => hours);
  await screen.findByText(new RegExp(`^Tagessumme: ${shortNumber(total)}\\b`));
  fireEvent(input, 'blur');
  await screen.findByText(/^Radu Ionescu · .*: 9$/);
  expect(hoursOf('w107')).toBe(9);
});

test('what can’t be saved holds back the approval and the way out', async () => {
  const app = await open('markus');
  await enter(RADU, '17');
  await press('Freigeben');
  await screen.findByText('Vorgang nicht abgeschlossen');
  await press('OK');
  act(() => router.back());
  await press('Abbrechen');
  expect([app.getPathname(), booked().status]).toEqual(['/puantaj', 'saved']);

  server.fail('/api/daily.php?a=cell', 'broken');
  await enter(RADU, '4');
  await screen.findByText(/^Radu Ionescu · .*Serverfehler/);
  // It goes out with the next try, and before the approval.
  const day = booked();
  await press('Freigeben');
  await waitFor(() => expect([hoursOf('w107', day), day.status]).toEqual([4, 'approved']));
});

test.each(['Freigeben', 'Gezeigte Tage freigeben'])(
  'hours that were changed since are not approved unseen: %s',
  async name => {
    const day = booked();
    await open('markus');
    await screen.findByLabelText(`${labelOf(RADU)}: 8`);
    day.worker_hours.w107 = 9;
    await press(name);
    await screen.findByText('Inzwischen hat jemand anderes gespeichert');
    await press('OK');
    await screen.findByLabelText(`${labelOf(RADU)}: 9`);
    expect(day.status).toBe('saved');
    await press(name);
    if (name !== 'Freigeben') await press('Freigeben');
    await waitFor(() => expect(day.status).toBe('approved'));
  },
);

test('of the days on screen an approver meets those that wait', async () => {
  await open('markus');
  const { work_date } = booked();
  await press('Gezeigte Tage freigeben');
  await press('Abbrechen');
  expect(booked().work_date).toBe(work_date);
  await press('Gezeigte Tage freigeben');
  await press('Freigeben');
  await waitFor(() => expect(booked().work_date).not.toBe(work_date));
  await press('Gezeigte Tage freigeben');
  await screen.findByText('Kein Tag wartet auf Freigabe.');
});

test('the hours of a day are split over kinds of work, and the day is closed', async () => {
  const app = await open('emre');
  const day = booked();
  const dismantled = () => day.entries.filter(({ type_key }) => type_key === '_demontaj');
  await press('Leute zuteilen');
  await userEvent.press(await screen.findByRole('checkbox', { name: new RegExp(RADU) }));
  fireEvent.changeText(screen.getByLabelText(`${RADU} Stunden`), '3');
  server.fail('/api/daily.php?a=assign', 'lostRequest');
  await press('Speichern');
  await screen.findByRole('alert');
  expect(screen.getByLabelText(`${RADU} Stunden`)).toHaveDisplayValue('3');
  await press('Speichern');
  await waitFor(() => expect(dismantled()).toEqual([expect.objectContaining({ worker_id: 'w107', hours: 3 })]));
  await press(`${RADU} entfernen`);
  await waitFor(() => expect(dismantled()).toEqual([]));

  await enter(RADU, '');
  server.fail('/api/daily.php?a=fill8', 'lostRequest');
  await press('Alle 8 Std.');
  await screen.findByText(/^Keine Verbindung.* Sie können die Stunden auch einzeln eintragen/);
  await press('OK');
  await press('Alle 8 Std.');
  await screen.findByText(/^Eingetragen für/);
  expect(hoursOf('w107')).toBe(8);

  await press('Später erinnern');
  await screen.findByText(/^Erinnerung am/);
  expect(reminders(server.state).at(-1)?.note).toContain(`/puantaj.php?pid=7&date=${day.work_date}&area=site`);
  await press('Tag fertig');
  await press('OK');
  await waitFor(() => expect(app.getPathname()).toBe('/project'));
});

test('where nobody is in the team, there is only the way to add some', async () => {
  const day = booked();
  days(server.state, 7).splice(0);
  for (const person of people(server.state)) person.teams = [];
  await open('markus', day);
  await screen.findByText('Für diesen Bereich steht niemand im Team.');
  screen.getByRole('button', { name: 'Person hinzufügen' });
  expect(screen.queryByRole('button', { name: /freigeben|8 Std|^Wie am|Tag fertig/i })).toBeNull();
});

test('whoever may only read sees the month, page by page', async () => {
  await open('friederike');
  await press(/^Ansicht/);
  await userEvent.press(screen.getByRole('radio', { name: 'Monat' }));
  const { work_date } = booked();
  expect(screen.queryByText(/Monteur/)).toBeNull();
  await press(new RegExp(`^${labelOf(RADU)}`));
  await screen.findByText(/ · Monteur$/);
  expect(screen.queryByRole('button', { name: 'Urlaub' })).toBeNull();
  expect(screen.queryByLabelText(labelOf(RADU))).toBeNull();
  server.fail('/api/daily.php?a=puantaj', 'broken');
  await press('Zurück');
  await press('Erneut versuchen');
  const before = addMonths(`${work_date.slice(0, 7)}-01`, -1);
  await screen.findByRole('button', { name: new RegExp(`^${RADU} ${fmtD(before)}`) });
});

// The last one: its run of the app keeps what waits.
test('hours whose answer got lost are no colleague’s, also once the app was closed and others took their place', async () => {
  await open('emre');
  await screen.findByLabelText(`${labelOf(RADU)}: 8`);
  server.fail('/api/daily.php?a=cell', 'lostReply');
  await enter(RADU, '5');
  server.isOffline = true;
  await enter(RADU, '6');
  await pause();
  expect(hoursOf('w107')).toBe(5);
  const screens = () => ({ puantaj: require('./Puantaj').default });
  server.isOffline = false;
  await reopenApp('emre', '/', screens, async () => {
    server.isOffline = true;
    act(() => require('expo-router').router.push(`/puantaj?pid=7&area=site&gun=1&date=${booked().work_date}`));
    await enter(RADU, '7');
    server.isOffline = false;
    await act(require('@/core/offline/queue').flush);
    await waitFor(() => expect(hoursOf('w107')).toBe(7));
  });
});
