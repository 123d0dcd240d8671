import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { clearWebDict } from '@/core/server/webDict';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../../standin/inTests';
import Board from './Board';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  clearWebDict();
});

const open = () => openApp('markus', '/board?pid=7', { board: Board });

const pullDown = () => act(async () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());

test('a project manager sees where workshop and site stand, and goes on to the speed figures', async () => {
  const router = await open();
  await screen.findByText(/^\d+ Verfolgungseinheiten · \d+ Positionen$/);
  screen.getByRole('heading', { name: 'Produktions-Dashboard' });
  screen.getByText(/^im Plan$|Pkt\. (hinter|vor) Plan$/);
  for (const title of [
    'FORTSCHRITT — PLAN / IST',
    'STUNDEN — PLAN / IST (KUMULIERT)',
    'PERSONAL PRO WOCHE — IST / PLAN',
  ]) {
    screen.getByText(title);
  }
  expect(screen.getAllByText(/^Plan \d+$/).length).toBeGreaterThan(0);
  await userEvent.press(await screen.findByRole('link', { name: /Leistungsanalyse/ }));
  await waitFor(() => expect(router.getPathnameWithParams()).toBe('/speed?pid=7'));
});

test('one press brings back all that a dead connection took, texts included', async () => {
  for (const path of [
    '/api/app.php?a=i18n&p=gn.%2Cov.',
    '/api/overview',
    '/api/speed',
    '/api.php?action=steel_get_all',
  ]) {
    server.fail(path, 'lostRequest');
  }
  await open();
  await screen.findByText(/^Laden fehlgeschlagen/);
  expect(screen.queryByText('GESAMTFORTSCHRITT')).toBeNull();
  await userEvent.press(screen.getByRole('button', { name: 'Erneut versuchen' }));
  await screen.findByText(/\d+ Positionen/);
  await screen.findAllByText(/Profilstahl/);
  expect(screen.queryByText(/^Laden fehlgeschlagen/)).toBeNull();
});

test('figures on the screen outlast a refresh that fails', async () => {
  await open();
  await screen.findByText('GESAMTFORTSCHRITT');
  server.fail('/api/overview', 'broken');
  await pullDown();
  await screen.findByText(/HTTP 500/);
  screen.getByText('GESAMTFORTSCHRITT');
  await pullDown();
  await waitFor(() => expect(screen.queryByText(/HTTP 500/)).toBeNull());
});
