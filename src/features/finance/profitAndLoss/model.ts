import { addDays, today } from '@/core/dates';
import { isSet, sum, toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { dayText } from '../cashPlan/rules';
import {
  type CentreCost,
  COST_CATEGORIES,
  type CostBlock,
  type CostParts,
  type PnlItem,
  type PnlMeta,
  type PnlReply,
} from './records';
import { categoryText, moneyText } from './words';

/** What the page reckons with. */
export type PnlModel = {
  meta: PnlMeta;
  items: PnlItem[];
  /** What an hour costs, where the companies have no rates of their own. */
  rate: number;
  crew: number;
  /** Hours a day, days a week. */
  hpd: number;
  dpw: number;
  spentH: number;
  /** Margins in percent for which the hours are reckoned. */
  targets: number[];
  costs: CostBlock | null;
};

const USUAL_TARGETS = [10, 20, 30];

/** Where there are no margins, the usual ones stand for them, unless the user has just deleted the last one. */
export function pnlFrom({ meta: sent, items, costs }: PnlReply, hadTargets = false): PnlModel {
  const meta = sent ?? {};
  const targets = targetsOf(meta);
  return {
    meta,
    items,
    costs: costs ?? null,
    rate: toNumber(meta.pnlRate),
    crew: toNumber(meta.pnlCrew),
    spentH: toNumber(meta.pnlSpentH),
    hpd: toNumber(meta.pnlHpd) || toNumber(meta.workHours) || 8,
    dpw: toNumber(meta.pnlDpw) || toNumber(meta.workDays) || 5,
    targets: targets.length || hadTargets ? targets : USUAL_TARGETS,
  };
}

export const targetsOf = ({ pnlTargets }: PnlMeta) =>
  Array.isArray(pnlTargets) ? pnlTargets.map(Number).filter(Number.isFinite) : [];

/** The average of the companies' rates, else the project's own. */
export const hourlyRate = ({ costs, rate }: PnlModel) =>
  (costs?.labour_split?.any_rate && Math.max(0, toNumber(costs.rate))) || rate;

/** What the project's own rate is still good for, where the companies have theirs. */
export const companyRates = (model: PnlModel) =>
  model.costs?.labour_split?.any_rate && hourlyRate(model) > 0
    ? t(
        'Projede şirket ücretleri var (proje kurulumu): ortalama {r}/saat kullanılıyor; buradaki ücret yalnız ücreti girilmemiş taraf için.',
        { r: moneyText(model, hourlyRate(model), 'exact') },
      )
    : undefined;

export type CentreSums = CentreCost & {
  /** What the system counts in all, and after the day of the books; null without them. */
  system: number;
  after: number | null;
  /** What counts. */
  used: number;
};

/** By category; null when the server has reckoned none. */
function costCentres(model: PnlModel): Record<string, CentreSums> | null {
  const cats = model.costs?.cats;
  if (!cats) return null;
  const rate = hourlyRate(model);
  const worth = (parts?: CostParts | null) =>
    toNumber(parts?.hours) * rate + toNumber(parts?.buy) + toNumber(parts?.items);
  const centres = COST_CATEGORIES.flatMap(code => {
    const centre = cats[code];
    if (!centre) return [];
    const system = worth(centre.parts);
    const after = isSet(centre.erp) ? worth(centre.after_parts) : null;
    return [
      [code, { ...centre, system, after, used: after === null ? system : toNumber(centre.erp) + after }] as const,
    ];
  });
  // An empty map stands for no reckoning: the items count.
  return centres.length ? Object.fromEntries(centres) : null;
}

export const ofKind = ({ items }: PnlModel, kind: string) => items.filter(item => kindOf(item) === kind);

export const kindOf = ({ kind }: PnlItem) => kind || 'actual';

export const amountOf = (items: readonly PnlItem[]) => sum(items, ({ amount }) => toNumber(amount));

export type PnlSums = ReturnType<typeof pnlSums>;

export function pnlSums(model: PnlModel) {
  const { costs, crew, hpd, dpw, spentH, meta } = model;
  const rate = hourlyRate(model);
  const contract = toNumber(meta.totalPrice);
  const revExtra = amountOf(ofKind(model, 'revenue'));
  const revenue = contract + revExtra;
  const cats = costCentres(model);
  const costFix = cats
    ? sum(Object.entries(cats), ([code, { used }]) => (code === 'labour' ? 0 : used))
    : amountOf(ofKind(model, 'actual'));
  const costExp = amountOf(ofKind(model, 'expected'));
  const cost = costFix + costExp;
  const spent = Math.max(0, costs ? toNumber(costs.hours?.total) : spentH);
  const labourSpent = cats?.labour ? cats.labour.used : spent * rate;
  const profitNow = revenue - cost - labourSpent;
  return {
    contract,
    revExtra,
    revenue,
    cats,
    costFix,
    costExp,
    cost,
    spent,
    labourSpent,
    profitNow,
    forLabour: revenue - cost,
    /** The hours that the labour cost stands for. */
    spentEq: rate > 0 ? labourSpent / rate : spent,
    capWeek: Math.max(0, crew * (hpd || 8) * (dpw || 5)),
  };
}

/** A century. */
const MOST_WEEKS = 5200;

/** How many hours may be worked if that margin is to remain, and for how long they last; null where nobody can tell. */
export function pnlTargetRow(model: PnlModel, sums: PnlSums, p: number) {
  const { contract, revenue, cost, spentEq, capWeek } = sums;
  const rate = hourlyRate(model);
  const isKnown = rate > 0 && contract > 0;
  const profitWanted = (revenue * p) / 100;
  const allowed = revenue - profitWanted - cost;
  const targetH = isKnown ? allowed / rate : 0;
  const leftH = isKnown ? targetH - spentEq : null;
  const ok = leftH !== null && leftH > 0;
  const weeks = ok && capWeek > 0 ? leftH / capWeek : 0;
  // With a rate of a cent the hours last for longer than there are dates.
  const endDate = ok && capWeek > 0 && weeks < MOST_WEEKS ? addDays(today(), Math.round(weeks * 7)) : '';
  return { p, profitWanted, allowed, targetH, leftH, weeks, endDate, ok, isOver: isKnown && !ok };
}

export type LedgerRow = {
  id: number;
  text: string;
  day: string;
  category: string;
  /** Less than nothing for what was spent. */
  moved: number;
  balance: number;
  isExpected?: boolean;
};

type Move = Omit<LedgerRow, 'id' | 'balance'>;

export const byDate = (items: readonly PnlItem[]) =>
  [...items].sort((a, b) => (a.item_date ?? '').localeCompare(b.item_date ?? ''));

export type PnlLedger = ReturnType<typeof pnlLedger>;

/** Everything that came in and went out, with what is left after each. */
export function pnlLedger(model: PnlModel, sums: PnlSums) {
  const { costs } = model;
  const { cats, contract, spent, labourSpent } = sums;
  const covered = new Set(costs?.covered_items.map(String));
  const moveOf = (item: PnlItem, sign: 1 | -1): Move => ({
    text: item.title ?? '',
    day: item.item_date ?? '',
    category: categoryText(model, item.category),
    moved: sign * toNumber(item.amount),
  });
  const labour = (hours: number, moved: number, after = ''): Move => ({
    text: after
      ? t('İşçilik — {d} sonrası {h} saat', { d: after, h: numberText(hours) })
      : t('İşçilik — harcanan {h} saat', { h: numberText(hours) }),
    day: '',
    category: categoryText(model, 'labour'),
    moved: -moved,
  });

  const now: Move[] = [
    { text: t('Proje bedeli (sözleşme)'), day: '', category: '', moved: contract },
    ...byDate(ofKind(model, 'revenue')).map(item => moveOf(item, 1)),
    ...byDate(ofKind(model, 'actual'))
      .filter(({ id }) => !covered.has(String(id)))
      .map(item => moveOf(item, -1)),
    ...(cats ? booked(model, cats, labour) : []),
    ...(!cats?.labour && labourSpent ? [labour(spent, labourSpent)] : []),
  ];
  const expected = byDate(ofKind(model, 'expected')).map(item => ({ ...moveOf(item, -1), isExpected: true }));

  let balance = 0;
  const rows: LedgerRow[] = [...now, ...expected].map((move, id) => {
    balance += move.moved;
    return { ...move, id, balance };
  });
  return { rows, balNow: rows[now.length - 1]?.balance ?? 0, balAfterExpected: balance };
}

/** What the books say, and what the system counts besides the items. */
function booked(
  model: PnlModel,
  cats: Record<string, CentreSums>,
  labour: (hours: number, moved: number, after?: string) => Move,
): Move[] {
  const centres = COST_CATEGORIES.flatMap(code => {
    const centre = cats[code];
    if (!centre) return [];
    const isBooked = isSet(centre.erp);
    const c = categoryText(model, code);
    return [
      { code, centre, isBooked, c, d: dayText(centre.as_of), parts: isBooked ? centre.after_parts : centre.parts },
    ];
  });
  const own = centres.find(({ code }) => code === 'labour');
  const hours = toNumber(own?.parts?.hours);
  const worked = hours * hourlyRate(model);
  return [
    ...centres
      .filter(({ isBooked, centre }) => isBooked && toNumber(centre.erp))
      .map(({ centre, c, d }) => ({
        text: t('ERP — {c} ({d} tarihine kadar)', { c, d }),
        day: centre.as_of ?? '',
        category: `${c} · ERP`,
        moved: -toNumber(centre.erp),
      })),
    // A credit counts as well.
    ...centres
      .filter(({ parts }) => toNumber(parts?.buy))
      .map(({ isBooked, c, d, parts }) => ({
        text: isBooked ? t('Satın alma — {c}, {d} sonrası', { c, d }) : t('Satın alma — {c}', { c }),
        day: '',
        category: c,
        moved: -toNumber(parts?.buy),
      })),
    ...(worked ? [labour(hours, worked, own?.isBooked ? own.d : '')] : []),
  ];
}

/** Half a cent is no excess. */
const HAIR = 0.005;

/** The costs by category with their budgets, as charts and tables read them; null without any. */
export function pnlCatData({ costs }: PnlModel, { cats }: PnlSums) {
  if (!costs || !cats) return null;
  const rows = COST_CATEGORIES.map(code => {
    const centre = { ...costs.cats?.[code], ...cats[code] };
    const used = toNumber(centre.used);
    const budget = toNumber(centre.budget);
    const budget_pct = budget ? Math.round((used / budget) * 1000) / 10 : null;
    return {
      code,
      used,
      budget,
      budget_pct,
      expected: toNumber(centre.expected),
      over: budget > 0 && used > budget + HAIR,
    };
  });
  return {
    ...costs,
    cats: Object.fromEntries(rows.map(row => [row.code, row])),
    rows,
    total: sum(rows, ({ used }) => used),
  };
}

/** Where a category's cost comes from. */
export function sourceText(centre?: CentreSums) {
  if (!centre || centre.after === null) return t('sistem');
  const d = dayText(centre.as_of);
  return centre.after > HAIR ? t('ERP {d} tarihine kadar + sistem', { d }) : t('ERP {d} tarihine kadar', { d });
}
