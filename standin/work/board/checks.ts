import type { AwCheckKey, AwGroupKey } from '@/features/work/board/records';

type Check = {
  /** What is asked, by its number, under the headings that they stand under. */
  items: (string | null)[];
  /** The questions for pieces that weren't picked. */
  short: number[];
  /** The work that must be done before. */
  after?: AwGroupKey;
  /** An inspection of this stage answers it too. */
  stage?: string;
};

export const CHECKS: Record<AwCheckKey, Check> = {
  shape: { items: [null, null, null, null, null], short: [0, 1], after: 'mont' },
  measure: { items: [null, null, null, null], short: [0, 1], after: 'mont', stage: 'size' },
  weld: { items: ['before', 'before', 'seam', 'seam', 'seam', 'seam'], short: [2, 3], after: 'weld', stage: 'weld' },
  paint: { items: ['steel', 'steel', 'coat', 'coat', 'coat'], short: [2, 3], after: 'paint', stage: 'paint' },
  kk: { items: [null, null, null], short: [0, 1, 2] },
};

export const CHECK_KEYS = Object.keys(CHECKS) as AwCheckKey[];

/** The work of a group, by its top step, with the trade that does it and the certificate that it takes. */
export const GROUPS = {
  mont: { step: 'cat', trade: 'fitter', cert: '' },
  weld: { step: 'kay', trade: 'welder', cert: 'welder' },
  paint: { step: 'kap', trade: 'painter', cert: '' },
} as const;

export const GROUP_KEYS = Object.keys(GROUPS) as AwGroupKey[];

/** The group that answers for a kind of work. */
export const groupOf = (work: string) => GROUP_KEYS.find(group => group === work) ?? CHECKS[work as AwCheckKey]?.after;
