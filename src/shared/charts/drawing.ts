import { lang } from '@/core/texts';
import { el } from './markup';
import { type ChartSeries, PALETTE } from './series';

const CHART_TEXTS = {
  today: { tr: 'Bugün', de: 'Heute', en: 'Today' },
  plan: { tr: 'Plan', de: 'Plan', en: 'Plan' },
  pts: { tr: 'puan', de: 'Pkt.', en: 'pts' },
  total: { tr: 'Toplam', de: 'Gesamt', en: 'Total' },
  empty: { tr: 'Henüz veri yok.', de: 'Noch keine Daten.', en: 'No data yet.' },
};

export const chartText = (name: keyof typeof CHART_TEXTS) => CHART_TEXTS[name][lang()];

export const FONT_COND = "'Barlow Semi Condensed','Barlow',system-ui,sans-serif";
export const FONT_BODY = "'Barlow',system-ui,sans-serif";

/** A white edge under texts that cross lines. */
export const HALO = { stroke: '#FFFFFF', 'stroke-width': 3, 'stroke-linejoin': 'round', 'paint-order': 'stroke' };

/** Plan values stand behind the bars as pale ghosts with a dashed edge. */
export const GHOST_EDGE = { stroke: PALETTE.plan, 'stroke-width': 1, 'stroke-dasharray': '3 2' };

/** A swatch with a name: a line, a `box`, or the `ghost` of a plan bar. */
export type LegendItem = {
  name?: string | null;
  kind?: string | null;
  color?: string | null;
  dash?: boolean;
  box?: boolean;
  ghost?: boolean;
};

/** A drawn chart with what its legend names, or the words that stand in for a chart without data. */
export type Drawing<Plot> = { svg: string; legend: LegendItem[]; plot: Plot } | { svg: null; empty: string };

export const noData = (empty?: string | null) => ({ svg: null, empty: empty || chartText('empty') });

export const namesOf = (series: readonly ChartSeries[]) => series.map(({ name }) => name).join(' / ');

export const chartSvg = (width: number, height: number, title: string, inside: string) =>
  el(
    'svg',
    {
      class: 'tkc-svg',
      viewBox: `0 0 ${width} ${height}`,
      width: '100%',
      style: 'display:block;width:100%;height:auto;overflow:visible;font-variant-numeric:tabular-nums',
      'font-family': FONT_COND,
      role: 'img',
      'aria-label': title,
    },
    inside,
  );
