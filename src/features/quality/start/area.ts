import { listTexts } from '../model/listTexts';
import { AUDIT_LIST_CODES, listCode } from '../model/tables';
import type { InspectionArea, InspectionList, InspectionType } from '../records';

/** An audit as it is being set up. */
export type AreaEntry = {
  type: InspectionType;
  /** 0: outside projects. */
  project_id: number;
  area: InspectionArea;
  location: string;
  /** One item a line. */
  checklist: string;
};

/** A standard checklist, one item a line. */
export const linesOf = ({ checklists }: InspectionList, code: string) =>
  listTexts(checklists.find(list => list.code === code)).join('\n');

/** Another type or area goes through another list. */
export const withList = (entry: AreaEntry, list: InspectionList): AreaEntry => ({
  ...entry,
  checklist: linesOf(list, listCode(entry.type, entry.area)),
});

export const newArea = (
  list: InspectionList,
  types: readonly InspectionType[],
  project_id: number,
  area: 'shop' | 'site' | '',
) =>
  withList({ type: types[0] ?? 'workshop_audit', project_id, area: area || 'shop', location: '', checklist: '' }, list);

export const areaBody = ({ checklist, ...entry }: AreaEntry) => ({
  ...entry,
  target: 'area',
  checklist: checklist.split('\n'),
  checklist_code: entry.type === 'quality' ? '' : AUDIT_LIST_CODES[entry.type],
});
