import type { InspectionItem } from '@/features/quality/records';
import { workday } from '../days';
import { chiefsOf } from '../ncr/chiefs';
import { addNcr, blank, failureIn, findingOf, keyOf, type Ncr, ncrs, nextCode } from '../ncr/ncrs';
import { addIncident, nextActionId } from '../safety/incidents';
import type { State } from '../state';
import { userNamed } from '../users/names';
import type { Check } from './list';

/** Opens what the findings of a check lead to, and writes it down beside them. */
export function findingsOf(state: State, pid: number, check: Check) {
  let [ncr, hse] = [0, 0];
  const { lang } = userNamed(state, check.done_by) ?? {};
  for (const item of check.checklist) {
    if (item.ok !== false || item.na) continue;
    const failure = failureIn(lang, item);
    if (item.hse || item.to === 'hse') {
      const { id } = raiseHazard(state, pid, check, item, failure);
      item.hse_id = id;
      hse ||= id;
    }
    if (item.to === 'ncr' && pid) {
      const text = findingOf(lang, [failure]);
      item.ncr = raiseOfItem(state, pid, check, { text, responsible: item.owner_name, due_on: item.due_on }).key;
      ncr++;
    }
  }
  if (hse) check.hse_incident_id = hse;
  return { ncr, hse_incident_id: hse || null };
}

/** A hazard that a check has brought up, with what is to be done about it. */
function raiseHazard(state: State, pid: number, check: Check, item: InspectionItem, text: string) {
  const { id, seq, done_by = '', done_at = '', area } = check;
  const { owner_user_id, owner_name, due_on } = item;
  const label = 'location' in check ? check.location : check.target_label;
  return addIncident(state, done_by, {
    project_id: pid,
    kind: 'hazard',
    description: text,
    date: done_at.slice(0, 10),
    time: done_at.slice(11, 16),
    area: area === 'shop' || area === 'site' ? area : 'other',
    location: label,
    source: 'inspection',
    inspection_id: id,
    inspection: { seq, label },
    actions: [{ id: nextActionId(state), text, owner_user_id, owner_name, due_on, done: false }],
  });
}

type Finding = { text: string; responsible?: string | null; due_on?: string | null };

/** A non-conformance of a place: it is about no part. */
function raiseOfItem(state: State, pid: number, check: Check, { text, responsible, due_on }: Finding): Ncr {
  const all = ncrs(state, pid);
  const { done_at = '', done_by = '', area } = check;
  const code = nextCode(all);
  const ncr: Ncr = {
    ...blank(done_at, done_by),
    key: keyOf(pid, code),
    code,
    origin: 'insp',
    status: 'open',
    area_sel: area === 'shop' || area === 'site' ? area : 'all',
    unit_kind: 'pos',
    unit_id: '',
    label: 'location' in check ? check.location : '',
    descr: text,
    dtype: 'other',
    responsible: responsible || chiefsOf(state, pid)[area === 'shop' ? 'shop' : 'site'] || '',
    due_on: due_on || workday(done_at.slice(0, 10), 8),
    hours_manual: 0,
    in_report: false,
  };
  addNcr(state, pid, ncr);
  return ncr;
}
