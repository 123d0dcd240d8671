import { CostBudget, CostDist, CostMonthly } from '../CostCharts';
import type { CostChartData } from '../costData';
import { Widths } from '../Widths';

const DEFS = [
  { code: 'mat', color: '#2F6FD1', tr: 'Malzeme', de: 'Material', en: 'Material' },
  { code: 'lab', color: '#C2611F', tr: 'İşçilik', de: 'Löhne', en: 'Labour' },
  { code: 'sub', color: '#6E4BC4', tr: 'Taşeron', de: 'Nachunternehmer', en: 'Subcontractors' },
  { code: 'tra', color: '#178A9A', tr: 'Nakliye', de: 'Transport', en: 'Transport' },
];

const usual: CostChartData = {
  defs: DEFS,
  cur: 'EUR',
  cats: {
    mat: { used: 412_300, budget: 480_000, budget_pct: 86 },
    lab: { used: 238_450, budget: 210_000, budget_pct: 114, over: true },
    sub: { used: 64_000 },
    tra: { used: 0, budget: 25_000, budget_pct: 0 },
  },
  monthly: {
    months: ['2030-10', '2030-11', '2030-12', '2031-01', '2031-02'],
    cum: {
      mat: [20_000, 120_000, 250_000, 380_000, 412_300],
      lab: [8000, 60_000, 120_000, 190_000, 238_450],
      sub: [0, 0, 0, 64_000, 64_000],
    },
    erp: { sub: '2031-01-31' },
  },
};

const cases: Record<string, CostChartData | null> = {
  Üblich: usual,
  'Ohne Budget, in Lira, riesig': {
    defs: DEFS,
    cur: 'TRY',
    cats: { mat: { used: 1_234_567_890 }, lab: { used: 98_765_432 }, sub: { used: 12 } },
    monthly: { months: ['2030-05'], cum: { mat: [1_234_567_890], lab: [98_765_432] } },
  },
  'Eine Kategorie': { defs: DEFS, cats: { mat: { used: 9876, budget: 9000, budget_pct: 110, over: true } } },
  'Noch keine Kosten': { defs: DEFS, cats: {} },
};

export default function Costs() {
  return Object.entries(cases).map(([title, costs]) => (
    <Widths key={title} title={title}>
      <CostBudget costs={costs} />
      <CostDist costs={costs} />
      <CostMonthly costs={costs} />
    </Widths>
  ));
}
