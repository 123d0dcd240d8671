import { lang, monthName, pc } from '@/core/texts';
import type { BarsChartOptions } from './barOptions';
import { FONT_COND } from './drawing';
import { asNumber, written } from './format';
import { el, esc, label } from './markup';
import { col, PALETTE } from './series';

export type CostCategory = { code: string; color: string; tr?: string; de?: string; en?: string; label?: string };

type CostFigures = {
  used?: number | null;
  budget?: number | null;
  /** What is used, in percent of the budget. */
  budget_pct?: number | null;
  over?: boolean | null;
};

/** A project's costs by category, as the server sends them. */
export type CostChartData = {
  defs?: CostCategory[] | null;
  cats?: Record<string, CostFigures | undefined> | null;
  cur?: string | null;
  over_color?: string | null;
  monthly?: {
    /** "2030-05" */
    months: string[];
    /** The cost so far at the end of each month. */
    cum: Record<string, (number | null)[] | undefined>;
    /** The day on which a category's amount from the company's books comes in at once. */
    erp?: Record<string, string> | null;
  } | null;
};

const COST_TEXTS = {
  used: { tr: 'Kullanılan', de: 'Ist-Kosten', en: 'Used' },
  budget: { tr: 'Bütçe', de: 'Budget', en: 'Budget' },
  no_budget: { tr: 'bütçe yok', de: 'kein Budget', en: 'no budget' },
  of_budget: { tr: 'Bütçe {b} · {p}', de: 'Budget {b} · {p}', en: 'Budget {b} · {p}' },
  over: { tr: 'Bütçe aşıldı: {c}', de: 'Budget überschritten: {c}', en: 'Over budget: {c}' },
  over_by: { tr: '{v} aşım', de: '{v} über Budget', en: '{v} over budget' },
  total: { tr: 'Toplam', de: 'Gesamt', en: 'Total' },
  empty: { tr: 'Henüz maliyet yok.', de: 'Noch keine Kosten erfasst.', en: 'No cost recorded yet.' },
  read_bud: {
    tr: 'Çubuk = bugüne kadarki maliyet · kesikli açık alan = bütçe',
    de: 'Balken = Kosten bisher · gestrichelte Fläche = Budget',
    en: 'Bar = cost to date · dashed area = budget',
  },
  in_thousands: { tr: 'Eksen: bin {c}', de: 'Tsd. {c}', en: 'k {c}' },
  erp_step: {
    tr: "ERP tutarı ({c}) {d} tarihinde tek seferde eklenir; önceki ayların dağılımı ERP'de.",
    de: 'ERP-Wert ({c}) als Stufe am {d}; Verteilung davor im ERP.',
    en: 'ERP figure ({c}) enters as a step on {d}; earlier distribution is in the ERP.',
  },
};

type Holes = Record<string, string>;

export const costText = (name: keyof typeof COST_TEXTS, holes: Holes = {}) =>
  COST_TEXTS[name][lang()].replace(/\{(\w)\}/g, (hole, key) => holes[key] ?? hole);

const amount = (value: unknown) => asNumber(value) ?? 0;
const currency = (code?: string | null) => (!code || code === 'EUR' ? '€' : code);
const wholePercent = (value: number) => pc(written(Math.round(value)));

export const money = (value: unknown, cur?: string | null) => `${written(Math.round(amount(value)))} ${currency(cur)}`;

/** The categories in their order, with their names in the user's language and their figures. */
export const defs = (costs: CostChartData | null | undefined) =>
  (costs?.defs ?? []).map(def => {
    const { used, budget, budget_pct, over } = costs?.cats?.[def.code] ?? {};
    return {
      code: def.code,
      color: col(def.color),
      name: def[lang()] || def.label || def.tr || def.code,
      used: amount(used),
      budget: amount(budget),
      share: wholePercent(amount(budget_pct)),
      isOver: Boolean(over),
    };
  });

const overColor = (costs: CostChartData) => col(costs.over_color || 'red');

/** What was used of each budget: a line to read it by, the bars, and the categories that are over. */
export function costBudget(costs: CostChartData | null | undefined) {
  if (!costs?.cats) return null;
  const { cur } = costs;
  const all = defs(costs);
  const rows = all.filter(({ used, budget }) => used > 0 || budget > 0);
  const hasBudget = rows.some(({ budget }) => budget);
  const excess = (row: (typeof all)[0]) => costText('over_by', { v: money(row.used - row.budget, cur) });
  const ofBudget = (row: (typeof all)[0]) =>
    row.budget ? costText('of_budget', { b: money(row.budget, cur), p: row.share }) : costText('no_budget');
  const bars: BarsChartOptions = {
    horizontal: true,
    legend: false,
    labels: rows.map(({ name }) => name),
    notes: rows.map(ofBudget),
    fmt: value => money(value, cur),
    series: rows.length
      ? [
          {
            name: costText('used'),
            values: rows.map(({ used }) => used),
            colors: rows.map(({ isOver, color }) => (isOver ? overColor(costs) : color)),
            plan: hasBudget ? rows.map(({ budget }) => budget || null) : null,
          },
        ]
      : [],
    empty: costText('empty'),
    tipExtra: index => {
      const row = rows[index];
      if (!row) return [];
      const budget = row.budget
        ? `${costText('budget')}: ${money(row.budget, cur)} · ${row.share}`
        : costText('no_budget');
      return row.isOver ? [budget, excess(row)] : [budget];
    },
  };
  const over = all.filter(({ isOver }) => isOver).map(row => `${row.name} (${excess(row)})`);
  return {
    lead: !rows.length ? '' : hasBudget ? costText('read_bud') : `${costText('no_budget')} · ${costText('used')}`,
    bars,
    over: over.length && rows.length ? costText('over', { c: over.join(', ') }) : '',
    overColor: overColor(costs),
  };
}

/** The cost by category as a ring, and its rows, largest first. */
export function costDist(costs: CostChartData | null | undefined, size = 168) {
  if (!costs?.cats) return null;
  const shares = defs(costs).filter(({ used }) => used > 0);
  const total = shares.reduce((sum, { used }) => sum + used, 0);
  if (!total) return { svg: null, empty: costText('empty') };
  const rows = shares.map(({ name, color, used }) => ({
    name,
    color,
    used,
    money: money(used, costs.cur),
    share: wholePercent((used / total) * 100),
  }));
  return { svg: donut(rows, total, size, costs.cur), rows: rows.toSorted((a, b) => b.used - a.used) };
}

type Share = { name: string; color: string; used: number; money: string; share: string };

function donut(rows: Share[], total: number, size: number, cur?: string | null): string {
  const stroke = Math.round(0.17 * size);
  const r = (size - stroke) / 2;
  const c = size / 2;
  const circle = { cx: c, cy: c, r: r.toFixed(2), fill: 'none', 'stroke-width': stroke };
  const around = 2 * Math.PI * r;
  const gap = rows.length > 1 ? 2 : 0;
  let offset = 0;
  const segments = rows.map(({ name, color, used, money: cost, share }) => {
    const length = (used / total) * around;
    const drawn = Math.max(0.6, length - gap);
    const segment = {
      ...circle,
      stroke: color,
      'stroke-dasharray': `${drawn.toFixed(2)} ${(around - drawn).toFixed(2)}`,
      'stroke-dashoffset': (-offset).toFixed(2),
      transform: `rotate(-90 ${c} ${c})`,
    };
    offset += length;
    return el('circle', segment, el('title', {}, esc(`${name}: ${cost} · ${share}`)));
  });
  const sum = label(c, c - 2, short(total), {
    size: Math.round(0.12 * size),
    weight: 700,
    fill: PALETTE.ink,
    anchor: 'middle',
  });
  const below = `${currency(cur)} · ${costText('total')}`;
  const unit = label(c, c + Math.round(0.11 * size), below, { fill: PALETTE.mut, anchor: 'middle' });
  return el(
    'svg',
    {
      width: size,
      height: size,
      viewBox: `0 0 ${size} ${size}`,
      'font-family': FONT_COND,
      role: 'img',
      'aria-label': rows.map(({ name, share }) => `${name} ${share}`).join(', '),
      style: 'flex:none;display:block;font-variant-numeric:tabular-nums',
    },
    el('circle', { ...circle, stroke: PALETTE.track }) + segments.join('') + sum + unit,
  );
}

const MILLION = { tr: 'mn', de: 'Mio', en: 'm' };
const THOUSAND = { tr: 'bin', de: 'Tsd.', en: 'k' };

function short(total: number): string {
  if (total >= 1e6) return `${written(total / 1e6, 2)} ${MILLION[lang()]}`;
  return total >= 1e4 ? `${written(Math.round(total / 1e3))} ${THOUSAND[lang()]}` : written(Math.round(total));
}

/** The cost so far by month, stacked by category, and how to read it. */
export function costMonthly(costs: CostChartData | null | undefined) {
  const { months = [], cum = {}, erp } = costs?.monthly ?? {};
  const all = defs(costs);
  if (!costs || !months.length || !all.some(({ used }) => used > 0))
    return { bars: { empty: costText('empty') }, note: '' };
  const rows = all.filter(({ code }) => cum[code]?.some(value => amount(value) > 0));
  const monthOf = (month = '') => monthName(Number(month.slice(5, 7)) - 1);
  const bars: BarsChartOptions = {
    stacked: true,
    height: 230,
    dec: 0,
    labels: months.map(month => monthOf(month).slice(0, 3)),
    sub: months.map(month => month.slice(0, 4)),
    fmt: value => money(value * 1000, costs.cur),
    series: rows.map(({ name, color, code }) => ({
      name,
      color,
      values: months.map((_, i) => amount(cum[code]?.[i]) / 1000),
    })),
    tipTitle: index => `${monthOf(months[index])} ${months[index]?.slice(0, 4)}`,
  };
  const steps = Object.entries(erp ?? {}).flatMap(([code, date]) => {
    const row = rows.find(category => category.code === code);
    return row ? [costText('erp_step', { c: row.name, d: withPoints(date) })] : [];
  });
  const note = [costText('in_thousands', { c: currency(costs.cur) }), steps.join(' ')].filter(Boolean).join(' · ');
  return { bars, note };
}

/** "31.03.2030" in every language. */
const withPoints = (date: string) => (/^\d+-\d+-\d+$/.test(date) ? date.split('-').reverse().join('.') : date);
