import { toNumber } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import type { Option } from '@/kit/choices';
import type { NcrArea, NcrRecord } from '../records';

/** A record as its form shows it. */
export type NcrDraft = ReturnType<typeof ncrDraft>;

export const ncrDraft = (record: NcrRecord) => ({
  status: record.status,
  root_cause: record.root_cause ?? '',
  responsible: record.responsible ?? '',
  due_on: record.due_on ?? '',
  cost: amountText(record.cost),
  corrective: record.corrective ?? '',
  preventive: record.preventive ?? '',
  verify_insp_id: record.verify_insp_id ?? 0,
  verify_note: record.verify_note ?? '',
  /** Of the change to "void" alone. */
  void_reason: '',
  category: record.multi?.category || 'internal',
  cause_name: record.multi?.cause_name ?? '',
  dtype: record.dtype ?? '',
  descr: record.descr ?? '',
});

/** What the repair of several parts takes, as its form shows it. */
export const costDraft = ({ multi }: NcrRecord) => ({
  hours_manual: amountText(multi?.hours_manual),
  rate_eur: multi?.rate_set ? amountText(multi.rate) : '',
  other_cost: toNumber(multi?.other_cost) ? amountText(multi?.other_cost) : '',
});

/** What a save sends: always the whole record, for the server takes what is missing as emptied. */
export function ncrSaveBody({ key, src }: Pick<NcrRecord, 'key' | 'src'>, draft: NcrDraft, area_sel?: NcrArea) {
  const { verify_insp_id, verify_note, void_reason, descr, ...always } = draft;
  return {
    key,
    ...always,
    ...(draft.status === 'verified' && { verify_insp_id, verify_note }),
    ...(draft.status === 'void' && { void_reason }),
    ...(src === 'fr' && { descr }),
    ...(area_sel && { area_sel }),
  };
}

type Stored = Pick<NcrRecord, 'status'>;

/** The keys of all that is missing for a save. */
export function ncrMissing({ status }: Stored, draft: NcrDraft): string[] {
  if (draft.status === 'void') return status === 'void' || draft.void_reason.trim() ? [] : ['ncr.d1_void_reason'];
  if (draft.status !== 'closed') return [];
  return [...(draft.root_cause ? [] : ['ncr.root_cause']), ...(draft.corrective.trim() ? [] : ['ncr.f_corr'])];
}

/** The key of the question to ask before a save; empty when there is none. */
export function ncrConfirmation({ status }: Stored, draft: NcrDraft): string {
  if (draft.status === 'closed' && status !== 'verified' && status !== 'closed') return 'ncr.skip_verify_q';
  if (draft.status === 'void' && status !== 'void') return 'ncr.d1_void_q';
  return '';
}

/** Who can be responsible. "Automatic" is offered to a record without one, or always. */
export function ncrResponsibleOptions(users: { name: string }[], value: string, hasAutomatic = !value): Option[] {
  const isFree = value && !users.some(({ name }) => name === value);
  return [
    ...(hasAutomatic ? [['', wt('ncr.resp_auto')] as const] : []),
    ...(isFree ? [[value, `${value} · ${wt('ncr.resp_free')}`] as const] : []),
    ...users.map(({ name }) => [name, name] as const),
  ];
}
