import { addDays, isoWeekOf, weekKey } from '@/core/dates';
import { setLang } from '@/core/texts';
import type { ProjectOverview, SpeedRow } from '@/features/dashboard/records';
import { buildBase } from '@/steel/model';
import type { SteelBaseReply } from '@/steel/records';
import { crewsOf, verdict, weeksAround } from './crews';
import { hoursChart, progressChart } from './curves';
import { speedTiles } from './speedTiles';
import { boardTiles } from './tiles';

beforeEach(() => {
  setLang('de');
});

const weeks = [
  { kw: 53, yr: 2026, k: '2026-53' },
  { kw: 1, yr: 2027, k: '2027-01' },
];

describe('people per week', () => {
  function crews(reply: SteelBaseReply) {
    const { areas, weeks: all } = crewsOf(weeks, buildBase(reply));
    return areas.map(area => [area, ...all.map(week => [week[area].actual, week[area].planned])]);
  }

  // One week of five days for one part: 40 hours in the workshop and 40 on site, each one person's for a week.
  const staged: SteelBaseReply = {
    types: [{ type_key: 'kiris', unit: 'adet', norm_hours_shop: 40, norm_hours_site: 40 }],
    stages: [{ code: 1, start_date: '2027-01-04', end_date: '2027-01-08' }],
    positions: [{ id: 'p', type_key: 'kiris', stage: '1', qty: 1 }],
  };

  test('the plan of the stages stands in for an area without a plan of its own', () => {
    const manpower = [{ area: 'site', week: '2026-53', planned: '3' }];
    expect(crews({ ...staged, manpower })).toEqual([
      ['imalat', [0, 0], [0, 1]],
      ['montaj', [0, 3], [0, 0]],
    ]);
  });

  test('the last record of a week counts, and an area without people is left out', () => {
    const weekly_hours = [
      { area: 'montaj', yw: '202701', heads: 2 },
      { area: 'montaj', yw: 202701, heads: '4' },
      { area: 'buero', yw: '202701', heads: 9 },
    ];
    expect(crews({ weekly_hours })).toEqual([['montaj', [0, 0], [4, 0]]]);
  });

  test.each([
    [3, 2, false, 'short'],
    [3, 3, false, 'met'],
    [0, 2, false, 'met'],
    [0, 0, false, 'none'],
    [3, 2, true, 'plan'],
    [0, 2, true, 'none'],
  ])('planned %i, came %i, coming %s: %s', (planned, actual, isComing, expected) => {
    expect(verdict({ planned, actual }, isComing)).toBe(expected);
  });

  test.each([
    ['in the middle', '2027-03-24', { now: 12, from: 7, to: 21 }],
    ['before the first week', '2026-12-27', { now: -1, from: 0, to: 9 }],
    ['after the last week', '2028-01-03', { now: 29, from: 24, to: 30 }],
  ])('weeks shown: %s', (_case, day, expected) => {
    const year = Array.from({ length: 30 }, (_, i) => addDays('2026-12-28', 7 * i)).map(monday => ({
      ...isoWeekOf(monday),
      k: weekKey(monday),
    }));
    expect(weeksAround(year, day)).toEqual(expected);
  });
});

describe('speed', () => {
  const row: SpeedRow = { area: 'shop', type: 'profil', unit: 'kg', speed: 32.4, target: 30, qty: 1200, hours: 37.5 };
  const lines = (...rows: SpeedRow[]) =>
    speedTiles({ rows, type_names: { profil: 'Profile' } }).map(({ label, main, subs }) => [
      label,
      main?.flat().join(' '),
      ...(subs ?? []).flatMap(({ t, good, bad }) => (t ? [`${t}${good ? ' +' : ''}${bad ? ' !' : ''}`] : [])),
    ]);

  test.each<[string, Partial<SpeedRow>, string[]]>([
    ['faster than the target', {}, ['32 kg/h', '1.200 kg · 37,5 Stunden', 'Ziel 30,00 kg/h · 108 % +']],
    ['slower', { speed: 29.8, hours: 40 }, ['30 kg/h', '1.200 kg · 40 Stunden', 'Ziel 30,00 kg/h · 99 % !']],
    ['not begun', { speed: null, qty: 0, hours: 0 }, ['— kg/h', '0 kg · 0 Stunden', 'Ziel 30,00 kg/h']],
    ['no target', { unit: 'm2', speed: 1.234, target: null }, ['1,23 m²/h', '1.200 m² · 37,5 Stunden']],
  ])('%s', (_case, change, expected) => {
    expect(lines({ ...row, ...change })).toEqual([['Fertigung (Werkstatt) · Profile', ...expected]]);
  });

  test('the workshop comes first, without gratings and without what has neither hours nor a target', () => {
    const shown = lines(
      { ...row, area: 'site', type: 'izgara', name: 'Gitterroste' },
      { ...row, type: 'izgara' },
      { ...row, type: 'sac', target: 0, hours: 0 },
      row,
    );
    expect(shown.map(([label]) => label)).toEqual([
      'Fertigung (Werkstatt) · Profile',
      'Montage (Baustelle) · Gitterroste',
    ]);
  });
});

describe('key figures', () => {
  const overview: Pick<ProjectOverview, 'kpi'> = {
    kpi: {
      pct: 61.256,
      kg_total: 20500,
      kg_done: '12300',
      components: [
        { key: 'imalat', pct: 80 },
        { key: 'saha', pct: 25 },
      ],
      area_kg_done: { shop: 16400, site: 5125 },
      area_kg_total: { shop: 20500, site: 20500 },
    },
  };
  const steel = (steps: SteelBaseReply['steps']) =>
    buildBase({ steps, positions: [{ id: 'p', weight_total_kg: 21000 }] });
  const texts = (...given: Parameters<typeof boardTiles>) =>
    boardTiles(...given).map(({ main, subs = [] }) =>
      [main?.flat().join(' '), ...(subs ?? []).flatMap(({ t }) => t || [])].join(' | '),
    );

  test('without the steel the overview stands alone', () => {
    expect(texts(overview, null)).toEqual([
      '61,26 % | nach Leistungsart gewichtet',
      '20,50 t | 12.300 / 20.500 kg fertig',
      '80 % | 16,4 / 20,5 t',
      '25 % | 5,1 / 20,5 t',
    ]);
  });

  test('with it come its tonnage and what each phase adds to the project', () => {
    const steps = [
      { step_key: 'kes', is_active: 1, weight_pct: 60 },
      { step_key: 'kap', is_active: 1, weight_pct: 20, phase: 'kaplama' as const },
      { step_key: 'mon', is_active: 1, weight_pct: '20', phase: 'saha' as const },
      { step_key: 'sat', is_active: 1, weight_pct: 50, phase: 'satinalma' as const },
    ];
    expect(texts(overview, steel(steps)).slice(1)).toEqual([
      '21,00 t | 12.300 / 20.500 kg fertig',
      '80 % | 16,4 / 20,5 t | Projektbeitrag 48,0',
      '25 % | 5,1 / 20,5 t | Projektbeitrag 5,0',
    ]);
    expect(texts(overview, steel([{ step_key: 'kes', is_active: 1 }]))[2]).toBe('80 % | 16,4 / 20,5 t');
  });

  test('a site ahead of the workshop is marked', () => {
    const [, , , site] = boardTiles({ kpi: { ...overview.kpi, site_ahead: true } }, null);
    expect(site?.bad).toBe(true);
    expect(site?.subs).toContainEqual({ t: expect.stringMatching(/^Baustelle weiter/), bad: true });
  });
});

test('a plan of zeros is no line, and the hours reach up to the last known sum', () => {
  const curves = {
    weeks,
    marks: [],
    today_idx: 1,
    progress: { plan: [0, '0'], actual: [1, null] },
    hours: { plan: [10, 40], actual: [12, 55, null] },
  };
  expect(progressChart(curves).series?.map(series => series?.kind)).toEqual(['actual']);
  expect(progressChart(curves).todayLabel).toBe('KW 1');
  expect(progressChart({ ...curves, today_idx: 7 }).todayLabel).toBeUndefined();
  expect(hoursChart(curves).yMax).toBe(55);
  expect(hoursChart({ weeks, marks: [] }).yMax).toBe(1);
});
