import { screen, userEvent, waitFor } from '@testing-library/react-native';
import { docNow } from '@/shared/report/openReport';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import HoursSummary from './HoursSummary';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (user: string, url = '/hourssummary?pid=7') =>
  openApp(user, url, { hourssummary: HoursSummary, docview: () => null });

/** The head of the app names the current week too. */
const weeksShown = () => screen.queryAllByText(/^KW \d+$/).length - 1;

test('a manager looks at weeks, months and the whole project, and prints it', async () => {
  server.fail('/api/hours.php', 'lostRequest');
  await open('markus');
  await press('Erneut versuchen');
  await screen.findByText('Die letzten 12 Wochen');
  screen.getByText('Stunden Werkstatt');
  expect(weeksShown()).toBe(12);

  await press(/^Alle zeigen/);
  expect(weeksShown()).toBeGreaterThan(40);
  await press('Nur die letzten 12');

  await press(/^KW \d+ \d+$/);
  const [first] = await screen.findAllByRole('radio');
  await userEvent.press(first as NonNullable<typeof first>);
  screen.getByText(/^Werkstatt: \d+/);

  await press('Gesamt');
  expect(weeksShown()).toBe(0);
  await press(/^So entsteht der Plan/);
  screen.getByText('Profilstahl');
  await press('PDF');
  await waitFor(() => expect(docNow()?.html).toMatch(/<td>Januar \d{4}<.td>/));
});

test('a foreman sees his own area first, and goes on to the timesheet', async () => {
  const app = await open('emre');
  await screen.findByText('Stunden Baustelle');
  expect(screen.queryByText('Stunden Werkstatt')).toBeNull();
  await press('Alle');
  screen.getByText('Stunden Werkstatt');
  await press('Baustelle');
  await press('Stundenzettel');
  expect(app.getPathnameWithParams()).toBe('/puantaj?pid=7&area=site');
});
