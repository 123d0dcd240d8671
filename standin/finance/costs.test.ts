import { api } from '@/core/server/client';
import type { ClaimsData } from '@/features/claims/model/records';
import type { SummaryCardData } from '@/features/closeout/records';
import type { ProjectOverview } from '@/features/dashboard/records';
import type { CostControl } from '@/features/finance/costControl/records';
import type { SpendSummary } from '@/features/purchasing/suppliers/records';
import type { SteelBaseReply } from '@/steel/records';
import { notices } from '../claims/notices';
import { otherClaims } from '../claims/otherClaims';
import { days } from '../daily/days';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { purchases } from '../purchasing/purchases';
import { HALL, PLAIN } from '../sample/projects';
import { type Account, freshState } from '../state';
import { sum } from '../sum';
import { figure } from '../words';
import { costControlOf } from './costControl';
import { costLines, costsOf } from './costs';
import { finances, rateOf } from './finances';
import { profitAndLoss } from './profitAndLoss/figures';

type Entry = [day: string, amount: number];

test.each<[what: string, items: Entry[], erp: Entry[], total: number]>([
  [
    'without the books all items count',
    [
      ['2030-01-10', 100],
      ['2030-03-01', 40],
    ],
    [],
    140,
  ],
  [
    'the books hold what lies up to their day',
    [
      ['2030-01-10', 100],
      ['2030-02-28', 7],
      ['2030-03-01', 40],
    ],
    [['2030-02-28', 90]],
    130,
  ],
  [
    'of several days the latest counts',
    [['2030-03-01', 40]],
    [
      ['2030-02-28', 90],
      ['2030-01-31', 300],
    ],
    130,
  ],
  [
    'of one day the one saved later',
    [['2030-03-01', 40]],
    [
      ['2030-02-28', 90],
      ['2030-02-28', 80],
    ],
    120,
  ],
  ['an amount of nothing is one', [['2030-01-10', 100]], [['2030-02-28', 0]], 0],
  [
    'a credit comes off',
    [
      ['2030-01-10', 100],
      ['2030-03-01', -25],
    ],
    [],
    75,
  ],
])('%s', (_what, items, erp, total) => {
  const state = freshState();
  const category = 'other';
  Object.assign(finances(state, HALL), {
    items: items.map(([date, amount], id) => ({ id, kind: 'actual', category, date, amount })),
    erp: erp.map(([as_of, amount], id) => ({ id, category, as_of, amount })),
  });
  const { cats, monthly } = costsOf(state, HALL);
  expect([cats[category]?.used, monthly.cum[category]?.at(-1)]).toEqual([total, total]);
});

test('an hour costs the average of the companies, else what the project has set', () => {
  const state = freshState();
  const own = finances(state, HALL);
  Object.assign(own, { rates: { 'tavik_de:shop': 50, 'tavik_de:site': 40, 'tavik_tr:shop': 0 }, rate: 33 });
  expect(rateOf(state, HALL)).toBe(45);
  own.rates = {};
  expect([rateOf(state, HALL), costsOf(state, HALL).labour_split.no_rate]).toEqual([33, false]);
  own.rate = null;
  expect([costsOf(state, HALL).cats.labour?.used, costsOf(state, HALL).labour_split.no_rate]).toEqual([0, true]);
});

test('workshop and site cost what their hours do, in cost control as in profit and loss', () => {
  const state = freshState();
  // The German company has no part in this project any more.
  const rates = { 'tavik_tr:shop': 21.5, 'tavik_tr:site': 52, 'tavik_de:site': 90 };
  Object.assign(finances(state, PLAIN), { rates, erp: [] });
  const entry = { site: '', sub: '', status: 'approved', saved_at: '', saved_by: '', note: '', entries: [] } as const;
  const day = (area: 'shop' | 'site', hours: number) => ({
    ...entry,
    area,
    work_date: today(),
    worker_hours: { w: hours },
  });
  days(state, PLAIN).splice(0, 99, { ...day('shop', 8), entries: [] }, { ...day('site', 24), entries: [] });
  expect(costsOf(state, PLAIN).cats.labour?.used).toBe(8 * 21.5 + 24 * 52);
  const { rate, hours } = profitAndLoss(state, PLAIN).costs ?? {};
  expect(Number(rate) * Number(hours?.total)).toBeCloseTo(1420);
});

test('a new order shows at once in dashboard, summary, purchasing and cost control, for those who may see money', async () => {
  const server = standinInTest('de');
  const figures = async () => {
    const { costs } = await api<ProjectOverview>(`/api/overview.php?a=get&pid=${HALL}`);
    const { rows } = await api<SummaryCardData>(`/proje_ozeti.php?json=1&pid=${HALL}`);
    const control = await api<CostControl>(`/api/cost.php?a=get&pid=${HALL}`).catch(() => null);
    const { project } = await api<SteelBaseReply>(`/api.php?action=steel_get_all&pid=${HALL}`);
    const row = rows.find(({ k }) => k === 'Kosten bisher')?.v;
    return { total: costs?.total, control: control?.costs.total, row, quote: project?.quoteLabour ?? undefined };
  };
  await server.signIn('markus');
  const before = costsOf(server.state, HALL).total;
  expect(await figures()).toMatchObject({ total: before, control: before });
  const row = purchases(server.state, HALL).find(({ st }) => st === 'req');
  Object.assign(row ?? {}, { st: 'ord', ptype: 'freight', total: 5000, ord: { no: 'B-1', date: '2030-05-01' } });
  expect(await figures()).toMatchObject({
    total: before + 5000,
    control: before + 5000,
    row: `${figure('de', before + 5000)} €`,
    quote: expect.any(Number),
  });
  const spend = await api<SpendSummary>(`/api/buy.php?a=summary&proj=1&pid=${HALL}`);
  expect(spend.by_cat?.transport).toBe(5000);

  await server.signIn('emre');
  expect(await figures()).toEqual({});
});

test('what the client has approved is the same in the registers of claims and in cost control', async () => {
  const server = standinInTest('de');
  await server.signIn('selin');
  const [claim] = otherClaims(server.state, HALL);
  Object.assign(claim ?? {}, { status: 'partial', approved: 900 });
  Object.assign(notices(server.state, HALL)[1] ?? {}, { cost_eur: 1200 });
  const { nt_sum, hind_sum } = await api<ClaimsData>(`/api/claims.php?a=get&pid=${HALL}`);
  const { revenue } = await api<CostControl>(`/api/cost.php?a=get&pid=${HALL}`);
  const approved = (rows: { approved?: unknown }[]) => sum(rows, row => Number(row.approved));
  expect([approved(revenue.nt_ok), approved(revenue.hind_ok)]).toEqual([nt_sum?.approved_eur, hind_sum?.client_ok_eur]);
});

test('a change order that was also entered as income counts once', () => {
  const state = freshState();
  const item = { id: 99, kind: 'revenue' as const, title: 'Torrahmen', date: '2030-05-01', supplier: '', note: '' };
  const income = (pid: number) => costControlOf(state, state.users[0] as Account, pid).revenue.total;
  const added = [HALL, PLAIN].map(pid => {
    const before = Number(income(pid));
    finances(state, pid).items.push({ ...item, category: 'nachtrag', amount: 700 });
    return Number(income(pid)) - before;
  });
  expect(added).toEqual([0, 700]);
});

test('of a completed project only what is still expected will come', () => {
  const state = freshState();
  const DONE = 3;
  const { items } = finances(state, DONE);
  const forecast = () => costControlOf(state, state.users[0] as Account, DONE).forecast;
  expect(forecast()).toMatchObject({ te: costsOf(state, DONE).total, months: [] });
  const late = { kind: 'expected' as const, category: 'other', title: 'Gerüst', date: '', supplier: '', note: '' };
  items.push({ ...late, id: 99, amount: 700 });
  expect(forecast().te).toBeCloseTo(costsOf(state, DONE).total + 700);
});

test('where nobody has set a rate, the forecast counts work that is done, unless the books do', () => {
  const state = freshState();
  const own = finances(state, HALL);
  const hours = sum(costLines(state, HALL), line => line.hours ?? 0);
  Object.assign(own, { rates: {}, rate: null });
  const forecast = () => costControlOf(state, state.users[0] as Account, HALL).forecast;
  const before = forecast();
  own.erp.push({ id: 99, category: 'labour', amount: 0, as_of: today(), note: '', created_by: '' });
  expect(Number(before.te) - Number(forecast().te)).toBeCloseTo(hours * Number(before.rate_fallback));
  expect(hours).toBeGreaterThan(0);
});

test('an undated cost that has come belongs to today, whichever page says so', async () => {
  const server = standinInTest('de');
  await server.signIn('selin');
  const own = finances(server.state, PLAIN);
  const item = { category: 'other', title: 'Gerüst', amount: 700, supplier: '', note: '' };
  own.items = [1, 2].map(id => ({ ...item, id, kind: 'expected', date: '' }));
  await api(`/api/cost.php?a=cost_item_save&pid=${PLAIN}`, { ...item, id: 1, kind: 'actual', date: '' });
  await api(`/api.php?action=cost_item_save&pid=${PLAIN}`, { ...item, id: 2, kind: 'actual', item_date: '' });
  expect(own.items.map(({ kind, date }) => [kind, date])).toEqual(Array(2).fill(['actual', today()]));
  const late = { ...item, id: 1, kind: 'actual', date: addDays(today(), 1) };
  await expect(api(`/api/cost.php?a=cost_item_save&pid=${PLAIN}`, late)).rejects.toThrow();
});
