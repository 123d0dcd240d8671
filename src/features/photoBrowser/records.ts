import { reader } from '@/core/data/reader';

/** The projects whose photos the user may see. */
export type PhotoProjectsData = { projects: PhotoProjectRow[] };

export type PhotoProjectRow = {
  id: number;
  no?: string;
  name: string;
  /** How many photos it has. */
  n?: number;
  /** The day of the newest. */
  last?: string;
  /** Keys of photos to show with it. */
  thumbs: string[];
  done?: boolean;
};

export const readPhotoProjects = reader<PhotoProjectsData>({
  projects: [reader<PhotoProjectRow>({ thumbs: [] })],
});

/** The photos of a project, and what is known of the records that they belong to. */
export type PhotoBrowserData = {
  /** Which sources are switched on. */
  sources: Record<string, boolean>;
  rows: PhotoRow[];
  /** By unit key. */
  units: Record<string, { code: string; name: string }>;
  insp: Record<string, PhotoInspection>;
  ncr: Record<string, { code: string; st: string }>;
};

export const readPhotos = reader<PhotoBrowserData>({ sources: {}, rows: [], units: {}, insp: {}, ncr: {} });

export type PhotoInspection = { no: string; label?: string; area?: string; st?: string; at?: string; u?: string };

export type PhotoRow = {
  /** Its kind in two letters, a separator, and its id among those of its kind. */
  k: string;
  /** "2030-05-03 14:07" */
  at: string;
  s: PhotoSource;
  /** The kind within the source: "defect", "fix", a workshop check, "note", or the side of the part's page. */
  x?: string;
  a?: 'site' | 'shop' | '';
  /** The unit's key: "group:" and the id of an assembly, or "pos:" and that of a loose part. */
  u?: string;
  /** Its inspection. */
  i?: string;
  /** Its NCR. */
  n?: string;
  /** How the record stands that it was taken for. */
  st?: 'ok' | 'nok' | 'open' | 'done' | '';
  /** What was written with it. */
  c?: string;
  by?: string;
  /** The part as the workshop's check form knows it. */
  uk?: string;
  /** The day of the site diary. */
  d?: string;
};

type PhotoSource = 'field' | 'chat' | 'part' | 'insp' | 'ncr' | 'aw' | 'diary' | 'ship' | 'dem';
