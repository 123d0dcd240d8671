import { screen, waitFor } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import type { Series } from '../../../../standin/serial/records';
import { seriesWith } from '../../../../standin/serial/series';
import Serial from '../Serial';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  // Each test gets a fresh server, so changed states and stock do not reach the next one. The
  // texts looked for are German because of 'de'.
  server = standinInTest('de');
  for (const account of server.state.users) account.must_change_pw = false;
});

/**
 * `query` is appended as it stands, so it has to begin with '&', as in '&r=5'.
 */
const open = (user: string, query = '') => openApp(user, `/serial?id=31&v=req${query}`, { serial: Serial });
const series = () => seriesWith(server.state, 31) as Series;
/**
 * Gives the server's own object, not a copy: assigning to it changes what the page reads next.
 */
const stored = (id: number) => series().requests.find(each => each.id === id);
/**
 * Looks at the first product alone, which is the one whose stock the tests follow.
 */
const stock = () => series().products[0]?.stock;
/**
 * The closing '&' makes the name match to its end, so an operation that merely begins with the
 * same letters is not counted.
 */
const sent = (operation: string) => server.received.filter(({ path }) => path.includes(`a=${operation}&`));

test('what the workshop packs leaves the stock once, and comes back when it is cancelled', async () => {
  await open('jonas', '&r=5');
  await press('Termin zusagen');
  await screen.findByText('Bitte wählen, wann es fertig ist.');
  await pressAll('OK', /^Fertig am/, 'Heute', 'Termin zusagen');
  expect(stored(5)).toMatchObject({ st: 'plan', plan: today() });

  // The server books the package, but its reply gets lost. The page must find out that the deed is
  // done instead of sending it again.
  server.fail('/api/serial.php?a=req_ship', 'lostReply');
  await pressAll('Verpacken');
  await screen.findByText('LP-017 ist verpackt.');
  // One request took the 48 pieces, so 92 are left. A second booking would show in both figures.
  expect([stock(), sent('req_ship').length]).toEqual([140 - 48, 1]);

  // The first round backs out at the question and must change nothing. In the second, the same
  // label is pressed twice: once for the deed and once to confirm it.
  await pressAll('Lieferung stornieren', 'Abbrechen');
  expect(stored(5)?.st).toBe('hazir');
  await pressAll('Lieferung stornieren', 'Lieferung stornieren');
  expect([stored(5)?.st, stock()]).toEqual(['iptal', 140]);
  expect(screen.queryByRole('button', { name: /^LA-005/ })).toBeNull();
});

test('what a colleague has sent meanwhile is neither sent again nor cancelled', async () => {
  await open('jonas', '&r=3');
  await screen.findByRole('button', { name: 'Ist unterwegs' });
  // The colleague's change is made on the server while the page still shows the old state. The
  // press then succeeds without sending, because what it wants is already so.
  Object.assign(stored(3) ?? {}, { st: 'yolda' });
  await press('Ist unterwegs');
  await screen.findByText('Als unterwegs gemeldet.');

  Object.assign(stored(3) ?? {}, { st: 'hazir' });
  await open('jonas', '&r=3');
  await press('Lieferung stornieren');
  // Changed between the question and its confirmation, the moment at which a check made only on
  // opening would be too late.
  Object.assign(stored(3) ?? {}, { st: 'yolda' });
  await pressAll('Lieferung stornieren', 'OK');
  await screen.findByText('Unterwegs mit LP-016');
  // Neither operation reached the server, and the stock is untouched.
  expect([sent('req_send'), sent('req_cancel'), stock()]).toEqual([[], [], 140]);

  // What the site has written last is read before its goods go elsewhere.
  Object.assign(stored(3) ?? {}, { st: 'hazir' });
  await open('jonas', '&r=3');
  await press('Lieferung stornieren');
  // The comment arrives while the question is open, so confirming shows it first and the request
  // stays 'hazir'.
  note(3)();
  await press('Lieferung stornieren');
  await screen.findByText(/gespeichert · Danke$/);
  expect(stored(3)?.st).toBe('hazir');
});

test('what the stock does not cover cannot be packed', async () => {
  await open('jonas', '&r=4');
  // The text states the shortfall, and the button to pack is missing altogether.
  await screen.findByText('40 Stk. noch zu fertigen');
  expect(screen.queryByRole('button', { name: 'Verpacken' })).toBeNull();
});

test('a comment stays with its request, and is stored once', async () => {
  await open('jonas', '&r=5');
  await type('Kommentare', 'Kommt in zwei Bunden');
  await press(/^LA-004/);
  await screen.findByText('Verzinkerei braucht bis Donnerstag.');
  expect(screen.getByLabelText('Kommentare')).toHaveDisplayValue('');
  await press(/^LA-005/);
  // First the request never reaches the server, then it arrives but the reply is lost. The last
  // press must recognise the stored comment and just clear the field.
  server.fail('/api/serial.php?a=req_comment', 'lostRequest');
  await pressAll('Senden', 'OK');
  server.fail('/api/serial.php?a=req_comment', 'lostReply');
  await pressAll('Senden', 'OK', 'Senden');
  await waitFor(() => expect(screen.getByLabelText('Kommentare')).toHaveDisplayValue(''));
  // toMatchObject also compares the length of arrays, so a comment stored twice would fail here.
  expect(stored(5)?.cm).toMatchObject([{ text: 'Kommt in zwei Bunden' }]);
  expect(stored(4)?.cm).toHaveLength(1);
});

test('a comment that finds no line leads back to its request', async () => {
  await open('jonas');
  await press(/^LA-004/);
  await type('Kommentare', 'Kommt in zwei Bunden');
  server.fail('/api/serial.php?a=req_comment', 'lostRequest');
  // The failure is met while another request is chosen. The two last presses follow the notice
  // back to LA-004, where the text must still be in the field.
  await pressAll('Senden', 'OK', /^LA-005/, 'Ansehen', 'Seite öffnen');
  expect(screen.getByLabelText('Kommentare')).toHaveDisplayValue('Kommt in zwei Bunden');
  await pressAll('Senden');
  expect(stored(4)?.cm.at(-1)).toMatchObject({ text: 'Kommt in zwei Bunden' });
});

test('managers see cancelled requests too, and each sees what a link names', async () => {
  await open('selin', '&r=6');
  await screen.findByRole('button', { name: /^LA-006/, selected: true });
  expect(screen.queryByRole('button', { name: 'Verpacken' })).toBeNull();
  // LA-006 is cancelled and was listed because the link names it; under the tab for finished ones
  // it is no longer there.
  await press('Erledigt');
  await screen.findByRole('button', { name: /^LA-001/, selected: true });
  expect(screen.queryByRole('button', { name: /^LA-006/ })).toBeNull();
  await press('Alle');
  await press(/^LA-005/);
  expect(screen.queryByRole('button', { name: 'Termin zusagen' })).toBeNull();
});

test('a site sees what there is, writes to the workshop and counts what arrives', async () => {
  await open('emre');
  await screen.findByText('≈ 506 Stk.', { exact: false });
  expect(screen.queryByLabelText('Kommentare')).toBeNull();
  // That of the last request: the first one.
  await press('Kommentar schreiben');
  await type('Kommentare', 'x');
  await retype('Kommentare', 'Tor 2 ist gesperrt');
  await press('Senden');
  await screen.findByText('Tor 2 ist gesperrt');
  expect(stored(1)?.cm.at(-1)).toMatchObject({ by_name: 'Emre Çağlayan', text: 'Tor 2 ist gesperrt' });

  // Saved without touching the field: the 36 stored comes from the amount the sheet fills in by
  // itself.
  await pressAll('Annehmen', 'Speichern');
  await screen.findByText('Wareneingang gespeichert.');
  expect(stored(2)).toMatchObject({ st: 'teslim', lines: [{ got: 36 }] });
  expect(screen.queryByRole('button', { name: 'Annehmen' })).toBeNull();
});

test('nobody books or reads what another site has asked for', async () => {
  await open('emre');
  await screen.findByText(/Meine Anforderungen/);
  expect(screen.queryByText('LA-003')).toBeNull();
  // Calls the server directly, since the page offers no button for a request it does not list. The
  // refusal has to come from the server.
  for (const operation of ['req_receive', 'req_comment']) {
    const body = JSON.stringify({ rid: 3, got: {}, text: 'x' });
    const reply = await fetch(`/api/serial.php?a=${operation}&id=31`, { method: 'POST', body });
    expect(reply.status).toBe(403);
  }
});

test('a day that is over is no promise', async () => {
  await open('jonas', '&r=5');
  await pressAll(/^Fertig am/, 'Heute');
  // Today was a valid choice when it was picked and is past by the time it is sent, so the page
  // must ask again and leave the state at 'yeni'.
  nextMorning();
  await press('Termin zusagen');
  await screen.findByText('Bitte wählen, wann es fertig ist.');
  expect(stored(5)?.st).toBe('yeni');
});

/**
 * Returns a function so that the deletion happens when twoPeople calls it, not while the cases are
 * being set up.
 */
const remove = (id: number) => () => {
  series().requests = series().requests.filter(each => each.id !== id);
};
/**
 * Adds someone else's comment, a change that leaves the state and the dates of the request alone.
 */
const note = (id: number) => () => {
  stored(id)?.cm.push({ by_name: 'Emre Çağlayan', at: `${today()} 08:00`, text: 'Danke' });
};
const hasNote = (id: number) => () => !!stored(id)?.cm.some(({ text }) => text === 'Danke');

twoPeople('a ready day', {
  async open() {
    await open('jonas', '&r=5');
    await screen.findByRole('button', { name: 'Verpacken' });
  },
  change: () => pressAll(/^Fertig am/, 'Heute'),
  // The label depends on whether a day has been promised already, so either wording is accepted.
  save: () => pressAll(/^Termin (zusagen|ändern)$/, 'OK'),
  fail: how => server.fail('/api/serial.php?a=req_plan', how),
  // A day far from today, so the stored date alone tells whose promise has won.
  rival: () => Object.assign(stored(5) ?? {}, { st: 'plan', plan: '2040-01-02' }),
  other: note(5),
  remove: remove(5),
  hasMine: () => stored(5)?.plan === today(),
  hasRival: () => stored(5)?.plan === '2040-01-02',
  hasOther: hasNote(5),
});

twoPeople('a package', {
  async open() {
    await open('jonas', '&r=5');
    await screen.findByRole('button', { name: 'Verpacken' });
  },
  // Packing has nothing to fill in, so there is no change to make before saving.
  change: async () => {},
  save: () => pressAll('Verpacken', 'OK'),
  fail: how => server.fail('/api/serial.php?a=req_ship', how),
  // The rival's package has a number of its own: LP-099 against LP-017 shows which of the two was
  // stored.
  rival: () => Object.assign(stored(5) ?? {}, { st: 'hazir', pk: 'LP-099', eta: '2040-01-02' }),
  other: note(5),
  remove: remove(5),
  hasMine: () => stored(5)?.pk === 'LP-017',
  hasRival: () => stored(5)?.pk === 'LP-099',
  hasOther: hasNote(5),
  canRepeat: false,
});
