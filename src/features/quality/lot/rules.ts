import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import type { FoundPart } from '@/features/ncr/create/usePartSearch';
import { conditionsOf } from '../model/measured';
import type { FailureType, Inspection } from '../records';

/** A part of the project; `words` is what the search looks at. */
export type LotPart = FoundPart & { key: string; words: string };

/** What was found of a part. */
export type LotResult = { result: 'passed' | 'failed'; failure_type?: FailureType | ''; note?: string };

/** By the keys of the parts; the others are not decided. */
export type LotResults = Readonly<Record<string, LotResult>>;

/** What holds for all parts of the lot. */
export type LotForm = { stage: string; photos: string[]; instr: string; note: string };

export const partKey = (kind: unknown, id: unknown) => `${kind}:${id}`;

export const lotPart = (part: FoundPart): LotPart => ({
  ...part,
  key: partKey(part.kind, part.id),
  words: foldTr(`${part.label} ${part.descr ?? ''}`),
});

export function found(parts: readonly LotPart[], typed: string): readonly LotPart[] {
  const wanted = foldTr(typed.trim());
  return wanted ? parts.filter(({ words }) => words.includes(wanted)) : parts;
}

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

/** The lots that the inspections of a project were recorded with. */
export const lotsOf = (inspections: readonly Inspection[], project: number) =>
  new Set(inspections.flatMap(({ lot, project_id }) => (lot && project_id === project ? String(lot) : [])));

/** How much of a lot was recorded since, by what the inspections say of its parts, and under which number. */
export function storedOf({ rows, project_id: project }: LotBody, now: readonly Inspection[], before: Set<string>) {
  const results = new Map(rows.map(({ kind, id, result }) => [partKey(kind, id), result as string]));
  const stored = now.filter(
    ({ lot, project_id, target_kind, target_id, status }) =>
      lot &&
      project_id === project &&
      !before.has(String(lot)) &&
      results.get(partKey(target_kind, target_id)) === status,
  );
  return { lot: stored[0]?.lot, count: stored.length };
}
