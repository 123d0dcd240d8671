import type { Area, WorkStep } from '@/steel/records';
import { areaOf } from '../steel/figures';
import { SHIPPED } from '../steel/progress';
import type { Steel } from '../steel/records';
import { sum } from '../sum';

/** A step that people work on. `weight` is what it counts in its area. */
export type Column = { key: string; area: Area; weight: number; step: WorkStep; top?: WorkStep };

/** The key of the step that it belongs to, or its own. */
export const topOf = ({ top, key }: Column) => top?.step_key ?? key;

/** The steps of a project without sub-steps: buying is no work, and what is shipped the lorries tell. */
export function columnsOf({ steps }: Pick<Steel, 'steps'>): Column[] {
  const active = steps.filter(step => step.is_active === 1);
  const columns = active
    .filter(step => !step.parent_key && step.scope_default !== 0)
    .flatMap(top => {
      const subs = active.filter(({ parent_key }) => parent_key === top.step_key);
      const weight = Number(top.weight_pct) || 0;
      const all = sum(subs, sub => sub.weight_pct);
      return subs.length
        ? subs.map(step => ({ step, top, weight: (weight * Number(step.weight_pct)) / (all || 1) }))
        : [{ step: top, weight }];
    })
    .filter(({ step }) => step.phase !== 'satinalma' && step.step_key !== SHIPPED)
    .map(column => ({ ...column, key: column.step.step_key, area: areaOf(column.step.phase) }));
  // Where nobody has weighed the steps of an area, they all count the same.
  const weighed = new Set(columns.filter(({ weight }) => weight > 0).map(({ area }) => area));
  return columns.map(column => (weighed.has(column.area) ? column : { ...column, weight: 1 }));
}
