import { store } from '../../store';

// rules(state)    when a project is at risk, and the tonnages that divide small projects from large ones

export type RuleKey = 'slip' | 'hours' | 'budget' | 'result' | 'ncr' | 'tasks';
export type Area = 'time' | 'hours' | 'cost' | 'quality' | 'tasks';

export type Rule = {
  k: RuleKey;
  a: Area;
  u: 'days' | 'points' | 'pct' | 'items';
  /** Higher is worse. */
  up: boolean;
  /** Null for none. */
  v: [orange: number | null, red: number | null];
};

const RULES: Rule[] = [
  { k: 'slip', a: 'time', u: 'days', up: true, v: [5, 20] },
  { k: 'hours', a: 'hours', u: 'points', up: true, v: [5, 15] },
  { k: 'budget', a: 'cost', u: 'pct', up: true, v: [90, 100] },
  { k: 'result', a: 'cost', u: 'pct', up: false, v: [10, 3] },
  { k: 'ncr', a: 'quality', u: 'items', up: true, v: [1, 3] },
  { k: 'tasks', a: 'tasks', u: 'items', up: true, v: [1, 5] },
];

/** `early`: up to which progress hours and costs say nothing. `again`: after how many days a passed warning is back. */
export const USUAL = { early: 10, again: 14 };

export const rules = store(() => ({ th: structuredClone(RULES), gen: { ...USUAL }, ton: [50, 150, 500] }));

export function levelBy({ up, v: [orange, red] }: Rule, value: number): 'y' | 'o' | '' {
  // Nothing late is never too much, whatever the limit.
  if (up && value <= 0) return '';
  if (red !== null && (up ? value >= red : value <= red)) return 'y';
  return orange !== null && (up ? value >= orange : value < orange) ? 'o' : '';
}
