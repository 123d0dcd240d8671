import { type Figure, reader } from '@/core/data/reader';
import type { SpeedRow } from '@/features/dashboard/records';
import type { Area } from '@/steel/records';

/** What an area has brought so far. */
export type AreaSpeed = {
  /** Kilograms in an hour; null without hours. */
  kg_h: Figure;
  kg: Figure;
  hours: Figure;
  /** Of the hours: those from the company's books. */
  erp_h: Figure;
  /** Those that aren't split over parts. */
  unsplit: Figure;
  /** Of the weight: what was done without booked hours. */
  nohrs_kg: Figure;
};

/** A calendar week, "2030-07": the weight done and the hours booked in each area. */
export type SpeedWeek = { w: string } & { [A in Area]?: { kg: Figure; h: Figure } | null };

/** Pieces of about the same weight. */
export type PieceSpeed = { class: string; area: Area; kg: Figure; hours: Figure; speed: Figure };

/** `/api/speed.php?a=get`: the weight done in an hour of work, and what each product type brings. */
export type SpeedRecord = {
  areas: Record<Area, AreaSpeed>;
  /** Planned speeds in kg per hour, by "profil:shop". */
  targets: Record<string, Figure>;
  /** By the key of the type. */
  type_names: Record<string, string>;
  weeks: SpeedWeek[];
  /** Hours that were entered as one figure. */
  manual: { h: Figure }[];
  /** By area: kilograms done without booked hours. */
  nohrs: Record<string, Figure>;
  rows: SpeedRow[];
  pieces: PieceSpeed[];
  /** May set planned speeds. */
  can_write: boolean;
};

export const readSpeed = reader<SpeedRecord>(
  {
    targets: {},
    type_names: {},
    weeks: [],
    manual: [],
    nohrs: {},
    rows: [],
    pieces: [],
  },
  'areas',
);

/** A project to compare with. */
export type ComparedProject = {
  id: number;
  number?: string | null;
  name?: string | null;
  /** Small, medium, large. */
  size_class: 's' | 'm' | 'l';
  total_t: Figure;
  areas: Record<Area, { kg_h: Figure }>;
};

/** `a=compare` */
export type SpeedComparison = { projects: ComparedProject[] };

export const readComparison = reader<SpeedComparison>({ projects: [] });
