import { fmtD } from '@/core/dates';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { NCR_FLOW, type NcrStep } from '../model/tables';
import type { NcrArea, NcrMulti, NcrRecord, NcrState } from '../records';

/** About several parts, each repaired and checked on its own; one is enough. */
export const hasParts = ({ multi }: Pick<NcrRecord, 'multi'>) => !!multi?.parts.length;

/** Parts that nobody has accepted yet: once the record is verified or closed, it doesn't hold them back any more. */
export const openParts = ({ multi }: Pick<NcrRecord, 'multi'>) =>
  multi ? multi.parts.length - toNumber(multi.checked_n) : 0;

export const mayEdit = ({ can_edit, status }: NcrRecord) => !!can_edit && status !== 'void';

export const mayManage = (record: NcrRecord) => mayEdit(record) && (record.can_manage ?? true);

/** Of a state on the way; -1 for what has left it. */
export const placeOf = (state: NcrState) => NCR_FLOW.indexOf(state as NcrStep);

export const isStep = (state: unknown): state is NcrStep => NCR_FLOW.includes(state as NcrStep);

/** The text key of the deed that brings the record on; empty when the user has none to do. */
export function nextDeed(record: NcrRecord): string {
  const { status } = record;
  const isControl = status === 'in_fix' && hasParts(record);
  const isAllowed = mayManage(record) || status === 'open' || isControl;
  if (!mayEdit(record) || !isAllowed || status === 'closed') return '';
  return `ncr.nx.${status}${isControl ? '_m' : ''}`;
}

/** Nobody has planned the repair yet. */
export const isUnplanned = ({ stages }: NcrMulti) => stages.length <= 2 && stages.at(-1)?.tr === 'Tamam';

export const needsStages = ({ multi }: NcrRecord) => !!multi?.parts.length && isUnplanned(multi);

export const areaOf = ({ area_sel, multi }: NcrRecord): NcrArea => area_sel || multi?.area || 'all';

export const photoCount = ({ photo_list, multi }: NcrRecord) =>
  photo_list.length + sum(multi?.parts ?? [], part => part.photos.length);

/** What a colleague may have written in a record since. */
export const wordsOf = (record: NcrRecord) => [
  wt(`ncr.st.${record.status}`),
  record.descr,
  record.root_cause && wt(`ncr.rc.${record.root_cause}`),
  record.responsible,
  fmtD(record.due_on),
  record.corrective,
  record.preventive,
  record.fix_note,
  record.verify_note,
  `${wt('ncr.photos')}: ${photoCount(record)}`,
];
