import { asNumber, isOff, toNumber } from '@/core/figures';
import { lang } from '@/core/texts';
import { percentText } from '@/core/written';
import type { CostCategory, PurchaseBoot, PurchaseType } from '../records';
import { buyPath, type Place } from '../rules/places';
import type { SpendSummary } from './records';

/** The years to choose from, this one first. */
export const spendYears = (now = new Date()) => [0, 1, 2].map(ago => String(now.getFullYear() - ago));

/** Of the figures, or of the spreadsheet with them. For a whole project the server leaves the year aside. */
export const spendPath = (place: Place, operation: 'summary' | 'export', year: string, isProject: boolean) =>
  `${buyPath(place, operation)}&year=${year}${isProject ? '&proj=1' : ''}`;

/** A colour from a record, if it is one that can be drawn. */
export const spendColor = ({ color }: Pick<PurchaseType, 'color'> = {}) =>
  /^#([\da-f]{3}){1,2}$/i.test(color ?? '') ? color : undefined;

export const spendTypeName = (types: PurchaseType[], code: string) =>
  types.find(type => type.code === code)?.name || code;

export function spendShare(sum: unknown, total: unknown) {
  const share = toNumber(total) && Math.round((toNumber(sum) / toNumber(total)) * 1000) / 10;
  // A small credit has rounded to -0.
  return percentText(share || 0, 1);
}

export const isSupplierOff = ({ active }: { active?: number | boolean | null }) => isOff(active);

type CategorySpend = {
  category: CostCategory;
  name: string;
  spent: number;
  /** Null where nobody has planned anything. */
  budget: number | null;
};

/** What a project has spent of its budget, for those who may know. Wages are no purchase. */
export function spendBudget(
  { pid, budget, by_cat }: Pick<SpendSummary, 'pid' | 'budget' | 'by_cat'>,
  { can, cost_cats }: Pick<PurchaseBoot, 'can' | 'cost_cats'>,
): CategorySpend[] {
  if (!pid || !can?.cost) return [];
  return cost_cats
    .filter(({ code }) => code !== 'labour')
    .map(category => ({
      category,
      name: category[lang()] || category.tr || category.code,
      spent: toNumber(by_cat[category.code]),
      budget: asNumber(budget[category.code]),
    }))
    .filter(({ spent, budget }) => spent || budget !== null);
}
