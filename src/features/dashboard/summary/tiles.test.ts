import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import type { SummaryContext } from '@/features/dashboard/model';
import type { ProjectOverview } from '@/features/dashboard/records';
import type { AreaProgress, ProjectSummary, QualityRow } from '@/features/dashboard/summaryRecords';
import type { KpiTile } from '@/kit/KpiGrid';
import { standinInTest } from '../../../../standin/inTests';
import { kpiArea } from './kpiArea';
import { kpiBuy, kpiHse, kpiQual } from './kpis';
import { isoWeek, viewOf } from './rules';

beforeAll(async () => {
  setLang('de');
  await standinInTest().signIn('markus');
  await loadWebDict(['hg.', 'common.']);
});

const everywhere = { all: 0, shop: 0, site: 0 };

const context = (summary: Partial<ProjectSummary>): SummaryContext => ({
  overview: {} as ProjectOverview,
  summary: {
    view: { can_switch: false, focus: 'pm', areas: [], links: {} },
    curves: { weeks: [], today_idx: null, now: everywhere, share: everywhere },
    ...summary,
  },
  focus: 'pm',
  pid: 7,
  mayOpen: () => true,
});

/** A tile as it reads; what is red has a "!". */
function read(tile: KpiTile | undefined) {
  const mark = (text: unknown, isBad?: boolean) => `${text}${isBad ? '!' : ''}`;
  return [
    ...(tile?.main ?? []).map(([value, unit, isBad]) => mark([value, unit].filter(Boolean).join(' '), isBad)),
    ...(tile?.subs ?? []).flatMap(line => (line.t ? mark(line.t, line.bad) : [])),
  ];
}

test.each([
  ['buy', '', { kind: 'buy' }],
  ['hse', 'q', { kind: 'hse' }],
  ['quality', '', { kind: 'q', area: 'site' }],
  ['shop', '', { kind: 'area', area: 'shop' }],
  ['shop', 'q', { kind: 'q', area: 'shop' }],
  ['pm', 'q', { kind: 'pm' }],
  ['cook', '', { kind: 'pm' }],
])('the focus "%s" with the view "%s" shows %o', (focus, sub, view) => {
  expect(viewOf(focus, sub, 'site')).toEqual(view);
});

test.each([
  ['2021-01-03', 53],
  ['2021-01-04', 1],
  ['2024-12-30 07:15', 1],
  ['', null],
])('%s lies in week %s', (day, week) => expect(isoWeek(day)).toBe(week));

const own: AreaProgress = {
  pct: 50,
  plan: 50,
  fc: '',
  end: '2030-05-10',
  kg_done: 61_000,
  kg_total: 122_040,
  pace: null,
  need: null,
  hours_week: 37.5,
  ship: { pk: 3, plan: 4, way: 0, way_kg: 0, heavy: 0 },
};

const areaTiles = (change: Partial<AreaProgress>, area: 'shop' | 'site' = 'shop') =>
  kpiArea(context({ rk: { [area]: { ...own, ...change } } }), area, null).map(read);

const TONNES = '61,0 von 122,0 t';

test.each<[string, Partial<AreaProgress>, string[]]>([
  ['half a point behind', { plan: 50.5 }, ['50 % / Plan 51 %', 'im Plan', TONNES]],
  ['a bit more', { plan: 50.6 }, ['50 % / Plan 51 %', '1 Pkt. hinter Plan', TONNES]],
  ['two points behind', { pct: 30.2, plan: 32.2 }, ['30,2 % / Plan 32 %', '2 Pkt. hinter Plan', TONNES]],
  ['more than two', { plan: 52.1 }, ['50 % / Plan 52 %', '2 Pkt. hinter Plan!', TONNES]],
  ['ahead', { plan: 40 }, ['50 % / Plan 40 %', 'im Plan', TONNES]],
  ['without a plan', { plan: null }, ['50 %', 'noch keine Termine geplant', TONNES]],
])('progress %s', (_case, change, expected) => expect(areaTiles(change)[0]).toEqual(expected));

test.each<[string, Partial<AreaProgress>, string[]]>([
  ['on the last planned day', { fc: '2030-05-10' }, ['KW 19', 'Prognose KW 19']],
  ['a day late', { fc: '2030-05-11' }, ['KW 19', 'Prognose KW 19 · 1 Woche zu spät!']],
  ['weeks late', { fc: '2030-06-07' }, ['KW 19', 'Prognose KW 23 · 4 Wo. zu spät!']],
  ['already reached', { fc: 'done' }, ['KW 19', 'Abgeschlossen']],
  [
    'never, at this pace',
    { fc: 'slow', pace: 0.5 },
    ['KW 19', 'Bei diesem Tempo kein Ende absehbar', '0,5 % je Woche, nötig —'],
  ],
  ['without a planned end', { end: '', fc: '2030-05-11' }, ['—', 'Prognose KW 19']],
])('the end %s', (_case, change, expected) => expect(areaTiles(change)[1]).toEqual(expected));

test.each<[string, Partial<AreaProgress>, string[]]>([
  ['with a plan', { plan_week: 1200 }, ['37,5 / Plan 1.200 Std.']],
  ['in a week outside the plan', { hours_week: 137.5, plan_week: 0 }, ['138', 'Werkstatt diese Woche nicht geplant']],
  ['without any plan', { hours_week: 37 }, ['37']],
])('hours %s', (_case, change, expected) => expect(areaTiles(change)[2]).toEqual(expected));

test('the workshop sends what the site receives', () => {
  const ship = { pk: 3, plan: 4, way: 1, no: 'PL-013', way_kg: 9640, eta: '2030-05-07', heavy: 1359 };
  expect(areaTiles({ ship })[3]).toEqual(['7 versandbereit', 'PL-013 unterwegs, 9,6 t']);
  expect(areaTiles({ ship }, 'site')[3]).toEqual([
    '1 unterwegs',
    'PL-013: 9,6 t, Ankunft 07.05.',
    'Schwerstes Teil 1.359 kg!',
  ]);
  expect(areaTiles({}, 'site')[3]).toEqual(['0 unterwegs', 'keine Lieferung unterwegs']);
});

test('an area without figures leaves only the open items, under the name they have', () => {
  const open: KpiTile = { label: 'Offen', main: [['3']] };
  expect(kpiArea(context({}), 'shop', open)).toEqual([open]);
  expect(kpiArea(context({}), 'shop', null)).toEqual([]);
  const labels = kpiArea(context({ rk: { site: own } }), 'site', open).map(({ label }) => label);
  expect(labels.at(-1)).toBe('Offene Punkte Baustelle');
});

const checks = (change: Partial<QualityRow>): ProjectSummary['qual'] => ({
  shop: {
    rows: [{ name: 'Maße', n: 100, bad: 6, n4: 20, bad4: 1, np: 40, badp: 2, ...change }],
    rework_h: 4,
    open_total: 0,
  },
});

const ALL = 'Gesamt: 100 geprüft, 6 beanstandet';

test.each<[string, ProjectSummary['qual'], string[]]>([
  ['that stays the same', checks({}), ['5 % letzte 4 Wochen', 'vorige 4 Wochen 5 % · jetzt nicht höher', ALL]],
  ['that rises', checks({ bad4: 2 }), ['10 % letzte 4 Wochen', 'vorige 4 Wochen 5 % · jetzt höher!', ALL]],
  ['with nothing to compare', checks({ np: 0, badp: 0 }), ['5 % letzte 4 Wochen', ALL]],
  ['of nothing', null, ['—', 'Gesamt: 0 geprüft, 0 beanstandet']],
])('a share of rejections %s', (_case, qual, expected) => {
  expect(read(kpiQual(context({ qual }), 'shop', 'shop')[0])).toEqual(expected);
});

test('the open non-conformances of an area stand beside those of the project, which the list shows', () => {
  const issues = { ncr: { open: 10 } } as ProjectOverview['issues'];
  const tiles = kpiQual({ ...context({}), overview: { issues } as ProjectOverview }, 'shop', 'quality');
  expect(read(tiles[1])).toEqual(['0', 'nichts offen', 'Ganzes Projekt: 10']);
});

test('the dossier belongs to the quality staff, under the workshop', () => {
  const count = (area: 'shop' | 'site', focus: string) => kpiQual(context({}), area, focus).length;
  expect([count('shop', 'quality'), count('site', 'quality'), count('shop', 'shop')]).toEqual([5, 4, 4]);
});

test('purchasing and safety are red where something is wrong', () => {
  const buy = { open: 9, late: 0, week: 2, choose: 2, month: 10, month_got: 1 };
  const late = (count: number) => read(kpiBuy(context({ buy: { k: { ...buy, late: count }, rows: [] } }))[1]);
  expect([late(0), late(1)]).toEqual([
    ['0', 'keine'],
    ['1!', 'Bedarfstermin verstrichen!'],
  ]);
  const k = { audits: 2, findings: 1, incidents: 0, accidents: 0, days: 0, certs: 0 };
  const safety = (days: number | null) => kpiHse(context({ hse: { k: { ...k, days }, rows: [] } })).map(read);
  expect(safety(0)).toEqual([['2'], ['1!'], ['0'], ['0', 'Tage ohne Unfall: 0'], ['0', 'laufen ab oder fehlen']]);
  expect(safety(null)[3]).toEqual(['0', 'bisher keiner in diesem Projekt']);
});
