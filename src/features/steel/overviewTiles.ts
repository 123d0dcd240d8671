import { num } from '@/core/numbers';
import { t } from '@/core/texts';
import type { KpiTile } from '@/shell/kit/KpiGrid';
import { n0, pct } from './figures';
import type { Figure } from './records';

type Area = 'shop' | 'site';
type ByArea = Partial<Record<Area, Figure>>;

/** `kpi` of `/api/overview.php`: how far a project is. */
export type OverviewKpi = {
  /** In %, weighted by product type. */
  pct?: Figure;
  kg_total?: Figure;
  kg_done?: Figure;
  area_kg_total?: ByArea;
  area_kg_done?: ByArea;
  /** Progress of each phase, in %. */
  components?: { key: string; pct: Figure }[];
  units_total?: Figure;
  /** More is recorded on site than the workshop has made. */
  site_ahead?: boolean | number;
};

export const overallTile = (kpi: OverviewKpi): KpiTile => ({
  label: t('GENEL İLERLEME'),
  main: [[pct(kpi.pct, 2)]],
  subs: [{ t: t('iş türü ağırlıklı') }],
});

/** In %, of the phase that stands for the area. */
export const areaPct = ({ components }: OverviewKpi, area: Area) =>
  components?.find(({ key }) => key === (area === 'shop' ? 'imalat' : 'saha'))?.pct;

/** Its line is "12,5 / 40,0 t", followed by whatever else the screen has to say there. */
export function areaTile(kpi: OverviewKpi, area: Area, ...more: (string | false | null)[]): KpiTile {
  const weights = `${tonnes(kpi.area_kg_done?.[area])} / ${tonnes(kpi.area_kg_total?.[area])} t`;
  return {
    label: area === 'shop' ? t('İMALAT') : t('SAHA MONTAJI'),
    main: [[pct(areaPct(kpi, area))]],
    subs: [{ t: [weights, ...more].filter(Boolean).join(' · ') }],
  };
}

const tonnes = (kg: unknown) => num(n0(kg) / 1000, 1);
