import { stamp } from '../days';
import { dropOfReport } from '../ncr/ofReports';
import { addDefect, askNoMore, fieldReports, type StoredReport } from '../parts/fieldReports';
import { isUnderWay, purchases } from '../purchasing/purchases';
import { tellFound } from '../purchasing/told';
import type { Account, State } from '../state';

/** Where a defect of a delivery belongs. */
type Delivery = { state: State; pid: number; user: Account };

type Fault = { load: string; key: string; qty: number | null; category: 'missing' | 'damage'; body: string };

export const TAKEN_BACK = 'Teslim geri alındı';

/** What didn't arrive, or not whole, is a defect like one that is reported on the part's own page. */
export function reportFault({ state, pid, user }: Delivery, { key, ...fault }: Fault) {
  // A receipt may be taken back to enter it again: what the buyers were asked for then is not to be bought twice. What is
  // reported besides still is to be bought.
  const same = fieldReports(state, pid).filter(({ load, unit }) => load === fault.load && unit === key);
  const [before] = same.every(({ status }) => status === 'done') ? same : [];
  const pr_ref = fault.category === 'missing' && before?.done_note === TAKEN_BACK ? before.pr_ref : undefined;
  const who = { created_at: stamp(), created_by: user.name };
  return addDefect(state, pid, { ...fault, unit: key, photos: [], pr_ref, ...who });
}

/** Whoever is to buy what was missing learns that it has come. */
function tellBuyer({ state, pid, user }: Delivery, { pr_ref }: StoredReport) {
  const row = purchases(state, pid).find(({ no }) => no === pr_ref?.trim());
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
    askNoMore(state, pid, report);
    tellBuyer(delivery, report);
  }
}
