/** @jest-environment node */
import { addDays, isoWeekOf } from '@/core/dates';
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { shapes, wordsIn } from '@/shared/charts/readSvg';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import type { Area } from '@/steel/records';
import { standinInTest } from '../../../../standin/inTests';
import { chartSvg } from './chartSvg';
import { hoursReport } from './hoursReport';
import { hourTiles } from './hourTiles';
import { hourArea, hourPeriods, visibleHourYears } from './periods';
import { type HoursSummaryData, type HoursWeek, readHours } from './records';
import { diffText } from './texts';

beforeAll(async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  setLang('de');
  await loadWebDict(['hg.', 'common.']);
});

/** Weeks from the last one of 2029 on. */
const weeks = (count: number, hours: Partial<HoursWeek> = {}): HoursWeek[] =>
  Array.from({ length: count }, (_, i) => {
    const mon = addDays('2029-12-24', 7 * i);
    const { yr, kw } = isoWeekOf(mon);
    const planned = { plan_shop: 100, real_shop: 90, plan_site: 0, real_site: 20 };
    return { mon, y: yr, w: kw, thu: addDays(mon, 3), ...planned, ...hours };
  });

const BOTH: Area[] = ['shop', 'site'];

test.each<[areas: Area[], own: Area | '', choice: string | undefined, shown: Area | '']>([
  [['shop'], 'site', 'site', 'shop'],
  [BOTH, 'site', undefined, 'site'],
  [BOTH, 'site', '', ''],
  [BOTH, 'site', 'x', ''],
  [[], '', 'shop', 'shop'],
])('of the areas %j, for someone from "%s" who chose %j: "%s"', (areas, own, choice, shown) => {
  expect(hourArea({ areas, own }, choice)).toBe(shown);
});

test('a week counts for the month and the year of its Thursday', () => {
  const months = hourPeriods(weeks(7), 'm').map(({ label, short, real_shop }) => [label, short, real_shop]);
  expect(months).toEqual([
    ['Dezember 2029', 'Dez', 90],
    ['Januar 2030', 'Jan', 450],
    ['Februar 2030', 'Feb', 90],
  ]);
});

test.each([
  ['all of a few', 16, false, 0, ['2030: 15', '2029: 1']],
  ['the last twelve of many', 17, false, 16, ['2030: 12 of 16']],
  ['all of many', 17, true, 16, ['2030: 16', '2029: 1']],
  ['the twelve up to now, not what is planned for later', 40, false, 12, ['2030: 12 of 39']],
  ['the first twelve of a project that has just begun', 40, false, 2, ['2030: 11 of 39', '2029: 1']],
])('of the weeks stand there %s', (_case, count, showsAll, now, shown) => {
  const periods = hourPeriods(weeks(count), 'w');
  const years = visibleHourYears(periods, showsAll, addDays('2029-12-24', 7 * now));
  expect(
    years.map(
      ({ year, visible, values, complete }) => `${year}: ${visible.length}${complete ? '' : ` of ${values.length}`}`,
    ),
  ).toEqual(shown);
});

test.each([
  [0, 0, '—'],
  [10.3, 10, '0'],
  [1250, 0, '+1.250'],
  [0, 7.6, '−8'],
  [0, 414.5, '−415'],
])('%d hours against %d planned: %s', (real, plan, text) => {
  expect(diffText(real, plan)).toBe(text);
});

const summary = (data: Partial<HoursSummaryData>) =>
  readHours({
    rows: weeks(4),
    this_mon: '2030-01-07',
    today: '2030-01-09',
    plan: { shop: 400, site: 0 },
    real: { shop: 270, site: 60 },
    done: { shop: 50, site: 0 },
    ...data,
  });

test.each<[string, Partial<HoursSummaryData>, Area[], string[]]>([
  [
    'an area on its way',
    { ot: { shop: 12, site: 0 }, ot_we: { shop: 4, site: 0 } },
    ['shop'],
    [
      'Stunden Werkstatt: 270 | Plan bis heute 300 · −30 | 50 % fertig · Prognose 540 / Plan 400 | Überstunden 12, am Wochenende 4',
      'Diese Woche (KW 2): 90 | Plan 100 · −10',
      'Noch übrig: 130 | von 400 geplanten Std.',
    ],
  ],
  [
    'an area without a plan, in a week without hours',
    { this_mon: '2031-01-06', today: '2031-01-08' },
    ['site'],
    [
      'Stunden Baustelle: 60 | Plan bis heute 0 · +60 | 0 % fertig',
      'Diese Woche (KW 2): 0 | Plan 0 · —',
      'Noch übrig: 0! | von 0 geplanten Std. · 60 Std. mehr',
    ],
  ],
])('the figures of %s', (_case, data, areas, shown) => {
  const tiles = hourTiles(summary(data), areas).map(({ label, main, subs }) => {
    const [[value, , isBad] = []] = main ?? [];
    return [`${label}: ${value}${isBad ? '!' : ''}`, ...(subs ?? []).flatMap(({ t }) => t || [])].join(' | ');
  });
  expect(tiles).toEqual(shown);
});

const draw = (count: number, areas = BOTH, hours: Partial<HoursWeek> = {}) =>
  chartSvg({ periods: hourPeriods(weeks(count, hours), 'w'), areas, width: 610, fontScale: 1 });

test.each([
  [8, BOTH, 8, 3, ['−10']],
  [12, BOTH, 12, 3, []],
  [20, BOTH, 20, 3, []],
  [21, BOTH, 0, 2, []],
  [8, ['site' as const], 0, undefined, ['ohne Plan']],
])('a chart of %d weeks, %j: %d gaps to the plan, lines of %p, %j', (count, areas, gaps, line, differences) => {
  const svg = draw(count, areas);
  expect(shapes(svg, 'rect').filter(({ fill }) => fill === 'none')).toHaveLength(gaps);
  const [first] = shapes(svg, 'line').flatMap(shape => shape['stroke-width'] ?? []);
  expect(first && Number(first)).toBe(line);
  expect([...new Set(wordsIn(svg).filter(text => /^[−+o]/.test(text)))]).toEqual(differences);
});

test('the axis of few hours ends at 10, and what has no hours leaves no mark', () => {
  const svg = draw(2, BOTH, { plan_shop: 0, real_shop: 0, real_site: 0 });
  expect(wordsIn(svg)).toEqual(['0', '5', '10', '52.', '1.']);
  expect(shapes(svg, 'rect')).toEqual([]);
});

onPaper('the printed hours', print => {
  test.each([
    [0, BOTH],
    [3, ['shop' as const]],
    [60, BOTH],
  ])('%d weeks, %j', async (count, areas) => {
    const data = summary({ rows: weeks(count) });
    const project = { number: '2417', name: 'Logistikzentrum Regensburg – Halle 3' };
    const periods = hourPeriods(data.rows, 'w');
    const pages = await print(`hours-${count}`, hoursReport(data, { periods, areas, mode: 'w', project }));
    expect(paperFaults(pages, ['Woche'])).toEqual([]);
  });
});
