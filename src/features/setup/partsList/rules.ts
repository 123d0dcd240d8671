import { clientKey } from '@/core/clientKey';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { amountParse, numCheck } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { BomFields, BomLine, BomRecord, BomReply, BomSetup, BomStage } from './records';

/** A line that is being typed. */
export type BomDraft = BomFields & {
  key: string;
  /** What the server said about it, and the fields that it means. */
  err: string;
  errf: string[];
};

/**
 * Lines that were sent without an answer. What was there before is no sign of them: the ids of lines that looked the same
 * when the list was read, and those that were saved `since`.
 */
export type Tried = { rows: BomDraft[]; known: BomLine['id'][]; since: readonly BomDraft[] };

export const NEW = '+';

export const mayWrite = ({ project, perm }: BomSetup, { can }: BomRecord) =>
  project.durum !== 'tamamlandi' && perm.bom === 'w' && can;

export const isFilled = ({ no, name, amount }: BomFields) => !!(no || name || amount);

/** An empty line. Most are like the one before: of the same stage and type. */
export function rowAfter(last: BomDraft | undefined, { stages, types }: BomRecord): BomDraft {
  const { stage = stages[0]?.code ?? '', stage_name = '', type = '' } = last ?? {};
  return {
    key: clientKey(),
    stage,
    stage_name,
    type: type || (types[0]?.key ?? ''),
    no: '',
    name: '',
    qty: '1',
    amount: '',
    profile: '',
    rev: '',
    err: '',
    errf: [],
  };
}

/** New stages that exist by now. */
export const inStages = (rows: readonly BomDraft[], stages: readonly BomStage[]) =>
  rows.map(row => {
    const made = row.stage === NEW && stages.find(({ name }) => name === row.stage_name.trim());
    return made ? { ...row, stage: made.code, stage_name: '' } : row;
  });

export function checkNumbers(rows: readonly BomDraft[]) {
  const fields = ['qty', 'amount'] as const;
  const part = rows.find(({ qty }) => (amountParse(qty) ?? 0) % 1 > 0);
  if (part) throw new Error(t('Yalnız tam adet: {n}', { n: part.no || part.name }));
  numCheck(
    rows.flatMap(row => fields.map(name => [`${row.no || row.name} › ${wt(`kur.bom.${name}`)}`, row[name]] as const)),
    amountParse,
  );
}

/** As the server takes them: numbers with a point. */
export const bomPayload = (rows: readonly BomDraft[]): { rows: BomFields[] } => ({
  rows: rows.map(({ key, err, errf, ...line }) => ({
    ...line,
    qty: String(amountParse(line.qty) ?? ''),
    amount: String(amountParse(line.amount) ?? ''),
  })),
});

/** An answer that says of each line at most one thing. */
export function isAnswer({ saved, errors }: Partial<BomReply>, count: number) {
  if (!Array.isArray(saved) || !Array.isArray(errors)) return false;
  const isPlace = (i: number) => Number.isInteger(i) && i >= 0 && i < count;
  return (
    saved.every(isPlace) && errors.every(({ i, msg }) => isPlace(i) && typeof msg === 'string' && !saved.includes(i))
  );
}

/** What is left to type once these were sent. Empty lines go too. */
export function rowsLeft(rows: readonly BomDraft[], sent: readonly BomDraft[], { saved, errors }: BomReply) {
  const gone = new Set(saved.map(i => sent[i]?.key));
  const faults = new Map(errors.map(({ i, msg, f }) => [sent[i]?.key, { err: msg, errf: f ?? [] }]));
  return rows
    .filter(({ key }) => !gone.has(key))
    .map(row => ({ ...row, err: '', errf: [], ...faults.get(row.key) }))
    .filter(row => isFilled(row) || row.err);
}

/** A server may send the mark "101" as a number, and an empty text as null. */
const isText = (value: unknown, typed: string) => String(value ?? '').trim() === typed.trim();

const isLike = (line: BomLine, { no, name, profile, type, qty }: BomDraft) =>
  isText(line.code, no) &&
  isText(line.name, name) &&
  isText(line.note, profile) &&
  line.type_key === type &&
  toNumber(line.qty) === amountParse(qty);

/** Lines may be entered twice on purpose: these are no sign that a later try was stored. */
export const likeThese = (rows: readonly BomDraft[], lines: readonly BomLine[]) =>
  lines.filter(line => rows.some(row => isLike(line, row))).map(({ id }) => id);

/** The answer that a try never got, from the lines that are new since. */
export function answerFor(
  { rows, known, since }: Tried,
  lines: readonly BomLine[],
  now: readonly BomDraft[],
): BomReply {
  const before = new Set(known);
  const fresh = lines.filter(({ id }) => !before.has(id));
  const reply: BomReply = { saved: [], errors: [] };
  function isThere(row: BomDraft) {
    const at = isFilled(row) ? fresh.findIndex(line => isLike(line, row)) : -1;
    return at >= 0 && fresh.splice(at, 1).length > 0;
  }
  since.forEach(isThere);
  rows.forEach((row, i) => {
    if (!isThere(row)) return;
    const typed = now.find(({ key }) => key === row.key);
    if (!typed || isSame(typed, row)) reply.saved.push(i);
    else reply.errors.push({ i, msg: t('Önceki hâli kaydedilmiş. Tekrar kaydederseniz ikinci bir satır olur.') });
  });
  return reply;
}

/** How much a piece of a saved line is: in the unit of its type, else its weight. */
export function amountOf({ scope_qty, qty, unit, weight_unit_kg }: BomLine) {
  const all = toNumber(scope_qty);
  return all
    ? { value: all / Math.max(1, toNumber(qty)), digits: 2, unit }
    : { value: toNumber(weight_unit_kg), digits: 1, unit: 'kg' };
}
