import { router, Stack } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { BackHandler } from 'react-native';
// biome-ignore lint/style/noRestrictedImports: the test plays its pages
import { WebView } from 'react-native-webview';
import { answer, bindDialogs } from '@/core/dialogs';
import { BASE } from '@/core/server/site';
import { setLang } from '@/core/texts';
import { push } from '@/shell/links/go';
import { openChosen, openHref } from '@/shell/links/openHref';
import { RouteCtx } from '@/shell/nav/route';
import { standinInTest } from '../../../standin/inTests';
import WebPage from './WebPage';

// The phone's web view is the device here.
jest.mock('@/platform/webView', () => jest.requireActual('@/platform/webView'));
const mockView = { reload: jest.fn(), goBack: jest.fn(), injectJavaScript: jest.fn() };
jest.mock('react-native-webview', () => {
  const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  return { WebView: ({ ref }: { ref: never }) => useImperativeHandle(ref, () => mockView) };
});

const { printed } = jest.requireMock<typeof import('@/platform/__mocks__/print')>('@/platform/print');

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

/** What the user read when a link from outside led here, and what he answered. */
async function follow(href: string, yes: boolean) {
  const said: string[] = [];
  const unbind = bindDialogs(request => {
    if (!request) return;
    said.push(request.title);
    Promise.resolve().then(() => answer(yes));
  });
  await act(async () => openHref(`/web?href=${encodeURIComponent(href)}`));
  unbind();
  return said;
}

const REPORT = '/ilerleme_raporu.php?pid=7&kw=7&yr=2030&mode=ext&lang=de&secs=sum';

test.each([
  [`${REPORT}&to=x@evil.example#sendnow`, 'Rapor x@evil.example adresine gönderilsin mi?'],
  [`${REPORT}&t%6F=x@evil.example`, 'Rapor x@evil.example adresine gönderilsin mi?'],
  [`${REPORT}&to[]=x@evil.example&a=1`, 'Rapor x@evil.example, 1 adresine gönderilsin mi?'],
  [`${REPORT}#sendnow`, 'Rapor … adresine gönderilsin mi?'],
])('%s is sent only after a yes', async (href, question) => {
  await act(async () => router.back());
  expect(await follow(href, false)).toEqual([question]);
  expect([app.getPathname(), screen.UNSAFE_queryByType(WebView)]).toEqual(['/', null]);
  expect(await follow(href, true)).toEqual([question]);
  expect(view().source).toEqual({ uri: BASE + href });
});

test('what the user has chosen on a screen of the app opens unasked, once', async () => {
  const href = `${REPORT}&to=k%40client.example%2Cb%40client.example#sendnow`;
  await act(async () => router.back());
  await act(async () => openChosen(href));
  expect(view().source).toEqual({ uri: BASE + href });
  await act(async () => router.back());
  expect(await follow(href, false)).toHaveLength(1);
});

test.each([
  '/logout.php',
  '/LOGOUT.php',
  '/%6Cogout.php',
  '/logout.php/x',
  '/x/../logout.php',
  '/log\nout.php',
  '/saha_auth.php?op=logout',
  '/storage.php?connect=gd',
  '/storage.php?export=1',
  '/api/hse.php?a=tr_signed_get&id=1',
  '/api.php?action=field_file_get&pid=7&id=1',
  '/uploads/liste.html',
  'javascript:alert(1)',
  'data:text/html,x',
])('no link opens %j as a page', async href => {
  await act(async () => router.back());
  expect(await follow(href, true)).toEqual(['Bu ekran açılamadı']);
  expect([app.getPathname(), screen.UNSAFE_queryByType(WebView)]).toEqual(['/', null]);
});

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
  await asks(LOGIN);
  expect(renewals()).toBe(2);
  await comes(PAGE);
  expect(screen.queryByText(/Oturum/)).toBeNull();
});

test('a link that met a lost session is followed after all, as soon as the session can be renewed', async () => {
  const link = `${BASE}/other.php?x=%22`;
  const follow = async () => [await asks(link), await asks(LOGIN)];
  await comes(PAGE);
  server.isOffline = true;
  expect(await follow()).toEqual([true, false]);
  expect(mockView.injectJavaScript).not.toHaveBeenCalled();
  expect(screen.queryByRole('button')).toBeNull();

  server.isOffline = false;
  await follow();
  await follow();
  expect(mockView.injectJavaScript.mock.calls).toEqual([[`__goTo("${link}")`]]);
});

test('a sign-in page that came unasked goes, and the page comes with a renewed session', async () => {
  const first = screen.UNSAFE_getByType(WebView);
  await comes(LOGIN);
  expect(renewals()).toBe(1);
  expect(screen.UNSAFE_getByType(WebView)).not.toBe(first);
  expect(view().source).toEqual({ uri: PAGE });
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

test('a document has the same bar as those of the app, and nobody is asked twice what to do with it', async () => {
  const posts = (message: object) =>
    act(async () => view().onMessage({ nativeEvent: { url: BASE, data: JSON.stringify(message) } }));
  const said: string[] = [];
  const unbind = bindDialogs(request => request && said.push(request.title));
  await comes(PAGE);
  await posts({ tavikDoc: 'Kısa özet' });
  expect(screen.getByRole('header')).toHaveTextContent('Kısa özet');
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Yazdır' })));
  expect(mockView.injectJavaScript).toHaveBeenCalledWith('print()');
  await posts({ tavikPrint: 1, html: '<p>Kiriş</p>', title: 'Kısa özet' });
  expect([printed.map(({ html }) => html), said]).toEqual([['<p>Kiriş</p>'], []]);
  unbind();

  await posts({ tavikDoc: '' });
  expect(screen.queryByRole('button', { name: 'Yazdır' })).toBeNull();
});

test('a foreign page that came unasked is thrown out', async () => {
  await comes(PAGE);
  await comes('https://other.host/', true);
  expect(screen.UNSAFE_queryByType(WebView)).toBeNull();
  expect(screen.getByText('Bu ekran açılamadı')).toBeTruthy();
  await retry();
  expect(view().source).toEqual({ uri: PAGE });
});

test('a page that has a screen of its own can still load anew, whatever its frames show', async () => {
  const page = `${BASE}/ncr.php?pid=7`;
  await comes(page);
  for (const url of ['data:text/html,x', 'blob:x', page]) expect(await asks(url)).toBe(true);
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
  const fails = async (url: string) => {
    await act(async () => view().onError({ preventDefault() {}, nativeEvent: { url } }));
    await comes(url, true);
    expect(screen.getByText('Sunucuya ulaşılamadı')).toBeTruthy();
    await retry();
  };
  await comes(PAGE);
  const link = `${BASE}/other.php`;
  await asks(link);
  await fails(link);
  expect(mockView.reload).toHaveBeenCalledTimes(1);
  // The session may have ended in the meantime.
  await asks(LOGIN);
  expect(mockView.reload).toHaveBeenCalledTimes(2);
  await comes(link);
  expect(screen.queryByText('Sunucuya ulaşılamadı')).toBeNull();

  // The web view doesn't send a form twice.
  await fails(`${BASE}/save.php`);
  expect(mockView.reload).toHaveBeenCalledTimes(2);
  expect(view().source).toEqual({ uri: `${BASE}/save.php` });
});
