import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { store } from '@/core/deviceStore';
import { OtherScreen } from '@/shell/frame/testing/OtherScreen';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, type } from '@/shell/frame/testing/press';
import { wake } from '@/shell/frame/testing/twoPeople';
import { push } from '@/shell/links/go';
import { standinInTest } from '../../../../standin/inTests';
import { allPurchases, purchase } from '../../../../standin/purchasing/purchases';
import Purchase from './Purchase';

// Nothing has a size in a test: this phone shows the whole list at once.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const sized = (width: number, height: number) => () => ({ x: 0, y: 0, width, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: sized(400, 9000),
    measureFirstChildLayout: sized(400, 9000),
    measureItemLayout: sized(400, 100),
  };
});

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest('de');
  await store.del('p5_buy_tab');
  await store.del('p5_buy_mine');
});

const open = (user: string, query = '') =>
  openApp(user, `/purchase${query}`, { purchase: Purchase, purchasedetail: OtherScreen });
const pathname = (app: Awaited<ReturnType<typeof open>>) => app.getPathnameWithParams();

test('a project manager rejects several requests, and a colleague has ordered one of them meanwhile', async () => {
  server.fail('/api/buy.php?a=boot', 'lostRequest');
  jest.spyOn(AppState, 'addEventListener');
  await open('markus', '?pid=7&tab=open');
  await press('Erneut versuchen');
  for (const id of [428, 430, 431]) {
    await userEvent.press(await screen.findByRole('checkbox', { name: new RegExp(`ST-${id}`) }));
  }
  await press('Auswahl ablehnen');
  await screen.findByText('Anforderungen ablehnen: 3');
  await press('Auswahl ablehnen');
  await screen.findByText(/^Bitte .*/);
  await userEvent.type(screen.getByLabelText('Grund'), 'Doppelt');

  Object.assign(purchase(server.state, 430), { title: 'Eilt: Kran steht', need: '2030-05-02' });
  // The list loads behind the sheet.
  await wake();
  await press('Auswahl ablehnen');
  await screen.findByText('ST-430: Inzwischen hat jemand anderes gespeichert · Eilt: Kran steht · 02.05.2030');
  expect(purchase(server.state, 431).st).not.toBe('rej');

  purchase(server.state, 428).st = 'ord';
  server.fail('/api/buy.php?a=reject_many', 'lostReply');
  await press('Auswahl ablehnen');
  await screen.findByText(/^Keine Verbindung/);
  await userEvent.press(screen.getAllByRole('button', { name: 'Schließen' })[0] as ReactTestInstance);
  await press('Abbrechen');
  expect(screen.getByLabelText('Grund').props.value).toBe('Doppelt');
  await press('Auswahl ablehnen');
  await screen.findByText('Abgelehnt: 2. Inzwischen geändert, übersprungen: 1.');
  expect([428, 430, 431].map(id => purchase(server.state, id).st)).toEqual(['ord', 'rej', 'rej']);
});

test.each([
  ['emre', 'mine'],
  ['okan', 'ord'],
])('%s reads of an order that it is late only when it is', async (user, tab) => {
  const all = allPurchases(server.state);
  all.splice(0, all.length, purchase(server.state, 421));
  const texts = () => screen.queryAllByText(/überfällig|zu spät|Vertretung|Ebene/i);
  await open(user, `?pid=7&tab=${tab}`);
  await screen.findByText(/^HV-Schrauben/);
  expect(texts()).toHaveLength(0);
  Object.assign(purchase(server.state, 421).ord ?? {}, { eta: '2026-01-02' });
  purchase(server.state, 421).upd += 1;
  await act(() => jest.advanceTimersByTimeAsync(46_000));
  await waitFor(() => expect(texts()).toHaveLength(1));
});

test('a buyer sees his projects or all of them, and goes on to order', async () => {
  const app = await open('okan', '?status=approved');
  await press('Alle');
  await userEvent.press(screen.getByRole('tab', { name: /^Bestellt/ }));
  await press('Bestellliste');
  await press('Abbrechen');
  await userEvent.press(screen.getByRole('tab', { name: /^Bestellen/ }));
  await userEvent.press((await screen.findAllByRole('button', { name: 'Bestellen' }))[0] as ReactTestInstance);
  expect(pathname(app)).toMatch(/^\/purchasedetail\?(pid|serial)=\d+&id=\d+$/);
  expect([store.getNow('p5_buy_tab'), store.getNow('p5_buy_mine')]).toEqual(['saord', '0']);
});

test('what a colleague does shows within a minute, but not while something is being decided', async () => {
  await open('markus', '?pid=7&tab=open');
  const reject = (id: number) => Object.assign(purchase(server.state, id), { st: 'rej', upd: 99 });
  const wait = () => act(() => jest.advanceTimersByTimeAsync(46_000));
  await screen.findByText('Trapezblech 85/280');
  reject(425);
  await wait();
  await waitFor(() => expect(screen.queryByText('Trapezblech 85/280')).toBeNull());

  await userEvent.press(screen.getByRole('checkbox', { name: /^Alle auswählen/ }));
  await press('Auswahl ablehnen');
  reject(426);
  await wait();
  expect(screen.getByText('Ankerbolzen M30')).toBeTruthy();
});

test('the shell leads back to a rejection that found no line, in the list of its series', async () => {
  const app = await open('markus', '?serial=31&tab=open');
  await press(/ST-441/, 'checkbox');
  await press('Auswahl ablehnen');
  await type('Grund', 'Doppelt');
  server.fail('/api/buy.php?a=reject_many', 'lostRequest');
  await press('Auswahl ablehnen');
  await screen.findByRole('alert');
  await act(async () => push({ pathname: '/purchase', params: { pid: 0, tab: 'open' } }));
  await press(/^1 Eintrag wartet auf Versand/);
  expect(await screen.findByLabelText('Grund')).toHaveDisplayValue('Doppelt');
  expect(pathname(app)).toMatch(/serial=31/);
  await press('Auswahl ablehnen');
  await waitFor(() => expect(purchase(server.state, 441).st).toBe('rej'));
});

test('a link to one request opens that, not the list', async () => {
  const app = await open('markus', '?pid=7&open=413');
  await waitFor(() => expect(pathname(app)).toBe('/purchasedetail?pid=7&id=413'));
  expect(server.received.some(({ path }) => path.includes('/api/buy.php'))).toBe(false);
});
