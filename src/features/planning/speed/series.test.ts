import { addDays, weekKey } from '@/core/dates';
import type { SpeedWeek } from './records';
import { speedSeries } from './series';

const TODAY = '2030-05-08';

/** A week so many weeks ago. */
const week = (ago: number, shop: [kg: number, h: number], site = [0, 0]): SpeedWeek => ({
  w: weekKey(addDays(TODAY, -7 * ago)),
  shop: { kg: shop[0], h: shop[1] },
  site: { kg: String(site[0]), h: site[1] ?? 0 },
});

const seriesOf = (...weeks: SpeedWeek[]) => speedSeries({ weeks }, TODAY);

test.each<[string, SpeedWeek[], number | undefined, number | null | undefined]>([
  ['nothing recorded', [], undefined, undefined],
  ['nothing but rounding errors', [week(3, [0.05, 0])], undefined, undefined],
  ['work 12 weeks ago goes on to today', [week(12, [100, 4])], 13, 12],
  ['work 13 weeks ago ends there', [week(13, [100, 4])], 1, null],
  ['weight before the first hours stays outside', [week(4, [100, 0]), week(2, [100, 4])], 3, 2],
  ['weight without any hours', [week(1, [100, 0])], 2, 1],
  ['an entry with a wrong year', [week(750, [0, 8]), week(1, [100, 4])], 52, 51],
])('%s', (_, weeks, length, now) => {
  const series = seriesOf(...weeks);
  expect(series?.keys.length).toBe(length);
  expect(series?.now).toBe(now);
});

test('the average counts what was before, the last four weeks only what is shown', () => {
  const weeks = Array.from({ length: 60 }, (_, i) => week(59 - i, i < 8 ? [1000, 10] : [100, 10], [i && 50, 0]));
  const series = seriesOf(...weeks);
  expect(series?.keys[0]).toBe('2029-20');
  expect(series?.before).toEqual({ kg: 8000 + 7 * 50, week: '2029-19' });
  expect(series?.areas.shop.cum[0]).toBeCloseTo(8100 / 90);
  expect(series?.areas.shop.roll.slice(0, 2)).toEqual([10, 10]);
  expect(series?.areas.site.cum[0]).toBeNull();
});

test('idle weeks keep the average; after four of them there is no current speed', () => {
  const shop = seriesOf(week(5, [80, 4]))?.areas.shop;
  expect(shop?.cum).toEqual([20, 20, 20, 20, 20, 20]);
  expect(shop?.roll).toEqual([20, 20, 20, 20, null, null]);
});

test('weeks run through the ISO year', () => {
  const weeks = [
    { w: '2026-52', shop: { kg: 1, h: 1 } },
    { w: '2027-01', shop: { kg: 1, h: 1 } },
  ];
  expect(speedSeries({ weeks }, '2027-01-02')?.keys).toEqual(['2026-52', '2026-53', '2027-01']);
});
