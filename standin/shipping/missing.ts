import { stamp } from '../days';
import { dropOfReport } from '../ncr/ofReports';
import { addDefect, fieldReports, type StoredReport } from '../parts/fieldReports';
import { isUnderWay, purchases } from '../purchasing/purchases';
import { tellFound } from '../purchasing/told';
import type { Account, State } from '../state';

/** Where a defect of a delivery belongs. */
type Delivery = { state: State; pid: number; user: Account };

type Fault = { load: string; key: string; qty: number | null; category: 'missing' | 'damage'; body: string };

/** What didn't arrive, or not whole, is a defect like one that is reported on the part's own page. */
export function reportFault({ state, pid, user }: Delivery, { key, ...fault }: Fault) {
  const who = { created_at: stamp(), created_by: user.name };
  return addDefect(state, pid, { ...fault, unit: key, photos: [], ...who });
}

/** Whoever is to buy what was missing learns that it has come. */
function tellBuyer({ state, pid, user }: Delivery, { id }: Pick<StoredReport, 'id'>) {
  const row = purchases(state, pid).findLast(({ source_ref }) => source_ref === `fr:${id}`);
  if (row && isUnderWay(row)) tellFound({ state, user, row });
}

/** The receipt was taken back; or what was missing of a part has come after all, which mends no damage. */
export function settleFaults(delivery: Delivery, load: string, done_note: string, key?: string) {
  const { state, pid, user } = delivery;
  for (const report of fieldReports(state, pid)) {
    if (report.load !== load || report.status === 'done') continue;
    if (key && (report.unit !== key || report.category !== 'missing')) continue;
    Object.assign(report, { status: 'done', done_at: stamp(), done_by: user.name, done_note });
    dropOfReport(state, pid, report, done_note);
    if (key) tellBuyer(delivery, report);
  }
}
