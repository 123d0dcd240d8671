import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { setLang } from '@/core/texts';
import { CostBudget, CostDist, CostMonthly } from './CostCharts';
import { BarsChart, LineChart } from './native';
import type { SeriesInput } from './series';

beforeEach(() => setLang('de'));

const measure = (width: number) => fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width } } });

function show(chart: ReactElement, width = 360) {
  render(chart);
  measure(width);
}

const plan = { name: 'Plan', kind: 'plan', values: [1, 2] };
const noPlan = { name: 'Plan', kind: 'plan', values: [0, null] };
const actual = { name: 'Ist', kind: 'actual', values: [1, 2] };

test.each<[string, (SeriesInput | null)[], boolean | undefined, string[]]>([
  ['two lines', [plan, actual], undefined, ['Plan', 'Ist']],
  ['a plan without values', [noPlan, actual], undefined, []],
  ['one line that wants it', [noPlan, actual], true, ['Ist']],
  ['two lines that do not', [plan, actual], false, []],
])('the legend of %s', (_case, series, legend, names) => {
  show(<LineChart o={{ labels: ['1', '2'], series, legend, title: 'Fortschritt' }} />);
  expect(['Plan', 'Ist'].filter(name => screen.queryByText(name))).toEqual(names);
  expect(screen.getByLabelText('Fortschritt')).toBeTruthy();
});

test('a chart is drawn once it has a width, again when that changes by more than 3 pixels, and stays while covered', () => {
  render(<BarsChart o={{ labels: ['1'], series: [actual] }} />);
  expect(screen.queryByLabelText('Ist')).toBeNull();
  const drawn = [360.7, 362, 363, 364, 0, 200].map(width => {
    measure(width);
    const { bbWidth, vbWidth } = screen.getByLabelText('Ist').props;
    return [bbWidth, vbWidth];
  });
  expect(drawn).toEqual([
    [360, 360],
    [360, 360],
    [360, 360],
    [364, 364],
    [364, 364],
    [200, 240],
  ]);
});

test('without data its words stand in place of the chart', () => {
  show(<LineChart o={{ labels: [], series: [plan, actual], empty: 'Keine Wochen' }} />);
  expect(screen.getByText('Keine Wochen')).toBeTruthy();
});

test('the cost views stand in words too', () => {
  const costs = {
    defs: [
      { code: 's', color: '#2F6FD1', de: 'Stahl' },
      { code: 'l', color: '#C2611F', de: 'Löhne' },
    ],
    cats: { s: { used: 11_250, budget: 10_000, budget_pct: 112, over: true }, l: { used: 3750 } },
    monthly: { months: ['2031-01'], cum: { s: [11_250], l: [3750] } },
  };
  show(<CostBudget costs={costs} />);
  expect(screen.getByText('Balken = Kosten bisher · gestrichelte Fläche = Budget')).toBeTruthy();
  expect(screen.getByText('Budget überschritten: Stahl (1.250 € über Budget)')).toBeTruthy();

  render(<CostDist costs={costs} />);
  for (const words of ['Stahl', '11.250 €', '75 %', 'Löhne', '3.750 €', '25 %'])
    expect(screen.getByText(words)).toBeTruthy();

  show(<CostMonthly costs={costs} />);
  for (const words of ['Stahl', 'Löhne', 'Tsd. €']) expect(screen.getByText(words)).toBeTruthy();

  show(<CostMonthly costs={null} />);
  expect(screen.getByText('Noch keine Kosten erfasst.')).toBeTruthy();
});
