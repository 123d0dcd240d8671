import { reader } from '@/core/data/reader';
import { wt } from '@/core/server/webDict';
import type { Lang } from '@/core/texts';
import type { Person } from '@/kit/PeoplePicker';
import { type NcrReply, type NcrUnit, readNcr } from './records';

// What else `/api/ncr.php` answers, beside the records themselves.

/** Who may be responsible or follow, and who gets responsible by himself. GET `users` */
type NcrUsers = {
  users: { id: number; name: string; role_name?: string | null; role?: string | null }[];
  default?: { shop?: string | null; site?: string | null } | null;
};
export const readNcrUsers = reader<NcrUsers>({ users: [] });

/** For a choice of followers. */
export const peopleOf = (users: NcrUsers['users'], me?: number): Person[] =>
  users.map(({ id, name, role_name, role }) => ({
    id,
    name,
    role: role_name || role,
    sub: id === me ? wt('ncr.fol_you') : '',
  }));

/** Parts that can be added. GET `units_list` */
export type NcrUnits = { units: (NcrUnit & { label: string; profile?: string | null })[] };
export const readNcrUnits = reader<NcrUnits>({ units: [] });

/** Records that can take parts. GET `open_ncrs` */
export type OpenNcrs = { list: { key: string; code: string; label?: string | null; descr?: string | null }[] };
export const readOpenNcrs = reader<OpenNcrs>({ list: [] });

/** The reply to `parts_add`: the new record, or parts of other records that must be moved or shared first. */
export type PartsAdded = NcrReply & {
  need_confirm?: boolean;
  warn: { label: string; codes: string[] }[];
  added?: number;
  moved?: number;
};
export const readPartsAdded = reader<PartsAdded>({ item: readNcr, warn: [reader({ codes: [] })] });

/** The words of documents for the customer, by language. GET `doc_dict` */
export type NcrDocWords = {
  def?: Lang | null;
  /** False when the project has no access for its customer. */
  cl?: boolean;
  dict: Record<string, Record<string, string>>;
};
export const readDocWords = reader<NcrDocWords>({ dict: { each: {} } });
