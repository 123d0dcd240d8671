/*
 * Tests the cost page through the whole app against a test server whose records are changed
 * directly. Most figures rest on tenPosts: 5 hours for 10 posts are 0.5 hours each, at 48.00 an
 * hour 24.00 of labour, and 39.00 with the 15.00 that do not depend on the rate.
 */
import { screen } from '@testing-library/react-native';
import { monthShort, today } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press, type } from '@/shell/frame/testing/press';
import { pause, pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import type { Product, Series } from '../../../../standin/serial/records';
import { allSeries, seriesWith } from '../../../../standin/serial/series';
import { lastMonths } from '../base/months';
import Serial from '../Serial';

/**
 * Made anew before each test, so records changed in one do not reach the next. The texts looked
 * for are German, as the server is started with 'de'.
 */
let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = () => openApp('selin', '/serial?id=31&v=cost', { serial: Serial });
/**
 * Looks the series up at each call and gives the server's own record, so an assignment to it
 * changes what the next opening loads.
 */
const stored = () => seriesWith(server.state, 31) as Series;

/** Nothing but ten posts, made on this day in five hours. */
const tenPosts = (date: string): Partial<Series> => ({
  products: stored().products.filter(({ id }) => id === 101),
  made: { [date]: { 101: 10 } },
  hours: [{ date, product_id: 101, person_id: 102, hours: 5 }],
  closed: {},
});

// The same 39.00 has to appear in the week's line, in the product's fold and in the printable
// page, which is fetched separately.
test('a unit costs the same on the screen and on paper', async () => {
  Object.assign(stored(), tenPosts(today()));
  await open();
  await screen.findByText(/^Diese Woche: 10 Stk\. · .* 0,5 · Stückkosten 39,00 €$/);
  await screen.findByText(/^Lohn 24,00 € \(48,00 €\/Std\.\) · Material 11,40 €/);
  await press(/^GP-1100/);
  await screen.findByText('Kosten / Stk. bisher: 39,00 €');
  expect(await (await fetch('/seri_rapor.php?id=31')).text()).toContain('39,00 €');
});

test('a month that is over keeps its hourly rate, and counts hours that come late', async () => {
  const [month = ''] = lastMonths(2);
  Object.assign(stored(), tenPosts(`${month}-15`));
  await open();
  await screen.findByText('Stundensatz: 48,00 €');
  stored().rate = 60;
  stored().hours.push({ date: `${month}-15`, product_id: 101, person_id: 109, hours: 5 });
  await open();
  await screen.findByText('Stundensatz: 60,00 €');
  await choose(/^Monat:/, monthShort(month));
  await screen.findByText(/^Lohn 48,00 € \(48,00 €\/Std\.\)/);
});

// Entering a rate of 20 gives 0.5 × 20 = 10.00 of labour, and 25.00 with the same 15.00 as before.
test('without an hourly rate nothing has a cost, and the page says why', async () => {
  Object.assign(stored(), { ...tenPosts(today()), location: 'gebze' });
  await open();
  await screen.findByText(/^Diese Woche: 10 Stk\. · .* 0,5 · Stückkosten —$/);
  await press('Stundensatz eintragen');
  await type('Stundensatz (€)', '20');
  await pressAll('Speichern');
  await screen.findByText(/^Diese Woche: .* Stückkosten 25,00 €$/);
});

test('a new series asks for its first product, without a panel of nothing', async () => {
  stored().products = [];
  await open();
  await screen.findByText('In dieser Serie gibt es noch kein Produkt.');
  screen.getByRole('button', { name: 'Serie schließen' });
  expect(screen.queryByText('Stückkosten im Verlauf')).toBeNull();
});

// Waits for the rate first; on a page still loading, the missing button would prove nothing.
test('a closed series is not closed again', async () => {
  stored().status = 'closed';
  await open();
  await screen.findByText('Stundensatz: 48,00 €');
  expect(screen.queryByRole('button', { name: 'Serie schließen' })).toBeNull();
});

// Each trend block has this text once, so counting it counts blocks: 6 of 9, then all after the
// press for the other 3. The copies need ids of their own, which serve as React keys.
test('of many products the first stand there, and the others at a press', async () => {
  const [post] = stored().products;
  stored().products = Array.from({ length: 9 }, (_, i) => ({ ...(post as Product), id: 500 + i, code: `P-${i}` }));
  await open();
  await screen.findAllByText('€ / Stk.');
  expect(screen.getAllByText('€ / Stk.')).toHaveLength(6);
  await press('Mehr anzeigen (3)');
  expect(await screen.findAllByText('€ / Stk.')).toHaveLength(9);
});

// The number starts empty because the button has this title just then; with a number it offers to
// edit.
twoPeople('the number of a series', {
  async open() {
    stored().number = '';
    await open();
    await press('Seriennummer eintragen');
    await pause();
  },
  change: () => type(/^Seriennummer \(/, 'S-20'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/serial.php?a=number_save', how),
  rival: () => Object.assign(stored(), { number: 'S-30' }),
  other: () => Object.assign(stored(), { name: 'Handläufe' }),
  // Takes away the first series in the list, so it relies on number 31 standing there. The checks
  // below use `?.` as the record may then be gone.
  remove: () => allSeries(server.state).splice(0, 1),
  hasMine: () => stored()?.number === 'S-20',
  hasRival: () => stored()?.number === 'S-30',
  hasOther: () => stored()?.name === 'Handläufe',
});
