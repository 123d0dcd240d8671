import { workday } from '../days';
import { blank, keyOf, type Ncr, ncrs, nextCode } from '../ncr/ncrs';
import type { State } from '../state';
import { store } from '../store';
import type { Check } from './list';

/** Safety matters that checks have brought up. */
type SafetyRecord = {
  id: number;
  project_id: number;
  check: number;
  text: string;
  owner?: string | null;
  due_on?: string | null;
};

/** Numbered after those of the sample. */
const BEFORE = 412;

const safetyRecords = store((): SafetyRecord[] => []);

/** Opens what the findings of a check lead to, and writes it down beside them. */
export function findingsOf(state: State, pid: number, check: Check) {
  const all = safetyRecords(state);
  let [ncr, hse] = [0, 0];
  for (const item of check.checklist) {
    if (item.ok !== false || item.na) continue;
    const text = [item.text, item.note].filter(Boolean).join(': ');
    if (item.hse || item.to === 'hse') {
      const id = BEFORE + all.length + 1;
      all.push({ id, project_id: pid, check: check.id, text, owner: item.owner_name, due_on: item.due_on });
      item.hse_id = id;
      hse ||= id;
    }
    if (item.to === 'ncr' && pid) {
      item.ncr = raiseOfItem(state, pid, check, { text, responsible: item.owner_name, due_on: item.due_on }).key;
      ncr++;
    }
  }
  if (hse) check.hse_incident_id = hse;
  return { ncr, hse_incident_id: hse || null };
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
    responsible: responsible ?? '',
    due_on: due_on || workday(done_at.slice(0, 10), 8),
    hours_manual: 0,
    in_report: false,
  };
  all.push(ncr);
  return ncr;
}
