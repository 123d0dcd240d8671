import { groupedBy } from '@/core/groupedBy';
import type { InspectionsHost } from '../host';
import type { Inspection, InspectionList, InspectionStatus } from '../records';

/** The states that are counted and filtered by. */
export const COUNTED = ['open', 'passed', 'failed'] as const;

export type Counted = (typeof COUNTED)[number];

/** The user's choice ('' for all); without one, what is still open unless there is nothing, or the list is a manager's. */
export function shownStatus(list: InspectionList, chosen?: Counted | ''): Counted | '' {
  if (chosen !== undefined) return chosen;
  return list.manager_view || !list.inspections.some(({ status }) => status === 'open') ? '' : 'open';
}

export const withStatus = (inspections: readonly Inspection[], status: Counted | '') =>
  status ? inspections.filter(each => each.status === status) : inspections;

export function countsOf(inspections: readonly Inspection[]): Record<InspectionStatus, number> {
  const counts = { open: 0, passed: 0, failed: 0, cancelled: 0, na: 0 };
  for (const { status } of inspections) counts[status]++;
  return counts;
}

/** By their project; 0 holds those outside projects. */
export const byProject = (inspections: readonly Inspection[]) =>
  groupedBy(inspections, ({ project_id }) => project_id || 0);

/** What failed and is being inspected once more. */
export const repeatedIds = (inspections: readonly Inspection[]) =>
  new Set(inspections.flatMap(({ status, reinspect_of }) => (status === 'open' && reinspect_of ? [reinspect_of] : [])));

export function statusTone({ status, due_on }: Pick<Inspection, 'status' | 'due_on'>, today: string): string {
  if (status === 'passed') return 'done';
  if (status === 'failed') return 'late';
  if (status === 'cancelled') return 'mut';
  return due_on && due_on < today ? 'bad' : 'prog';
}

const MANAGERS = ['admin', 'management', 'quality_manager', 'project_manager'];

type Shown = Pick<InspectionsHost, 'pid' | 'isMine' | 'area' | 'data'>;

/** The text that says what the list holds. */
export function leadKey({ pid, isMine, area, data: { role } }: Shown): string {
  if (area) return `in.lead_${area}`;
  if (!pid && !isMine && MANAGERS.includes(role)) return 'in.mgr_lead';
  return role === 'hse_officer' ? 'in.hse_lead' : 'in.lead';
}

/** Samples are picked for a whole project. */
export const hasSamples = ({ pid, isMine, area, data: list }: Shown) =>
  !!list.can_sample && pid > 0 && !area && !isMine;
