import { screen } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { press, retype } from '@/shell/frame/testing/press';
import { pressAll } from '@/shell/frame/testing/twoPeople';
import { standinInTest } from '../../../../standin/inTests';
import { seriesWith } from '../../../../standin/serial/series';
import Serial from '../Serial';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest('de');
  for (const user of server.state.users) user.must_change_pw = false;
});

const POSTS = 'GP-1100 · Stk.';
const BOLTS = 'HV-M20-70 · kg';

const open = (view = 'work', day = '') => openApp('jonas', `/serial?id=31&v=${view}&d=${day}`, { serial: Serial });
const series = () => seriesWith(server.state, 31) as NonNullable<ReturnType<typeof seriesWith>>;
const made = (day = today()) => series().made[day] ?? {};

test('what was made is typed as people type it, and goes on stock', async () => {
  const [posts, bolts] = series().products.map(({ stock }) => stock);
  await open();
  await press('Eins weniger');
  await retype(POSTS, '12');
  await retype(BOLTS, '2,5');
  expect(screen.getByLabelText(BOLTS).props.value).toBe('2,5');
  await press('Eins mehr');
  await pressAll('Speichern');
  await screen.findByText('Mengen gespeichert.');
  expect(made()).toEqual({ 101: 12, 103: 3.5 });
  expect(series().products.map(({ stock }) => stock)).toEqual([Number(posts) + 12, Number(bolts) + 3.5]);
});
