import { sum, toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import type { ProjectOverview } from '@/features/dashboard/records';
import { planLine } from '@/features/dashboard/sections/tiles';
import type { KpiTile } from '@/kit/KpiGrid';
import type { SteelBase } from '@/steel/model';
import type { Area } from '@/steel/records';
import { phaseOf } from '@/steel/workSteps';
import { areaPct, areaTile, overallTile, phaseFor } from '../overviewTiles';

type Steel = Pick<SteelBase, 'units' | 'cols'> | null;

/** The four key figures of a project. What an area adds to it shows once its steel is there. */
export function boardTiles({ kpi }: Pick<ProjectOverview, 'kpi'>, steel: Steel): KpiTile[] {
  const contribution = (area: Area) => {
    const share = shareOf(phaseFor(area), steel);
    return {
      t: share === null ? '' : t('projeye katkı {n}', { n: numberText(toNumber(areaPct(kpi, area)) * share, 1) }),
    };
  };
  const warning = kpi.site_ahead ? t('şantiye atölyenin önünde — kayıtları kontrol edin') : '';
  const kg = steel ? sum(steel.units, unit => unit.kg) : toNumber(kpi.kg_total);

  return [
    overallTile(kpi, [planLine(kpi)]),
    {
      label: t('TONAJ'),
      main: [[numberText(kg / 1000, 2), 't']],
      subs: [
        {
          t: t('{a} / {b} kg yapıldı', { a: numberText(toNumber(kpi.kg_done)), b: numberText(toNumber(kpi.kg_total)) }),
        },
      ],
    },
    areaTile(kpi, 'shop', [contribution('shop')]),
    { ...areaTile(kpi, 'site', [contribution('site'), { t: warning, bad: true }]), bad: !!warning },
  ];
}

/** A phase's part of the weight of all work steps; null while they have none. */
export function shareOf(phase: string, steel: Steel): number | null {
  const steps = (steel?.cols ?? []).filter(step => toNumber(step.weight_pct) > 0);
  const weightOf = (some: typeof steps) => sum(some, step => toNumber(step.weight_pct));
  return steps.length ? weightOf(steps.filter(step => phaseOf(step) === phase)) / weightOf(steps) : null;
}
