import type { AwCheckKey, AwDftRow, AwNdt, AwReportBody, AwResultCode } from '@/features/work/board/records';
import { HALL } from '../../sample/projects';
import { store } from '../../store';
import { CHECKS } from './checks';
import type { StoredReport } from './records';
import { sampleReports } from './sample';

/** What was found on pieces, by "g:g3|2|weld". */
export const reports = store((state, pid: number) =>
  pid === HALL ? sampleReports(state.steel(pid)) : new Map<string, StoredReport>(),
);

/** The questions of a report: pieces that weren't picked get fewer. */
const itemsOf = (check: AwCheckKey, isShort: boolean) =>
  isShort ? CHECKS[check].short : CHECKS[check].items.map((_, i) => i);

type Answers = Pick<AwReportBody, 'check' | 'items' | 'ndt' | 'dft'>;

/** What the answers come to. */
export function resultOf({ check, items, ndt, dft }: Answers, isShort: boolean): AwResultCode {
  const answers = itemsOf(check, isShort).map(item => items[item]);
  if (answers.includes('ret')) return 'ret';
  if (answers.some(answer => !answer)) return '';
  const measured = isShort ? 'ok' : check === 'weld' ? tested(ndt) : check === 'paint' ? coated(dft) : 'ok';
  if (measured !== 'ok') return measured;
  return answers.every(answer => answer === 'na') ? 'na' : 'ok';
}

function tested({ req, rows }: AwNdt): AwResultCode {
  if (req !== 'var') return req ? 'ok' : '';
  if (rows.some(({ st }) => st === 'ret')) return 'ret';
  if (!rows.length || rows.some(({ m, st }) => !m || !st)) return '';
  return rows.some(({ st }) => st === 'wait') ? 'ndt' : 'ok';
}

function coated(rows: AwDftRow[]): AwResultCode {
  if (rows.some(({ st }) => st === 'ret')) return 'ret';
  const isFull = ({ av: _, ...row }: AwDftRow) => Object.values(row).every(value => value.trim());
  return rows.length && rows.every(isFull) ? 'ok' : '';
}
