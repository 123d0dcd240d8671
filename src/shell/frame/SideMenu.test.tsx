import { act, fireEvent, screen, userEvent, waitFor, within } from '@testing-library/react-native';
import { Modal } from 'react-native';
import { clearDataCache } from '@/core/data/cache';
import { write } from '@/core/offline/queue';
import { session } from '@/core/session/session';
import { standinInTest } from '../../../standin/inTests';
import { openApp } from './testing/openApp';

const server = standinInTest();

/** What lies in front: the menu, or a question. */
const front = () => within(screen.UNSAFE_getByType(Modal));
const press = async (role: 'button' | 'link' | 'radio', name: string | RegExp) =>
  userEvent.press(await front().findByRole(role, { name }));

async function openMenu() {
  await userEvent.press(await screen.findByRole('button', { name: 'Menü' }));
  await front().findByRole('link', { name: 'Mein Konto' });
}

const links = () =>
  front()
    .getAllByRole('link')
    .map(link => link.props.accessibilityLabel ?? within(link).getAllByText(/\p{L}/u)[0]?.props.children);

test('a project manager finds his way through a project and into another', async () => {
  const app = await openApp('markus', '/ncr?pid=12');
  await openMenu();
  // His own group is open, and the one of the page that shows.
  expect(links()).toEqual(expect.arrayContaining(['Produktivität', 'NCR', 'Checklisten']));
  expect(links()).not.toContain('Terminplan');
  expect(front().getByRole('link', { selected: true })).toHaveTextContent(/^NCR/);
  await press('button', 'Fortschritt');
  expect(links()).not.toContain('Produktivität');

  await userEvent.type(front().getByLabelText('Im Menü suchen'), 'planung termin');
  expect(links()).toContain('Terminplan');
  fireEvent(front().getByLabelText('Im Menü suchen'), 'submitEditing');
  await waitFor(() => expect(app.getPathnameWithParams()).toBe('/schedule?pid=12'));

  await openMenu();
  expect(links()).not.toContain('Produktivität');
  await press('button', /^Hauptmenü/);
  await press('link', /^2417 · /);
  await waitFor(() => expect(app.getPathnameWithParams()).toBe('/project?pid=7'));
  await waitFor(() => expect(session.read().pid).toBe(7));
});

test('a menu that found no line can be loaded again', async () => {
  await openApp('markus', '/ncr?pid=12');
  server.isOffline = true;
  act(clearDataCache);
  await openMenu();
  await front().findByText(/^Keine Verbindung/);
  server.isOffline = false;
  await press('button', 'Erneut versuchen');
  expect(await front().findByRole('link', { selected: true })).toHaveTextContent(/^NCR/);
});

test("an inspector's main menu holds little more than his inspections", async () => {
  await openApp('petra', '/inspections?pid=7');
  await openMenu();
  await press('button', /^Hauptmenü/);
  expect(links()).toEqual(['Start', 'Start', 'Benachrichtigungen', 'Prüfungen', 'Mein Konto', 'Abmelden']);
});

test('an administrator looks at the app in another role; a failure is said and changes nothing', async () => {
  await openApp('selin');
  await openMenu();
  await press('button', 'Rolle testen: Admin');
  server.fail('/api/account.php?a=role_test', 'broken');
  await press('radio', 'Prüfer');
  await screen.findByText(/HTTP 500/);
  await userEvent.press(screen.getByRole('button', { name: 'OK' }));

  await press('radio', 'Prüfer');
  await waitFor(() => expect(screen.UNSAFE_queryByType(Modal)).toBeNull());
  expect(server.state.users[0]?.test_role).toBe('quality_inspector');
});

test('signing out asks first, and says what becomes of entries that wait', async () => {
  await openApp('markus');
  const waits = /^Was noch nicht gesendet ist, bleibt auf diesem Telefon/;
  await openMenu();
  await press('link', 'Abmelden');
  expect(front().queryByText(waits)).toBeNull();
  await press('button', 'Abbrechen');
  expect(session.read().me).toBeTruthy();

  server.isOffline = true;
  await act(() => write({ ops: [{ path: '/api.php?action=field_chat_send&pid=7', body: { body: 'Kran kommt' } }] }));
  await openMenu();
  await press('link', 'Abmelden');
  await front().findByText(waits);
  await press('button', 'Abbrechen');
  server.isOffline = false;
  await openMenu();
  await press('link', 'Abmelden');
  await press('button', 'Abmelden');
  await screen.findByLabelText('Passwort');
});
