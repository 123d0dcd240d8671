import type { MissingList, RequestState } from '@/features/purchasing/missing/records';
import { stamp } from '../days';
import { tell } from '../notifications/deeds';
import { askNoMore, fieldReports, type StoredReport } from '../parts/fieldReports';
import { type Actions, projectId, refuse } from '../protocol';
import { changeItems } from '../shipping/content';
import { describer } from '../shipping/describe';
import { loadOf } from '../shipping/shipments';
import type { State } from '../state';
import { purchases } from './purchases';
import type { Purchase } from './records';
import { mayAsk } from './rights';

const STATES: Record<Purchase['st'], RequestState> = {
  req: 'requested',
  quote: 'requested',
  appr: 'approved',
  ord: 'ordered',
  recv: 'delivered',
  rej: 'rejected',
  can: 'cancelled',
};

const isMissing = ({ category }: StoredReport) => category === 'missing';

/** What is there doesn't go on missing from its delivery; what was reported of the same part by another report does. */
function endShortage(state: State, pid: number, { load, unit, qty }: StoredReport) {
  if (!load) return;
  const { missing } = loadOf(state, pid, load);
  const left = (missing.get(unit) ?? 0) - (qty ?? Infinity);
  if (left > 0.0005) return missing.set(unit, left);
  missing.delete(unit);
  changeItems(state.steel(pid), load, unit, item => Object.assign(item, { recv_status: 'ok' }));
}

/** `/api/ncr.php`: what people have reported as missing, and the requests that are to bring it. */
export const missing: Actions = {
  missing_list(c): MissingList {
    const { state, user } = c.var;
    const pid = projectId(c);
    const { describe } = describer({ state, pid, steel: state.steel(pid) });
    const rows = purchases(state, pid);
    const numbers = new Map(rows.map(row => [row.no, row]));
    // The latest counts.
    const requests = new Map(rows.map(row => [row.source_ref, row]));
    return {
      can: mayAsk(state, user, pid),
      missing: fieldReports(state, pid)
        .filter(isMissing)
        .map(({ id, unit, body, qty, created_at, created_by, status, done_note, pr_ref }) => {
          const [kind, part = ''] = unit.split(':');
          const row = numbers.get(pr_ref?.trim() ?? '') ?? requests.get(`fr:${id}`);
          const { label, name } = describe(unit);
          return {
            id,
            project_id: pid,
            label,
            name,
            part_url: kind === 'std' ? null : `/part.php?pid=${pid}&kind=${kind}&id=${part}`,
            descr: body,
            qty,
            created_at,
            created_by,
            status: status === 'done' ? 'done' : 'open',
            done_note,
            pr: row && { id: row.id, code: row.no, status: STATES[row.st] },
            pr_ref,
          };
        }),
    };
  },
  async missing_save(c) {
    const { state, user } = c.var;
    const pid = projectId(c);
    if (!mayAsk(state, user, pid)) refuse('p5.err.perm', 403);
    const { id, pr_ref, close, note } = await c.req.json<{ id: number; pr_ref?: string; close?: 1; note?: string }>();
    const report =
      fieldReports(state, pid).find(each => each.id === id && isMissing(each)) ?? refuse('Bulunamadı.', 404);
    if (pr_ref !== undefined) report.pr_ref = pr_ref;
    // A phone that never heard the answer asks again.
    if (close && report.status !== 'done') {
      Object.assign(report, { status: 'done', done_note: note, done_at: stamp(), done_by: user.name });
      endShortage(state, pid, report);
      askNoMore(state, pid, report);
      tell(state, {
        by: user.name,
        people: [report.created_by],
        type: 'defect',
        title: ['Eksik parça geldi', 'Fehlendes ist da', 'What was missing is here'],
        body: [report.body, note].filter(Boolean).join(' · '),
        pid,
        route: `/purchasing.php?pid=${pid}`,
      });
    }
    return { ok: true };
  },
};
