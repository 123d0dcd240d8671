import { chartSvg } from '@/shared/charts/drawing';
import { el } from '@/shared/charts/markup';
import { PALETTE } from '@/shared/charts/series';
import { BASE, CHART_HEIGHT, columnsOver, TOP } from './columns';
import { difference } from './difference';

export type Column = { name: string; hours: number; target: number };

/** Hours as bars, each with a red line where its target is. What is left of a target is a dashed box. */
export function targetsChart(columns: Column[], width: number, title: string): string {
  const most = Math.max(1, ...columns.flatMap(({ hours, target }) => [hours, target]));
  const y = (value: number) => BASE - (value / most) * (BASE - TOP);
  const names = columns.map(({ name }) => name);
  const { bar, frame, startOf, over } = columnsOver(names, width);

  const inside = columns.map(({ hours, target }, place) => {
    const x = startOf(place);
    const parts: string[] = [];
    if (hours) {
      const height = Math.max(1, BASE - y(hours));
      parts.push(el('rect', { x, y: BASE - height, width: bar, height, fill: PALETTE.ind }));
    }
    if (!target) return parts.join('');
    if (hours < target) {
      const open = { x, y: y(target), width: bar, height: y(hours) - y(target), fill: 'none' };
      parts.push(el('rect', { ...open, stroke: PALETTE.mut, 'stroke-dasharray': '3 2' }));
    }
    const at = { x1: x - 2, x2: x + bar + 2, y1: y(target), y2: y(target) };
    parts.push(el('line', { ...at, stroke: PALETTE.red, 'stroke-width': 2.5 }));
    const { text, color } = difference({ hours, target }, 0);
    if (hours) parts.push(over(place, y(Math.max(hours, target)), text, color));
    return parts.join('');
  });
  return chartSvg(width, CHART_HEIGHT, title, inside.join('') + frame);
}
