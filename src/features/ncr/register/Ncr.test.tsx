import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { setLang } from '@/core/session/session';
import DocView from '@/shared/report/DocView';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import { isLate, isOpen, ncrs } from '../../../../standin/ncr/ncrs';
import Ncr from './Ncr';

jest.mock('react-native-webview', () => ({ WebView: 'WebView' }));

const HALL = 7;

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) Object.assign(account, { lang: 'de', must_change_pw: false });
});

const open = (user: string, query = '') => openApp(user, `/ncr${query}`, { ncr: Ncr, docview: DocView });
const pinOf = (code: string, isPinned = false) => `${isPinned ? 'Nicht mehr anheften' : 'Oben anheften'}: ${code}`;
const codes = () => screen.queryAllByText(/^NCR-\d+$/).map(({ props }) => props.children);

test('a quality manager finds records, and pins one to the top', async () => {
  server.fail('/api/ncr.php?a=list', 'lostRequest');
  await open('ingrid', `?pid=${HALL}`);
  await press('Erneut versuchen');
  await press(/Überfällig$/);
  expect(codes()).toHaveLength(ncrs(server.state, HALL).filter(isLate).length);
  await press(/Überfällig$/);
  await press('Filter');
  await press(/^Ursache: /);
  await userEvent.press(screen.getByRole('radio', { name: 'Material' }));
  expect(codes()).toEqual(['NCR-040', 'NCR-003']);

  server.fail('/api/ncr.php?a=pin', 'lostRequest');
  await press(pinOf('NCR-003'));
  await screen.findByText(/^Keine Verbindung/);
  await press('OK');
  await press(pinOf('NCR-003'));
  await screen.findByText('NCR-003 steht jetzt oben.');
  await press('OK');
  expect(codes()).toEqual(['NCR-003', 'NCR-040']);
  expect(screen.getByRole('button', { name: pinOf('NCR-003', true) })).toBeVisible();

  await userEvent.type(screen.getByLabelText(/^Nr\., Teil/), 'nirgends');
  await screen.findByText('Nichts zu diesem Filter.');
});

test('only what is late is called so, and only what waits for a look at its repair', async () => {
  await open('ingrid', `?pid=${HALL}`);
  const shown = ncrs(server.state, HALL).filter(({ status }) => status !== 'void');
  await waitFor(() => expect(codes()).toHaveLength(shown.length));
  const counts = [/überfällig$/, /^Zu verifizieren$/].map(text => screen.queryAllByText(text).length);
  expect(counts).toEqual([shown.filter(isLate).length, shown.filter(each => isOpen(each) && each.fix_at).length]);
});

test('a record that a link has opened stays closed after a change of language', async () => {
  await open('ingrid', `?pid=${HALL}&open=${ncrs(server.state, HALL)[0]?.key}`);
  await press('Schließen');
  await act(() => setLang('en'));
  await waitFor(() => expect(codes().length).toBeGreaterThan(0));
  expect(screen.queryByRole('button', { name: 'Close' })).toBeNull();
});

test('void records show when they are wanted, and open as a report', async () => {
  await open('ingrid', `?pid=${HALL}&part=pos:nowhere`);
  await screen.findByText('Teil nowhere');
  await press('Teil entfernen');
  expect(codes()).not.toContain('NCR-007');
  await userEvent.press(screen.getByText('Ungültige zeigen (1)'));
  expect(codes()).toEqual(['NCR-007']);

  server.fail('/api/ncr.php?a=get', 'lostRequest');
  await press(/^NCR-007/);
  await screen.findByText(/^Dokument konnte nicht/);
  await press('OK');
  await press(/^NCR-007/);
  await screen.findByRole('button', { name: 'Drucken' });
  expect(screen.queryByRole('button', { name: 'Bearbeiten' })).toBeNull();
});

test('a closed record is edited from its report, and a link opens one at once', async () => {
  await open('ingrid', `?pid=${HALL}&open=ncr:7-39`);
  await screen.findByText(/^NCR-039 · /);
  await userEvent.press(screen.getAllByRole('button', { name: 'Schließen' })[0] as ReactTestInstance);
  await press(/^NCR-003/);
  await press('Bearbeiten');
  await screen.findByText(/^NCR-003 · /);
});

test('a workshop lead sees what his area has to check, and goes there', async () => {
  await open('jonas', `?pid=${HALL}&area=shop`);
  await screen.findByText(/^Prüfung und Nacharbeit · \d+$/);
  expect(screen.queryByLabelText(/^Nr\., Teil/)).toBeNull();
  await userEvent.press(screen.getAllByRole('button', { name: 'Prüfen' })[0] as ReactTestInstance);
  await press('Abweichungen');
  await screen.findByText(/^Prüfung und Nacharbeit/);
});

test('a record that he answers for, or only follows, opens from what is his', async () => {
  await open('emre', `?pid=${HALL}&area=mine`);
  const [own, , followed] = await screen.findAllByRole('button', { name: 'Öffnen' });
  await userEvent.press(own as ReactTestInstance);
  await screen.findByText(/^NCR-033 · /);
  await press('Schließen');
  await userEvent.press(followed as ReactTestInstance);
  await screen.findByText(/^NCR-038 · /);
});
