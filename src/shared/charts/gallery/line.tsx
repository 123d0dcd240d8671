import { lang } from '@/core/texts';
import type { LineChartOptions } from '../linePlot';
import { LineChart } from '../native';
import { Widths } from '../Widths';

const WEEKS = Array.from({ length: 26 }, (_, i) => i);
const weeks = (first: number, count: number) => ({
  labels: WEEKS.slice(0, count).map(i => ((first + i - 1) % 52) + 1),
  sub: WEEKS.slice(0, count).map(i => (first + i > 52 ? 2031 : 2030)),
  xTitle: lang() === 'tr' ? 'Hafta' : 'KW',
});

const curve = (top: number, shift = 0) =>
  WEEKS.map(i => Number((top / (1 + Math.exp((13 + shift - i) / 3.2))).toFixed(1)));

const until = (values: number[], last: number) => values.map((value, i) => (i > last ? null : value));

const cases = (): Record<string, LineChartOptions> => ({
  'Fortschritt, hinter dem Plan': {
    ...weeks(40, 26),
    unit: '%',
    dec: 1,
    yMax: 100,
    compare: true,
    today: 14,
    todayLabel: 'KW 2',
    height: 250,
    marks: [
      { x: 5, label: 'Montagebeginn' },
      { x: 21, label: 'Abnahme Halle 3' },
      { x: 24, label: 'Übergabe an den Bauherrn' },
    ],
    series: [
      { name: 'Plan', kind: 'plan', values: curve(100) },
      { name: 'Ist', kind: 'actual', values: until(curve(92, 1.5), 14) },
    ],
  },
  'Stunden, fertig und über dem Plan': {
    ...weeks(1, 26),
    unit: 'Std.',
    dec: 0,
    compare: true,
    behind: false,
    today: 25,
    todayLabel: 'KW 26',
    series: [
      { name: 'Geplante Stunden kumuliert', kind: 'plan', values: curve(12_480) },
      { name: 'Gebuchte Stunden kumuliert', kind: 'actual', values: curve(13_915) },
    ],
  },
  'Leistung mit Zielwert': {
    ...weeks(10, 12),
    unit: 'kg/Std.',
    dec: 1,
    today: 10,
    todayLabel: 'KW 20',
    refs: [{ value: 32, label: 'Ziel Baustelle 32,0' }],
    series: [
      { name: 'Kumuliert', kind: 'actual', values: [18, 22, null, 27, 29, 28.5, 30, 31, 30.4, 30.9, null, null] },
      { name: '4 Wochen', color: '#8A8698', values: [18, 20, 21, 25, 30, 33, 36, 31, 28, 30, 34, null] },
    ],
  },
  'Ein Wert': { ...weeks(23, 1), unit: '%', series: [{ name: 'Ist', kind: 'actual', values: [42.5] }] },
  'Riesig und negativ': {
    ...weeks(1, 10),
    unit: '€',
    dec: 0,
    series: [
      {
        name: 'Ergebnis',
        kind: 'actual',
        values: [
          0, -1_250_000, -2_900_000, -1_200_000, 800_000, 3_400_000, 9_800_000, 12_345_678, 14_000_000, 15_250_300,
        ],
      },
      {
        name: 'Türkiye',
        end: true,
        values: [0, -50_000, -90_000, -120_000, -400_000, -900_000, -1e6, -2e6, -3e6, -3_900_100],
      },
      { name: 'Deutschland', end: true, values: [0, 1, 2, 3, 4, 5, 6, 7, 8, -3_700_200] },
    ],
  },
  Leer: { ...weeks(1, 4), series: [{ name: 'Ist', kind: 'actual', values: [null, '', 'x'] }] },
});

export default function Lines() {
  return Object.entries(cases()).map(([title, o]) => (
    <Widths key={title} title={title}>
      <LineChart o={o} />
    </Widths>
  ));
}
