import { fmtDT } from '@/core/dates';
import { partHref } from '@/shell/links/partHref';
import type { SiteHref } from '@/shell/nav/records';
import type { HistoryEntry } from './records';

const DATE = /^\d{4}-\d{2}-\d{2}([ T]\d{2}:\d{2}(:\d{2}(\.\d+)?)?(Z|[+-]\d{2}:?\d{2})?)?$/;

/** A recorded value for the eye. A date within a longer text stays as it was typed. */
export function historyValue(value: unknown): string {
  if (value === null || value === undefined || value === '') return '—';
  if (typeof value === 'object') return JSON.stringify(value);
  const text = String(value);
  return DATE.test(text) ? fmtDT(text).trim() : text;
}

type HistoryChange = {
  key: string;
  before: string;
  after: string;
  /** It has a new value; in a deleted record nothing has. */
  changed: boolean;
};

/** Those of before in their order, then the new ones: in a merged object whole numbers would come first. */
export const changedKeys = ({ before, after }: HistoryEntry) => [
  ...new Set([...Object.keys(before), ...Object.keys(after)]),
];

export const historyChanges = (entry: HistoryEntry): HistoryChange[] =>
  changedKeys(entry).map(key => ({
    key,
    before: historyValue(entry.before[key]),
    after: historyValue(entry.after[key]),
    changed: key in entry.after,
  }));

/** By module, the page that shows its records. */
const PAGES: Record<string, string> = {
  schedule: 'schedule',
  meetings: 'meetings',
  daily: 'daily_work',
  inspections: 'inspections',
  ncr: 'ncr',
  purchasing: 'purchasing',
  team: 'project_team',
  claims: 'project_reports',
  hse: 'hse',
  setup: 'project_setup',
};

/** Where the record of a change is shown; empty when that is nowhere. */
export function historyHref({ module, entity, entity_id, pid }: HistoryEntry): SiteHref {
  if (!pid) return '';
  const id = String(entity_id ?? '');
  if (module === 'progress') return partHref(pid, `${entity}:${id}`, 'imalat');
  if (module === 'part') {
    const [kind, record] = id.split(':');
    return record ? partHref(pid, `${kind}:${record}`, 'gecmis') : '';
  }
  const page = PAGES[module];
  return page ? `/${page}.php?pid=${pid}` : '';
}
