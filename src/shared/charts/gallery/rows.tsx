import type { BarsChartOptions } from '../barOptions';
import { chartValue } from '../chartValue';
import { BarsChart } from '../native';
import { Widths } from '../Widths';

const cases: Record<string, BarsChartOptions> = {
  'Mit Notiz und Hervorhebung': {
    horizontal: true,
    legend: false,
    unit: 'kg/Std.',
    dec: 1,
    highlight: 1,
    labels: ['Leicht < 50 kg', 'Mittel 50–250 kg', 'Schwer > 250 kg'],
    notes: ['412 Teile', '198 Teile', null],
    series: [{ name: 'Leistung', values: [12.4, 38.2, 71.9], colors: ['atl', 'atl', 'mon'] }],
  },
  'Gestapelte Projektkosten': {
    horizontal: true,
    stacked: true,
    labelW: 90,
    fmt: value => `${chartValue(value, { dec: 0 })} €`,
    labels: ['P-2030-014', 'P-2030-021', 'P-2031-002'],
    notes: ['Budget 84 %', 'Budget 112 %', null],
    series: [
      { name: 'Material', color: 'muh', values: [412_000, 180_300, 0] },
      { name: 'Fertigung', color: 'atl', values: [201_500, 96_000, 12_000] },
      { name: 'Montage', color: 'mon', values: [88_000, 140_000, null] },
    ],
  },
  'Mehrere Reihen, lange Namen': {
    horizontal: true,
    unit: 't',
    labels: ['Trapezblech Dachfläche Halle 3 Nordseite', 'Stützen', 'İstanbul Çelik Konstrüksiyon'],
    notes: ['Beschichtung durch Nachunternehmer ab KW 14', '', ''],
    series: [
      { name: 'Werkstatt', color: 'atl', values: [84, 120, 9.5], plan: [100, 110, 20] },
      { name: 'Baustelle', color: 'mon', values: [40, 99, null] },
    ],
  },
  'Ein Wert': { horizontal: true, labels: ['Stützen'], series: [{ name: 'Ist', kind: 'actual', values: [3] }] },
  'Riesig und negativ': {
    horizontal: true,
    unit: '€',
    dec: 0,
    labels: ['Halle 3', 'Steg', 'Vordach'],
    series: [{ name: 'Ergebnis', kind: 'actual', values: [12_345_678, -3_900_100, 0] }],
  },
  'Ohne Werte': { horizontal: true, labels: ['Halle 3', 'Steg'], series: [{ name: 'Ist', values: [] }] },
  Leer: { horizontal: true, labels: [], series: [] },
};

export default function Rows() {
  return Object.entries(cases).map(([title, o]) => (
    <Widths key={title} title={title}>
      <BarsChart o={o} />
    </Widths>
  ));
}
