import { toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { isNewRow, mergeRows } from '@/core/mergeRows';
import type { HseIncident } from '../records';
import { type SafetySet, serverNow } from '../requests';
import { defaultCompany, defaultProject } from '../rules';

/** In the place of a person: somebody who isn't in the pool, and whose name is typed. */
export const OUTSIDE = -1;

export type ActionRow = {
  key: string;
  text: string;
  owner: number;
  /** Also of one who is no user, or no more. */
  owner_name: string;
  due_on: string;
  done: boolean;
};

export type IncidentForm = {
  project_id: number;
  company: string;
  kind: string;
  date: string;
  time: string;
  /** The clock when a new one was begun, which the form proposes as its time. */
  begun: string;
  area: string;
  location: string;
  /** 0 for nobody. */
  person: number;
  ext_name: string;
  ext_company: string;
  description: string;
  injury: string;
  lost_days: number | '';
  bg_reported_on: string;
  immediate_measures: string;
  root_cause: string;
  witnesses: string;
  /** "1" or "0"; empty when nobody has said. */
  warned: string;
  actions: ActionRow[];
};

export const newIncident = (set: SafetySet, noProject: boolean): IncidentForm => ({
  project_id: defaultProject(set, noProject),
  company: defaultCompany(set),
  kind: 'near_miss',
  ...serverNow(set),
  begun: serverNow(set).time,
  area: 'site',
  location: '',
  person: 0,
  ext_name: '',
  ext_company: '',
  description: '',
  injury: '',
  lost_days: 0,
  bg_reported_on: '',
  immediate_measures: '',
  root_cause: '',
  witnesses: '',
  warned: '',
  actions: [],
});

export const incidentForm = (incident: HseIncident): IncidentForm => ({
  project_id: toNumber(incident.project_id),
  company: incident.company ?? '',
  kind: incident.kind,
  date: incident.date,
  time: incident.time === '00:00' ? '' : (incident.time ?? ''),
  begun: '',
  area: incident.area,
  location: incident.location ?? '',
  person: incident.person_id || (incident.person_name ? OUTSIDE : 0),
  ext_name: incident.person_id ? '' : (incident.person_name ?? ''),
  ext_company: incident.person_id ? '' : (incident.person_company ?? ''),
  description: incident.description,
  injury: incident.injury ?? '',
  lost_days: toNumber(incident.lost_days),
  bg_reported_on: incident.bg_reported_on ?? '',
  immediate_measures: incident.immediate_measures ?? '',
  root_cause: incident.root_cause ?? '',
  witnesses: incident.witnesses ?? '',
  warned: incident.warned == null ? '' : incident.warned ? '1' : '0',
  actions: incident.actions.map(({ id, text, owner_user_id, owner_name, due_on, done }) => ({
    key: String(id),
    text,
    owner: toNumber(owner_user_id),
    owner_name: owner_name ?? '',
    due_on: due_on ?? '',
    done: !!done,
  })),
});

/** The clock of this moment says nothing about another day. */
export const onDay = (day: string, { date, time, begun }: IncidentForm): Partial<IncidentForm> =>
  begun && day !== date && time === begun ? { date: day, time: '' } : { date: day };

const written = (rows: ActionRow[]) =>
  rows.filter(({ text }) => text.trim()).map(row => ({ ...row, text: row.text.trim() }));

export const MERGE = {
  actions: (known: ActionRow[][], mine: ActionRow[], now: ActionRow[]) =>
    mergeRows(known.map(written), written(mine), now),
  lost_days: mergeAs<IncidentForm['lost_days']>(toNumber),
};

export function incidentBody(id: number, form: IncidentForm) {
  const { person, ext_name, ext_company, actions, lost_days, description, begun: _, ...rest } = form;
  const isOutside = person === OUTSIDE;
  return {
    ...rest,
    id,
    description: description.trim(),
    // What is no number belongs to a kind that has none.
    lost_days: toNumber(lost_days),
    person_id: isOutside ? 0 : person,
    person_name: isOutside ? ext_name.trim() : '',
    person_company: isOutside ? ext_company.trim() : '',
    actions: written(actions).map(({ key, owner, ...action }) => ({
      ...action,
      id: isNewRow({ key }) ? 0 : Number(key),
      owner_user_id: owner,
    })),
  };
}
