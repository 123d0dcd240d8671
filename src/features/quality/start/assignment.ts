import type { ChosenPart } from '@/features/ncr/create/form';
import type { InspectionsHost } from '../host';
import type { Inspection, InspectionList } from '../records';
import { type AreaEntry, areaBody, linesOf, newArea } from './area';

/** As many parts as are offered under a search. */
export const MOST_PARTS = 40;

/** Inspections that somebody else is asked for: of parts, or of a place. */
export type Assignment = {
  /** Sent for a place: the form opens so again, should that wait. */
  isArea: boolean;
  place: AreaEntry;
  project: number;
  area: 'shop' | 'site';
  targets: ChosenPart[];
  /** Empty: at no stage of the plan. */
  stage: string;
  /** One item a line. */
  checklist: string;
  assigned_to: number;
  due_on: string;
  instructions: string;
};

/** What the parts of an area are inspected by outside the plan. */
export const partLines = (list: InspectionList, area: string) => linesOf(list, area) || linesOf(list, 'shop');

export const mayAssignParts = ({ projects, assign_types }: InspectionList) =>
  projects.length > 0 && assign_types.includes('quality');

export function newAssignment(
  { data: list, pid, area }: Pick<InspectionsHost, 'data' | 'pid' | 'area'>,
  project = 0,
): Assignment {
  const of = project || pid;
  return {
    isArea: !mayAssignParts(list),
    place: newArea(list, list.assign_types, of, area),
    project: of || (list.projects[0]?.id ?? 0),
    area: area || 'shop',
    targets: [],
    stage: '',
    checklist: partLines(list, area || 'shop'),
    assigned_to: list.inspector_first || (list.inspectors[0]?.id ?? 0),
    due_on: '',
    instructions: '',
  };
}

export const partKey = ({ kind, id }: Pick<ChosenPart, 'kind' | 'id'>) => `${kind}:${id}`;

/** With those that aren't there yet. A group and a position may have the same number. */
export function withTargets(targets: readonly ChosenPart[], more: readonly ChosenPart[]): ChosenPart[] {
  const known = new Set(targets.map(partKey));
  const added = more.filter(part => !known.has(partKey(part)));
  return [...targets, ...added.map(({ kind, id, label }) => ({ kind, id, label }))];
}

export function assignmentBody({ place, ...form }: Assignment, isArea: boolean) {
  const { project, area, targets, stage, checklist, assigned_to, due_on, instructions } = form;
  const parts = { project_id: project, area, checklist: checklist.split('\n'), targets, stage_key: stage };
  return { ...(isArea ? areaBody(place) : parts), assigned_to, due_on, instructions };
}

/** Open inspections that are just what is asked for. */
export function assignedAlready(inspections: readonly Inspection[], form: Assignment, isArea: boolean): Inspection[] {
  const { place, project, assigned_to, due_on } = form;
  const wanted = new Set(form.targets.map(partKey));
  return inspections.filter(each => {
    if (each.status !== 'open' || each.assigned_to !== assigned_to || (each.due_on || '') !== due_on) return false;
    if ((each.project_id || 0) !== (isArea ? place.project_id : project)) return false;
    if (!isArea) return wanted.has(`${each.target_kind}:${each.target_id}`);
    return each.type === place.type && each.area === place.area && (each.location || '') === place.location.trim();
  });
}
