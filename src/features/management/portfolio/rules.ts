import { asNumber, toNumber } from '@/core/figures';
import { lowerTr, sortNatural } from '@/core/order';
import { dotted } from '@/core/texts';
import { money, percentText } from '@/core/written';
import type { PortfolioData, PortfolioProject } from './records';

/** "1.250 €"; what is missing is nothing spent. */
export const eur = (value: unknown) => money(toNumber(value), 'whole');

/** A percentage, or a dash where there is none. */
export const share = (value: unknown, dec = 0) => (asNumber(value) === null ? '—' : percentText(value, dec));

/** Of a whole that may be nothing. */
export const shareOf = (part: unknown, whole: unknown) =>
  toNumber(whole) ? share((100 * toNumber(part)) / toNumber(whole)) : '—';

/** So many projects stand there at first: what is below them stays in reach, and the page is quickly drawn. */
export const FEW = 8;

export const nameOf = ({ label, name }: Pick<PortfolioProject, 'label' | 'name'>) => dotted(label, name);

const compare = (a: PortfolioProject['order'], b: PortfolioProject['order']) =>
  a === b ? 0 : (a ?? '') < (b ?? '') ? -1 : 1;

type Sorted = (projects: readonly PortfolioProject[]) => PortfolioProject[];

/** The orders of the cards. Equals stay as the server has them. */
export const SORTS = {
  risk: projects => [...projects].sort((a, b) => toNumber(a.order) - toNumber(b.order)),
  pct: projects => [...projects].sort((a, b) => toNumber(b.pct) - toNumber(a.pct)),
  end: projects => [...projects].sort((a, b) => compare(a.sort_end, b.sort_end)),
  name: projects => sortNatural(projects, ({ label, name }) => lowerTr(`${label} ${name}`)),
} satisfies Record<string, Sorted>;

export type SortKey = keyof typeof SORTS;

export const asSort = (text: string | null): SortKey =>
  text && Object.hasOwn(SORTS, text) ? (text as SortKey) : 'risk';

/** So many points behind the plan are no reason to worry. */
const SLACK = 5;

/** The average progress lies well behind the average plan. */
export function isBehind({ avg_pct, avg_plan }: PortfolioData['totals']) {
  const [done, plan] = [asNumber(avg_pct), asNumber(avg_plan)];
  return done !== null && plan !== null && done < plan - SLACK;
}

/** Fewer hours than the plan needs. */
export const isShortOfHours = ({ h_week, h_week_plan, h_week_plan_known }: PortfolioData['totals']) =>
  !!h_week_plan_known && toNumber(h_week) < 0.8 * toNumber(h_week_plan);
