import { moneyParse } from '@/core/numbers';
import { setLang } from '@/core/texts';
import { costsOf } from '../../../../standin/finance/costs';
import { profitAndLoss } from '../../../../standin/finance/profitAndLoss/figures';
import { freshState } from '../../../../standin/state';
import { type PnlModel, pnlCatData, pnlFrom, pnlLedger, pnlSums, pnlTargetRow, sourceText } from './model';
import { type PnlReply, readPnl } from './records';
import { moneyHelp, moneyText, shortText } from './words';

const modelOf = (reply: Partial<PnlReply>): PnlModel => pnlFrom(readPnl(reply));

beforeEach(() => setLang('de'));

test('the whole costs what cost control says, and the ledger ends with what is left', () => {
  const state = freshState();
  for (const pid of [7, 12, 3, 15]) {
    const model = modelOf(profitAndLoss(state, pid));
    const sums = pnlSums(model);
    expect(sums.costFix + sums.labourSpent).toBeCloseTo(costsOf(state, pid).total);
    expect(pnlCatData(model, sums)?.total).toBeCloseTo(costsOf(state, pid).total);
    const { balNow, balAfterExpected } = pnlLedger(model, sums);
    expect(balNow).toBeCloseTo(sums.revenue - sums.costFix - sums.labourSpent);
    expect(balAfterExpected).toBeCloseTo(balNow - sums.costExp);
  }
});

test('without a cost block the items and the hours entered by hand count', () => {
  const items = [
    { id: 1, kind: 'actual', category: 'personal', amount: '100' },
    { id: 2, kind: 'expected', amount: 40 },
    { id: 3, kind: 'revenue', category: 'nachtrag', amount: 10 },
  ];
  const model = modelOf({ meta: { totalPrice: 1000, pnlRate: 10, pnlSpentH: 5, pnlTargets: [15, 'x', 25] }, items });
  const sums = pnlSums(model);
  expect(sums).toMatchObject({ revenue: 1010, costFix: 100, labourSpent: 50, cats: null, profitNow: 820 });
  expect(pnlLedger(model, sums).rows.map(({ balance }) => balance)).toEqual([1000, 1010, 910, 860, 820]);
  expect([model.targets, model.hpd, model.dpw]).toEqual([[15, 25], 8, 5]);
});

test('the usual margins stand for none, but not at once when the user has deleted the last one', () => {
  const reply = readPnl({ meta: { pnlTargets: [] } });
  expect([pnlFrom(reply).targets, pnlFrom(reply, true).targets]).toEqual([[10, 20, 30], []]);
});

test.each([
  ['the books say nothing, not even of 0', { parts: { buy: 50 } }, 50, 'System'],
  [
    'they say 0',
    { parts: { buy: 50 }, erp: 0, as_of: '2026-03-07', after_parts: { buy: 5 } },
    5,
    'ERP bis 07.03.2026 + System',
  ],
  ['nothing has come since', { parts: { buy: 50 }, erp: 70, as_of: '2026-03-07' }, 70, 'ERP bis 07.03.2026'],
])('a figure of the books: %s', (_case, centre, used, source) => {
  const { cats } = pnlSums(modelOf({ costs: { cats: { material: centre }, covered_items: [], erp_rows: [] } }));
  expect([cats?.material?.used, sourceText(cats?.material)]).toEqual([used, source]);
});

test('the hours left for a margin, and the day on which they run out', () => {
  const meta = { totalPrice: 10_000, pnlRate: 50, pnlCrew: 2, pnlSpentH: 40 };
  const model = modelOf({ meta });
  const row = pnlTargetRow(model, pnlSums(model), 20);
  expect(row).toMatchObject({ profitWanted: 2000, allowed: 8000, targetH: 160, leftH: 120, weeks: 1.5, ok: true });
  const cheap = modelOf({ meta: { ...meta, totalPrice: 1e9, pnlRate: 0.01 } });
  expect(pnlTargetRow(cheap, pnlSums(cheap), 20)).toMatchObject({ endDate: '', ok: true });
  const unpaid = modelOf({ meta: { ...meta, pnlRate: 0 } });
  expect(pnlTargetRow(unpaid, pnlSums(unpaid), 20)).toMatchObject({
    targetH: 0,
    leftH: null,
    endDate: '',
    isOver: false,
  });
  const unsold = modelOf({ meta: { ...meta, totalPrice: 0 } });
  expect(pnlTargetRow(unsold, pnlSums(unsold), 20)).toMatchObject({ leftH: null, isOver: false });
});

test('a page’s money has the project’s currency', () => {
  setLang('en');
  expect([moneyText({}, -0.4), moneyText({ meta: { priceUnit: 'TRY' } }, 1500)]).toEqual(['0 €', '1,500 ₺']);
  expect([9999, 10_000, 850_000, 2_450_000].map(shortText)).toEqual(['', '10 K', '850 K', '2.5 M']);
  setLang('tr');
  expect([shortText(999_600), shortText(-2_450_000)]).toEqual(['1.000 bin', '−2,4 mn']);
});

test.each(['tr', 'de', 'en'])('in %s every form that the help names is read as it is meant', language => {
  setLang(language);
  const forms = moneyHelp('')?.replace(/^\D+/, '').split(', ');
  expect(forms?.map(moneyParse)).toEqual([2_400_000, 2_400_000, 2_400_000, 850_000]);
});
