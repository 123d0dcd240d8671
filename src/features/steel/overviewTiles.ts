import { num } from '@/core/numbers';
import { t } from '@/core/texts';
import type { KpiTile } from '@/shell/kit/KpiGrid';
import { pct } from './figures';

type Area = 'shop' | 'site';

/** `kpi` of `/api/overview.php`: how far the project is. */
export type OverviewKpi = {
  /** In %, weighted by work type. */
  pct: number | null;
  kg_total: number;
  kg_done: number;
  /** By phase. */
  components: { key: string; pct: number }[];
  area_kg_done: Record<Area, number>;
  area_kg_total: Record<Area, number>;
  units_total: number;
  /** More is recorded on site than in the workshop. */
  site_ahead?: boolean;
};

export const overallTile = (kpi: OverviewKpi): KpiTile => ({
  label: t('GENEL İLERLEME'),
  main: [[pct(kpi.pct, 2)]],
  subs: [{ t: t('iş türü ağırlıklı') }],
});

/** In %, of the phase that stands for the area. */
export const areaPct = (kpi: OverviewKpi, area: Area) =>
  kpi.components.find(({ key }) => key === (area === 'shop' ? 'imalat' : 'saha'))?.pct;

/** "12,5 / 40,0 t", with whatever the screen has to say after it. */
export const areaTile = (kpi: OverviewKpi, area: Area, more = ''): KpiTile => ({
  label: area === 'shop' ? t('İMALAT') : t('SAHA MONTAJI'),
  main: [[pct(areaPct(kpi, area))]],
  subs: [{ t: `${tonnes(kpi.area_kg_done[area])} / ${tonnes(kpi.area_kg_total[area])} t${more}` }],
});

const tonnes = (kg: number) => num(kg / 1000, 1);
