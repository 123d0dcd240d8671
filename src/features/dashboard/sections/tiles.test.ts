import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import type { OverviewKpi, ProjectOverview } from '@/features/dashboard/records';
import { standinInTest } from '../../../../standin/inTests';
import { TILE_BUILDERS, tilesOf } from './tiles';

beforeAll(async () => {
  setLang('de');
  await standinInTest().signIn('markus');
  await loadWebDict(['ov.', 'common.']);
});

const NAMES = Object.keys(TILE_BUILDERS) as (keyof typeof TILE_BUILDERS)[];

const context = (
  kpi: Partial<OverviewKpi>,
  focus = 'pm',
  can: ProjectOverview['can'] = { track: true, hours: true },
) => ({
  overview: { kpi: { components: [], ...kpi }, can } as ProjectOverview,
  focus,
  pid: 7,
  mayOpen: () => true,
});

/** A tile as it reads: what is red has a "!", what is green a "+". */
function read(name: keyof typeof TILE_BUILDERS, ...given: Parameters<typeof context>) {
  const tile = TILE_BUILDERS[name](context(...given));
  return (
    tile && [
      ...(tile.main ?? []).map(([value, unit, isBad], i) => {
        return [value, unit].filter(Boolean).join(' ') + (isBad || (i === 0 && tile.bad) ? '!' : '');
      }),
      ...(tile.subs ?? []).flatMap(({ t, bad, good }) => (t ? `${t}${bad ? '!' : good ? '+' : ''}` : [])),
    ]
  );
}

test.each<[Partial<OverviewKpi>, string[]]>([
  [{ pct: 47.6, plan_pct: 48 }, ['47,6 % / Plan 48 %', 'im Plan']],
  [{ pct: '45', plan_pct: '47' }, ['45 % / Plan 47 %!', '2,0 Pkt. hinter Plan!']],
  [{ pct: 46.5, plan_pct: 48 }, ['46,5 % / Plan 48 %', '1,5 Pkt. hinter Plan']],
  [{ pct: 50, plan_pct: 49.4 }, ['50 % / Plan 49,4 %', '0,6 Pkt. vor Plan+']],
  [{ pct: 0, components: [{ key: 'imalat', pct: 0 }] }, ['0 %', 'ohne Terminplan']],
  [
    {
      pct: 60,
      components: [
        { key: 'imalat', pct: 80.4 },
        { key: 'saha', pct: 25 },
      ],
    },
    ['60 %', 'ohne Terminplan', 'Fertigung 80 % · Montage 25 %'],
  ],
])('progress %#', (kpi, expected) => expect(read('progress', kpi)).toEqual(expected));

test('areas stand in the order of the viewer, with the whole weight where an area has none of its own', () => {
  const kpi = {
    pct: 60,
    shop_pct: 80,
    site_pct: 25,
    kg_total: 20500,
    area_kg_total: { site: 18000 },
    site_ahead: true,
  };
  expect(read('areas', { ...kpi, area_kg_done: { site: 4500 } }, 'site')).toEqual([
    '25 % Baustelle',
    '80 % Werkstatt',
    'Baustelle 4,5 / 18,0 t · Werkstatt 0,0 / 20,5 t',
    'Baustelle vor Werkstatt: Einträge prüfen!',
  ]);
  expect(read('areas', { pct: 0 })).toEqual(['—']);
});

const end = '2030-05-31';

test.each<[string, Partial<OverviewKpi>, string[] | null]>([
  ['none of his business', {}, null],
  [
    'not planned',
    { plan_end: null, forecast: { state: 'no_pace' } },
    ['nicht geplant', 'Endtermin eintragen', 'Zuletzt kein Fortschritt'],
  ],
  [
    'planned, and nothing moves',
    { plan_end: end, forecast: { state: 'no_pace', pace_week: 0 } },
    ['31.05.2030', 'Zuletzt kein Fortschritt!'],
  ],
  [
    'late',
    {
      plan_end: end,
      forecast: { state: 'ok', date: '2030-06-07', late: true, days_late: 7, pace_week: 1.5, need_week: 2 },
      slip_days: 4,
    },
    ['31.05.2030!', 'Prognose 07.06.2030 · 7 Tg. zu spät!', '1,5 % je Woche, nötig 2 %', 'Termin verschoben: +4 Tg.!'],
  ],
  [
    'early',
    { plan_end: end, forecast: { state: 'ok', date: '2030-05-28', days_early: 3, pace_week: 2 }, slip_days: -3 },
    ['31.05.2030', 'Prognose 28.05.2030 · 3 Tg. früher+', '2 % je Woche', 'Termin verschoben: −3 Tg.'],
  ],
  [
    'only the plan to go by',
    { plan_end: end, forecast: { state: 'ok', basis: 'plan', date: end } },
    ['31.05.2030', 'Nach Plan 31.05.2030 · pünktlich'],
  ],
  [
    'too slow',
    { plan_end: end, forecast: { state: 'too_slow' } },
    ['31.05.2030!', 'Bei diesem Tempo kein Ende absehbar!'],
  ],
  ['too early to tell', { plan_end: end }, ['31.05.2030', 'Noch keine Prognose möglich']],
])('finish: %s', (_case, kpi, expected) => expect(read('finish', kpi)).toEqual(expected));

test('hours, with those of the company’s books', () => {
  const hours_week = { shop: 37.5, site: 83, total: 120.5, plan: 0 };
  expect(read('hours', { hours_week })).toEqual(['121 Std.', 'Werkstatt 37,5 · Baustelle 83']);
  expect(
    read('hours', { hours_week: { ...hours_week, plan: 130, erp_h: 8 }, hours_src: { sys: 900, erp: 40 } }),
  ).toEqual([
    '121 / Plan 130 Std.',
    'Werkstatt 37,5 · Baustelle 83',
    'aus dem ERP 8 Std.',
    'Projekt gesamt: 900 Std., ERP 40 Std.',
  ]);
});

test('what is open: quality staff see theirs first', () => {
  const open = { tasks: 3, tasks_late: 1, insp: 2, ncr: 1 };
  const lines = ['1 überfällige Aufgabe!', 'Prüfungen 2, NCR 1'];
  expect(read('open', { open })).toEqual(['3 Aufgaben!', '3 Prüfungen, NCR', ...lines]);
  expect(read('open', { open }, 'quality')).toEqual(['3 Prüfungen, NCR', '3 Aufgaben!', ...lines]);
  expect(read('open', { open: { ncr: 4, ncr_late: 1 } })).toEqual(['4 Prüfungen, NCR!', 'Prüfungen 0, NCR 4!']);
  expect(read('open', {})).toBeNull();
});

test('who may only see hours gets only their tile, and what is open', () => {
  const kpi = { pct: 50, plan_end: end, hours_week: { total: 8 }, open: { tasks: 0 } };
  const tiles = tilesOf([...NAMES, 'weather'], context(kpi, 'pm', { hours: true }));
  expect(tiles.flatMap(tile => tile?.label ?? [])).toEqual(['Stunden diese Woche', 'Offene Punkte']);
});
