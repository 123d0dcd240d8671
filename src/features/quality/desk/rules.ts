import { sum, toNumber } from '@/core/figures';
import { rejectRate } from '@/features/dashboard/summary/rules';
import type { QualityRow } from '@/features/dashboard/summaryRecords';
import type { AwCheckKey } from '@/features/work/board/records';
import { AW_CHECKS } from '@/features/work/board/rules';
import type { DueCheck, QualityRates } from './records';

const QUALITY_TABS = ['due', 'mine', 'rep', 'ncr', 'itp', 'rates'] as const;

export type QualityTab = (typeof QUALITY_TABS)[number];

export const qualityTab = (name: string | undefined): QualityTab => QUALITY_TABS.find(tab => tab === name) ?? 'due';

/** One check of one piece. */
export type Checked = { key: string; k: number; check: AwCheckKey };

export const qualityKey = ({ key, k, check }: Checked) => [key, k, check].join('|');

/** Which checks to show: of one kind or of all, and perhaps those of samples alone. */
export type DueFilter = { check: AwCheckKey | ''; sample: boolean };

export const qualityPending = (rows: readonly DueCheck[], { check, sample }: DueFilter) =>
  rows.filter(row => (!check || row.check === check) && (!sample || row.smp));

/** What to check once `done` is saved: the row after it where it is still due, else the first. */
export function qualityNext(rows: readonly DueCheck[], done: Checked, filter: DueFilter): DueCheck | undefined {
  const shown = qualityPending(rows, filter);
  const isOther = (row: DueCheck) => qualityKey(row) !== qualityKey(done);
  return shown.slice(shown.findIndex(row => !isOther(row)) + 1).find(isOther) ?? shown.find(isOther);
}

/** By kind, in the order in which they are made. Whatever is of no known kind is left out. */
export const byCheck = <Row extends Checked>(rows: readonly Row[]): Row[] =>
  AW_CHECKS.flatMap(check => rows.filter(row => row.check === check));

/** For inspectors, whose lists don't mark samples: each report says by itself how much it asks. */
export const withoutSamples = <Row extends { smp?: string | null }>(rows: readonly Row[]): Row[] =>
  rows.map(row => ({ ...row, smp: null }));

/** How much of what was checked was rejected, in %: so far, of late, and before that if there was anything to check. */
export const qualityRate = ({ n, bad, n4, bad4, np, badp }: Omit<QualityRow, 'name'>) => ({
  current: rejectRate(toNumber(bad), toNumber(n)) ?? 0,
  recent: rejectRate(toNumber(bad4), toNumber(n4)) ?? 0,
  previous: rejectRate(toNumber(badp), toNumber(np)),
});

/** How much was checked and rejected, workshop and site together. */
export function qualityTotals({ shop, site }: Pick<QualityRates, 'shop' | 'site'>): Pick<QualityRow, 'n' | 'bad'> {
  const rows = [...(shop?.rows ?? []), ...(site?.rows ?? [])];
  return { n: sum(rows, row => toNumber(row.n)), bad: sum(rows, row => toNumber(row.bad)) };
}
