import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { standinInTest } from '../../../standin/inTests';
import { type DailyForecast, isTooWindyForCranes, placeOf, skyOf } from './forecast';
import { openedAt } from './openedAt';
import { quickActions } from './quickActions';

const server = standinInTest();
const show = { quick: true, today: true, approve: true, alerts: true };
const safety = { label: 'Arbeitsschutzmeldung', href: '/hse.php?pid=12&new=1', icon: 'helmet' };

beforeAll(async () => {
  setLang('de');
  await server.signIn('markus');
  await loadWebDict(['hm.']);
});

test.each([
  ['nothing', { show }, {}, []],
  ['a right alone', { show: { ...show, quick: false }, quick: [safety] }, { audit: true }, ['Prüfung starten /audit']],
  ['safety without a project', { show }, { hse: true }, ['Arbeitsschutzmeldung /hse.php']],
  ['safety of the main project', { show, main_pid: 7 }, { hse: true }, ['Arbeitsschutzmeldung /hse.php?pid=7']],
  [
    'an action that the server gives too',
    { show, main_pid: 7, quick: [safety] },
    { audit: true, hse: true },
    ['Arbeitsschutzmeldung /hse.php?pid=12&new=1', 'Prüfung starten /audit'],
  ],
])('quick actions: %s', (_case, home, can: Record<string, boolean>, expected) => {
  expect(quickActions({ quick: [], ...home }, can).map(({ label, href }) => `${label} ${href}`)).toEqual(expected);
});

test.each([
  ['2030-05-06T09:05', 'heute 09:05'],
  ['2030-05-05T23:50', 'gestern 23:50'],
  ['2030-05-04T12:00', '04.05.'],
])('a page opened at %s', (opened, expected) => {
  expect(openedAt(new Date(opened).getTime(), new Date('2030-05-06T10:00'))).toBe(expected);
});

test('the weather is asked for by the town alone', () => {
  expect(placeOf('Osthafenstraße 14, 93055 Regensburg')).toBe('93055 Regensburg');
  expect(placeOf('Regensburg')).toBe('Regensburg');
  expect(placeOf('Regensburg,')).toBe('Regensburg,');
});

test('the sky by its code', () => {
  const codes = [0, 1, 2, 44, 45, 50, 51, 70, 71, 79, 80, 85, 94, 95];
  expect(codes.map(skyOf).join(' ')).toBe('clear clear cloud cloud fog fog rain rain snow snow rain rain rain storm');
});

test('cranes stop at 40 km/h on either day, before any rounding', () => {
  const stops = (...wind: number[]) => isTooWindyForCranes({ wind_speed_10m_max: wind } as DailyForecast);
  expect([stops(39.6, 12), stops(40, 12), stops(12, 40)]).toEqual([false, true, true]);
});
