import type { Lang } from '@/core/texts';
import type { CloseCheck, CloseOutData } from './records';

/** What is said of a completion. */
export type Completion = { on: string; lang: Lang; reason: string; notes: string };

/** As it stands before anybody has touched it. */
export const completionOf = ({ fin_lang, notes }: CloseOutData): Completion => ({
  on: '',
  lang: fin_lang || 'tr',
  reason: '',
  notes: notes ?? '',
});

export const unmet = (checks: CloseCheck[]) => checks.filter(({ ok }) => !ok);

/** What isn't met, whatever its share or count is by now. */
export const openLabels = ({ must, warn }: CloseOutData) => unmet([...must, ...warn]).map(({ label }) => label);

/** Whether a completion needs a word why. */
export const needsReason = ({ must, open_warn }: CloseOutData) => unmet(must).length > 0 || open_warn !== 0;

export const labels = (checks: CloseCheck[], separator: string) => checks.map(({ label }) => label).join(separator);

/** "Progress (81 %) · Non-conformities (3 open)" */
export const withDetails = (checks: CloseCheck[]) =>
  checks.map(({ label, detail }) => (detail ? `${label} (${detail})` : label)).join(' · ');
