import type { AwAnswer, AwCheckKey, AwReport, AwReportBody, AwResultCode } from './records';

/** A report while it is filled in. */
export type AwReportDraft = Omit<AwReportBody, 'key' | 'k' | 'check'>;

/** The questions that a report asks. */
export const awIndices = ({ short, short_idx, items_n }: Pick<AwReport, 'short' | 'short_idx' | 'items_n'>) =>
  short ? short_idx : Array.from({ length: items_n }, (_, i) => i);

/** A copy whose fields are texts, as the form and the rules take them. */
const asTyped = <Row extends object>(row: Row) =>
  Object.fromEntries(Object.entries(row).map(([name, value]) => [name, String(value ?? '')])) as Row;

/** A copy to be edited. */
export const awReportDraft = ({ report, today }: Pick<AwReport, 'report' | 'today'>): AwReportDraft => ({
  items: { ...report?.items },
  ndt: { req: report?.ndt?.req ?? '', rows: report?.ndt?.rows.map(asTyped) ?? [] },
  dft: report?.dft.map(asTyped) ?? [],
  note: report?.note ?? '',
  date: report?.date || today,
  ok: !!report?.ok,
  photos: [...(report?.photos ?? [])],
});

type Filled = Pick<AwReport, 'short' | 'short_idx' | 'items_n'> & Pick<AwReportDraft, 'items' | 'ndt' | 'dft'>;

const ANSWERS: readonly (AwAnswer | undefined)[] = ['ok', 'ret', 'na'];

/** What a report comes to; empty while something is missing. */
export function awResult(check: AwCheckKey, report: Filled): AwResultCode {
  const asked = awIndices(report);
  const answers = asked.map(i => report.items[i]).filter(answer => ANSWERS.includes(answer));
  if (answers.includes('ret')) return 'ret';
  if (answers.length < asked.length) return '';
  const measured = report.short ? 'ok' : check === 'weld' ? tested(report) : check === 'paint' ? coated(report) : 'ok';
  return measured === 'ok' && answers.every(answer => answer === 'na') ? 'na' : measured;
}

function tested({ ndt: { req, rows } }: Filled): AwResultCode {
  if (req === 'yok') return 'ok';
  if (!req || !rows.length) return '';
  if (rows.some(({ st }) => st === 'ret')) return 'ret';
  if (rows.some(({ m, st }) => !m || !st)) return '';
  return rows.some(({ st }) => st === 'wait') ? 'ndt' : 'ok';
}

function coated({ dft }: Filled): AwResultCode {
  if (dft.some(({ st }) => st === 'ret')) return 'ret';
  // The mean may stay open.
  const isWhole = dft.every(({ coat, t, n, mn, mx, st }) => [coat, t, n, mn, mx, st].every(text => text?.trim()));
  return dft.length && isWhole ? 'ok' : '';
}
