import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Line, Svg as Picture, SvgXml } from 'react-native-svg';
import { Txt } from '@/ui/Txt';
import { C, F, face } from '@/ui/theme';
import type { BarsChartOptions } from './barOptions';
import { barsRender } from './bars';
import type { Drawing, LegendItem } from './drawing';
import { lineRender } from './line';
import type { LineChartOptions } from './linePlot';
import { type RingOptions, ring } from './ring';
import { col, isKnown, normAll, PALETTE } from './series';
import { aboutSvg, cleanSvg, shade } from './svgText';

/** Any SVG text, at its own size or as wide as it is told. Drawn again only when one of the two changes. */
export function Svg({ svg, width }: { svg: string; width?: number }) {
  'use memo';
  const own = aboutSvg(svg);
  const drawn = width ?? own.width;
  const size = { width: drawn, height: Math.round((drawn * own.height) / own.width) };
  const spoken = own.name ? { accessible: true, accessibilityRole: 'image', accessibilityLabel: own.name } : {};
  return <SvgXml xml={cleanSvg(svg)} override={{ ...size, ...spoken }} />;
}

/** What a chart's colours and dashes stand for. */
export function Legend({ items }: { items: readonly (LegendItem | null | false | undefined)[] }) {
  return (
    <View style={styles.legend}>
      {items.map(
        (item, i) =>
          item && (
            <View key={i} style={styles.item}>
              <Swatch {...item} />
              <Txt style={styles.name}>{item.name}</Txt>
            </View>
          ),
      )}
    </View>
  );
}

function Swatch({ kind, color, dash, box }: LegendItem) {
  const stroke = shade(color ? col(color) : kind === 'plan' ? PALETTE.plan : PALETTE.ind);
  if (box) return <View style={[styles.box, { backgroundColor: stroke }]} />;
  const isDashed = dash ?? kind === 'plan';
  return (
    <Picture width={22} height={6}>
      {isDashed ? (
        <Line x1={0} x2={22} y1={3} y2={3} stroke={stroke} strokeWidth={2.5} strokeDasharray="5 3" />
      ) : (
        <Line x1={2.5} x2={19.5} y1={3} y2={3} stroke={stroke} strokeWidth={5} strokeLinecap="round" />
      )}
    </Picture>
  );
}

const LEAST_CHANGE = 3;

/** Hands its width to what it holds, and ignores changes too small to see. */
export function Measure({ style, children }: { style?: StyleProp<ViewStyle>; children: (width: number) => ReactNode }) {
  const [width, setWidth] = useState(0);
  return (
    <View
      style={style}
      onLayout={({ nativeEvent }) => {
        const next = Math.floor(nativeEvent.layout.width);
        // A screen that lies under another one may have no width. Without its charts it would come back scrolled away.
        setWidth(held => (next > 0 && Math.abs(next - held) > LEAST_CHANGE ? next : held));
      }}
    >
      {width > 0 && children(width)}
    </View>
  );
}

const NARROWEST = 240;

/** A chart for a width. Below the narrowest that charts are laid out for, it is scaled down. */
export function Chart({ width, draw }: { width: number; draw: (width: number) => Drawing<unknown> }) {
  const drawing = draw(Math.max(NARROWEST, width));
  return drawing.svg === null ? <NoChart>{drawing.empty}</NoChart> : <Svg svg={drawing.svg} width={width} />;
}

export const NoChart = ({ children }: { children: string }) => (
  <Txt v="meta" style={styles.none}>
    {children}
  </Txt>
);

type ChartProps<Options> = { o: Options; style?: StyleProp<ViewStyle> };

export function LineChart({ o, style }: ChartProps<LineChartOptions>) {
  const shown = normAll(o.series, o.labels?.length ?? 0).filter(
    ({ kind, values }) => kind !== 'plan' || values.some(value => isKnown(value) && value > 0),
  );
  const items = shown.map(({ name, color, dash }) => ({ name, color, dash }));
  return <WithLegend {...{ o, style, items }} draw={width => lineRender(o, width)} />;
}

export function BarsChart({ o, style }: ChartProps<BarsChartOptions>) {
  const items = normAll(o.series, 0).map(({ name, color, kind }) => ({ name, color, kind, box: kind !== 'plan' }));
  return <WithLegend {...{ o, style, items }} draw={width => barsRender(o, width)} />;
}

type WithLegendProps = ChartProps<{ legend?: boolean }> & {
  items: LegendItem[];
  draw: (width: number) => Drawing<unknown>;
};

function WithLegend({ o, style, items, draw }: WithLegendProps) {
  const hasLegend = o.legend !== false && items.length >= (o.legend ? 1 : 2);
  return (
    <Measure style={style}>
      {width => (
        <>
          {hasLegend && <Legend items={items} />}
          <Chart width={width} draw={draw} />
        </>
      )}
    </Measure>
  );
}

export const Ring = ({ value, ...o }: RingOptions & { value: unknown }) => <Svg svg={ring(value, o)} />;

const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 16, rowGap: 4, marginBottom: 6 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  box: { width: 12, height: 10, borderRadius: 2 },
  name: face(F.m, 13, 17, C.mut),
  none: { textAlign: 'center', paddingVertical: 28, paddingHorizontal: 12 },
});
