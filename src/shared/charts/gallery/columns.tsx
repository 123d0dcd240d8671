import type { BarsChartOptions } from '../barOptions';
import { BarsChart } from '../native';
import { Widths } from '../Widths';

const labels = ['45', '46', '47', '48', '49', '50', '51', '52', '1', '2', '3', '4'];
const sub = labels.map((_, i) => (i < 8 ? 2030 : 2031));

const cases: Record<string, BarsChartOptions> = {
  'Stunden je Woche mit Plan': {
    labels,
    sub,
    xTitle: 'KW',
    unit: 'Std.',
    int: true,
    legend: true,
    planLabel: 'Plan',
    series: [
      {
        name: 'Ist',
        kind: 'actual',
        values: [320, 410, 388, 452, 470, 512, 180, 0, 96, 430, 488, 240],
        plan: [300, 400, 400, 440, 480, 480, 240, 0, 120, 440, 480, 480],
      },
    ],
  },
  'Neu und erledigt': {
    labels,
    xTitle: 'KW',
    int: true,
    series: [
      { name: 'Neu', kind: 'actual', values: [1, 0, 2, 3, 1, 0, 0, 0, 1, 2, 1, 0] },
      { name: 'Erledigt', color: 'ok', values: [0, 1, 0, 1, 3, 1, 0, 0, 0, 1, 3, 1] },
    ],
  },
  'Bedarf gegen Mannschaft': {
    labels: labels.slice(0, 8),
    xTitle: 'KW',
    int: true,
    values: true,
    today: 2,
    todayLabel: 'KW 47',
    series: [
      { name: 'Mannschaft', kind: 'plan', values: Array(8).fill(24) },
      {
        name: 'Bedarf',
        kind: 'actual',
        values: [18, 22, 27, 31, 24, 20, 12, 4],
        colors: [null, null, 'red', 'red'],
      },
    ],
  },
  'Gestapelt, auch negativ': {
    labels: ['Jan', 'Feb', 'Mär', 'Apr', 'Mai', 'Jun'],
    stacked: true,
    values: true,
    series: [
      { name: 'Material', color: 'muh', values: [12_000, 48_000, 96_000, 120_000, 132_000, 140_000] },
      { name: 'Fertigung', color: 'atl', values: [4000, 22_000, 61_000, 90_000, 110_000, 118_000] },
      { name: 'Gutschriften', color: 'kal', values: [0, 0, -8000, -12_000, -30_000, -30_000] },
    ],
  },
  'Ein Wert': {
    labels: ['23'],
    xTitle: 'KW',
    values: true,
    today: 0,
    series: [{ name: 'Ist', kind: 'actual', values: [7] }],
  },
  'Riesig und negativ': {
    labels: labels.slice(0, 7),
    unit: '€',
    values: true,
    series: [
      { name: 'Ergebnis', kind: 'actual', values: [-1_250_000, 800_000, 12_345_678, 0, -3_900_100, 9_800_000, 50] },
    ],
  },
  Leer: { labels, series: [{ name: 'Ist', values: [] }] },
};

export default function Columns() {
  return Object.entries(cases).map(([title, o]) => (
    <Widths key={title} title={title}>
      <BarsChart o={o} />
    </Widths>
  ));
}
