import { screen } from '@testing-library/react-native';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { progressOf } from '../../../../standin/projects/progress';
import Dates from './Dates';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  server.state.steel(7).dates = { plan: ['2030-03-04', '2030-06-28'] };
});

const open = (user: string) => openApp(user, '/setupdates?pid=7', { setupdates: Dates });
const dates = () => server.state.steel(7).dates;

test('who may only read can change nothing', async () => {
  await open('emre');
  await screen.findByText('Nur zur Ansicht.');
  expect(screen.queryByRole('button', { name: 'Speichern' })).toBeNull();
  expect(screen.getByRole('button', { name: /^Projekt Ende/ })).toBeDisabled();
});

test('the end of the plan counts everywhere', async () => {
  await open('markus');
  await press(/^Projekt Ende/);
  await press('Do 27.06.2030');
  await press('Speichern');
  await screen.findByText('Gespeichert.');
  expect(progressOf(server.state, 7).end).toBe('2030-06-27');
});

twoPeople('the dates of a project', {
  async open() {
    await open('markus');
    await screen.findByRole('button', { name: /^Projekt Ende/ });
  },
  change: () => pressAll(/^Projekt Ende/, 'Do 27.06.2030'),
  save: () => pressAll('Speichern', 'OK'),
  fail: how => server.fail('/api/kurulum.php?a=dates_save', how),
  rival: () => Object.assign(dates(), { plan: ['2030-03-04', '2030-07-05'] }),
  other: () => Object.assign(dates(), { site: ['2030-04-01', '2030-06-01'] }),
  remove: () => {
    server.state.projects = server.state.projects.filter(({ id }) => id !== 7);
  },
  hasMine: () => dates().plan?.[1] === '2030-06-27',
  hasRival: () => dates().plan?.[1] === '2030-07-05',
  hasOther: () => dates().site?.[0] === '2030-04-01',
});
