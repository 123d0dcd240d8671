import { optional, reader } from '@/core/data/reader';
import { asNumber } from '@/core/figures';
import { lang } from '@/core/texts';
import { money, percentText } from '@/core/written';
import { col } from './series';

export type CostCategory = { code: string; color: string; tr?: string; de?: string; en?: string; label?: string };

type CostFigures = {
  used?: number | null;
  budget?: number | null;
  /** What is used, in percent of the budget. */
  budget_pct?: number | null;
  over?: boolean | null;
};

/** A project's costs by category, as the server sends them. */
export type CostChartData = {
  defs?: CostCategory[] | null;
  cats?: Record<string, CostFigures | undefined> | null;
  cur?: string | null;
  over_color?: string | null;
  monthly?: MonthlyCosts | null;
};

type MonthlyCosts = {
  /** "2030-05" */
  months: string[];
  /** The cost so far at the end of each month. */
  cum: Record<string, (number | null)[] | undefined>;
  /** The day on which a category's amount from the company's books comes in at once. */
  erp?: Record<string, string> | null;
};

/** For the reader of a record that holds these costs. */
export const COST_FIELDS = {
  defs: [],
  cats: optional<CostChartData['cats']>({}),
  monthly: reader<MonthlyCosts>({ months: [], cum: { each: [] }, erp: {} }),
} as const;

export type Costs = CostChartData | null | undefined;

const COST_TEXTS = {
  used: { tr: 'Kullanılan', de: 'Ist-Kosten', en: 'Used' },
  budget: { tr: 'Bütçe', de: 'Budget', en: 'Budget' },
  no_budget: { tr: 'bütçe yok', de: 'kein Budget', en: 'no budget' },
  of_budget: { tr: 'Bütçe {b} · {p}', de: 'Budget {b} · {p}', en: 'Budget {b} · {p}' },
  over: { tr: 'Bütçe aşıldı: {c}', de: 'Budget überschritten: {c}', en: 'Over budget: {c}' },
  over_by: { tr: '{v} aşım', de: '{v} über Budget', en: '{v} over budget' },
  total: { tr: 'Toplam', de: 'Gesamt', en: 'Total' },
  empty: { tr: 'Henüz maliyet yok.', de: 'Noch keine Kosten erfasst.', en: 'No cost recorded yet.' },
  read_bud: {
    tr: 'Çubuk = bugüne kadarki maliyet · kesikli açık alan = bütçe',
    de: 'Balken = Kosten bisher · gestrichelte Fläche = Budget',
    en: 'Bar = cost to date · dashed area = budget',
  },
  in_thousands: { tr: 'Eksen: bin {c}', de: 'Tsd. {c}', en: 'k {c}' },
  erp_step: {
    tr: "ERP tutarı ({c}) {d} tarihinde tek seferde eklenir; önceki ayların dağılımı ERP'de.",
    de: 'ERP-Wert ({c}) als Stufe am {d}; Verteilung davor im ERP.',
    en: 'ERP figure ({c}) enters as a step on {d}; earlier distribution is in the ERP.',
  },
};

type Holes = Record<string, string>;

export const costText = (name: keyof typeof COST_TEXTS, holes: Holes = {}) =>
  COST_TEXTS[name][lang()].replace(/\{(\w)\}/g, (hole, key) => holes[key] ?? hole);

export const amount = (value: unknown) => asNumber(value) ?? 0;
export const costMoney = (value: unknown, currency?: string | null) => money(amount(value), 'whole', currency);

export type CostRow = ReturnType<typeof defs>[0];

/** The categories in their order, with their names in the user's language and their figures. */
export const defs = (costs: Costs) =>
  (costs?.defs ?? []).map(def => {
    const { used, budget, budget_pct, over } = costs?.cats?.[def.code] ?? {};
    return {
      code: def.code,
      color: col(def.color),
      name: def[lang()] || def.label || def.tr || def.code,
      used: amount(used),
      budget: amount(budget),
      share: percentText(amount(budget_pct)),
      isOver: Boolean(over),
    };
  });
