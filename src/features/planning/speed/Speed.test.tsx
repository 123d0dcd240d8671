import { screen, waitFor } from '@testing-library/react-native';
import { clearWebDict } from '@/core/server/webDict';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { pressAll, twoPeople } from '@/shell/frame/testing/twoPeople';
import type { Area } from '@/steel/records';
import { days } from '../../../../standin/daily/days';
import { standinInTest } from '../../../../standin/inTests';
import { setSpeed, speedOf } from '../../../../standin/planning/speeds';
import Speed from './Speed';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  clearWebDict();
});

const open = (user: string, pid = 7) => openApp(user, `/speed?pid=${pid}`, { speed: Speed });

const TARGET = 'Zielwert: Profilstahl · Werkstatt';
const QUESTION = 'kg in einer Stunde';

const planned = (area: Area = 'shop') => speedOf(server.state.steel(7), 'profil', area);
const plan = (area: Area, speed: string) => setSpeed(server.state.steel(7), 'profil', area, speed);

test('a planner changes what an hour should bring, and all of the project counts by it', async () => {
  await open('markus');
  await press(TARGET);
  expect(screen.getByLabelText(QUESTION)).toHaveProp('value', '29,41');
  await retype(QUESTION, 'viel');
  await press('Speichern');
  await screen.findByText('Der Wert muss eine Zahl ab 0 sein.');
  expect(planned()).toBe('29.41');

  await retype(QUESTION, '32,5');
  await press('Speichern');
  await screen.findByText('Ziel 32,5 kg/Std.');
  expect(server.state.steel(7).types.find(({ type_key }) => type_key === 'profil')?.norm_hours_shop).toBe(1 / 32.5);
  screen.getByText(/^Ziel Profilstahl: 33 kg\/Std\. · \d+ % vom Ziel$/);

  await press(TARGET);
  await retype(QUESTION, ' ');
  await press('Speichern');
  await screen.findByText(/^Fortschritt \d+ % → \d+ %$/);
  expect(planned()).toBe('32.5');
  await press('Trotzdem speichern');
  await waitFor(() => expect(planned()).toBe(''));
  await screen.findByRole('button', { name: TARGET });
  expect(screen.queryByText(/^Ziel Profilstahl: 33/)).toBeNull();
});

test('others read; without a comparison, and without hours, the rest stands', async () => {
  server.fail('/api/speed.php?a=compare', 'broken');
  await open('emre');
  await screen.findByText('Ziel 29,4 kg/Std.');
  expect(screen.queryByRole('button', { name: /^Zielwert/ })).toBeNull();
  screen.getByText('Noch keine Daten.');
  screen.getByText('Woche für Woche');
});

test('hours that were booked on a kind of work are those of its parts', async () => {
  const note = /sind keine Stunden gebucht/;
  const entries = days(server.state, 7).flatMap(day => day.entries);
  const kinds = entries.map(({ type_key }) => type_key);
  for (const entry of entries) Object.assign(entry, { item_kind: 'type', item_id: '', type_key: '' });
  await open('markus');
  expect((await screen.findAllByText(note)).length).toBeGreaterThan(0);
  screen.unmount();
  for (const [i, entry] of entries.entries()) Object.assign(entry, { item_id: kinds[i], type_key: kinds[i] });
  await open('markus');
  await screen.findByText('Woche für Woche');
  expect(screen.queryByText(note)).toBeNull();
});

twoPeople('the target of a product type', {
  async open() {
    await open('markus');
    await press(TARGET);
  },
  change: () => retype(QUESTION, '33,50'),
  save: () => pressAll('Speichern'),
  fail: how => server.fail('/api/speed.php?a=target', how),
  rival: () => plan('shop', '28'),
  other: () => plan('site', '41'),
  remove: () => {
    const steel = server.state.steel(7);
    steel.types = steel.types.filter(({ type_key }) => type_key !== 'profil');
  },
  hasMine: () => planned() === '33.5',
  hasRival: () => planned() === '28',
  hasOther: () => planned('site') === '41',
});
