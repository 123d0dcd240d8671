import { toNumber } from '@/core/figures';
import { upper } from '@/core/order';
import { tonnesText, withUnit } from '@/core/quantities';
import { dotted, t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import type { OverviewKpi } from '@/features/dashboard/records';
import { shareOf } from '@/features/production/board/tiles';
import { areaPct, areaTile, overallTile, phaseFor } from '@/features/production/overviewTiles';
import type { KpiTile } from '@/kit/KpiGrid';
import type { SteelBase, TypeRow } from '@/steel/model';
import type { Area } from '@/steel/records';

/** How far the project is, each of its product types, and each area. */
export function trackingTiles(kpi: OverviewKpi, base: Pick<SteelBase, 'typeRows' | 'cols' | 'units'>): KpiTile[] {
  const { typeRows } = base;
  const types = typeRows.length > 1 ? typeRows : typeRows.filter(({ weight }) => weight > 0);
  const areas = (['shop', 'site'] as const).filter(area => areaPct(kpi, area) !== undefined);
  return [
    overallTile(kpi),
    ...[...types].sort((a, b) => b.weight - a.weight).map(typeTile),
    ...areas.map(area => ({ ...areaTile(kpi, area), subs: [{ t: contribution(kpi, area, base) }] })),
  ];
}

const typeTile = ({ name, pct: done, qty, unit, weight }: TypeRow): KpiTile => ({
  label: upper(name) || '—',
  main: [[percentText(done, 1)]],
  subs: [{ t: dotted(withUnit(qty, unit), weight ? t('projedeki payı {p}', { p: percentText(weight) }) : '') }],
});

const contribution = (kpi: OverviewKpi, area: Area, base: Pick<SteelBase, 'cols' | 'units'>) =>
  t('{a} / {b} t bitti · genel ilerlemeye katkı {c} puan', {
    a: tonnesText(kpi.area_kg_done?.[area]),
    b: tonnesText(kpi.area_kg_total?.[area]),
    c: numberText(toNumber(areaPct(kpi, area)) * (shareOf(phaseFor(area), base) ?? 0), 1),
  });
