import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { el, label, REAL_WIDTH, textWidth } from '@/shared/charts/markup';
import { PALETTE } from '@/shared/charts/series';
import { F } from '@/ui/theme';
import type { PurchaseType } from '../records';
import type { SpendSummary } from './records';
import { spendColor } from './spend';

const MIDDLE = 60;
const RADIUS = 42;
const STROKE = 18;
const AROUND = 2 * Math.PI * RADIUS;
const NO_COLOR = '#A0A4AA';

const circle = { cx: MIDDLE, cy: MIDDLE, r: RADIUS, fill: 'none', 'stroke-width': STROKE };

/** What was spent, by type, as parts of a ring that begins at the top. Credits have no part in it. */
export function spendRing(
  { types: spent, total }: Pick<SpendSummary, 'types' | 'total'>,
  types: PurchaseType[],
): string {
  const parts = spent.filter(part => toNumber(part.sum) > 0);
  const all = sum(parts, part => toNumber(part.sum));
  let before = 0;
  const arcs = parts.map(part => {
    const length = (toNumber(part.sum) / all) * AROUND;
    const arc = el('circle', {
      ...circle,
      stroke: spendColor(types.find(({ code }) => code === part.code)) ?? NO_COLOR,
      'stroke-dasharray': `${length.toFixed(2)} ${(AROUND - length).toFixed(2)}`,
      'stroke-dashoffset': (-before).toFixed(2),
      transform: `rotate(-90 ${MIDDLE} ${MIDDLE})`,
    });
    before += length;
    return arc;
  });

  const amount = money(toNumber(total), 'whole');
  const room = Math.floor((2 * RADIUS - STROKE) / (textWidth(amount, 1) * REAL_WIDTH));
  const words = (y: number, text: string, size: number, face: string, fill: string) =>
    label(MIDDLE, y, text, { size, fill, anchor: 'middle', 'font-family': face });
  return el(
    'svg',
    { viewBox: '0 0 120 120', role: 'img', 'aria-label': `${amount} ${wt('p5.buy.total_l')}` },
    [
      el('circle', { ...circle, stroke: PALETTE.track }),
      ...arcs,
      words(58, amount, Math.min(13, room), F.cb, PALETTE.ink),
      words(73, wt('p5.buy.total_l'), 9, F.r, PALETTE.mut),
    ].join(''),
  );
}
