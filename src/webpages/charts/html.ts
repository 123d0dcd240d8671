import { asNumber } from '@/core/figures';
import { chartValue, type ValueFormat } from '@/shared/charts/chartValue';
import { FONT_BODY, FONT_COND, type LegendItem } from '@/shared/charts/drawing';
import { el, tenth } from '@/shared/charts/markup';
import { col, PALETTE } from '@/shared/charts/series';
import { esc } from '@/shared/report/esc';

// What stands around the drawings on web pages.

type Css = Record<string, string | number | undefined>;

/** An HTML element with its style by CSS names; a bare number is in pixels. */
export function box(name: 'div' | 'span', style: Css, inside = '', more: Record<string, string> = {}): string {
  const rules = Object.entries(style).filter(([, value]) => value !== undefined);
  const written = rules.map(([rule, value]) => `${rule}:${value}${typeof value === 'number' ? 'px' : ''}`);
  return el(name, { ...more, style: written.join(';') }, inside);
}

/** The `font` of CSS. */
export const font = (size: number, lineHeight: number | string, weight = 400, family = FONT_BODY) =>
  `${weight} ${size}px/${lineHeight} ${family}`;

export function legend(items: readonly (LegendItem | null | undefined | false)[]): string {
  const entries = items.map(item => {
    if (!item) return '';
    const look = { display: 'inline-flex', 'align-items': 'center', gap: 6, 'white-space': 'nowrap' };
    return box('span', look, swatch(item) + esc(item.name ?? ''));
  });
  const look = {
    display: 'flex',
    'flex-wrap': 'wrap',
    gap: '4px 16px',
    font: font(13, 'normal', 500),
    color: PALETTE.mut,
  };
  return box('div', look, entries.join(''), { class: 'tkc-legend' });
}

function swatch({ kind, color, dash, box: isBox, ghost }: LegendItem): string {
  const own = color ? col(color) : kind === 'actual' ? PALETTE.ind : kind === 'plan' ? PALETTE.plan : col();
  const square = { display: 'inline-block', 'box-sizing': 'border-box', width: 12, height: 10, 'border-radius': 2 };
  if (ghost) return box('span', { ...square, background: PALETTE.sel, border: `1px dashed ${PALETTE.plan}` });
  if (isBox) return box('span', { ...square, background: own });
  const line =
    (dash ?? kind === 'plan')
      ? { x1: 0, x2: 22, 'stroke-width': 2.5, 'stroke-linecap': 'butt', 'stroke-dasharray': '5 3' }
      : { x1: 2.5, x2: 19.5, 'stroke-width': 5, 'stroke-linecap': 'round' };
  return el('svg', { width: 22, height: 6, 'aria-hidden': 'true' }, el('line', { y1: 3, y2: 3, stroke: own, ...line }));
}

/** The words in place of a chart. */
export const emptyBlock = (words: string, space = 28) =>
  box(
    'div',
    { 'text-align': 'center', padding: `${space}px 12px`, font: font(14, 1.4), color: PALETTE.mut },
    esc(words),
    { class: 'tkc-empty' },
  );

export type BulletOptions = ValueFormat & {
  value?: unknown;
  target?: unknown;
  max?: number;
  bad?: boolean;
  /** "down" when less is better. */
  good?: 'up' | 'down';
  color?: string;
  text?: string;
  targetText?: string;
  label?: string;
  showValue?: boolean;
  sub?: string;
};

/** A value as a bar on a track, with its target marked. */
export function bullet(o: BulletOptions): string {
  const value = asNumber(o.value) ?? 0;
  const target = asNumber(o.target);
  const max = o.max || 1.15 * Math.max(value, target ?? 0) || 1;
  const isBad = o.bad ?? (target !== null && (o.good === 'down' ? value > target : value < target));
  const share = (part: number) => `${tenth(Math.min(100, Math.max(0, (part / max) * 100)))}%`;
  const words = o.text ?? chartValue(value, o);
  const aim = target === null ? '' : ` / ${o.targetText ?? chartValue(target, o)}`;

  const headLook = { display: 'flex', 'justify-content': 'space-between', gap: 8, color: PALETTE.mut };
  const nameLook = { overflow: 'hidden', 'text-overflow': 'ellipsis', 'white-space': 'nowrap' };
  const valueLook = { font: font(15, 'normal', 700, FONT_COND), color: isBad ? PALETTE.red : PALETTE.ink };
  const figures =
    o.showValue === false ? '' : box('span', { flex: 'none' }, box('span', valueLook, esc(words)) + esc(aim));
  const head = box(
    'div',
    { ...headLook, font: font(13, 'normal', 600, FONT_COND) },
    box('span', nameLook, esc(o.label ?? '')) + figures,
  );

  const fill = {
    width: share(value),
    height: '100%',
    'border-radius': 2,
    background: isBad ? PALETTE.red : col(o.color || 'ind'),
  };
  const tick = { position: 'absolute', left: share(target ?? 0), top: -4, bottom: -4, width: 2, 'margin-left': -1 };
  const track = box(
    'div',
    { position: 'relative', height: 8, 'border-radius': 2, background: PALETTE.track },
    box('div', fill) + (target === null ? '' : box('div', { ...tick, 'border-radius': 1, background: PALETTE.ink })),
    {
      role: 'img',
      'aria-label': (o.label ? `${o.label}: ` : '') + words + (target === null ? '' : ` / ${chartValue(target, o)}`),
    },
  );
  const sub = o.sub ? box('div', { 'font-size': 12, color: PALETTE.mut }, esc(o.sub)) : '';
  const look = { display: 'grid', gap: 6, 'font-family': FONT_BODY, 'font-variant-numeric': 'tabular-nums' };
  const hasHead = o.label || o.showValue !== false;
  return box('div', look, (hasHead ? head : '') + track + sub, { class: 'tkc-bullet' });
}

type Cell = { title?: string; sub?: string; html?: string };

/** Charts side by side, as many as fit. */
export function multiples(items: readonly Cell[], { min = 240, gap = 16 } = {}): string {
  const cells = items.map(({ title, sub, html = '' }) => {
    const head = title ? box('div', { font: font(15, 1.25, 700, FONT_COND), color: PALETTE.ind }, esc(title)) : '';
    const below = sub ? box('div', { font: font(13, 1.35), color: PALETTE.mut, 'margin-bottom': 4 }, esc(sub)) : '';
    return box('div', { 'min-width': 0 }, head + below + html);
  });
  const columns = `repeat(auto-fill,minmax(min(${min}px,100%),1fr))`;
  return box('div', { display: 'grid', 'grid-template-columns': columns, gap }, cells.join(''), { class: 'tkc-multi' });
}
