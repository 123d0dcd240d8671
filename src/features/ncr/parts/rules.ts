import { foldTr, sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { isSentBack, lastStage, partState, stageName } from '../model/parts';
import type { NcrMulti, NcrPart, NcrPartPhoto, NcrRecord } from '../records';

const isFinished = ({ status }: NcrRecord) => status === 'closed' || status === 'void';

/** What the user may do with the parts. Nobody works on a record that is closed. */
export function rightsOn(record: NcrRecord) {
  const { can_edit, can_upload, multi } = record;
  const may = (...rights: (boolean | undefined)[]) => !isFinished(record) && rights.some(Boolean);
  return {
    edit: may(can_edit),
    add: may(can_upload),
    check: may(multi?.can_check),
    work: may(can_upload, multi?.can_check),
    note: may(can_edit, can_upload),
    /** Also whoever has taken it. */
    remove: ({ by }: NcrPartPhoto) => may(can_edit, multi?.can_check, !!by && by === record.me),
  };
}

type Named = { label: string; profile?: string | null };

/** Finds parts by their mark or their section. */
export function finder(typed: string) {
  const wanted = foldTr(typed.trim());
  return ({ label, profile }: Named) => foldTr(`${label} ${profile ?? ''}`).includes(wanted);
}

export const ALL_STAGES = -1;

/** `state` is empty for all. */
export type PartFilter = { state: string; stage: number; typed: string };

export function filterParts(multi: NcrMulti, { state, stage, typed }: PartFilter): NcrPart[] {
  const finds = finder(typed);
  const isIn = (part: NcrPart) =>
    !state || (state === 'rej' ? isSentBack(part, multi) : partState(part, multi) === state);
  return multi.parts.filter(part => isIn(part) && (stage === ALL_STAGES || part.stage === stage) && finds(part));
}

export const WAITING = 'k';
export const ACCEPTED = 'ok';

function tabOf(part: NcrPart, multi: NcrMulti): string {
  const state = partState(part, multi);
  if (state === 'ok') return ACCEPTED;
  if (state === 'wait') return WAITING;
  return String(Math.max(0, Math.min(part.stage, lastStage(multi) - 1)));
}

/** By the stage where they are worked on, then those that wait for their check, and the accepted ones. */
export function partsByTab(multi: NcrMulti): Map<string, NcrPart[]> {
  const stages = multi.stages.slice(0, -1).map((_, stage) => String(stage));
  const tabs = new Map([...stages, WAITING, ACCEPTED].map(key => [key, [] as NcrPart[]]));
  for (const part of sortNatural(multi.parts, ({ label }) => label)) tabs.get(tabOf(part, multi))?.push(part);
  return tabs;
}

/** Where there is something to do: the check comes first. */
export function firstTab(tabs: Map<string, NcrPart[]>): string {
  const [filled = '0'] = [...tabs].flatMap(([key, parts]) => (parts.length ? key : []));
  return tabs.get(WAITING)?.length ? WAITING : filled;
}

/** What brings parts on from a stage. */
export const nextText = (stage: number, multi: NcrMulti) =>
  stage + 1 >= lastStage(multi)
    ? wt('ncr.ck_bulk_ctl')
    : wt('ncr.ck_bulk_next', { s: stageName(multi.stages[stage + 1]) });

const asMark = (text: unknown) =>
  String(text ?? '')
    .toUpperCase()
    .replace(/\s/g, '');

/** Looks up a pasted list of marks. */
export function matchMarks<Unit extends Named>(pasted: string, units: readonly Unit[]) {
  const known = new Map(units.map(unit => [asMark(unit.label), unit]));
  const marks = [...new Set(pasted.split(/[\s,;]+/).map(asMark))].filter(Boolean);
  return { found: marks.flatMap(mark => known.get(mark) ?? []), missing: marks.filter(mark => !known.has(mark)) };
}
