import { clientKey } from '@/core/clientKey';
import { sum } from '@/core/figures';
import { isSame } from '@/core/isSame';
import type { OfflineOp, WriteRequest } from '@/core/offline/records';
import type { PickedFile } from '@/core/server/client';
import type { ApiReply } from '@/core/server/request';
import { dotted, t } from '@/core/texts';
import { chosenMoment, type Moment, momentOf } from '@/shared/forms/calendar/when';
import { answerOf, checkAnswered, defaultTo, resultItems, type WorkItem, withAnswers } from '../../model/items';
import { listTexts } from '../../model/listTexts';
import { AREA_LABEL, DEFAULT_LISTS, type ListCode, listCode, TYPE_LABEL } from '../../model/tables';
import type { Inspection, InspectionArea, InspectionProject, InspectionType } from '../../records';
import { type AuditLists, offeredProjects, offeredTypes } from './lists';

export type AuditForm = Moment & {
  /** Empty while it is being chosen. */
  type: InspectionType | '';
  /** 0: outside projects. */
  project: number;
  area: InspectionArea;
  location: string;
  items: WorkItem[];
  /** Of the checklist in use. */
  code: ListCode | '';
  /** Photos of the whole. */
  files: PickedFile[];
  note: string;
  /** Names the audit, so that it is stored once however often it is sent, and wherever it turns out to be. */
  key: string;
};

export function firstForm(lists: AuditLists, pid: number): AuditForm {
  const project = offeredProjects(lists, pid).some(({ id }) => id === pid) ? pid : 0;
  const form: AuditForm = {
    type: '',
    project,
    area: 'shop',
    location: '',
    items: [],
    code: '',
    files: [],
    note: '',
    ...chosenMoment(''),
    key: clientKey(),
  };
  const [only, ...others] = offeredTypes(lists);
  return only && !others.length ? withType(form, only, lists) : form;
}

/** Something would be lost. */
export const isWritten = ({ location, items, files, note }: AuditForm) =>
  files.length > 0 || !!location.trim() || !!note.trim() || isBegun(items);

/** What was found stays with its item, also when the answer is taken back. */
export const isBegun = (items: readonly WorkItem[]) =>
  items.some(item => answerOf(item) || item.note || item.local?.length);

export const withType = (form: AuditForm, type: InspectionType, lists: AuditLists) =>
  withArea({ ...form, type }, type === 'hse' && form.project ? 'site' : 'shop', lists);

/** Another place may have another checklist. One that is being answered stays. */
export function withArea(before: AuditForm, area: InspectionArea, { checklists }: AuditLists): AuditForm {
  const form = { ...before, area };
  const code = form.type && listCode(form.type, area);
  if (!code || code === form.code || isBegun(form.items)) return form;
  const own = listTexts(checklists.find(each => each.code === code));
  const texts = own.length ? own : DEFAULT_LISTS[code].map(text => t(text));
  return { ...form, code, items: texts.map(text => ({ text, ok: null, photos: [] })) };
}

/** Outside projects there are no non-conformances. */
export function withProject(form: AuditForm, project: number): AuditForm {
  const { type, items } = form;
  if (project || !type) return { ...form, project };
  const routed = items.map(item => (item.to === 'ncr' ? { ...item, to: defaultTo(type, false) } : item));
  return { ...form, project, items: routed };
}

/** What an item's photos become: the latest are asked for, since choosing some takes a while. */
export function withLocal(form: AuditForm, item: number, change: (local: PickedFile[]) => PickedFile[]): AuditForm {
  const local = change([...(form.items[item]?.local ?? [])]);
  return { ...form, items: withAnswers(form.items, { [item]: { local } }) };
}

/** Photos of findings. Those of an item that was found to conform after all stay on the phone. */
const findingPhotos = (items: readonly WorkItem[]) =>
  items.flatMap(({ local = [], ...item }, i) =>
    answerOf(item) === 'nok' && local.length ? [{ item: i, files: [...local] }] : [],
  );

export const countFindingPhotos = (items: readonly WorkItem[]) =>
  sum(findingPhotos(items), ({ files }) => files.length);

/** The whole audit in one write. Fails when nothing is answered. */
export function writeOf(form: AuditForm, project: InspectionProject | undefined): WriteRequest {
  const { type, area, items, code: checklist_code, files, key: client_key } = form;
  checkAnswered(items);
  const [location, note] = [form.location.trim(), form.note.trim()];
  const place = { type, target: 'area', project_id: project?.id ?? 0, area, location };
  const upload = `/api/inspections.php?a=upload&ckey=${encodeURIComponent(client_key)}`;
  const photos: OfflineOp[] = findingPhotos(items).map(({ item, files }) => ({
    path: `${upload}&item=${item}`,
    files,
  }));
  return {
    kind: 'audit',
    label: dotted(
      type && t(TYPE_LABEL[type]),
      t(AREA_LABEL[area]),
      location,
      project ? project.number || project.name : t('proje dışı'),
    ),
    pid: project?.id,
    ops: [
      {
        path: '/api/inspections.php?a=self_create',
        body: { ...place, checklist_code, checklist: items.map(({ text }) => text), client_key },
      },
      ...(files.length ? [{ path: upload, files }] : []),
      ...photos,
      {
        path: '/api/inspections.php?a=result&lite=1',
        body: { client_key, checklist: resultItems(items, !!project), note, performed_at: momentOf(form) },
      },
    ],
  };
}

/** The place that the server names instead of the user's: it may have the audit from a try that it refused later. */
export function otherPlace({ ops }: Pick<WriteRequest, 'ops'>, [created]: ApiReply[]): string {
  const { inspection } = (created ?? {}) as { inspection?: Inspection | null };
  const wanted = ops[0]?.body as Partial<Inspection> | undefined;
  if (!inspection || !wanted) return '';
  const placeOf = ({ project_id, area, location }: Partial<Inspection>) => [project_id || 0, area, location || ''];
  if (isSame(placeOf(inspection), placeOf(wanted))) return '';
  const { area_label, area, location, pnum, pname } = inspection;
  const place = dotted(area_label || t(AREA_LABEL[area]), location, pnum || pname || t('proje dışı'));
  return t('Sunucuda eski yer kaldı: {d}', { d: place });
}
