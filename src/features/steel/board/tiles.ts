import { num } from '@/core/numbers';
import { t } from '@/core/texts';
import type { ProjectOverview } from '@/features/home/dashboard/records';
import type { KpiTile } from '@/shell/kit/KpiGrid';
import { n0, pct, sum } from '../figures';
import type { SteelBase } from '../model';
import { phaseOf } from '../workSteps';

type Steel = Pick<SteelBase, 'units' | 'cols'> | null;

const tonnes = (kg: unknown, dec: number) => num(n0(kg) / 1000, dec);

/** The four key figures of a project. What a phase adds to it shows once its steel is there. */
export function boardTiles({ kpi }: Pick<ProjectOverview, 'kpi'>, steel: Steel): KpiTile[] {
  const areaTile = (label: string, phase: string, area: 'shop' | 'site', warning = ''): KpiTile => {
    const done = kpi.components?.find(({ key }) => key === phase)?.pct;
    const share = shareOf(phase, steel);
    const line = [
      `${tonnes(kpi.area_kg_done?.[area], 1)} / ${tonnes(kpi.area_kg_total?.[area], 1)} t`,
      // The figure stays on the line of its word.
      share !== null && t('projeye katkı {n}', { n: num(n0(done) * share, 1) }).replace(/ (?=\S+$)/, '\u00a0'),
      warning,
    ];
    return { label, main: [[pct(done)]], bad: !!warning, subs: [{ t: line.filter(Boolean).join(' · ') }] };
  };
  const warning = kpi.site_ahead ? t('şantiye atölyenin önünde — kayıtları kontrol edin') : '';

  return [
    { label: t('GENEL İLERLEME'), main: [[pct(kpi.pct, 2)]], subs: [{ t: t('iş türü ağırlıklı') }] },
    {
      label: t('TONAJ'),
      main: [[tonnes(steel ? sum(steel.units, unit => unit.kg) : kpi.kg_total, 2), 't']],
      subs: [{ t: t('{a} / {b} kg yapıldı', { a: num(n0(kpi.kg_done)), b: num(n0(kpi.kg_total)) }) }],
    },
    areaTile(t('İMALAT'), 'imalat', 'shop'),
    areaTile(t('SAHA MONTAJI'), 'saha', 'site', warning),
  ];
}

/** A phase's part of the weight of all work steps; null while they have none. */
function shareOf(phase: string, steel: Steel): number | null {
  const steps = (steel?.cols ?? []).filter(step => n0(step.weight_pct) > 0);
  const weightOf = (some: typeof steps) => sum(some, step => n0(step.weight_pct));
  return steps.length ? weightOf(steps.filter(step => phaseOf(step) === phase)) / weightOf(steps) : null;
}
