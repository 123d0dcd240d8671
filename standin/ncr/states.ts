import type { NcrState } from '@/features/ncr/records';
import { stamp } from '../days';
import { askNoMore } from '../parts/fieldReports';
import { refuse } from '../protocol';
import { inspections } from '../quality/inspections';
import { textIn } from '../texts/serverTexts';
import { readFigure } from '../words';
import { forgetNcr, isOpen, type Ncr } from './ncrs';
import { reportOf } from './ofReports';
import { lastStage, noRepair } from './records';
import { askForCheck, askForClosing, askForRepair, isFinished, note, type Visit } from './visit';

const STATES = ['open', 'in_fix', 'verified', 'closed', 'void'] satisfies NcrState[];

/** Moves a record and sets its stamps; those of later states go when it is handed back. */
export function moveTo(visit: Visit, to: NcrState, auto?: boolean) {
  const { user, ncr } = visit;
  const from = ncr.status;
  if (from === to) return;
  const at = stamp();
  ncr.status = to;
  if (isFinished(ncr)) forgetNcr(visit.state, visit.pid, ncr);
  if (ncr.src === 'fr' && !isOpen(ncr)) askNoMore(visit.state, visit.pid, reportOf(ncr));
  if (to === 'void') {
    note(visit, 'void', '', ncr.void_reason);
    return;
  }
  note(visit, 'status', from, to, auto);
  if (to === 'closed') {
    if (from !== 'verified') note(visit, 'skip_verify');
    Object.assign(ncr, { closed_at: at, closed_by: user.name });
    return;
  }
  Object.assign(ncr, { closed_at: undefined, closed_by: undefined });
  const isBack = STATES.indexOf(to) < STATES.indexOf(from);
  if (to === 'verified' && !isBack) {
    Object.assign(ncr, { verified_at: at, verified_by: user.name });
    askForClosing(visit);
  }
  if (to !== 'verified' && isBack) {
    const left = ncr.parts.filter(({ chk_at }) => !chk_at);
    // Their acceptance may have been taken back alone.
    const areRepaired = left.length > 0 && left.every(({ stage }) => stage >= lastStage(ncr));
    if (areRepaired) askForCheck(visit);
    else askForRepair(visit);
    Object.assign(ncr, { fix_at: undefined, fix_by: undefined, verified_at: undefined, verified_by: undefined });
    // What was checked before proves nothing of the next repair.
    Object.assign(ncr, { verify_insp_id: undefined, verify_note: undefined });
    // Nor is it done any more where it was reported.
    Object.assign(ncr, {
      src_done: undefined,
      src_done_at: undefined,
      src_done_by: undefined,
      src_done_note: undefined,
    });
  }
}

/**
 * The first part that goes on begins the repair. Once all are accepted the record is verified, and no longer when one of
 * them isn't.
 */
export function reckon(visit: Visit) {
  const { ncr } = visit;
  const { status, parts } = ncr;
  const areDone = parts.length > 0 && parts.every(({ chk_at }) => chk_at);
  const isBegun = parts.some(({ stage, chk_at }) => stage > 0 || chk_at);
  if (isOpen(ncr) && areDone) moveTo(visit, 'verified', true);
  else if (status === 'verified' && parts.length && !areDone) moveTo(visit, 'in_fix', true);
  else if (status === 'open' && isBegun) moveTo(visit, 'in_fix', true);
}

/** The parts of a record that is handed back are to be done again. */
function repairAgain({ user, ncr }: Visit) {
  const stage = ncr.status === 'open' ? 0 : lastStage(ncr) - 1;
  for (const part of ncr.parts.filter(({ chk_at }) => chk_at || !stage)) {
    Object.assign(part, {
      stage,
      chk_at: undefined,
      chk_by: undefined,
      chk_note: undefined,
      at: stamp(),
      by: user.name,
    });
  }
}

const FIELDS = ['root_cause', 'responsible', 'due_on', 'corrective', 'preventive'] as const;

type Body = { [field in (typeof FIELDS)[number]]?: string } & {
  status: NcrState;
  cost?: string;
  void_reason?: string;
  verify_insp_id?: number;
  verify_note?: string;
  category?: string;
  cause_name?: string;
  dtype?: string;
  descr?: string;
  area_sel?: Ncr['area_sel'];
};

/** What the history doesn't tell; left out, it stays. */
const QUIET = ['category', 'cause_name', 'dtype', 'area_sel', 'verify_note'] as const;

/**
 * Takes everything as meant: what is missing was emptied, and a record that somebody has closed meanwhile is opened
 * again by the state that an old form sends.
 */
export function save(visit: Visit, body: Body) {
  const { user, ncr, rights } = visit;
  const text = (key: string) => textIn(user.lang, key);
  const { status } = body;
  if (!STATES.includes(status)) refuse('Geçersiz durum.');
  if (ncr.status === 'void') refuse(text('ncr.read_only'), 403);
  const isEnd = status === 'void' || (STATES.indexOf(status) > STATES.indexOf(ncr.status) && status !== 'in_fix');
  if (isEnd && !rights.can_manage) refuse('Bu işlem için yetkiniz yok.', 403);
  if (status === 'void' && !body.void_reason?.trim()) refuse(text('ncr.d1_need_void'));
  if (status === 'closed' && !(body.root_cause && body.corrective?.trim())) refuse(text('ncr.need_close'));
  const cost = figureOf(visit, body.cost);

  // Several parts have a page of their own for what they cost.
  if (!ncr.stages) change(visit, 'cost', cost);
  const before = ncr.responsible;
  for (const field of FIELDS) change(visit, field, body[field] ?? '');
  if (ncr.responsible !== before && isOpen(ncr)) askForRepair(visit);
  for (const field of QUIET) if (body[field] !== undefined) Object.assign(ncr, { [field]: body[field] });
  if (ncr.src === 'fr' && body.descr !== undefined) ncr.descr = body.descr;
  if (ncr.cause_name || (ncr.category ?? 'internal') !== 'internal') ncr.stages ??= noRepair();
  if (status === 'void') ncr.void_reason = body.void_reason;
  const isBack = STATES.indexOf(status) < STATES.indexOf(ncr.status);
  moveTo(visit, status);
  if (isBack && isOpen(ncr)) repairAgain(visit);
  const proof = body.verify_insp_id;
  if (proof !== undefined && proof !== (ncr.verify_insp_id ?? 0)) {
    ncr.verify_insp_id = proof;
    note(visit, 'verify', '', proofsOf(visit).find(({ id }) => id === proof)?.seq);
  }
}

/** The checks that a part has passed since: one of them can prove that it is repaired. */
export const proofsOf = ({ state, pid, ncr }: Pick<Visit, 'state' | 'pid' | 'ncr'>) =>
  inspections(state, pid).filter(
    ({ status, target_kind, target_id, done_at = '' }) =>
      status === 'passed' && target_kind === ncr.unit_kind && target_id === ncr.unit_id && done_at > ncr.created_at,
  );

function change(visit: Visit, field: (typeof FIELDS)[number] | 'cost' | 'rate_eur' | 'hours_manual', value: unknown) {
  const { ncr } = visit;
  const before = ncr[field] ?? '';
  if (before !== (value ?? '')) note(visit, field, before, (value ?? '') as string | number);
  Object.assign(ncr, { [field]: value });
}

/** An empty text is no figure. */
function figureOf({ user }: Visit, typed = '') {
  const value = typed.trim() ? readFigure(user.lang, typed.trim()) : undefined;
  if (Number.isNaN(value)) refuse(textIn(user.lang, 'ncr.bad_figure'));
  return value;
}

/** What the repairer writes; done, somebody must look at it. */
export function saveFix(visit: Visit, { note: words, done }: { note: string; done: 0 | 1 }) {
  const { user, ncr } = visit;
  if (done && !words.trim()) refuse(textIn(user.lang, 'ncr.fix_need'));
  if (ncr.fix_note !== words) note(visit, 'fix_note');
  ncr.fix_note = words;
  if (!done) return;
  Object.assign(ncr, { fix_at: stamp(), fix_by: user.name });
  note(visit, 'fix_done');
  // Nobody has pressed that the repair begins.
  if (ncr.status === 'open') moveTo(visit, 'in_fix', true);
}

type Extra = { in_report?: 0 | 1; hours_manual?: string; rate_eur?: string; cost?: string };

export function saveExtra(visit: Visit, { in_report, ...costs }: Extra) {
  if (in_report !== undefined) visit.ncr.in_report = Boolean(in_report);
  if (costs.cost === undefined) return;
  const [hours, rate, cost] = [costs.hours_manual, costs.rate_eur, costs.cost].map(typed => figureOf(visit, typed));
  change(visit, 'hours_manual', hours ?? 0);
  change(visit, 'rate_eur', rate);
  change(visit, 'cost', cost);
}
