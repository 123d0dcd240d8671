import { fmtD } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { parse } from '@/core/server/request';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import type { HistoryLine } from '@/kit/History';
import type { NcrLogLine, NcrStage } from '../records';
import { APP_WORDS, type Words } from './names';
import { stageName } from './parts';

/** What a line of a record's history says. */
export function ncrLogText({ f, a, b }: NcrLogLine, words = APP_WORDS): string {
  const say: Say = (key, params = {}) =>
    words.text(key, Object.fromEntries(Object.entries(params).map(([name, value]) => [name, String(value ?? '')])));
  const event = EVENTS.get(f);
  if (event) return event(say, { a, b, words });
  const value = (given: unknown) => (isSet(given) ? (VALUES.get(f)?.(given as string, words) ?? given) : '—');
  return `${say(FIELDS.get(f) ?? f)}: ${say('ncr.d1_chg', { a: value(a), b: value(b) })}`;
}

type Say = (key: string, params?: Record<string, unknown>) => string;
type Values = Pick<NcrLogLine, 'a' | 'b'> & { words: Words };

/** What a line holds as JSON; nothing when it can't be read. */
const details = (json: unknown) => (parse(String(json)) ?? {}) as Record<string, unknown>;

const EVENTS = new Map<string, (say: Say, values: Values) => string>([
  ['created', say => say('ncr.log.created')],
  ['fix_note', say => say('ncr.log.fix_note')],
  ['fix_done', say => say('ncr.log.fix_done')],
  ['photo', (say, { b }) => say('ncr.log.photo', { n: b })],
  ['fix_photo', (say, { b }) => say('ncr.log.fix_photo', { n: b })],
  ['skip_verify', say => say('ncr.skip_verify')],
  ['reinsp', (say, { a, b }) => say('ncr.log.reinsp', { a, b })],
  ['void', (say, { b }) => say('ncr.d1_log_void', { r: b })],
  ['verify', (say, { b }) => (b ? say('ncr.d1_log_verify', { n: b }) : say('ncr.d1_log_verify0'))],
  ['corrective', say => `${say('ncr.corrective')} ${say('ncr.log.changed')}`],
  ['preventive', say => `${say('ncr.preventive')} ${say('ncr.log.changed')}`],
  ['followers', (say, { b }) => say('ncr.log.fol', { n: b })],
  [
    'parts_add',
    (say, { a, b }) => dotted(say('ncr.log.p_add', { n: a }), toNumber(b) && say('ncr.log.p_add_w', { n: b })),
  ],
  ['parts_ok', (say, { a, b }) => say('ncr.log.p_ok', { n: a, p: b })],
  ['parts_rej', (say, { a, b }) => say('ncr.log.p_rej', { n: a, p: details(b).p, t: details(b).n })],
  ['parts_move_in', (say, { a, b }) => say('ncr.log.p_mvin', { n: a, c: details(b).from, p: details(b).p })],
  ['parts_move_out', (say, { a, b }) => say('ncr.log.p_mvout', { n: a, c: details(b).to, p: details(b).p })],
  ['parts_check', (say, { a, b }) => say(String(b) === '1' ? 'ncr.log.p_chk' : 'ncr.log.p_unchk', { n: a })],
  ['parts_stage', (say, { a, b, words }) => say('ncr.log.p_stage', { n: a, s: stageName(details(b), words) })],
  ['parts_remove', (say, { a }) => say('ncr.log.p_rem', { n: a })],
  ['part_photo', (say, { a, b }) => say('ncr.log.p_photo', { n: a, p: b })],
  ['part_photo_a', (say, { a, b }) => say('ncr.log.p_photo_a', { n: a, p: b })],
  ['part_qty', (say, { a, b }) => say('ncr.log.p_qty', { p: b, n: a || say('ncr.p_qty_all') })],
  ['part_note', (say, { b }) => say('ncr.log.p_note', { p: b })],
  ['stages', (say, { b, words }) => `${say('ncr.log.stages')}: ${stageNames(b, words)}`],
  ['claim', (say, { a }) => say('ncr.ek_ref', { n: a })],
  ['ncr_no', (say, { a, b }) => (b ? say('ncr.log.no', { a, b }) : say('ncr.log.no_free', { a }))],
]);

const stageNames = (json: unknown, words: Words) =>
  dotted(...Object.values(details(json)).map(stage => stageName(stage as NcrStage, words)));

/** The names of changed fields. */
const FIELDS = new Map([
  ['status', 'ncr.status'],
  ['root_cause', 'ncr.root_cause'],
  ['responsible', 'ncr.col.resp'],
  ['due_on', 'ncr.due'],
  ['cost', 'ncr.k_cost'],
  ['hours_manual', 'ncr.c_man'],
  ['rate_eur', 'ncr.c_rate'],
]);

const VALUES = new Map<string, (value: string, words: Words) => string>([
  ['status', (state, { text }) => text(`ncr.st.${state}`)],
  ['root_cause', (cause, { text }) => text(`ncr.rc.${cause}`)],
  ['due_on', fmtD],
  ['cost', cost => money(cost)],
]);

/** What the company spends is nobody else's business. */
export const isCostLine = ({ f }: NcrLogLine) => ['cost', 'hours_manual', 'rate_eur'].includes(f);

/** It was taken back to an earlier step after its repair had been proven. */
export const isStepBack = ({ f, a, b }: NcrLogLine) =>
  f === 'status' && ['verified', 'closed'].includes(String(a)) && ['open', 'in_fix'].includes(String(b));

/** For the record's history: the latest first. */
export const logLines = (log: readonly NcrLogLine[]): HistoryLine[] =>
  log.toReversed().map(line => ({
    what: ncrLogText(line) + (line.auto ? ` (${wt('ncr.log.auto')})` : ''),
    who: line.by,
    when: line.at,
    isBad: isStepBack(line),
  }));
