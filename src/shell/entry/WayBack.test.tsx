import { act, fireEvent, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import { api } from '@/core/server/client';
import { logout } from '@/core/session/session';
import { openApp } from '@/shell/frame/testing/openApp';
import { TrText } from '@/ui/TrText';
import { standinInTest } from '../../../standin/inTests';
import { PASSWORD } from '../../../standin/users/sample';
import { push } from '../links/go';
import { useRoute } from '../nav/route';

const COUNT = '/api/notify.php?a=count';

/** Tells where it is. */
function Place() {
  const { name, params } = useRoute();
  return <TrText>{`${name} ${JSON.stringify(params)}`}</TrText>;
}

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest('de');
  await openApp('markus', '/', { index: Place, ncr: Place, part: Place });
});

async function loseSession() {
  server.fail(COUNT, 'signedOut');
  await act(() => api(COUNT).catch(() => {}));
}

async function signIn(user: string) {
  fireEvent.changeText(await screen.findByLabelText('Benutzername'), user);
  fireEvent.changeText(screen.getByLabelText('Passwort'), PASSWORD);
  fireEvent(screen.getByLabelText('Passwort'), 'submitEditing');
  await screen.findByRole('tab', { name: 'Start' });
}

test('after a lost session its user goes on where he was, unless the screen there ends it again', async () => {
  act(() => push({ pathname: '/ncr', params: { pid: 7 } }));
  act(() => push({ pathname: '/part', params: { pid: 7, q: '50 % A&B' } }));
  const place = 'part {"pid":"7","q":"50 % A&B"}';
  expect(screen.getByText(place)).toBeVisible();
  await loseSession();
  expect(screen.queryByText(place)).toBeNull();
  await signIn('markus');
  expect(screen.getByText(place)).toBeVisible();
  act(() => router.back());
  expect(screen.getByText('ncr {"pid":"7"}')).toBeVisible();

  await loseSession();
  await signIn('markus');
  expect(screen.getByText('index {}')).toBeVisible();
});

test('another user starts at home, whatever was still on its way to the last one', async () => {
  const openLate = () => act(() => push({ pathname: '/ncr', params: { pid: 7 } }));
  openLate();
  await loseSession();
  openLate();
  await signIn('petra');
  expect(screen.getByText('index {}')).toBeVisible();

  await act(() => {
    const signOut = logout();
    openLate();
    return signOut;
  });
  await signIn('markus');
  expect(screen.getByText('index {}')).toBeVisible();
});
