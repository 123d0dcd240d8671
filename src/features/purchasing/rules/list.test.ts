import { loadWebDict } from '@/core/server/webDict';
import { standinInTest } from '../../../../standin/inTests';
import type { PurchaseBoot, PurchaseRow } from '../records';
import { figuresOf, groupsOf, urgency } from './groups';
import { canReceive, rejectAll, screenFor, selectAll, selectedIn } from './listing';
import { rowsOf, type TabKey, tabEmpty, tabHint, tabsOf, tabToOpen, visibleRows } from './tabs';

const TODAY = '2030-05-07';
const row = (id: number, st: PurchaseRow['st'], more: Partial<PurchaseRow> = {}): PurchaseRow => ({
  id,
  no: `ST-${id}`,
  title: 'Blech',
  files: [],
  quotes: [],
  at: TODAY,
  st,
  pid: 7,
  ...more,
});

const ROWS = [
  row(1, 'req', { need: '2030-05-06', by_id: 1 }),
  row(2, 'quote', { need: '2030-05-14', can_appr: true }),
  row(3, 'appr', { pid: 8 }),
  row(4, 'recv', { ord: { date: '2030-05-01', eta: '2030-05-02' }, total: 100 }),
  row(5, 'ord', { pid: 9, sid: 3, ord: { date: '2030-04-30' }, total: 50, late: true }),
  row(6, 'ord', { pid: 9, ord: { date: '2030-05-02', eta: '2030-05-20' }, total: 20 }),
  row(7, 'rej', { pid: 9 }),
];

const boot = (more: Partial<PurchaseBoot> = {}): PurchaseBoot => ({
  ver: 1,
  today: TODAY,
  scope: 'all',
  see_all: true,
  my_pids: [7],
  me: { id: 1, name: 'Okan' },
  rows: ROWS,
  suppliers: [],
  types: [],
  cost_cats: [],
  units: [],
  requesters: [],
  proj_meta: { p7: { no: 'P-10', name: 'Halle' }, p8: { no: 'P-9' }, s3: { name: 'Serie' } },
  ...more,
});

type Batch = { ids: number[] };

let server: ReturnType<typeof standinInTest>;

beforeEach(async () => {
  server = standinInTest();
  await server.signIn('okan');
  await loadWebDict(['p5.']);
});

const ids = (rows: PurchaseRow[]) => rows.map(({ id }) => id).join('');

test.each<[name: string, more: Partial<PurchaseBoot>, isOnlyMine: boolean, shown: string]>([
  ['his own projects, requests and series', {}, true, '1245'],
  ['everything when asked to', {}, false, '1234567'],
  ['everything he may see', { see_all: false }, true, '1234567'],
  ['a whole project', { scope: 'project' }, true, '1234567'],
])('the list shows %s', (_name, more, isOnlyMine, shown) => {
  expect(ids(visibleRows(boot(more), isOnlyMine))).toBe(shown);
});

test.each<[who: string, more: Partial<PurchaseBoot>, tabs: string]>([
  ['the buyer', { can: { buyer: true, sup: true } }, 'up3! proj4 dep1! sa1! sawait1 saord1! ord3 sup0'],
  ['the manager', { can: { all: true, pm: true } }, 'up3! proj4 all7! ord3'],
  ['the manager of a project', { can: { pm: true }, scope: 'project', recv_read: true }, 'open5 recv2!'],
  ['the site', { can: { create: true }, scope: 'project', rows: ROWS.slice(2) }, 'up1 mine0'],
  ['a guest', { can: null, rows: [] }, ''],
])('the tabs of %s', (_who, more, expected) => {
  const data = boot(more);
  const tabs = tabsOf(data, data.rows);
  expect(tabs.map(({ key, count, isRed }) => `${key}${count}${isRed ? '!' : ''}`).join(' ')).toBe(expected);
  for (const { key, label } of tabs) expect([label, tabEmpty(key)]).not.toContain('');
});

test.each([
  [{ status: 'requested' }, 'sa', 'all'],
  [{ status: 'delivered' }, 'ord', 'ord'],
  [{ status: 'constructor' }, 'saord', 'up'],
  [{ tab: 'sup', status: 'ordered' }, 'up', 'up'],
  [{}, 'saord', 'up'],
])('a link with %p opens %s for a buyer and %s for the manager', (link, buyer, manager) => {
  const opened = [{ buyer: true }, { all: true }].map(can => tabToOpen(tabsOf(boot({ can }), ROWS), link, 'saord'));
  expect(opened).toEqual([buyer, manager]);
  expect(tabToOpen([], link, '')).toBeUndefined();
});

test.each([
  ['2030-05-06', 'late'],
  ['2030-05-07', 'week'],
  ['2030-05-14', 'week'],
  ['2030-05-15', 'two'],
  ['2030-05-22', 'later'],
  [null, 'nodate'],
])('what is needed on %s is "%s"', (need, expected) => {
  expect(urgency(row(1, 'req', { need }), TODAY)).toBe(expected);
});

test.each<[tab: TabKey, groups: string[]]>([
  ['up', ['Gecikti 1', '7 gün içinde 2', 'Tarihsiz 3']],
  ['all', ['Onayda 2', 'Sipariş verilecek 3', 'Teklif toplanıyor 1', 'Sipariş edildi 56', 'Geldi 4', 'Reddedildi 7']],
  ['proj', ['P-10 · Halle 12', 'P-9 3', 'p9 6', 'Serie 5']],
  ['ord', [' 654']],
  ['dep', [' 2']],
  ['sup', []],
])('the groups of "%s"', (tab, expected) => {
  expect(groupsOf(boot(), ROWS, tab).map(({ label, rows }) => `${label} ${ids(rows)}`)).toEqual(expected);
});

test('among more than three projects those without open requests begin closed', () => {
  const projects = (...pids: number[]) =>
    groupsOf(
      boot(),
      pids.map(pid => row(pid, pid > 7 ? 'rej' : 'appr', { pid })),
      'proj',
    );
  const states = [projects(7, 8, 9), projects(7, 8, 9, 10)].map(all => all.map(({ project }) => project?.isExpanded));
  expect(states).toEqual([
    [true, true, true],
    // P-9 stands before P-10.
    [false, true, false, false],
  ]);
  expect(projects(7)[0]?.project).toEqual({ closed: [], isExpanded: true, quotes: 0, approved: 1, late: 0 });
});

test('the figures count what was ordered this month', () => {
  expect(figuresOf(ROWS, TODAY)).toEqual({ quotes: 1, approved: 1, ordered: 2, late: 1, sum: 120 });
});

test.each([
  [
    { open: '5', serial: '3', pid: '7' },
    { pathname: '/purchasedetail', params: { serial: '3', id: '5' } },
  ],
  [
    { new: '1', pid: '7', title: 'Tır', kg: '' },
    { pathname: '/purchaserequest', params: { pid: '7', title: 'Tır' } },
  ],
  [{ pid: '7', title: 'Tır' }, null],
])('a link to the list with %p leads to %p', (params, screen) => {
  expect(screenFor(params)).toEqual(screen);
});

test.each([
  ['pm', 'project', 'site', true],
  ['as', 'project', 'shop', true],
  ['as', 'project', 'site', false],
  ['as', 'serial', 'site', true],
  ['ss', 'project', 'shop', false],
  ['ss', 'project', 'other', true],
  ['yo', 'project', 'shop', false],
] as const)('the role %s receives in a %s what goes to %s: %p', (role, scope, dest, expected) => {
  const data = boot({ scope, me: { id: 1, name: 'Okan', role }, can: { recv: true } });
  expect(canReceive(data, row(1, 'ord', { dest }))).toBe(expected);
  expect([canReceive(data, row(1, 'recv', { dest })), canReceive({ ...data, can: {} }, row(1, 'ord'))]).toEqual([
    false,
    false,
  ]);
});

test('only what is still to be ordered can be selected', () => {
  expect(selectedIn(ROWS, [5, 2, 1, 99])).toEqual([1, 2]);
  expect([selectAll(ROWS, [9, 2], true), selectAll(ROWS, [9, 2], false)]).toEqual([[9, 2, 1, 3], [9]]);
  expect(rowsOf('mine', ROWS, boot())).toEqual([ROWS[0]]);
  expect([tabHint('all'), tabHint('up') !== '']).toEqual(['', true]);
});

test('hundreds are rejected in batches, and a lost connection leaves the rest', async () => {
  await server.signIn('markus');
  const many = Array.from({ length: 601 }, (_, i) => 100_000 + i);
  const reject = (reason: string, isShown = () => true) => rejectAll({ pid: 7 }, [...many, 100_000], reason, isShown);
  const sizes = () =>
    server.received.flatMap(({ path, body }) => (/reject_many/.test(path) ? (body as Batch).ids.length : []));
  expect(await reject('yanlış')).toEqual({ done: 0, skipped: 601 });
  expect(sizes()).toEqual([300, 300, 1]);

  let batches = 0;
  const untilSecond = () => {
    server.isOffline = ++batches > 1;
    return true;
  };
  await expect(reject('yanlış', untilSecond)).rejects.toThrow();
  expect(sizes()).toEqual([300, 300, 1, 300]);
  await expect(reject(' ')).rejects.toThrow('Nedenini yazın.');
  expect(await reject('yanlış', () => false)).toBeUndefined();
});
