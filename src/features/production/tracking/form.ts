import { isOff } from '@/core/figures';
import { nameOf } from '@/steel/names';
import { type Part, partQty, partsOf } from '@/steel/parts';
import type { Phase, ProductType, SteelBaseReply, WorkStep } from '@/steel/records';
import { isRozuve, isSiteOnly, typeFinder } from '@/steel/types';
import { offOf, phaseOf, type StepValues } from '@/steel/workSteps';

// The workbook is Turkish in every language, but for the names of steps and types.

/** The sheets that people fill in. Steps of other phases are on neither. */
export const SHEETS = ['İmalat', 'Montaj'] as const;
export type SheetName = (typeof SHEETS)[number];

export const META = '_meta';
export const MARK = 'TAVIK_STEEL_TRACKING';
/** Begins the part of the hidden sheet that says what the form held when it was written: a row for each part. */
export const PARTS = 'part';
/** In place of a value: the part doesn't see this step. */
export const OUT_OF_SCOPE = 'k.d.';
export const LABEL = 'Grup / Poz';
export const COATING = 'Kaplama';
export const NO_COATING = '—';
export const NOTE = 'Açıklama / Not';

/** A row of the form: an assembly, or a position outside any. */
export type FormUnit = Pick<Part, 'kind'> & {
  id: string;
  /** Names the row: "pos:p17". */
  tok: string;
  label: string;
  zone: string;
  stage: string;
  type?: ProductType;
  type_key: string;
  coating: string;
  qty: number;
  off: string[];
  /** As stored, by step key. */
  prog: StepValues;
  dates: Record<string, string | null>;
};

/** A step that is filled in: a top step, or its sub-steps in its place. */
export type EntryStep = { key: string; name: string; phase: Phase; top: WorkStep };

export type TrackingFormModel = { iso: boolean; units: FormUnit[]; active: WorkStep[]; entry: EntryStep[] };

/** What a project's tracking form consists of, when it is written and when it is read back. */
export function model(reply: SteelBaseReply): TrackingFormModel {
  const active = (reply.steps ?? []).filter(step => Number(step.is_active) !== 0);
  const typeOf = typeFinder(reply.types);
  const stored = {
    pos: [reply.progress, reply.progress_dates] as const,
    group: [reply.group_progress, reply.group_progress_dates] as const,
  };

  const units = partsOf(reply).map((part): FormUnit => {
    const { kind, ref } = part;
    const type = typeOf(ref.type_key);
    const coating = ref.coating || reply.meta?.steel_default_coating || '';
    const [progress, dates] = stored[kind];
    return {
      kind,
      id: ref.id,
      tok: `${kind}:${ref.id}`,
      label: labelOf(part),
      zone: ref.zone || (part.kind === 'pos' && part.ref.assembly) || '',
      stage: String(ref.stage ?? ''),
      type,
      type_key: ref.type_key ?? '',
      coating,
      qty: partQty(part, type?.unit),
      off: offOf(ref.steps_off_json, coating),
      prog: progress?.[ref.id] ?? {},
      dates: dates?.[ref.id] ?? {},
    };
  });
  return { iso: isRozuve(reply), units, active, entry: entrySteps(active) };
}

const labelOf = ({ kind, ref }: Part) =>
  (kind === 'group' ? [ref.code, ref.name] : [ref.pos_no, ref.description]).filter(Boolean).join(' — ');

export const stepName = (step: WorkStep) => nameOf(step) || step.step_key;

const entrySteps = (active: readonly WorkStep[]) =>
  active
    .filter(step => !step.parent_key)
    .flatMap(top => {
      const subs = active.filter(step => step.parent_key === top.step_key);
      const entry = (step: WorkStep, name: string) => ({ key: step.step_key, name, phase: phaseOf(step), top });
      return subs.length
        ? subs.map(sub => entry(sub, `${stepName(top)} › ${stepName(sub)}`))
        : entry(top, stepName(top));
    });

/** Whether the part sees this step. Only top steps can be switched off. */
export const isInScope = ({ off, type }: FormUnit, { top }: EntryStep) =>
  !isOff(top.scope_default) && !off.includes(top.step_key) && (!isSiteOnly(type) || phaseOf(top) === 'saha');
