import { type Figure, reader } from '@/core/data/reader';
import type { Lang } from '@/core/texts';
import type { Area } from '@/steel/records';
import type { ProjectScope } from '@/steel/stepRecords';

export type PartUnit = 'kg' | 'm' | 'm2' | 'adet';

/** What people set of a part type. */
export type PartTypeForm = Record<Lang, string> & {
  key: string;
  unit: PartUnit;
  color: string;
  /** Made in the workshop. */
  fab: Figure;
  on: Figure;
  /** Units in an hour; empty while nobody has planned one. */
  shop: Figure;
  site: Figure;
};

export type SetupPartType = PartTypeForm & {
  name?: string | null;
  /** Every project has it. */
  std?: Figure | boolean;
  /** In the bill of materials. */
  qty: Figure;
  kg: Figure;
  /** Kilograms of a metre or a square metre. */
  conv?: Figure;
};

/** By "profil:shop"; `from` says where a speed was reached. */
export type SpeedSuggestions = Record<`${string}:${Area}`, { v: number; from: string }>;

/** `part=types`, and the reply to its changes; one that adds a type also has its `key`. */
export type SetupTypesRecord = {
  types: SetupPartType[];
  scope: ProjectScope;
  can: boolean;
  suggest?: SpeedSuggestions;
  key?: string;
};

export const readTypes = reader<SetupTypesRecord>({ types: [] });
