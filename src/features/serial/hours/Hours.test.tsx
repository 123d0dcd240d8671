import { screen } from '@testing-library/react-native';
import { today } from '@/core/dates';
import { openApp } from '@/shell/frame/testing/openApp';
import { choose, press } from '@/shell/frame/testing/press';
import { standinInTest } from '../../../../standin/inTests';
import type { Series } from '../../../../standin/serial/records';
import { seriesWith } from '../../../../standin/serial/series';
import Serial from '../Serial';

test('the workshop sees its hours against their target, by week, month and type of work', async () => {
  const server = standinInTest('de');
  for (const user of server.state.users) user.must_change_pw = false;
  const series = seriesWith(server.state, 31) as Series;
  const [posts, bolts] = series.products;
  Object.assign(bolts ?? {}, { target_h: null });
  const hours = { date: today(), person_id: 102 };
  Object.assign(series, {
    made: { [today()]: { 101: 10, 103: 2.5 } },
    hours: [
      { ...hours, product_id: posts?.id, hours: 5.5 },
      { ...hours, product_id: bolts?.id, hours: 2 },
    ],
  });

  await openApp('jonas', '/serial?id=31&v=hours', { serial: Serial });
  await screen.findByText(/^Ohne Sollstunden: HV-M20-70\./);
  await screen.findByText('Stahlbau: Soll 4 (10 Stk.) · Ist 5,5 · Abweichung +1,5');
  await screen.findByText('Kommissionierung: Soll — (2,5 kg) · Ist 2 · Abweichung —');
  await screen.findByText('Summe: Soll 4 · Ist 7,5');
  await screen.findByText('137,5 %');

  await choose(/^Arbeitsart/, 'Stahlbau');
  await screen.findByText('Summe: Soll 4 · Ist 5,5');
  expect(screen.queryByText(/^Kommissionierung:/)).toBeNull();
  await press('Monatlich');
  await screen.findByText('Dieser Monat');
  await screen.findByText('Summe: Soll 4 · Ist 5,5');

  await press('Stunden');
  await screen.findByRole('tab', { selected: true, name: 'Stunden' });
});
