import type { Lang } from '@/core/texts';
import type { SiteHref } from '@/shell/nav/records';
import type { SummaryCardData } from './records';

/** `cv` is the version for references, which tells nothing internal; `fin` adds the finance figures. */
export type PdfChoice = { lang: Lang; cv: '0' | '1'; fin: boolean };

export const firstChoice = ({ lang }: SummaryCardData): PdfChoice => ({ lang: lang || 'tr', cv: '0', fin: false });

export const mayHaveFigures = ({ money }: SummaryCardData, { cv }: PdfChoice) => money && cv === '0';

export function pdfHref(pid: number, card: SummaryCardData, choice: PdfChoice): SiteHref {
  const fin = choice.fin && mayHaveFigures(card, choice) ? 1 : 0;
  return `/proje_ozeti.php?pid=${pid}&pdf=1&lang=${choice.lang}&fin=${fin}&cv=${choice.cv}`;
}
