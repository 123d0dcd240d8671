import { tonnesText } from '@/core/quantities';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import type { OverviewKpi } from '@/features/dashboard/records';
import type { KpiTile } from '@/kit/KpiGrid';
import type { Area } from '@/steel/records';

type Lines = NonNullable<KpiTile['subs']>;

export const overallTile = (kpi: OverviewKpi, more: Lines = []): KpiTile => ({
  label: t('GENEL İLERLEME'),
  main: [[percentText(kpi.pct, 2)]],
  subs: [...more, { t: t('iş türü ağırlıklı') }],
});

/** The phase that stands for an area. */
export const phaseFor = (area: Area) => (area === 'shop' ? 'imalat' : 'saha');

/** In %. */
export const areaPct = ({ components }: OverviewKpi, area: Area) =>
  components?.find(({ key }) => key === phaseFor(area))?.pct;

export const areaTile = (kpi: OverviewKpi, area: Area, more: Lines = []): KpiTile => ({
  label: area === 'shop' ? t('İMALAT') : t('SAHA MONTAJI'),
  main: [[percentText(areaPct(kpi, area), 1)]],
  subs: [{ t: `${tonnesText(kpi.area_kg_done?.[area])} / ${tonnesText(kpi.area_kg_total?.[area])} t` }, ...more],
});
