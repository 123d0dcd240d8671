import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { api } from '@/core/server/client';
import { waitingWork } from '@/core/session/keptWork';
import { openApp } from '@/shell/frame/testing/openApp';
import { manualHours } from '../../../standin/daily/manual';
import { standinInTest } from '../../../standin/inTests';
import { PLAIN } from '../../../standin/sample/projects';
import Daily from './Daily';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, query: string) => openApp(user, `/daily?pid=${query}`, { daily: Daily });

const choose = async (name: string) => userEvent.press(await screen.findByRole('tab', { name }));

async function press(name: string) {
  const all = await screen.findAllByRole('button', { name, disabled: false });
  await userEvent.press(all.at(-1) as (typeof all)[0]);
}

test('with a timesheet the day is entered there', async () => {
  const app = await open('emre', '7&date=2026-11-02&area=site');
  await waitFor(() => expect(app.getPathname()).toBe('/puantaj'));
  expect(app.getSearchParams()).toMatchObject({ gun: '1', date: '2026-11-02', area: 'site' });
});

test('without one all tabs stand here, and a day with unsaved entries holds its user back', async () => {
  const app = await open('selin', `${PLAIN}`);
  await userEvent.type(await screen.findByLabelText('Notiz zum Tag'), 'Kran');
  await choose('Wochenübersicht');
  await press('Abbrechen');
  expect(screen.getByLabelText('Notiz zum Tag')).toHaveDisplayValue('Kran');
  await choose('Wochenübersicht');
  await press('Verlassen');
  await screen.findByText('Std. in der Woche');
  await choose('Jahresübersicht');
  await screen.findByText('Stunden nach Monaten.');
  await choose('ERP-Stunden');
  await screen.findByText('Stunden eintragen');
  expect(screen.queryByRole('tab', { name: 'Stundenzettel' })).toBeNull();
  expect(app.getPathname()).toBe('/daily');
});

test('a part that a link brings gets into one day, once', async () => {
  const [part] = server.state.steel(PLAIN).groups;
  const card = () => screen.queryAllByRole('button', { name: new RegExp(`^${part?.code}`), expanded: true });
  await open('selin', `${PLAIN}&kind=group&part=${part?.id}`);
  await waitFor(() => expect(card()).toHaveLength(1));
  await choose('Wochenübersicht');
  await press('Verlassen');
  await choose('Tag');
  await screen.findByLabelText('Notiz zum Tag');
  expect([card(), screen.queryByText('Nicht gespeichert')]).toEqual([[], null]);
});

test('hours from elsewhere are added, changed and deleted as one figure', async () => {
  await open('markus', '7&hash=/elle');
  const hours = async () => screen.findByLabelText('Stunden');
  await press('Eintragen');
  await screen.findByText(/^Geben Sie die Stunden ein/);
  await press('OK');
  await userEvent.type(await hours(), '1.250,5');
  server.fail('/api/daily.php?a=manual_save', 'lostRequest');
  await press('Eintragen');
  await press('OK');
  await press('Eintragen');
  await screen.findByText('ERP-Eintrag hinzugefügt.');
  await screen.findByText('1.250,5 Std.');
  expect(await hours()).toHaveDisplayValue('');

  const [first] = screen.getAllByRole('button', { name: 'Bearbeiten' });
  if (first) await userEvent.press(first);
  expect(await hours()).toHaveDisplayValue('1250,5');
  await userEvent.type(await screen.findByLabelText('Notiz'), 'Kran');
  await choose('Wochenübersicht');
  await press('Abbrechen');
  // A colleague has corrected the hours meanwhile.
  await api('/api/daily.php?a=manual_save&pid=7', { ...manualHours(server.state, 7)[0], hours: '1300' });
  await press('Speichern');
  await screen.findByText(/^Kran · Markus/);
  await screen.findByText('1.300 Std.');

  // The same figure that a colleague corrects is nobody's to overwrite unseen.
  if (first) await userEvent.press(screen.getAllByRole('button', { name: 'Bearbeiten' })[0] as never);
  await userEvent.clear(await hours());
  await userEvent.type(await hours(), '1290');
  await api('/api/daily.php?a=manual_save&pid=7', { ...manualHours(server.state, 7)[0], hours: '1305' });
  await press('Speichern');
  await press('OK');
  expect(manualHours(server.state, 7)[0]?.hours).toBe(1305);
  await screen.findByText(/1305/);
  await press('Speichern');
  await screen.findByText('1.290 Std.');

  const remove = async () => userEvent.press((await screen.findAllByRole('button', { name: 'Löschen' }))[0] as never);
  await remove();
  await press('Abbrechen');
  await remove();
  server.fail('/api/daily.php?a=manual_delete', 'lostRequest');
  await press('Löschen');
  await press('OK');
  await screen.findByText(/^Kran · Markus/);
  await remove();
  // The office corrects them while he is asked.
  await api('/api/daily.php?a=manual_save&pid=7', { ...manualHours(server.state, 7)[0], hours: '1310' });
  await press('Löschen');
  await screen.findByText('Inzwischen hat jemand anderes gespeichert');
  await press('OK');
  await screen.findByText('1.310 Std.');
  await remove();
  await press('Löschen');
  await waitFor(() => expect(screen.queryByText(/^Kran · Markus/)).toBeNull());
});

test('an entry that is deleted while a change to it waits leaves nothing to send', async () => {
  const first = async (name: string) => userEvent.press((await screen.findAllByRole('button', { name }))[0] as never);
  await open('markus', '7&hash=/elle');
  await first('Bearbeiten');
  await userEvent.type(await screen.findByLabelText('Notiz'), 'Kran');
  server.fail('/api/daily.php?a=manual_save', 'lostRequest');
  await press('Speichern');
  await press('OK');
  expect(Object.keys(waitingWork.read())).toHaveLength(1);
  await first('Löschen');
  await press('Löschen');
  await waitFor(() => expect(waitingWork.read()).toEqual({}));
});
