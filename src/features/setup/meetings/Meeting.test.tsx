import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype, type } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { kickOffOf, weekly } from '../../../../standin/meetings/meetings';
import { filesOf } from '../../../../standin/projects/office';
import { HALL, PLAIN } from '../../../../standin/sample/projects';
import { responsible } from '../../../../standin/setup/people/responsible';
import Kickoff from './Kickoff';
import Weekly from './Weekly';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
});

const open = (step: 'kickoff' | 'weekly', user = 'markus', pid = HALL) =>
  openApp(user, `/setup${step}?pid=${pid}`, { setupkickoff: Kickoff, setupweekly: Weekly });

test('the first meeting of a project is arranged', async () => {
  await open('kickoff', 'selin', PLAIN);
  await press('Speichern');
  await screen.findByText('Pflichtfeld');
  expect(screen.queryByRole('button', { name: 'Besprechung öffnen' })).toBeNull();
  await press(/^Datum/);
  await press(/^Heute|15\./);
  await type('Uhrzeit', '1330');
  server.fail('/api/setup.php?a=save_kickoff', 'lostReply');
  await pressAll('Speichern', 'OK', 'Speichern');
  await screen.findByRole('button', { name: 'Besprechung öffnen' });
  expect(screen.getByText('Erledigt')).toBeVisible();
  expect(kickOffOf(server.state, PLAIN)).toMatchObject({ time: '13:30', teams: '' });
  const named = responsible(server.state, PLAIN).map(({ user }) => user.id);
  expect(kickOffOf(server.state, PLAIN)?.people).toEqual(expect.arrayContaining(named));
});

test('a completed project keeps its meetings as they are', async () => {
  Object.assign(filesOf(server.state).find(({ entry }) => entry.id === HALL)?.entry ?? {}, { completed: true });
  await open('weekly');
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.queryByRole('button', { name: /Speichern|Nicht nötig/ })).toBeNull();
});

const meeting = () => weekly(server.state, HALL);

twoPeople('the weekly meeting', {
  async open() {
    await open('weekly');
    await screen.findByLabelText('Uhrzeit');
  },
  change: () => retype('Uhrzeit', '10:15'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/setup.php?a=save_weekly', how),
  rival: () => Object.assign(meeting(), { time: '11:00' }),
  other: () => Object.assign(meeting(), { teams: 'https://teams.example/1' }),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== HALL);
  },
  hasMine: () => meeting().time === '10:15',
  hasRival: () => meeting().time === '11:00',
  hasOther: () => meeting().teams === 'https://teams.example/1',
});
