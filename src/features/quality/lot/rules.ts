import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { FoundPart } from '@/features/ncr/create/usePartSearch';
import { conditionsOf } from '../model/measured';
import type { FailureType, Inspection } from '../records';

export type LotPart = FoundPart & { key: string };

/** What was found of a part. */
export type LotResult = { result: 'passed' | 'failed'; failure_type?: FailureType | ''; note?: string };

/** By the keys of the parts; the others are not decided. */
export type LotResults = Readonly<Record<string, LotResult>>;

/** What holds for all parts of the lot. */
export type LotForm = {
  stage: string;
  photos: string[];
  instr: string;
  note: string;
  /** The results were sent, and nobody has answered yet: the form waits for them, also when nothing else is changed. */
  isSent?: boolean;
};

const partKey = (kind: unknown, id: unknown) => `${kind}:${id}`;

export const lotPart = (part: FoundPart): LotPart => ({ ...part, key: partKey(part.kind, part.id) });

/** Passes what isn't decided yet. */
export function withRestPassed(results: LotResults, parts: readonly LotPart[]): LotResults {
  const all: Record<string, LotResult> = { ...results };
  for (const { key } of parts) all[key] ??= { result: 'passed' };
  return all;
}

/** The body of the request; fails with what is still missing. */
export function lotBody(project: number, parts: readonly LotPart[], results: LotResults, form: LotForm) {
  const rows = parts.flatMap(({ key, kind, id, label, descr }) => {
    const decided = results[key];
    if (!decided) return [];
    const { result, failure_type, note } = decided;
    const failure = result === 'failed' && { ...(failure_type && { failure_type }), ...(note && { note }) };
    return { kind, id, label, descr: descr ?? '', result, ...failure };
  });
  if (!rows.length) throw new Error(wt('in.qx_lot_none'));
  const vague = rows.find(row => row.result === 'failed' && !row.failure_type);
  if (vague) throw new Error(`${vague.label}: ${wt('in.ftype')}?`);
  const { stage, photos, note, instr } = form;
  return { project_id: project, stage_key: stage, rows, photos, note, meas: conditionsOf({ instr }) };
}

export type LotBody = ReturnType<typeof lotBody>;

type Row = Pick<LotBody['rows'][0], 'label' | 'result'>;

export const countsOf = (rows: readonly Row[]) => {
  const passed = rows.filter(({ result }) => result === 'passed').length;
  return { passed, failed: rows.length - passed };
};

/** How a lot is told from others: its first parts, and what was found. */
export function lotName(rows: readonly Row[]): string {
  const { passed, failed } = countsOf(rows);
  const labels = rows.slice(0, 3).map(({ label }) => label);
  return dotted(labels.join(', '), wt('in.qx_lot_cnt', { n: rows.length, p: passed, f: failed }));
}

/** The lots that the inspections of a project were recorded with. */
export const lotsOf = (inspections: readonly Inspection[], project: number) => [
  ...new Set(inspections.flatMap(({ lot, project_id }) => (lot && project_id === project ? String(lot) : []))),
];

/** What was recorded with a lot, in the order of the project's parts. */
export function rowsIn(inspections: readonly Inspection[], lot: string, parts: readonly LotPart[]): Row[] {
  const own = inspections.filter(each => String(each.lot) === lot);
  const results = new Map(own.map(({ target_kind, target_id, status }) => [partKey(target_kind, target_id), status]));
  return parts.flatMap(({ key, label }) => {
    const result = results.get(key);
    return result === 'passed' || result === 'failed' ? { label, result } : [];
  });
}
