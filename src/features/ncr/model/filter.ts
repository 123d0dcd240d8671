import { foldTr } from '@/core/order';
import { type Lang, lang } from '@/core/texts';
import type { NcrFilter, NcrListItem } from '../records';
import { defectName } from './names';

export const NO_FILTER: NcrFilter = { st: '', src: '', proj: '', rc: '', q: '', cat: '', part: '' };

/** Made once for each record and language: a search looks at all of them with every letter. */
const texts = new WeakMap<NcrListItem, { text: string; lang: Lang }>();

function textOf(record: NcrListItem): string {
  const known = texts.get(record);
  if (known?.lang === lang()) return known.text;
  const { code, label, descr, responsible, pnum, pname, created_by, dtype } = record;
  const text = foldTr(
    [code, label, descr, responsible, pnum, pname, created_by, defectName(dtype)].map(part => part ?? '').join(' '),
  );
  texts.set(record, { text, lang: lang() });
  return text;
}

const AT_ONCE = 200;

/** Makes those texts bit by bit, so that the first letter of a search needn't wait for all. Needs the server's texts. */
export function readyForSearch(records: readonly NcrListItem[]) {
  let next = 0;
  const timer = setInterval(() => {
    records.slice(next, next + AT_ONCE).forEach(textOf);
    next += AT_ONCE;
    if (next >= records.length) clearInterval(timer);
  }, 20);
  return () => clearInterval(timer);
}

/** Counters of states leave the state out. The category is the register's own matter. */
export function ncrMatches(record: NcrListItem, filter: NcrFilter, hasState = true): boolean {
  const { st, src, proj, rc, part, q } = filter;
  if (hasState && st && !(st === 'late' ? record.late : record.status === st)) return false;
  if (src && record.origin !== src) return false;
  if (proj && record.project_id !== Number(proj)) return false;
  if (rc && (record.root_cause || '-') !== rc) return false;
  if (part && `${record.unit_kind}:${record.unit_id}` !== part) return false;
  const wanted = foldTr(q.trim());
  return !wanted || textOf(record).includes(wanted);
}
