import type { FieldReport } from '@/features/parts/part/records';
import { today, workday } from '../days';
import type { Account, State } from '../state';
import { doneIn, labelsOf, unitsOf } from '../steel/figures';
import { SHIPPED } from '../steel/progress';
import type { Kind } from '../steel/records';
import { userNamed } from '../users/names';
import { roleOf } from '../users/roles';
import { chiefsOf } from './chiefs';
import { blank, forgetNcr, isOpen, type Ncr, ncrs, nextCode } from './ncrs';

type Reported = FieldReport & { unit: string; category?: string; qty?: number | null };

const ncrOf = (state: State, pid: number, { id }: Pick<FieldReport, 'id'>) =>
  ncrs(state, pid).find(({ key }) => key === `fr:${id}`);

/** The other way round. */
export const reportOf = ({ key }: Ncr) => ({ id: Number(key.replace('fr:', '')) });

/** A defect of a part is a non-conformance from its report on. Who reports it tells people. */
export function raiseOfReport(state: State, pid: number, report: Reported): Ncr {
  const { id, unit, category = 'other', qty, body, created_at, created_by } = report;
  const [kind, part = ''] = unit.split(':') as [Kind, string];
  const area = areaOf(state, pid, kind, part, userNamed(state, created_by));
  const all = ncrs(state, pid);
  const ncr: Ncr = {
    ...blank(created_at ?? '', created_by ?? ''),
    stages: undefined,
    key: `fr:${id}`,
    src: 'fr',
    code: nextCode(all),
    origin: 'field',
    status: 'open',
    area_sel: area,
    unit_kind: kind,
    unit_id: part,
    label: labelsOf(state.steel(pid)).get(part) ?? '',
    descr: body ?? '',
    dtype: category,
    qty,
    responsible: chiefsOf(state, pid)[area] || '',
    due_on: workday(today(), 8),
    hours_manual: 0,
    in_report: false,
  };
  all.push(ncr);
  return ncr;
}

/** What has left the workshop is mended on site; of a series that has left in part, what whoever leads the site reports. */
export function areaOf(state: State, pid: number, kind: Kind, id: string, by?: Account): 'shop' | 'site' {
  const steel = state.steel(pid);
  const unit = unitsOf(steel).find(({ record, members }) =>
    kind === 'group' ? record.id === id : members.some(member => member.id === id),
  );
  if (!unit) return 'shop';
  const hasLeft = Number(steel.marks[unit.kind][unit.record.id]?.[SHIPPED]?.pct) > 0;
  const isOnSite = hasLeft && !!by && roleOf(by) === 'site_manager';
  return isOnSite || (doneIn(steel, unit, 'shop') ?? 0) >= 1 ? 'site' : 'shop';
}

/** The report of a defect is done when its non-conformance is. */
export function standing<Report extends FieldReport>(state: State, pid: number, report: Report): Report {
  const ncr = report.status === 'done' ? undefined : ncrOf(state, pid, report);
  if (!ncr || (isOpen(ncr) && !ncr.src_done)) return report;
  return {
    ...report,
    status: 'done',
    done_at: ncr.src_done_at ?? ncr.verified_at ?? ncr.closed_at,
    done_by: ncr.src_done_by ?? ncr.verified_by ?? ncr.closed_by,
    done_note: ncr.src_done_note ?? ncr.void_reason ?? ncr.corrective,
  };
}

/** The report was taken back. What is being repaired already was really broken. */
export function dropOfReport(state: State, pid: number, report: Pick<FieldReport, 'id'>, void_reason: string) {
  const ncr = ncrOf(state, pid, report);
  if (ncr?.status !== 'open') return;
  Object.assign(ncr, { status: 'void', void_reason });
  forgetNcr(state, pid, ncr);
}
