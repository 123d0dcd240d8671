import { screen, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import type { Series } from '../../../../standin/serial/records';
import { allSeries, seriesWith } from '../../../../standin/serial/series';
import Serial from '../Serial';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  // In German, which is why the tests look for German words, and write 48,00 with a comma.
  server = standinInTest('de');
  // An account that still has to change its password would be held up by that before it reaches
  // the series.
  for (const account of server.state.users) account.must_change_pw = false;
});

const open = (user: string, query = '', id = 31) =>
  openApp(user, `/serial?id=${id}&v=setup${query}`, { serial: Serial });
/**
 * The cast hides that there may be no such series. After a remove the result is undefined, hence
 * the ?. in the questions further down.
 */
const stored = (id = 31) => seriesWith(server.state, id) as Series;
/**
 * Counts requests that reached the server by their operation, so a test can show that none was
 * made.
 */
const sent = (operation: string) => server.received.filter(({ path }) => path.includes(`a=${operation}`));
/**
 * With lostRequest the server never does the deed; with lostReply it does, but the app doesn't
 * hear of it. The second is where a careless repeat would do it twice.
 */
const lose = (operation: string, how: 'lostRequest' | 'lostReply') =>
  server.fail(`/api/serial.php?a=${operation}`, how);

test('a new series is set up from nothing to its first request', async () => {
  await openApp('markus', '/serial?new=1', { serial: Serial });
  await type('Name', 'Gitterroststufen');
  await press('Serie anlegen');
  await press('2. Verantwortliche', 'tab');
  // The test has added nobody: whoever creates a series is already responsible for it.
  await screen.findByRole('button', { name: 'Markus Brandstätter entfernen' });
  await press('3. Produkte', 'tab');
  await press('Produkt hinzufügen');
  await type('Kürzel', 'GRS-800');
  await press('Speichern');
  await press('4. Preise', 'tab');
  await press('Bearbeiten: GRS-800');
  await type('Material / Stk. (€)', '14,20');
  await press('Speichern');
  await screen.findByText(/^Material 14,20 €/);

  await press('Anforderungen', 'tab');
  await press('Anforderung anlegen');
  await type(/^GRS-800/, '24');
  await pressAll(/^Gebraucht bis/, 'Heute', 'Anforderung senden');
  // The new series is expected at the end of the list. Only the named fields are compared below,
  // so others may be added without breaking this.
  const [series] = allSeries(server.state).slice(-1);
  expect(series).toMatchObject({
    name: 'Gitterroststufen',
    products: [{ code: 'GRS-800', mat_cost: 14.2 }],
    requests: [{ st: 'yeni', lines: [{ qty: 24 }] }],
  });
});

test('people become responsible and are taken back, also over a bad line', async () => {
  await open('markus', '&step=resp');
  await screen.findByText('Automatisch nach dem Fertigungsort: Werkstatt Regensburg.');
  // The first press opens the sheet, the second tries to send it with nobody chosen.
  await pressAll('Person hinzufügen', 'Person hinzufügen');
  await screen.findByText('Bitte zuerst eine Person wählen.');
  await type('Name, Firma oder Rolle suchen', 'SCHONF');
  await press(/^Petra Schönfelder/, 'radio');
  lose('resp_add', 'lostReply');
  // Pressed twice because the first reply is lost. Person 4 must still be stored once, not twice.
  await pressAll('Person hinzufügen', 'Person hinzufügen');
  expect(stored().resp.ka).toEqual([12, 4]);

  await press('Petra Schönfelder entfernen');
  await press('Abbrechen');
  expect(stored().resp.ka).toEqual([12, 4]);
  // Here the first removal never arrives: OK puts the error away, and the whole way through the
  // question is taken again.
  lose('resp_del', 'lostRequest');
  await pressAll('Petra Schönfelder entfernen', 'Löschen', 'OK', 'Petra Schönfelder entfernen', 'Löschen');
  expect(stored().resp.ka).toEqual([12]);

  // Taking one away from the workshop role also switches it from automatic to chosen by hand.
  await pressAll('Jonas Reuter entfernen', 'Löschen');
  await screen.findByText('Von Hand gewählt (Werkstatt Regensburg).');
  expect(screen.queryByRole('button', { name: 'Jonas Reuter entfernen' })).toBeNull();
  await press('Automatisch bestimmen');
  // Set between the two presses: the first only opens the question, whose confirming button bears
  // the same words, and the second sends.
  lose('resp_auto', 'lostReply');
  await press('Automatisch bestimmen');
  await screen.findByRole('button', { name: 'Jonas Reuter entfernen' });
});

test('the hourly rate takes only numbers, and left empty it is that of the workshop', async () => {
  await open('selin', '&step=prices');
  await screen.findByText('Stundensatz: 48,00 €');
  await press('Stundensatz eintragen');
  // Ends in a letter o, not a zero. It has to be refused before anything is sent.
  await type('Stundensatz (€)', '5o');
  await pressAll('Speichern');
  await screen.findByText('Gültige Zahl eingeben: Stundensatz (€)');
  expect(sent('rate_save')).toHaveLength(0);
  // A point is taken as well as a comma.
  await retype('Stundensatz (€)', '52.50');
  await pressAll('Speichern');
  await screen.findByText('Stundensatz: 52,50 €');
  expect(stored().rate).toBe(52.5);
  await press('Stundensatz eintragen');
  // A blank counts as empty, so the rate falls back to 48.
  await retype('Stundensatz (€)', ' ');
  await pressAll('Speichern');
  await screen.findByText('Stundensatz: 48,00 €');
});

test('a series is closed after a question that names its stock', async () => {
  await open('selin', '&step=close');
  await screen.findByText(/^Offene Anforderungen: 4/);
  await press('Serie schließen');
  await screen.findByText('Die Serie schließen? Auf Lager: 140 Stk. · 212,5 kg');
  // This only puts the sheet away, as the status below shows; the button that ends the series says
  // 'Serie schließen'.
  await press('Schließen');
  expect(stored().status).toBe('active');
  await press('Serie schließen');
  // The stock changes on the server while the question is open. The next press must not close the
  // series on the old figure, but ask again with 96.
  Object.assign(stored().products[0] ?? {}, { stock: 96 });
  await pressAll('Serie schließen');
  expect(stored().status).toBe('active');
  await screen.findByText(/Auf Lager: 96 Stk\./);
  // Once the request is lost and once the reply. After the second the series is already closed on
  // the server, and the app has to find that out.
  lose('close', 'lostRequest');
  await pressAll('Serie schließen');
  lose('close', 'lostReply');
  await pressAll('Serie schließen');
  await screen.findByText(/^Diese Serie ist geschlossen\./);
  expect(stored().status).toBe('closed');
  expect(screen.queryByRole('button', { name: 'Serie schließen' })).toBeNull();
});

test('the workshop reads the setup and changes its products', async () => {
  // This account has no prices tab, so Setup falls back to the first one, and that is why the name
  // field can be checked here.
  await open('jonas', '&step=prices');
  await screen.findByText(/ändert nur die Leitung/);
  expect(screen.getByLabelText('Name *').props.editable).toBe(false);
  expect(screen.getByRole('tab', { name: '3. Produkte' })).toBeTruthy();
  expect(screen.queryByRole('tab', { name: /Preise|Abschluss/ })).toBeNull();
  await press('2. Verantwortliche', 'tab');
  expect(screen.queryByRole('button', { name: /entfernen|hinzufügen/ })).toBeNull();
  await press('3. Produkte', 'tab');
  // Products may be edited from the workshop's view even though the rest of the setup is
  // read-only.
  await screen.findByRole('button', { name: 'Produkt hinzufügen' });
});

test('what is typed outlives another tab, and leaving it is asked about', async () => {
  await open('selin', '&new=1');
  await screen.findByText(/^Die Serie ist angelegt/);
  await retype('Name *', 'Geländer');
  await press('3. Produkte', 'tab');
  await press('Anforderungen', 'tab');
  // Going to another page of the series asks first, as there is an unsaved name; this answer
  // stays. Changing tabs within the setup didn't ask.
  await press('Abbrechen');
  await press('1. Daten', 'tab');
  await waitFor(() => expect(screen.getByLabelText('Name *').props.value).toBe('Geländer'));
  await retype('Name *', ' ');
  await pressAll('Speichern');
  await screen.findByText('Bitte einen Namen eintragen.');
});

/** What else a colleague does meanwhile. */
const around = {
  // Touches a field that none of the cases below edits, so it must survive their saving.
  other: () => Object.assign(stored(), { number: 'S-11' }),
  hasOther: () => stored()?.number === 'S-11',
  // Takes the first series of the list, which therefore has to be the one that open() shows.
  remove: () => allSeries(server.state).splice(0, 1),
};

twoPeople('the data of a series', {
  ...around,
  open: () => open('selin').then(() => pause()),
  change: () => retype('Name *', 'Geländer'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => lose('setup_info', how),
  rival: () => Object.assign(stored(), { name: 'Handläufe' }),
  hasMine: () => stored()?.name === 'Geländer',
  hasRival: () => stored()?.name === 'Handläufe',
});

twoPeople('the hourly rate of a series', {
  ...around,
  async open() {
    await open('selin', '&step=prices');
    await press('Stundensatz eintragen');
  },
  change: () => type('Stundensatz (€)', '52,50'),
  save: () => pressAll('Speichern'),
  fail: how => lose('rate_save', how),
  rival: () => Object.assign(stored(), { rate: 50 }),
  hasMine: () => stored()?.rate === 52.5,
  hasRival: () => stored()?.rate === 50,
});

/** Who did it, if it is done: a colleague's deed is the same, and only the history tells them apart. */
const doneBy = (name: string, isDone?: boolean) => !!isDone && stored().log[0]?.by === name;
/**
 * Put in place of the stored log by the rivals below; doneBy reads nothing but its name.
 */
const log = [{ words: ['', '', ''], by: 'Markus Brandstätter', at: '2030-05-03 14:07' }];

const isAdded = () => stored()?.resp.ka.includes(4);

twoPeople('one more who is responsible', {
  ...around,
  open: () => open('selin', '&step=resp').then(() => pause()),
  async change() {
    await pressAll('Person hinzufügen');
    await press(/^Petra Schönfelder/, 'radio');
  },
  // The sheet's button has the same name as the one that opened it in change().
  save: () => pressAll('Person hinzufügen'),
  fail: how => lose('resp_add', how),
  rival: () => Object.assign(stored(), { resp: { ...stored().resp, ka: [12, 4] }, log }),
  hasMine: () => doneBy('Selin Aydın', isAdded()),
  hasRival: () => doneBy('Markus Brandstätter', isAdded()),
  canRepeat: false,
});

/**
 * Compared with false and not negated: if the series is gone the chain gives undefined, and that
 * must not pass for a person taken back.
 */
const isTaken = () => stored()?.resp.ka.includes(12) === false;

twoPeople('one who is taken back', {
  ...around,
  open: () => open('selin', '&step=resp'),
  change: () => press('Ingrid Löwenstein entfernen'),
  // Answers the question that change() brought up; nothing is sent before.
  save: () => pressAll('Löschen'),
  fail: how => lose('resp_del', how),
  rival: () => Object.assign(stored(), { resp: { ...stored().resp, ka: [] }, log }),
  hasMine: () => doneBy('Selin Aydın', isTaken()),
  hasRival: () => doneBy('Markus Brandstätter', isTaken()),
  canRepeat: false,
});

const isClosed = () => stored()?.status === 'closed';

twoPeople('the end of a series', {
  ...around,
  open: () => open('selin', '&step=close'),
  change: () => press('Serie schließen'),
  // The second press of that name, now on the sheet.
  save: () => pressAll('Serie schließen'),
  fail: how => lose('close', how),
  rival: () => Object.assign(stored(), { status: 'closed', log }),
  hasMine: () => doneBy('Selin Aydın', isClosed()),
  hasRival: () => doneBy('Markus Brandstätter', isClosed()),
  canRepeat: false,
});
