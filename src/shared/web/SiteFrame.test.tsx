import { Stack } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { BackHandler } from 'react-native';
// biome-ignore lint/style/noRestrictedImports: the test plays its pages
import { WebView } from 'react-native-webview';
import { bindDialogs } from '@/core/dialogs';
import { BASE } from '@/core/server/site';
import { setLang } from '@/core/texts';
import { push } from '@/shell/links/go';
import { RouteCtx } from '@/shell/nav/route';
import { standinInTest } from '../../../standin/inTests';
import WebPage from './WebPage';

// The phone's web view is the device here.
jest.mock('@/platform/webView', () => jest.requireActual('@/platform/webView'));
const mockView = { reload: jest.fn(), goBack: jest.fn() };
jest.mock('react-native-webview', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  return { WebView: ({ ref }: { ref: never }) => useImperativeHandle(ref, () => mockView) };
});

const PAGE = `${BASE}/foo.php`;
const LOGIN = `${BASE}/login.php`;

const Layout = () => <Stack screenLayout={({ route, children }) => <RouteCtx value={route}>{children}</RouteCtx>} />;

let server: ReturnType<typeof standinInTest>;
let app: ReturnType<typeof renderRouter>;
let backKey: (() => unknown) | null;

beforeEach(async () => {
  setLang('tr');
  jest.clearAllMocks();
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_, listener) => {
    backKey = listener;
    const remove = () => {
      backKey = null;
    };
    return { remove };
  });
  server = standinInTest();
  await server.signIn('markus');
  server.received.length = 0;
  const Blank = () => null;
  app = renderRouter({ _layout: Layout, index: Blank, ncr: Blank, web: WebPage });
  await act(async () => push({ pathname: '/web', params: { href: '/foo.php' } }));
});

const view = () => screen.UNSAFE_getByType(WebView).props;
const asks = (url: string) => act(async () => view().onShouldStartLoadWithRequest({ url }));
const comes = (url: string, canGoBack = false) =>
  act(async () => view().onLoadStart({ nativeEvent: { url, canGoBack } }));
const renewals = () => server.received.filter(({ path }) => path.includes('op=resume')).length;
const retry = () => act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Tekrar dene' })));

test('the first page is asked for again with a renewed session, once', async () => {
  expect(view().source).toEqual({ uri: PAGE });
  const first = screen.UNSAFE_getByType(WebView);
  expect(await asks(LOGIN)).toBe(false);
  expect(renewals()).toBe(1);
  expect(screen.UNSAFE_getByType(WebView)).not.toBe(first);

  await asks(LOGIN);
  expect(renewals()).toBe(1);
  expect(screen.getByText('Oturum kapandı — yeniden giriş yapın.')).toBeTruthy();
  await retry();
  expect(screen.queryByText(/Oturum/)).toBeNull();
  await asks(LOGIN);
  expect(renewals()).toBe(2);
});

test('a page that stands stays when the session is lost for good', async () => {
  await comes(PAGE);
  await asks(LOGIN);
  expect(mockView.reload).toHaveBeenCalledTimes(1);
  await comes(PAGE);
  server.isOffline = true;
  await asks(LOGIN);
  expect(mockView.reload).toHaveBeenCalledTimes(1);
  expect(screen.queryByRole('button')).toBeNull();
});

test('only pages of the server are heard', async () => {
  const said: string[] = [];
  const unbind = bindDialogs(request => request && said.push(request.title));
  const posts = (url: string) =>
    act(async () => view().onMessage({ nativeEvent: { url, data: '{"tavikPrint":1,"html":"<p>","title":"Plan"}' } }));
  for (const url of ['https://other.host', `${BASE}.other.host`, 'null', '', 'about:blank']) await posts(url);
  expect(said).toEqual([]);
  await posts(BASE);
  expect(said).toEqual(['Plan']);
  unbind();
});

test('a foreign page that came unasked is covered and left', async () => {
  await comes(PAGE);
  await comes('https://other.host/', true);
  expect(mockView.goBack).toHaveBeenCalled();
  expect(screen.getByText('Bu ekran açılamadı')).toBeTruthy();
  await comes(PAGE);
  expect(screen.queryByText('Bu ekran açılamadı')).toBeNull();
});

test('the back key goes back in the pages, then in the app; never in a covered web view', async () => {
  await comes(PAGE);
  expect(backKey?.()).toBe(false);
  await comes(`${BASE}/other.php`, true);
  expect(backKey?.()).toBe(true);
  expect(mockView.goBack).toHaveBeenCalledTimes(1);

  expect(await asks(`${BASE}/ncr.php?pid=7`)).toBe(false);
  expect([app.getPathname(), backKey]).toEqual(['/ncr', null]);
});

test('a link that leads on to another screen opens that one instead', async () => {
  await asks(`${BASE}/ncr.php?pid=7`);
  expect(app.getPathname()).toBe('/ncr');
  expect(screen.UNSAFE_queryByType(WebView)).toBeNull();
});

test('a page that does not come can be asked for again', async () => {
  const preventDefault = jest.fn();
  await act(async () => view().onError({ preventDefault, nativeEvent: { url: PAGE } }));
  await comes(PAGE);
  expect(preventDefault).toHaveBeenCalled();
  expect(screen.getByText('Sunucuya ulaşılamadı')).toBeTruthy();
  await retry();
  expect(screen.queryByText('Sunucuya ulaşılamadı')).toBeNull();
  expect(mockView.reload).toHaveBeenCalled();
});
