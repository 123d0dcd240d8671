import type { Context } from 'hono';
import type {
  InspectionItem,
  InspectionResultBody,
  InspectionResultItem,
  InspectionResultReply,
  MeasuringConditions,
} from '@/features/quality/records';
import { stamp } from '../days';
import { ncrs, raiseOfCheck } from '../ncr/ncrs';
import { judgeRepair } from '../ncr/proof';
import { type Env, refuse } from '../protocol';
import type { Account, State } from '../state';
import { textIn } from '../texts/serverTexts';
import { findingsOf } from './findings';
import { ask, askNoMore } from './followUp';
import { inspections } from './inspections';
import { type Check, listOf } from './list';
import { finishedPieces, passQuality, unitOf } from './qualityStep';
import type { Audit, Inspection } from './records';
import { isInspector } from './rights';
import { neededBy, stageName, stagesOf } from './stages';
import { chosen, ownCheck } from './start';

/** `a=result`. The same result sent again gets the same answer. */
export async function saveResult(c: Context<Env>): Promise<object> {
  const { state, user } = c.var;
  const { mine, ...body } = await c.req.json<InspectionResultBody>();
  const { id, client_key } = body;
  const { check, pid } = ownCheck(c, each =>
    id ? each.check.id === id : !!client_key && each.check.client_key === client_key,
  );
  const text = JSON.stringify(body);
  if (check.sent?.body !== text) {
    if (check.status !== 'open') refuse(textIn(user.lang, 'in.closed'), 409);
    if (!('is_area' in check) && !body.result) refuse('Geçti ya da Kaldı seçin.');
    const checklist = body.checklist.map((item, i) => answered(state, item, check.checklist[i]));
    close(check, user, { ...body, checklist });
    const reply = 'is_area' in check ? audited(state, pid, check) : inspected(state, user, pid, check, body);
    check.sent = { body: text, reply };
  }
  const reply = check.sent?.reply ?? {};
  return c.req.query('lite') ? reply : { ...listOf(c, mine), ...reply };
}

/** An item with its answer. It keeps its wording and its photos. */
function answered(state: State, sent: InspectionResultItem, stored?: InspectionItem): InspectionItem {
  const { ok = null, na = false, value, note, to, owner_user_id, due_on, hse } = sent;
  const number = value === null || value === '' ? Number.NaN : Number(value);
  const owner = state.users.find(({ id }) => id === owner_user_id);
  return {
    ...(stored ?? { text: sent.text }),
    ok: na ? null : ok,
    na,
    photos: stored?.photos ?? [],
    ...(stored?.meas && { value: Number.isNaN(number) ? null : number }),
    ...(ok === false && !na && { note, to, owner_user_id: owner?.id, owner_name: owner?.name, due_on, hse }),
  };
}

type Result = {
  checklist: InspectionItem[];
  note?: string;
  performed_at?: string;
  meas?: MeasuringConditions;
};

/** Writes down who has looked at it, and when. The clock of a phone may be ahead. */
function close(check: Check, { name }: Account, { checklist, note = '', performed_at, meas }: Result) {
  const now = stamp();
  const done_at = performed_at && performed_at < now ? performed_at : now;
  const outcome = { done_by: name, done_at, done_entered_at: now, result_note: note.trim() };
  Object.assign(check, { checklist, ...outcome, ...(meas && Object.keys(meas).length && { meas }) });
}

function audited(state: State, pid: number, check: Audit): InspectionResultReply {
  const isFailed = check.checklist.some(({ ok }) => ok === false);
  check.status = isFailed ? 'failed' : 'passed';
  askNoMore(state, check);
  return { status: check.status, ...findingsOf(state, pid, check) };
}

type PartResult = Pick<InspectionResultBody, 'result' | 'failure_type' | 'responsible'>;

/** What becomes of a part: a fault opens a non-conformance, a good one goes on to the next stage. */
export function inspected(
  state: State,
  user: Account,
  pid: number,
  check: Inspection,
  { result, failure_type, responsible }: PartResult,
): InspectionResultReply {
  // The sample's are made of the checks as they stand: this one is to open its own.
  ncrs(state, pid);
  check.status = result === 'failed' ? 'failed' : 'passed';
  askNoMore(state, check);
  judgeRepair(state, user, pid, check);
  if (check.status === 'passed') {
    check.pieces = finishedPieces(state, pid, check);
    const next = openNext(state, pid, check);
    return {
      kal: passQuality(state, user, pid, check),
      next: next && { stage: stageName(next.stage, user.lang), seq: next.seq },
    };
  }
  Object.assign(check, { failure_type, responsible });
  raiseOfCheck(state, pid, check);
  return { kal: passQuality(state, user, pid, check), hse_incident_id: findingsOf(state, pid, check).hse_incident_id };
}

/** Where the plan says so, a stage that is passed opens the next one, if the part needs it. */
function openNext(state: State, pid: number, check: Inspection) {
  const { stage, target_kind, target_id, target_label } = check;
  if (!stage?.auto_next) return null;
  const stages = stagesOf(state, pid);
  const next = stages[stages.findIndex(({ key }) => key === stage.key) + 1];
  if (!next || !neededBy(unitOf(state, pid, check), [next]).length) return null;
  const isKnown = inspections(state, pid).some(
    each => each.target_id === target_id && each.stage_key === next.key && /open|passed/.test(each.status),
  );
  return isKnown ? null : ask(state, pid, next, { target_kind, target_id, target_label });
}

type Bulk = { ids: number[]; photos: string[]; note: string; meas: MeasuringConditions; mine: boolean };

/** `a=bulk_pass`: hold points are recorded one by one. */
export async function passMany(c: Context<Env>) {
  const { state, user } = c.var;
  const { ids, photos, note, meas, mine } = await c.req.json<Bulk>();
  const skipped: string[] = [];
  let [n, next] = [0, 0];
  for (const { check, pid } of chosen(c, ids)) {
    const isReady = check.status === 'open' && isInspector(user, check);
    if ('is_area' in check || !isReady || check.stage?.point === 'H') {
      skipped.push(`D-${check.seq}`);
      continue;
    }
    passAll(check, user, { photos, note, meas });
    if (inspected(state, user, pid, check, { result: 'passed' }).next) next++;
    n++;
  }
  return { ...listOf(c, mine), n, skipped, next };
}

/** Records a check without its items. What can be said without measuring is in order if the part is. */
export function passAll(
  check: Inspection,
  user: Account,
  { photos, ...rest }: Pick<Bulk, 'photos' | 'note' | 'meas'>,
  isGood = true,
) {
  const checklist = check.checklist.map(item => ({ ...item, ok: item.meas || !isGood ? null : true }));
  close(check, user, { ...rest, checklist });
  check.photos = [...new Set([...check.photos, ...photos])];
}
