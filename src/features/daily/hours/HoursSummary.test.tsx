import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { standinInTest } from '../../../../standin/inTests';
import HoursSummary from './HoursSummary';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  for (const account of server.state.users) account.lang = 'de';
});

const open = (user: string, url = '/hourssummary?pid=7') => openApp(user, url, { hourssummary: HoursSummary });

async function press(name: string | RegExp) {
  const all = await screen.findAllByRole('button', { name });
  await userEvent.press(all.at(-1) as (typeof all)[0]);
}

test('a manager looks at weeks, months and the whole project, and prints it', async () => {
  server.fail('/api/hours.php', 'lostRequest');
  const app = await open('markus');
  await press('Erneut versuchen');
  await screen.findByText('Die letzten 12 Wochen');
  screen.getByText('Stunden Werkstatt');
  expect(screen.getAllByText(/^KW \d+$/)).toHaveLength(13);

  await press(/^Alle zeigen/);
  expect(screen.getAllByText(/^KW \d+$/).length).toBeGreaterThan(40);
  await press('Nur die letzten 12');

  await press(/^KW \d+ \d+$/);
  const [first] = await screen.findAllByRole('radio');
  await userEvent.press(first as NonNullable<typeof first>);
  screen.getByText(/^Werkstatt: \d+/);

  await press('Gesamt');
  expect(screen.queryByText(/^KW \d+$/)).toBeNull();
  await press(/^So entsteht der Plan/);
  screen.getByText('Profilstahl');
  await press('PDF');
  await waitFor(() => expect(app.getPathname()).toBe('/docview'));
});

test('a foreman sees his own area first, and goes on to the timesheet', async () => {
  const app = await open('emre');
  await screen.findByText('Stunden Baustelle');
  expect(screen.queryByText('Stunden Werkstatt')).toBeNull();
  await press('Alle');
  screen.getByText('Stunden Werkstatt');
  await press('Stundenzettel');
  expect(app.getPathname()).toBe('/puantaj');
});
