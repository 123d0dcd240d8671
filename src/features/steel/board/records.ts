import type { Figure } from '../records';

type ByArea = { shop?: Figure; site?: Figure };

/** `key` is the week as in "2030-07". */
export type CurveWeek = { kw: number; yr: number; k: string };

export type Curves = {
  weeks?: CurveWeek[];
  /** The current week's place among them. */
  today_idx?: number | null;
  /** Events, by the place of their week. */
  marks?: { i: number; label: string }[];
  /** In %. */
  progress?: { plan?: Figure[]; actual?: Figure[] };
  /** Summed up from the first week on. */
  hours?: { plan?: Figure[]; actual?: Figure[] };
};

/** `/api/overview.php`: how far a project is. */
export type ProjectOverview = {
  kpi: {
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
  curves?: Curves | null;
};

/** `/api/speed.php`: how much of a product type an hour of work brings; `speed` and `target` are per hour. */
export type SpeedReply = { rows?: SpeedRow[]; type_names?: Record<string, string> };

export type SpeedRow = {
  area: 'shop' | 'site';
  type: string;
  name?: string | null;
  unit?: string | null;
  speed?: Figure;
  target?: Figure;
  qty?: Figure;
  hours?: Figure;
};
