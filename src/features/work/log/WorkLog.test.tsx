import { screen, userEvent, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { store } from '@/core/deviceStore';
import { W } from '@/kit/tables';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import WorkDone from '../done/WorkDone';
import WorkLog from './WorkLog';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, url: string) => openApp(user, url, { worklog: WorkLog, workdone: WorkDone });
/** The first of the choices that narrow anything. */
async function choose(field: RegExp) {
  await press(field);
  await userEvent.press(screen.getAllByRole('radio')[1] as ReactTestInstance);
}
const asked = () => server.received.filter(({ path }) => path.includes('a=log')).at(-1)?.path;

test('a manager pages through the log, narrows it, and he alone finds his filters again, in any project', async () => {
  Object.assign(server.state.steel(7).changes.at(-1) ?? {}, { old_pct: 50, new_pct: 12.5 });
  const app = await open('markus', '/worklog?pid=7');
  await screen.findAllByText(/^Einträge: .*Seite 1 von/);
  expect(screen.getByText('12,5 %')).toHaveStyle({ color: W.red });
  await press('Ältere');
  await screen.findAllByText(/Seite 2 von/);

  server.isOffline = true;
  await press('Ältere');
  await screen.findByText(/Keine Verbindung/);
  server.isOffline = false;
  await press('Erneut versuchen');
  await screen.findAllByText(/Seite 3 von/);

  await choose(/^Arbeitsschritt: /);
  await choose(/^Eingetragen von: /);
  await screen.findByText(/^Einträge: /);
  expect(asked()).toMatch(/who=\w.*&step=\w.*&page=1$/);
  const kept = JSON.parse((await store.get('hg_wlog_f')) ?? '');

  app.unmount();
  const next = await open('emre', '/worklog?pid=7');
  await screen.findAllByText(/^Einträge: /);
  expect(asked()).toMatch(/who=&step=&area=&page=1$/);

  next.unmount();
  await open('markus', '/worklog?pid=12');
  await screen.findByText(/^Einträge: /);
  await screen.findByRole('button', { name: `Eingetragen von: ${kept.who}` });
  await press('Filter zurücksetzen');
  await waitFor(() => expect(asked()).toMatch(/who=&step=&area=&page=1$/));
});

test('its tabs and dates are there though the first load has failed', async () => {
  server.fail('/api/work.php?a=log', 'lostRequest');
  await open('markus', '/worklog?pid=7');
  await screen.findByText(/Keine Verbindung/);
  screen.getByRole('tab', { name: 'Erfassen' });
  screen.getByLabelText(/^Von/);
  expect(screen.queryByText('Noch keine Einträge.')).toBeNull();
  await press('Erneut versuchen');
  await screen.findAllByText(/^Einträge: /);
  expect(screen.queryByText(/Keine Verbindung/)).toBeNull();
});

test('its tabs lead to entering work and back', async () => {
  const app = await open('markus', '/worklog?pid=7');
  await userEvent.press(await screen.findByRole('tab', { name: 'Erfassen' }));
  await screen.findByText('bearbeitete Teile');
  await userEvent.press(await screen.findByRole('tab', { name: 'Einträge' }));
  await waitFor(() => expect(app.getPathname()).toBe('/worklog'));
});
