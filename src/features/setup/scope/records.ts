import { type Figure, reader } from '@/core/data/reader';
import type { Lang } from '@/core/texts';
import type { Phase } from '@/steel/records';
import type { ProjectScope } from '@/steel/stepRecords';

type Named = Record<Lang, string> & { key: string };

/** A share or a weight in %: a number, or the text while somebody types it. */
type Percent = number | string;

/** The workshop ("shop"), the site ("site"), or what a project has beside them, such as a coater. */
export type ScopeArea = Named & {
  phase: Exclude<Phase, 'satinalma'>;
  /** Only 1 is part of the project; what was taken out keeps its share. */
  on: number;
  /** In the whole project. */
  share: Percent;
};

/** A heading over steps of an area. */
export type ScopeGroup = Named & { area: string };

export type ScopeSubStep = Named & { w: Percent; on?: number };

export type ScopeStep = Named & {
  area: string;
  /** Empty for a passive one: it is no longer worked on, but has records. */
  group: string;
  /** In its area. */
  w: Percent;
  color: string;
  on: number;
  /** Counts by weight. */
  kg: number;
  subs: ScopeSubStep[];
};

/** The steps that say when the steel is on site and when its packing list is complete: "" for none, null while open. */
type ScopeShipping = { arrive?: string | null; list?: string | null };

export type ScopeModel = {
  areas: ScopeArea[];
  groups: ScopeGroup[];
  steps: ScopeStep[];
  /** What parts count by: their weight, or shares that somebody sets. */
  weight_mode: 'kg' | 'manual';
  /** The template that it was made from; empty for the project's own. */
  tpl_name: string;
  ship?: ScopeShipping;
};

/** How many records there are of each step and sub-step, by key. */
export type ScopeUses = Record<string, number>;

type Used = { used?: Figure };

export type UsedStep = Omit<ScopeStep, 'subs'> & Used & { subs: (ScopeSubStep & Used)[] };

export type ScopeTemplate = {
  id: number;
  name: string;
  /** Its steps. */
  n: Figure;
  /** Everybody has it: it can't be deleted. */
  system?: Figure | boolean;
  source?: string | null;
  by?: string | null;
  at?: string | null;
};

export type TemplateScope = Pick<ScopeModel, 'areas' | 'groups' | 'steps' | 'weight_mode'>;

/** Turkish words in lower case, each in German and English. */
export type ScopeWords = Record<string, readonly [de: string, en: string]>;

/** `part=steps`, and the reply to `steps_save`. */
export type ScopeRecord = Omit<ScopeModel, 'steps'> & {
  steps: UsedStep[];
  scope: ProjectScope;
  durum: string;
  can: boolean;
  scope_done: boolean;
  templates: ScopeTemplate[];
  dict: ScopeWords;
  /** How many people were told of a change. */
  notified?: Figure;
};

export const readTemplate = reader<TemplateScope>({
  areas: [],
  groups: [],
  steps: [reader<ScopeStep>({ subs: [] })],
});

export const readScope = reader<ScopeRecord>({
  areas: [],
  groups: [],
  steps: [reader<UsedStep>({ subs: [] })],
  templates: [],
  dict: {},
});
