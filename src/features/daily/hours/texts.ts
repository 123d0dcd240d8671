import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { W } from '@/kit/tables';
import { areaText } from '../timesheet/texts';
import type { Group } from './periods';

/** How much more was booked than planned; a dash where there is neither. 414.5 are 415, whether planned or missing. */
export function diffText(real: number, plan: number): string {
  if (!real && !plan) return '—';
  const diff = real < plan ? -Math.round(plan - real) : Math.round(real - plan);
  return `${diff > 0 ? '+' : ''}${numberText(diff)}`;
}

export const diffColor = (real: number, plan: number) => (real > plan ? W.red : W.ok);

export const groupText = (group: Group) => (group === 'tot' ? wt('hg.pj_total') : areaText(group));

export const GROUP_COLORS: Record<Group, string> = { shop: W.prog, site: W.line.atl, tot: W.ink };

/** "Plan 120" */
export const planText = (hours: number) => `${wt('hg.hs_plan')} ${numberText(hours)}`;
