import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { Image } from 'react-native';
import { answer, bindDialogs } from '@/core/dialogs';
import { setLang } from '@/core/texts';
import { openSheets } from '@/kit/openSheets';
import { Txt } from '@/ui/Txt';
import DocView from './DocView';
import { docNow, openReport } from './openReport';
import PictureView from './PictureView';

jest.mock('@/platform/appInfo', () => ({ apiBase: 'https://tavik.test' }));
jest.mock('@/platform/links');
jest.mock('@/platform/print');
jest.mock('@/platform/push', () => ({}));
jest.mock('@/platform/share');
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const { printed } = jest.requireMock<typeof import('@/platform/__mocks__/print')>('@/platform/print');
const { sheet } = jest.requireMock<typeof import('@/platform/__mocks__/share')>('@/platform/share');

const Home = () => <Txt>Ana sayfa</Txt>;

beforeEach(() => {
  setLang('tr');
  openSheets.open = 0;
  printed.length = 0;
  sheet.files.length = 0;
});

let app: ReturnType<typeof renderRouter>;
const start = (initialUrl = '/') => {
  app = renderRouter({ index: Home, docview: DocView, doc: PictureView }, { initialUrl });
};

const press = (name: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name })));

test('a report opens on its screen, from where it is printed, shared and closed', async () => {
  start();
  await act(() => openReport({ title: 'Hafta 19', html: '<p>Kiriş</p>', land: true }));
  expect(screen.getByText('Hafta 19')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Düzenle' })).toBeNull();

  await press('Yazdır');
  expect(printed).toEqual([{ html: expect.stringContaining('<p>Kiriş</p>'), isLandscape: true }]);
  await press('PDF paylaş');
  expect(sheet.files).toMatchObject([{ uri: expect.stringMatching(/Hafta 19\.pdf$/) }]);

  await press('Kapat');
  expect(app.getPathname()).toBe('/');
  expect(docNow()).toBeNull();
});

test('editing goes back first', async () => {
  start();
  const onPress = jest.fn(() => app.getPathname());
  await act(() => openReport({ title: '', html: '' }, { edit: { onPress } }));
  expect(screen.getByText('Belge')).toBeTruthy();
  jest.useFakeTimers();
  await press('Düzenle');
  expect(onPress).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(500));
  expect(onPress).toHaveReturnedWith('/');
  jest.useRealTimers();
});

test('over an open sheet the print question comes at once', async () => {
  start();
  openSheets.open = 1;
  const unbind = bindDialogs(request => request && Promise.resolve().then(() => answer('print')));
  await act(() => openReport({ title: 'Hafta 19', html: '' }));
  expect(app.getPathname()).toBe('/');
  expect(printed).toHaveLength(1);
  unbind();
});

test('links in a document do nothing, and no foreign page takes its place', async () => {
  start();
  await act(() => openReport({ title: 'Hafta 19', html: '' }));
  const page = screen.UNSAFE_getByType('WebView' as never);
  const loads = (url: string) => page.props.onShouldStartLoadWithRequest({ url });
  expect(['https://tavik.test/logo.png', 'https://tavik.test.evil.test/', 'mailto:a@b.test'].map(loads)).toEqual([
    true,
    false,
    false,
  ]);
  act(() => page.props.onLoadEnd());
  expect(loads('https://tavik.test/ncr.php')).toBe(false);
});

test('a screen that the phone restores without its document says so', async () => {
  start('/docview');
  expect(screen.getByText('Belge kapandı. Geri dönüp yeniden açın.')).toBeTruthy();
  await press('Kapat');
  expect(app.getPathname()).toBe('/');
});

test('a picture shows full screen until it is closed', async () => {
  start('/doc?uri=file:///cache/tavik-docs/1/a.jpg');
  await act(async () => {});
  expect(screen.UNSAFE_getByType(Image).props.source).toEqual({ uri: 'file:///cache/tavik-docs/1/a.jpg' });
  await act(async () => void fireEvent.press(screen.getAllByLabelText('Kapat').at(-1) as never));
  expect(app.getPathname()).toBe('/');
});

test.each(['https://evil.example/a.jpg', 'file:///documents/a.jpg', 'file:///cache/tavik-docs/../a.jpg'])(
  'a link does not make the app show %s',
  async uri => {
    start(`/doc?uri=${encodeURIComponent(uri)}`);
    await act(async () => {});
    act(() => screen.UNSAFE_getByType(Image).props.onError());
    expect(screen.getByText('Fotoğraf açılamadı.')).toBeTruthy();
    expect(JSON.stringify(screen.toJSON())).not.toContain('a.jpg');
  },
);
