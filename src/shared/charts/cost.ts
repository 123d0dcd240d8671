import { fmtD } from '@/core/dates';
import { dotted, lang, monthName } from '@/core/texts';
import { currencySign, numberText, percentText } from '@/core/written';
import { esc } from '@/shared/report/esc';
import type { BarsChartOptions } from './barOptions';
import { amount, type CostRow, type Costs, costMoney, costText, defs } from './costData';
import { FONT_COND } from './drawing';
import { el, label } from './markup';
import { col, PALETTE } from './series';

type Currency = string | null | undefined;

const excess = ({ used, budget }: CostRow, cur: Currency) => costText('over_by', { v: costMoney(used - budget, cur) });

/** What was used of each budget: a line to read it by, the bars, and the categories that are over. */
export function costBudget(costs: Costs) {
  if (!costs?.cats) return null;
  const { cur } = costs;
  const all = defs(costs);
  const rows = all.filter(({ used, budget }) => used > 0 || budget > 0);
  if (!rows.length) return { bars: { empty: costText('empty') }, lead: '', over: '', overColor: '' };

  const overColor = col(costs.over_color || 'red');
  const hasBudget = rows.some(({ budget }) => budget);
  const used = {
    name: costText('used'),
    values: rows.map(row => row.used),
    colors: rows.map(({ isOver, color }) => (isOver ? overColor : color)),
    plan: hasBudget ? rows.map(({ budget }) => budget || null) : null,
  };
  const bars: BarsChartOptions = {
    horizontal: true,
    legend: false,
    labels: rows.map(({ name }) => name),
    notes: rows.map(({ budget, share }) =>
      budget ? costText('of_budget', { b: costMoney(budget, cur), p: share }) : costText('no_budget'),
    ),
    fmt: value => costMoney(value, cur),
    series: [used],
    tipExtra: index => rows.slice(index, index + 1).flatMap(row => tipLines(row, cur)),
  };
  const over = all.filter(({ isOver }) => isOver).map(row => `${row.name} (${excess(row, cur)})`);
  return {
    bars,
    lead: hasBudget ? costText('read_bud') : `${costText('no_budget')} · ${costText('used')}`,
    over: over.length ? costText('over', { c: over.join(', ') }) : '',
    overColor,
  };
}

function tipLines(row: CostRow, cur: Currency): string[] {
  const budget = `${costText('budget')}: ${costMoney(row.budget, cur)} · ${row.share}`;
  return [row.budget ? budget : costText('no_budget'), ...(row.isOver ? [excess(row, cur)] : [])];
}

/** The cost by category as a ring, and its rows, largest first. */
export function costDist(costs: Costs, size = 168) {
  if (!costs?.cats) return null;
  const shares = defs(costs).filter(({ used }) => used > 0);
  const total = shares.reduce((sum, { used }) => sum + used, 0);
  if (!total) return { svg: null, empty: costText('empty') };
  const rows = shares.map(({ code, name, color, used }) => ({
    code,
    name,
    color,
    used,
    money: costMoney(used, costs.cur),
    share: percentText((used / total) * 100),
  }));
  return { svg: donut(rows, total, size, costs.cur), rows: [...rows].sort((a, b) => b.used - a.used) };
}

type Share = { code: string; name: string; color: string; used: number; money: string; share: string };

function donut(rows: Share[], total: number, size: number, cur: Currency): string {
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
  const below = `${currencySign(cur)} · ${costText('total')}`;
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
  if (total >= 1e6) return `${numberText(total / 1e6, 2)} ${MILLION[lang()]}`;
  return total >= 1e4 ? `${numberText(Math.round(total / 1e3))} ${THOUSAND[lang()]}` : numberText(Math.round(total));
}

/** The cost so far by month, stacked by category, and how to read it. */
export function costMonthly(costs: Costs) {
  const { months = [], cum = {}, erp } = costs?.monthly ?? {};
  const all = defs(costs);
  const hasCost = months.length > 0 && all.some(({ used }) => used > 0);
  if (!hasCost) return { bars: { empty: costText('empty') }, note: '' };
  const rows = all.filter(({ code }) => cum[code]?.some(value => amount(value) > 0));
  const monthOf = (month = '') => monthName(Number(month.slice(5, 7)) - 1);
  const bars: BarsChartOptions = {
    stacked: true,
    height: 230,
    dec: 0,
    labels: months.map(month => monthOf(month).slice(0, 3)),
    sub: months.map(month => month.slice(0, 4)),
    fmt: value => costMoney(value * 1000, costs?.cur),
    series: rows.map(({ name, color, code }) => ({
      name,
      color,
      values: months.map((_, i) => amount(cum[code]?.[i]) / 1000),
    })),
    tipTitle: index => `${monthOf(months[index])} ${months[index]?.slice(0, 4)}`,
  };
  const steps = Object.entries(erp ?? {}).flatMap(([code, date]) => {
    const row = rows.find(category => category.code === code);
    return row ? [costText('erp_step', { c: row.name, d: fmtD(date) || date })] : [];
  });
  const note = dotted(costText('in_thousands', { c: currencySign(costs?.cur) }), steps.join(' '));
  return { bars, note };
}
