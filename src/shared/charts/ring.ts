import { asNumber } from '@/core/figures';
import { chartValue } from './chartValue';
import { FONT_COND } from './drawing';
import { el, label, REAL_WIDTH, tenth, textWidth } from './markup';
import { col, PALETTE } from './series';

export type RingOptions = {
  size?: number;
  stroke?: number;
  /** The value of a full ring. */
  max?: number;
  color?: string;
  /** Red, whatever the colour. */
  bad?: boolean;
  /** Stands in the middle in place of the value. */
  text?: string;
  unit?: string;
  dec?: number;
  /** Marked across the ring. */
  plan?: unknown;
  /** Written under the value where there is room; always part of the ring's name. */
  label?: string | null;
};

const ROOM_FOR_LABEL = 80;

const share = (value: number, max: number) => Math.min(1, Math.max(0, value / max)) || 0;

/** A value as part of a ring that fills clockwise from the top. */
export function ring(value: unknown, o: RingOptions = {}): string {
  const { size = 64, max = 100, color = 'ind', bad, unit = '%', dec = 0, label: name } = o;
  const stroke = o.stroke ?? Math.max(5, Math.round(size * 0.11));
  const number = asNumber(value) ?? 0;
  const words = o.text ?? chartValue(number, { unit, dec });
  const c = size / 2;
  const r = (size - stroke) / 2 - 1;
  const circle = { cx: c, cy: c, r, fill: 'none', 'stroke-width': stroke };
  const filled = share(number, max);
  const length = 2 * Math.PI * r;
  const isNamed = Boolean(name) && size >= ROOM_FOR_LABEL;
  const room = Math.floor((2 * r - stroke) / (textWidth(words, 1) * REAL_WIDTH));
  const fontSize = Math.max(10, Math.min(20, Math.round(size * 0.24), room));
  const baseLine = c + 0.36 * fontSize;
  const inside = [
    el('circle', { ...circle, stroke: PALETTE.track }),
    filled > 0 &&
      el('circle', {
        ...circle,
        stroke: bad ? PALETTE.red : col(color),
        'stroke-dasharray': `${(filled * length).toFixed(2)} ${length.toFixed(2)}`,
        transform: `rotate(-90 ${c} ${c})`,
      }),
    planTick(asNumber(o.plan), max, c, r, stroke),
    label(c, isNamed ? baseLine - 6 : baseLine, words, {
      size: fontSize,
      weight: 700,
      fill: bad ? PALETTE.red : PALETTE.ink,
      anchor: 'middle',
    }),
    isNamed && label(c, baseLine + 10, name ?? '', { size: 11, fill: PALETTE.mut, anchor: 'middle' }),
  ];
  return el(
    'svg',
    {
      class: 'tkc-ring',
      width: size,
      height: size,
      viewBox: `0 0 ${size} ${size}`,
      'font-family': FONT_COND,
      style: 'display:inline-block;vertical-align:middle;font-variant-numeric:tabular-nums',
      role: 'img',
      'aria-label': name ? `${name}: ${words}` : words,
    },
    inside.filter(Boolean).join(''),
  );
}

function planTick(plan: number | null, max: number, c: number, r: number, stroke: number): string {
  if (plan === null) return '';
  const angle = share(plan, max) * 2 * Math.PI - Math.PI / 2;
  const at = (radius: number) => [tenth(c + radius * Math.cos(angle)), tenth(c + radius * Math.sin(angle))] as const;
  const [x1, y1] = at(r - stroke / 2 - 2);
  const [x2, y2] = at(r + stroke / 2 + 2);
  const place = { x1, y1, x2, y2 };
  const edge = el('line', { ...place, stroke: PALETTE.pan, 'stroke-width': 6 });
  return edge + el('line', { ...place, stroke: PALETTE.ink, 'stroke-width': 2, 'stroke-linecap': 'round' });
}
