import type { Context } from 'hono';
import type {
  AwCheckKey,
  AwReport,
  AwReportBody,
  AwReportList,
  AwReportRow,
  AwReportSaved,
} from '@/features/work/board/records';
import { today } from '../../days';
import { findingOf, raise } from '../../ncr/ncrs';
import { type Env, refuse } from '../../protocol';
import { textIn } from '../../texts/serverTexts';
import { isNamed } from '../../users/names';
import { type Visit, visit } from '../rights';
import { CHECK_KEYS, CHECKS } from './checks';
import { historyOf } from './ncrs';
import { boardParts, pieceIn } from './parts';
import type { StoredReport } from './records';
import { reports, resultOf } from './reports';
import { mendedWork } from './results';
import { mayCheck } from './rights';

/** Why a user can't change a report; empty when he can. */
function reasonAgainst(visitor: Visit, check: AwCheckKey, isLocked: boolean, report?: StoredReport) {
  if (isLocked) return 'locked';
  if (!mayCheck(visitor, check)) return 'quality';
  return report && !isNamed(visitor.user, report.by) && !mayCheck(visitor, 'kk') ? 'owner' : '';
}

/** `a=report` */
export function readReport(c: Context<Env>): AwReport {
  const visitor = visit(c);
  const { state, pid, steel, user } = visitor;
  const { key = '', k } = c.req.query();
  const check = checkIn(c.req.query('check'));
  const { part, piece } = pieceIn(visitor, key, Number(k));
  const report = reports(state, pid).get(`${key}|${k}|${check}`);
  const { items, short } = CHECKS[check];
  const why_ro = reasonAgainst(visitor, check, piece.locked === true, report);
  return {
    report,
    edit: !why_ro,
    why_ro,
    short: report?.isShort ?? !piece.smp,
    short_idx: short,
    items_n: items.length,
    groups: Object.fromEntries(items.flatMap((group, i) => (group ? [[i, group]] : []))),
    sample: piece.smp,
    stage: steel.stages.find(({ code }) => String(code) === part.stage)?.name ?? part.stage,
    part: [part.no, part.name].filter(Boolean).join(' · '),
    pos: piece.pos,
    today: today(),
    me: user.name,
  };
}

const checkIn = (check = '') => (check in CHECKS ? (check as AwCheckKey) : refuse('Bulunamadı.', 404));

/** `a=report_save`: a rejection opens a non-conformance. */
export async function saveReport(c: Context<Env>): Promise<AwReportSaved> {
  const visitor = visit(c);
  const { state, pid, user } = visitor;
  const { key, k, ...body } = await c.req.json<AwReportBody>();
  const check = checkIn(body.check);
  const { part, piece } = pieceIn(visitor, key, k);
  const all = reports(state, pid);
  const place = `${key}|${k}|${check}`;
  const old = all.get(place);
  const wasMended = mendedWork(state, pid).has(`${part.id}|${k}|${check}`);
  if (reasonAgainst(visitor, check, piece.locked === true, old)) refuse('Bu rapor değiştirilemez.', 403);
  if (!body.date || body.date > today()) refuse('Bu gün henüz gelmedi.');

  const isShort = old?.isShort ?? !piece.smp;
  const res = resultOf(body, isShort);
  all.set(place, { ...body, res, isShort, by: old?.by ?? user.name });
  if (res !== 'ret' || (old?.res === 'ret' && !wasMended)) return { res };
  const rejected = Object.keys(body.items).filter(item => body.items[item] === 'ret');
  const failures = rejected.map(item => textIn(user.lang, `hg.ck.${check}.${item}`));
  const ncr = raise(state, pid, {
    unit_kind: part.kind,
    unit_id: part.id,
    label: piece.pos,
    descr: [findingOf(user.lang, failures), body.note].filter(Boolean).join(' · '),
    created_by: user.name,
    piece: { ...historyOf(piece, check), at: 'shop', photos: body.photos },
  });
  return { res, ncr: { no: ncr.code } };
}

/** `a=list&v=mine` */
export const listOwnReports = (visitor: Visit): AwReportList => ({
  rows: listReports(visitor).rows.filter(({ by }) => by === visitor.user.name),
});

/** `a=list&v=all` */
export function listReports(visitor: Visit): AwReportList {
  const { state, pid, user } = visitor;
  const all = reports(state, pid);
  const rows = boardParts(visitor).flatMap(({ key, rows }) =>
    rows.flatMap(({ k, pos, smp, locked }) =>
      CHECK_KEYS.flatMap((check): AwReportRow[] => {
        const report = all.get(`${key}|${k}|${check}`);
        if (!report) return [];
        const { res, by, date, photos } = report;
        const row = { key, k, check, pos, smp, locked, res, by, date, photos: photos.length, mine: isNamed(user, by) };
        return [row];
      }),
    ),
  );
  return { rows: rows.sort((a, b) => ((a.date ?? '') < (b.date ?? '') ? 1 : -1)) };
}
