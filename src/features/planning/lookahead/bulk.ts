import { fmtD } from '@/core/dates';
import { sum } from '@/core/figures';
import { dotted, t } from '@/core/texts';
import { percentText } from '@/core/written';
import type { DayPart, DayPartList } from '@/features/daily/day/records';
import type { LookaheadData } from './records';

// Plan dates for many parts at once.

export type Phase = 'mont' | 'fab';

export const PLAN_PHASES: Record<Phase, { label: string; roles: string[] }> = {
  mont: { label: 'Montaj planı', roles: ['admin', 'project_manager', 'site_manager', 'site_chief'] },
  fab: { label: 'İmalat planı', roles: ['admin', 'project_manager', 'fabrication_lead', 'workshop'] },
};

/** What a role may plan. */
export const phasesOf = (role = '') => (['mont', 'fab'] as const).filter(key => PLAN_PHASES[key].roles.includes(role));

/** Either may be empty. */
export type Dates = { start: string; end: string };

export type PlanPart = Pick<DayPart, 'kind' | 'id' | 'label' | 'descr'> & {
  key: string;
  stage: string;
  /** How far the workshop is with it, in %. */
  shop: number;
};

export const planParts = ({ parts, steps }: DayPartList): PlanPart[] =>
  parts.map(({ kind, id, label, descr, stage, pct, off }) => {
    const own = steps.filter(({ key }) => !off.includes(key));
    const shop = own.length ? sum(own, ({ key }) => Number(pct[key]) || 0) / own.length : 0;
    return { key: `${kind}:${id}`, kind, id, label, descr, stage: String(stage ?? ''), shop };
  });

export type Plans = ReturnType<typeof plansIn>;

/** What is planned for a part by now. */
export function plansIn({ items }: LookaheadData) {
  const plans = new Map(
    items
      .filter(({ src, phase, date_src }) => src === 'part' && phase && date_src === 'part')
      .map(({ kind, id, phase, plan_start, plan_end }) => [
        `${kind}:${id} ${phase}`,
        { start: plan_start?.slice(0, 10) ?? '', end: plan_end?.slice(0, 10) ?? '' },
      ]),
  );
  return (part: PlanPart, phase: Phase): Dates => plans.get(`${part.key} ${phase}`) ?? { start: '', end: '' };
}

/** With the typed dates; one left empty stays as it is. */
export function planned(plans: Plans, part: PlanPart, phase: Phase, typed: Dates): Dates {
  const now = plans(part, phase);
  return { start: typed.start || now.start, end: typed.end || now.end };
}

/** Below it the workshop hasn't begun. */
const BEGUN = 0.5;

/** What speaks against the dates that a part would have; it doesn't forbid them. */
export function warningsOf(plans: Plans, part: PlanPart, phase: Phase, typed: Dates): string {
  const { start, end } = planned(plans, part, phase, typed);
  if (phase === 'fab') {
    const erection = plans(part, 'mont').start;
    return erection && end > erection ? t('montaj planı {date} başlıyor', { date: fmtD(erection) }) : '';
  }
  const made = plans(part, 'fab').end;
  return dotted(
    start && start < made && t('imalat planı {date} bitiyor', { date: fmtD(made) }),
    part.shop < BEGUN && t('atölye {p}', { p: percentText(0) }),
  );
}
