import { type Inspection, type InspectionList, type InspectionStatus, readInspectionList } from '../records';
import { numberOf } from './names';

/**
 * What has become of several inspections that were sent twice: a first try may have stored them although its answer was
 * lost, and the server leaves them out of the second.
 */
export function outcome(sent: readonly Inspection[], reply: Partial<InspectionList>, status: InspectionStatus) {
  const { inspections } = readInspectionList(reply);
  const stored = new Set(inspections.flatMap(each => (each.status === status ? each.id : [])));
  const left = sent.filter(({ id }) => !stored.has(id));
  return { n: sent.length - left.length, skipped: left.map(numberOf) };
}
