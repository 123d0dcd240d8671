import { sum, toNumber } from '@/core/figures';
import { groupedBy } from '@/core/groupedBy';
import { FINISHED_PCT } from '@/steel/workSteps';
import type { FieldReport, PartComment, PartDetail, PartInspection, PartQuality, PartStep } from './records';

/** What the page derives from the record. Built once for each record. */
export type PartFacts = {
  /** A step's own value in %. */
  ownPct: (key: string) => number;
  /** The same, or that of its sub-steps. */
  stepPct: (key: string) => number;
  tops: PartStep[];
  qualityTops: PartStep[];
  /** Quality sub-steps of other steps. */
  qualitySubs: PartStep[];
  subsOf: (key: string) => PartStep[];
  shop: PartStep[];
  site: PartStep[];
  openNok: PartComment[];
  openDef: FieldReport[];
  openIns: PartInspection[];
  openNcr: PartInspection[];
  /** Non-conformances that touch it through its group or a position. */
  relNcr: PartQuality['ncr'];
  late: boolean;
  /** How many things are open. */
  issues: number;
  /** A position that is tracked through its group alone. */
  inGroup: boolean;
};

export function partFacts(detail: PartDetail): PartFacts {
  const { unit, steps, pct, prog, comments, reports, inspections, ncr, qual, log, today } = detail;
  const ownPct = (key: string) => toNumber(pct[key]?.pct);
  const kids = groupedBy(steps, step => step.parent);
  const subsOf = (key: string) => kids.get(key) ?? [];
  const tops = steps.filter(step => !step.parent);
  const qualityTops = tops.filter(step => step.quality);
  const open = {
    openNok: comments.filter(comment => comment.check_result === 'nok' && !isClosed(comment, comments)),
    openDef: reports.filter(report => report.kind === 'defect' && report.status === 'open'),
    openIns: inspections.filter(each => each.status === 'open'),
    openNcr: inspections.filter(
      each =>
        each.status === 'failed' &&
        !each.field_report_id &&
        ['open', 'in_fix'].includes(ncr[`insp:${each.id}`]?.status ?? ''),
    ),
    relNcr: (qual?.ncr ?? []).filter(each => each.via),
  };
  return {
    ownPct,
    stepPct: key => stepMean(subsOf(key), step => ownPct(step.key)) ?? ownPct(key),
    tops,
    qualityTops,
    qualitySubs: steps.filter(step => step.parent && step.quality && !qualityTops.some(top => top.key === step.parent)),
    subsOf,
    shop: tops.filter(step => step.phase !== 'saha'),
    site: tops.filter(step => step.phase === 'saha'),
    ...open,
    late: !!unit.plan_end && unit.plan_end.slice(0, 10) < today && !prog.done,
    issues: sum(Object.values(open), list => list.length),
    inGroup: unit.kind === 'pos' && !!unit.group && !Object.keys(pct).length && !log.length,
  };
}

/** Weighted, or plain while nothing has a weight; null without steps. */
export function stepMean(steps: readonly PartStep[], of: (step: PartStep) => number): number | null {
  if (!steps.length) return null;
  const weight = sum(steps, step => toNumber(step.weight));
  return weight > 0 ? sum(steps, step => toNumber(step.weight) * of(step)) / weight : sum(steps, of) / steps.length;
}

/** A later "ok" closes it: one of its own area, or one of quality. */
const isClosed = (nok: PartComment, comments: readonly PartComment[]) =>
  comments.some(
    ({ check_result, area, created_at, id }) =>
      check_result === 'ok' &&
      (area === nok.area || area === 'quality') &&
      (created_at > nok.created_at || (created_at === nok.created_at && Number(id) > Number(nok.id))),
  );

export const isFinished = (pct: number) => pct >= FINISHED_PCT;
