import { num } from '@/core/numbers';
import { t } from '@/core/texts';
import type { KpiTile } from '@/shell/kit/KpiGrid';
import { n0, pct, sum } from '../figures';
import type { SteelBase } from '../model';
import { phaseOf } from '../workSteps';
import type { ProjectOverview } from './records';

type Steel = Pick<SteelBase, 'units' | 'cols'> | null;

const tonnes = (kg: unknown, dec: number) => num(n0(kg) / 1000, dec);

/** The four key figures of a project. What needs its steel is left out while that is missing. */
export function boardTiles({ kpi }: ProjectOverview, steel: Steel): KpiTile[] {
  const area = (phase: 'imalat' | 'saha', place: 'shop' | 'site') => {
    const done = kpi.components?.find(({ key }) => key === phase)?.pct;
    const weights = `${tonnes(kpi.area_kg_done?.[place], 1)} / ${tonnes(kpi.area_kg_total?.[place], 1)} t`;
    const share = shareOf(phase, steel);
    const points = share === null ? '' : ` · ${t('projeye katkı {n}', { n: num(n0(done) * share, 1) })}`;
    return { main: [[pct(done)]], text: weights + points } as const;
  };
  const shop = area('imalat', 'shop');
  const site = area('saha', 'site');
  const warning = kpi.site_ahead ? ` · ${t('şantiye atölyenin önünde — kayıtları kontrol edin')}` : '';

  return [
    { label: t('GENEL İLERLEME'), main: [[pct(kpi.pct, 2)]], subs: [{ t: t('iş türü ağırlıklı') }] },
    {
      label: t('TONAJ'),
      main: [[tonnes(steel ? sum(steel.units, unit => unit.kg) : kpi.kg_total, 2), 't']],
      subs: [{ t: t('{a} / {b} kg yapıldı', { a: num(n0(kpi.kg_done)), b: num(n0(kpi.kg_total)) }) }],
    },
    { label: t('İMALAT'), main: shop.main, subs: [{ t: shop.text }] },
    { label: t('SAHA MONTAJI'), main: site.main, bad: !!kpi.site_ahead, subs: [{ t: site.text + warning }] },
  ];
}

/** A phase's part of the work steps' weight; null when there is none to divide. */
function shareOf(phase: string, steel: Steel): number | null {
  const weighted = (steel?.cols ?? []).filter(step => n0(step.weight_pct) > 0);
  const weight = (steps: typeof weighted) => sum(steps, step => n0(step.weight_pct));
  return weighted.length ? weight(weighted.filter(step => phaseOf(step) === phase)) / weight(weighted) : null;
}
