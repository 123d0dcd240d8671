import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import type { ProjectCosts, ProjectSpeed, RecentItem } from '@/features/dashboard/records';
import { standinInTest } from '../../../../standin/inTests';
import { readFigure } from '../../../../standin/words';
import { costLead, rateWarning } from './costLines';
import { type Line, lineOpts } from './lineOpts';
import { filterRecent, recentFilters } from './recentFilter';
import { type OverviewSpeedRow, poolNotes, speedBody, speedCells, speedForm } from './speedRows';

beforeAll(async () => {
  setLang('de');
  await standinInTest().signIn('markus');
  await loadWebDict(['ov.', 'common.']);
});

describe('weeks of a chart', () => {
  const weeks = Array.from({ length: 12 }, (_, i) => ({ kw: i + 1, yr: 2030, k: '' }));
  /** Nothing happens before the week `change`. */
  const actual = (change: number): Line => ({
    name: 'Ist',
    kind: 'actual',
    values: weeks.map((_, i) => (i < change ? 5 : 5 + i)),
  });

  test.each([
    ['the first change far on', 6, 10, 4],
    ['too little to cut off', 4, 10, 0],
    ['today before the change', 9, 3, 0],
    ['no change at all', 12, 10, 0],
    ['no current week', 6, null, 4],
  ])('%s', (_case, change, today_idx, start) => {
    const marks = [
      { i: 2, label: 'Beginn' },
      { i: 11, label: 'Ende' },
    ];
    const o = lineOpts({ weeks, today_idx, marks }, [actual(change)], { unit: '%' });
    expect(o.labels).toEqual(weeks.slice(start).map(({ kw }) => String(kw)));
    expect(o.series?.[0]?.values).toHaveLength(12 - start);
    expect(o.today).toBe(today_idx === null ? null : today_idx - start);
    expect(o.marks?.at(-1)?.x).toBe(11 - start);
    expect(o.marks).toHaveLength(start > 2 ? 1 : 2);
  });

  test('a plan of zeros is none', () => {
    const plan: Line = { name: 'Plan', kind: 'plan', values: weeks.map(() => 0) };
    expect(lineOpts({ weeks, marks: [] }, [plan, actual(1)], {}).series).toHaveLength(1);
  });
});

describe('costs', () => {
  const hours = { tavik_tr: { shop: 900, site: 100 }, tavik_de: { site: 40 } };

  test.each<[string, ProjectCosts, string]>([
    ['with a budget', { total: '50000', budget_total: 200000 }, '50.000 € von 200.000 € Budget (25 %)'],
    ['without one', { total: 1234.5, budget_total: 0, cur: 'USD' }, '1.235 $ bisher, ohne Budget'],
    [
      'of both companies',
      { labour_split: { any_rate: true, missing: [], hours } },
      '0 € bisher, ohne Budget · TAVIK TR 1.000 Std., TAVIK DE 40 Std.',
    ],
    [
      'of one company',
      { labour_split: { any_rate: true, missing: [], hours: { tavik_tr: { shop: 9 } } } },
      '0 € bisher, ohne Budget',
    ],
    [
      'still to come',
      { wait: { hours: 12, cost: 600 } },
      '0 € bisher, ohne Budget · 12 Std. = 600 € noch nicht freigegeben',
    ],
  ])('%s', (_case, costs, expected) => expect(costLead(costs)).toBe(expected));

  test('hours without a rate are named', () => {
    const missing = [
      { company: 'tavik_de', area: 'site', hours: 12 },
      { company: 'tavik_tr', area: 'shop', hours: 3 },
    ];
    expect(rateWarning({ labour_split: { missing } })).toBe(
      'Stundensatz fehlt: TAVIK DE Baustelle (12 Std.), TAVIK TR Werkstatt (3 Std.).',
    );
    expect(rateWarning({ labour_split: { missing: [] } })).toBe('');
  });
});

describe('output per hour', () => {
  const row: OverviewSpeedRow = {
    area: 'shop',
    type: 'profil',
    unit: 'kg',
    speed: 31.4,
    target: 32,
    qty: 1200,
    hours: 38,
  };

  test.each<[string, Partial<OverviewSpeedRow>, string[], boolean]>([
    ['below plan', {}, ['32 kg/Std.', '31 kg/Std.', '1.200 kg / 38,0 Std.'], true],
    ['small weights', { speed: 9.52, target: 9 }, ['9 kg/Std.', '9,5 kg/Std.', '1.200 kg / 38,0 Std.'], false],
    ['pieces', { unit: 'adet', target: null }, ['—', '31,40 Stk./Std.', '1.200,0 Stk. / 38,0 Std.'], false],
    ['no unit', { unit: '', target: 32 }, ['32,00 kg/Std.', '31,40 kg/Std.', '1.200,0 kg / 38,0 Std.'], true],
    ['no hours', { hours: 0 }, ['32 kg/Std.', '—', '1.200 kg / 0,0 Std.'], false],
    [
      'hours that aren’t spread',
      { hours: 0, erp_off: true },
      ['32 kg/Std.', 'nicht verteilt', '1.200 kg / 0,0 Std.'],
      false,
    ],
  ])('%s', (_case, change, [plan, real, basis], isSlow) => {
    expect(speedCells({ ...row, ...change })).toEqual({ plan, real, basis, isSlow });
  });

  test.each(['de', 'en'] as const)('a speed that nobody touched is saved as it was, typed in %s', lang => {
    const speed: ProjectSpeed = { rows: [{ ...row, target: 1.125 }] };
    const { targets } = speedBody(speedForm(speed), speed);
    expect(readFigure(lang, targets['profil:shop'] ?? '')).toBe(1.125);
  });

  const pool = { shop: 20, site: 0.05 };

  test.each<[string, Partial<ProjectSpeed>, string]>([
    ['left alone', { pool }, 'Werkstatt: 20,0 Std. nicht auf Produktarten verteilt'],
    [
      'from the books',
      { pool, erp_h: { shop: 5 } },
      'Werkstatt: 20,0 Std. aus dem ERP nicht auf Produktarten verteilt',
    ],
    [
      'by weight',
      { pool, cfg: { mode: 'kg', split: {} }, general: { shop: 8 } },
      'Werkstatt: 20,0 Std. ohne Produktart verteilt',
    ],
    [
      'by hand',
      { pool, cfg: { mode: 'manual', split: {} }, general: { shop: 8 } },
      'Werkstatt: 12,0 Std. ohne Produktart verteilt · Werkstatt: 8,0 Std. allgemeine Arbeiten',
    ],
  ])('hours without a type: %s', (_case, speed, expected) => expect(poolNotes({ rows: [], ...speed })).toBe(expected));
});

test('recent events are filtered where there is a choice', () => {
  const events: Omit<RecentItem, 'photos'>[] = [
    { kind: 'delivery' },
    { kind: 'comment', area: 'shop' },
    { kind: 'ship' },
    { kind: 'field', area: 'site', state: 'nok' },
  ];
  const items = events.map(event => ({ ...event, photos: [] }));
  expect(recentFilters(items.slice(0, 2))).toEqual(['all', 'shop', 'buy']);
  expect(recentFilters(items.slice(1, 2))).toEqual([]);
  expect(filterRecent(items, 'site')).toEqual(items.slice(2));
  expect(filterRecent(items, 'quality')).toEqual(items.slice(3));
});
