import { type Figure, reader } from '@/core/data/reader';

/** A group of the scope's work steps: "Beschichtung". */
export type Head = {
  key: string;
  name: string;
  /** "shop", "site", or another area of the scope. */
  area: string;
  area_name: string;
};

export type InclusionPart = {
  k: string;
  no: string;
  nm: string;
  /** Profile. */
  pr: string;
  /** The id of its `GroupRow`. */
  r: string;
  /** The keys of its type and its stage, empty for none. */
  t: string;
  s: string;
  /** Areas on site, with commas between them. */
  z: string | null;
  /** Packing lists. */
  pk: string[];
  kg: Figure;
  /** For each head "0" out, "1" in, "2" out for good, "3" in and begun. */
  st: string;
};

/** Parts of one profile or of one type. */
export type GroupRow = { id: string; kind: 'profile' | 'type'; value: string };

/** Later parts of the group stay out of these heads. */
export type InclusionRule = Omit<GroupRow, 'id'> & { id: string | number; names: string[]; by: string; at: string };

/** `/api/kapsam.php?a=get`, and the reply to changes. */
export type InclusionRecord = {
  can: boolean;
  heads: Head[];
  units: InclusionPart[];
  rows: GroupRow[];
  /** Their names by key. */
  types: Record<string, string>;
  stages: { code: string; name: string }[];
  rules: InclusionRule[];
  /** The last change, while it can be taken back. */
  undo?: { n: Figure; by: string; at: string } | null;
  /** In how many parts something has changed. */
  changed?: Figure;
};

export const readInclusion = reader<InclusionRecord>({
  heads: [],
  units: [reader<InclusionPart>({ pk: [] })],
  rows: [],
  types: {},
  stages: [],
  rules: [reader<InclusionRule>({ names: [] })],
});
