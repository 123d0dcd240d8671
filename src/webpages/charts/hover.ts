import { barColor, sumOf, valueText } from '@/shared/charts/barOptions';
import { chartValue } from '@/shared/charts/chartValue';
import type { ColumnsPlot } from '@/shared/charts/columns';
import { chartText, FONT_COND } from '@/shared/charts/drawing';
import { comparison, type LinePlot } from '@/shared/charts/linePlot';
import { crisp, el } from '@/shared/charts/markup';
import type { RowsPlot } from '@/shared/charts/rows';
import { isKnown, PALETTE } from '@/shared/charts/series';
import { esc } from '@/shared/report/esc';
import type { Figure } from './engine';
import { box, font } from './html';

type TipRow = { color?: string; name: string; value: string };

type Asked = { tipTitle?: (index: number) => string; tipExtra?: (index: number) => string[] };

/** What a tooltip says about one label; null when there is nothing to say. */
function tip(o: Asked, index: number, title: string, rows: TipRow[]): string | null {
  if (!rows.length && !o.tipExtra) return null;
  const dot = { width: 9, height: 9, 'border-radius': '50%', border: '1.5px solid #FFFFFF', flex: 'none' };
  const lines = rows.map(({ color, name, value }) => {
    const swatch = color ? box('span', { ...dot, background: color }) : '';
    const label = box('span', { display: 'inline-flex', 'align-items': 'center', gap: 6 }, swatch + esc(name));
    const look = { display: 'flex', 'justify-content': 'space-between', gap: 14 };
    return box('div', look, label + box('span', { 'font-weight': '600' }, esc(value)));
  });
  const extra = o.tipExtra?.(index) ?? [];
  return [
    box('div', { font: font(13, 1.4, 700, FONT_COND), 'margin-bottom': 3 }, esc(o.tipTitle?.(index) ?? title)),
    ...lines,
    ...extra.map(line => box('div', { color: '#CFCAEA', 'margin-top': 2 }, esc(line), { class: 'tkc-mut' })),
  ].join('');
}

const within = (index: number, count: number) => Math.max(0, Math.min(count - 1, index));

const titleOf = ({ o }: LinePlot | ColumnsPlot, index: number) => {
  const sub = o.sub?.[index];
  return `${o.xTitle ? `${o.xTitle} ` : ''}${o.labels?.[index] ?? ''}${sub ? ` / ${sub}` : ''}`;
};

const show = (mark: Element | null, place: Record<string, number>) => {
  for (const [name, value] of Object.entries(place)) mark?.setAttribute(name, String(value));
  mark?.setAttribute('visibility', 'visible');
};

function overLine(plot: LinePlot, x: number, svg: Element): string | null {
  const {
    o,
    box: { left, right, yOf },
    distance,
    count,
    xOf,
    series,
    scale,
  } = plot;
  if (x < left - distance / 2 - 4 || x > right + distance / 2 + 4) return null;
  const index = count > 1 ? within(Math.round((x - left) / distance), count) : 0;
  show(svg.querySelector('.tkc-xh'), { x1: crisp(xOf(index)), x2: crisp(xOf(index)) });

  const here = series.flatMap(row => {
    const value = row.values[index];
    return isKnown(value) ? [{ ...row, value }] : [];
  });
  const dots = here.map(({ value, color, dash }) => {
    const look = dash ? { fill: '#FFFFFF', stroke: color } : { fill: color, stroke: '#FFFFFF' };
    return el('circle', { cx: xOf(index), cy: yOf(value), r: 4, 'stroke-width': 2, ...look });
  });
  const group = svg.querySelector('.tkc-hd');
  if (group) group.innerHTML = dots.join('');

  const rows: TipRow[] = here.map(({ color, name, value }) => ({ color, name, value: chartValue(value, o) }));
  const of = (kind: string) => series.find(row => row.kind === kind)?.values[index];
  const [plan, actual] = [of('plan'), of('actual')];
  if (o.compare && isKnown(plan) && isKnown(actual)) {
    rows.push({ name: '±', value: comparison(actual, plan, scale, o).delta });
  }
  return tip(o, index, titleOf(plot, index), rows);
}

function overColumns(plot: ColumnsPlot, x: number, svg: Element): string | null {
  const {
    o,
    box: { left, right },
    slot,
    count,
    series,
  } = plot;
  if (x < left || x > right) return null;
  const index = within(Math.floor((x - left) / slot), count);
  show(svg.querySelector('.tkc-hl'), { x: left + slot * index });

  const rows = series.flatMap(row => {
    const value = row.values[index];
    const planned = row.plan?.[index];
    const color = row.kind === 'plan' ? PALETTE.planFill : barColor(row, index);
    const name = `${row.name} · ${o.planLabel || chartText('plan')}`;
    return [
      ...(isKnown(planned) ? [{ color: PALETTE.planFill, name, value: valueText(planned, o) }] : []),
      ...(isKnown(value) ? [{ color, name: row.name, value: valueText(value, o) }] : []),
    ];
  });
  const parts = series.flatMap(({ kind, values }) => {
    const value = values[index];
    return kind !== 'plan' && isKnown(value) ? [{ value }] : [];
  });
  const total = { name: chartText('total'), value: valueText(sumOf(parts), o) };
  return tip(o, index, titleOf(plot, index), o.stacked && parts.length > 1 ? [...rows, total] : rows);
}

function overRows({ o, labels, series, rowHeight, topOf }: RowsPlot, y: number, svg: Element): string | null {
  const index = Math.floor((y - topOf(0)) / rowHeight);
  if (index < 0 || index >= labels.length) return null;
  show(svg.querySelector('.tkc-hl'), { y: topOf(index) });
  const rows = series.flatMap(row => {
    const planned = row.plan?.[index];
    const name = `${row.name} · ${chartText('plan')}`;
    return [
      ...(isKnown(planned) ? [{ color: PALETTE.planFill, name, value: valueText(planned, o) }] : []),
      { color: barColor(row, index), name: row.name, value: valueText(row.values[index], o) },
    ];
  });
  return tip(o, index, labels[index] ?? '', rows);
}

/** The tooltip for a place in the drawing's own pixels. Marks what it speaks of. */
export function hover({ plot }: Figure, x: number, y: number, svg: Element): string | null {
  if (!plot) return null;
  if (plot.form === 'line') return overLine(plot, x, svg);
  return plot.form === 'columns' ? overColumns(plot, x, svg) : overRows(plot, y, svg);
}

export function clear(svg: Element) {
  for (const mark of svg.querySelectorAll('.tkc-xh, .tkc-hl')) mark.setAttribute('visibility', 'hidden');
  svg.querySelector('.tkc-hd')?.replaceChildren();
}
