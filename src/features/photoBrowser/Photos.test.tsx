import { act, fireEvent, screen, userEvent, waitFor, within } from '@testing-library/react-native';
import { Image, Modal, RefreshControl } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { clearDataCache } from '@/core/data/cache';
import { clearWebDict } from '@/core/server/webDict';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../standin/inTests';
import Photos from './Photos';

// Nothing has a size in a test: this phone shows nine rows at once.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const sized = (width: number, height: number) => () => ({ x: 0, y: 0, width, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: sized(400, 900),
    measureFirstChildLayout: sized(400, 900),
    measureItemLayout: sized(400, 100),
  };
});

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  clearDataCache();
  server = standinInTest();
});

const open = (url: string, user = 'markus') => openApp(user, url, { photos: Photos });

const press = async (name: string | RegExp, role: 'button' | 'tab' = 'button') =>
  userEvent.press((await screen.findAllByRole(role, { name }))[0] as ReactTestInstance);

const pictures = (size: string) =>
  screen.UNSAFE_getAllByType(Image).flatMap(({ props }) => (String(props.source?.uri).includes(size) ? [props] : []));

const PHOTO = /^\d\d\.\d\d\.\d{4} \d\d:\d\d$/;

test('of thousands of photos only those on screen are asked for, and one at a time whole', async () => {
  const router = await open('/photos?pid=7');
  await screen.findByRole('tab', { name: /^Baustelle/, selected: true });
  await screen.findAllByRole('button', { name: PHOTO });
  expect(pictures('size=thumb').length).toBeLessThan(40);

  await press(PHOTO);
  const viewer = within(screen.UNSAFE_getByType(Modal));
  viewer.getByText(/^1 \/ \d\.\d{3}$/);
  expect(screen.getByRole('button', { name: 'Zurück' })).toBeDisabled();
  await press('Weiter');
  viewer.getByText(/^2 \//);
  expect(pictures('size=full')).toHaveLength(1);
  const small = pictures('size=thumb').length;
  fireEvent(screen.UNSAFE_getAllByType(Image).at(-1) as ReactTestInstance, 'load');
  expect(pictures('size=thumb')).toHaveLength(small - 1);

  const swipe = (from: number, to: number) => {
    const picture = screen.UNSAFE_getAllByType(Image).at(-1) as ReactTestInstance;
    fireEvent(picture, 'responderGrant', { nativeEvent: { pageX: from, pageY: 0 } });
    fireEvent(picture, 'responderRelease', { nativeEvent: { pageX: to, pageY: 9 } });
  };
  swipe(300, 200);
  viewer.getByText(/^3 \//);
  swipe(200, 240);
  viewer.getByText(/^3 \//);
  swipe(100, 200);
  viewer.getByText(/^2 \//);

  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose');
  expect(screen.UNSAFE_queryByType(Modal)).toBeNull();
  expect(router.getPathname()).toBe('/photos');
});

test('the photos of a part lead to it, and the way back to where the user was', async () => {
  const router = await open('/photos?pid=7');
  await press(/^Teile/, 'tab');
  await userEvent.type(screen.getByPlaceholderText('Teilenummer oder Name'), 'st-1');
  await press(/^ST-10/);
  await screen.findByRole('heading', { name: 'ST-10' });
  await press('Alle Teile');
  expect(screen.getByDisplayValue('st-1')).toBeOnTheScreen();

  await press(/^ST-10/);
  await press(PHOTO);
  await press(/^Teil öffnen · ST-10/);
  await waitFor(() => expect(router.getPathname()).toBe('/part'));
  expect(router.getSearchParams()).toMatchObject({ pid: '7', kind: 'group' });
  expect(screen.UNSAFE_queryByType(Modal)).toBeNull();
});

test('without a project the user chooses one, and whatever fails can be tried again', async () => {
  clearWebDict();
  for (const path of ['app.php?a=i18n&p=fo.', 'fotograflar.php?a=projects', 'fotograflar.php?a=get']) {
    server.fail(`/api/${path}`, 'broken');
  }
  await open('/photos', 'selin');
  await press('Erneut versuchen');
  await screen.findByText(/konnten nicht geladen werden/);
  await press('Erneut versuchen');
  await screen.findByText('Abgeschlossene Projekte 1');
  expect(screen.queryByText(/^Keine? Projekte? /)).toBeNull();
  await press(/Fußgängerbrücke/);
  await screen.findByText(/konnten nicht geladen werden/);
  expect(screen.queryByText(/HTTP 500/)).toBeNull();
  await press('Erneut versuchen');
  await screen.findByRole('tab', { name: /^Baustelle/ });

  server.fail('/api/fotograflar.php?a=get', 'lostRequest');
  await act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(screen.getByRole('tab', { name: /^Baustelle/ })).toBeVisible();
  await press('Erneut versuchen');
  await waitFor(() => expect(screen.queryByText(/konnten nicht geladen werden/)).toBeNull());
});

test('nobody is offered a project whose photos are closed to him', async () => {
  for (const user of server.state.users) user.own = { files: 'n' };
  await open('/photos');
  await screen.findByText('Keine Projekte für Sie freigegeben.');
});
