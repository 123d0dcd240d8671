import { asNumber } from '@/core/figures';

/** The charts' own colours, as on paper and on web pages. */
export const PALETTE = {
  ind: '#24116B', // actual values, base lines
  plan: '#8F86C6',
  planFill: '#DEDAF1',
  red: '#BE2020',
  ink: '#1B1830',
  mut: '#5F5B74',
  grid: '#ECEAE3',
  seam: '#DCDAD2',
  track: '#ECEAE3',
  sel: '#F1EFF9',
  pan: '#FFFFFF',
  ok: '#2E8B6E',
  prog: '#2559AE',
  muh: '#2F6FD1',
  sat: '#6E4BC4',
  atl: '#C2611F',
  boy: '#178A9A',
  mon: '#B98310',
  kal: '#2E8B6E',
  kur: '#5E6B7A',
};

const SERIES_COLORS = ['muh', 'sat', 'atl', 'boy', 'mon', 'kal', 'kur'] as const;

/** A web page can give its own colours as custom properties; nothing else has any. */
export const pageColors = { read: (_property: string) => '' };

/** Records bring colours too: nothing else may slip into the markup with them. */
const IS_COLOR = /^[\w#(),.%/\s-]+$/;

/** A colour by its name in the palette, as it is written, or by its place among the series when there is none. */
export function col(color?: string | null, place = 0): string {
  if (!color) return PALETTE[SERIES_COLORS[place % SERIES_COLORS.length] ?? 'muh'];
  if (Object.hasOwn(PALETTE, color)) return PALETTE[color as keyof typeof PALETTE];
  const [reference, property = '', fallback = ''] = /^var\(\s*(--[\w-]+)\s*(?:,([^)]*))?\)$/.exec(color.trim()) ?? [];
  const own = reference ? pageColors.read(property) || fallback.trim() : color;
  return IS_COLOR.test(own) ? own : PALETTE.mut;
}

/** One row of values as screens hand it over. The kinds "plan" and "actual" bring a look of their own. */
export type SeriesInput = {
  name?: string | null;
  kind?: string | null;
  color?: string | null;
  values?: readonly unknown[] | null;
  /** Of single bars. */
  colors?: readonly (string | null | undefined)[] | null;
  /** A plan value behind each bar. */
  plan?: readonly unknown[] | null;
  dash?: boolean;
  /** Fills the ground under a line. */
  area?: boolean;
  /** Writes the last value at the end of a line. */
  end?: boolean;
  dots?: boolean;
};

export type ChartSeries = Required<Pick<SeriesInput, 'dash' | 'area' | 'end'>> &
  Pick<SeriesInput, 'colors' | 'dots'> & {
    name: string;
    kind: string;
    color: string;
    values: (number | null)[];
    plan: (number | null)[] | null;
  };

/** A series with exactly one value or gap for each of the `count` labels. */
export function normS(input: SeriesInput | null | undefined, place: number, count: number): ChartSeries {
  const { name, kind, color, values, colors, plan, dash, area, end, dots } = input ?? {};
  const each = <T>(read: (index: number) => T) => Array.from({ length: count }, (_, index) => read(index));
  const ofKind = kind === 'actual' ? PALETTE.ind : kind === 'plan' ? PALETTE.plan : null;
  return {
    name: name ?? '',
    kind: kind ?? '',
    color: color || !ofKind ? col(color, place) : ofKind,
    values: each(index => asNumber(values?.[index])),
    colors,
    plan: plan ? each(index => (plan[index] === '' ? 0 : asNumber(plan[index]))) : null,
    dash: dash ?? kind === 'plan',
    area: area ?? kind === 'actual',
    end: end ?? kind === 'actual',
    dots,
  };
}

export const normAll = (series: readonly (SeriesInput | null | undefined)[] | null | undefined, count: number) =>
  (series ?? []).map((input, place) => normS(input, place, count));

export const isKnown = (value: number | null | undefined): value is number => typeof value === 'number';
