import type { Place } from './frontPage';
import { isSame, readsAs } from './isSame';
import { ownWork } from './session/ownWork';

/**
 * What a form remembers until its record has it. `useDraft` tells what happens, and each of these gives the next memory:
 *
 *     typed     his words stand over the record, whatever others save there; set back, they are forgotten
 *     laidOver  before a record is changed, it is read afresh: what others have written there, he has to see first
 *     sent      his words are on their way, and may arrive without an answer
 *     answered  they are stored, and forgotten; what he has typed since is a change to them
 *     shown     the page has the record: what reads the same there is forgotten
 *
 * Without an answer all stays as it is, and `waits`. Which fields are changed is noted nowhere: `changesIn` compares.
 */
export type Memory = {
  fields: Readonly<Record<string, Field>>;
  /** What the app proposed when he began: it stays as he has seen it. */
  proposed?: Values;
  /** Where he sends it again: the shell counts it, and leads there. */
  waits?: Place;
  /** Where he has pressed, until there is an answer. Should the app end before that, it waits there. */
  sentFrom?: Place;
  /** The record may have what he sent, though the page shows it as it was before. */
  isAhead?: boolean;
};

type Field = {
  value: unknown;
  /** What is no news to him: what stood there when he began, and then all that he has sent. */
  known: unknown[];
  /** When he began. */
  at?: number;
  /** Somebody else's, which has stopped a save: now he has read it. */
  seen?: unknown;
};

export type Entry = [name: string, Field];
export type Values = Record<string, unknown>;
type IsProposed = (name: string) => boolean;

/**
 * Lays a changed value over the stored one. `known` are those that are no news to the user. It is a clash where his change
 * would replace something else.
 */
export type Merge<Value> = (known: Value[], mine: Value, now: Value) => { value: Value; isClash: boolean };

/** By the fields' names. Without one, a value is replaced. */
export type Merging = Record<string, Merge<unknown> | undefined>;

export const NOTHING: Memory = { fields: {} };

/** What was set back before it was sent is no change. */
function holding(memory: Memory, fields: Entry[]): Memory {
  const own = fields.filter(([, { value, known }]) => known.length > 1 || !isSameField(value, known[0]));
  return own.length ? { ...memory, fields: Object.fromEntries(own) } : NOTHING;
}

export const noted = (memory: Memory, fields: Entry[]): Memory =>
  holding(memory, Object.entries({ ...memory.fields, ...Object.fromEntries(fields) }));

export const marked = (memory: Memory, marks: Omit<Partial<Memory>, 'fields'>): Memory =>
  memory === NOTHING ? NOTHING : { ...memory, ...marks };

export function typed(memory: Memory, change: Values, record: Values, isProposed: IsProposed): Memory {
  const before = begunWith(memory, record, isProposed);
  const fields = Object.entries(change).map(([name, value]): Entry => {
    return [name, { known: [before[name]], at: Date.now(), ...memory.fields[name], value }];
  });
  return noted({ ...memory, proposed: only(before, isProposed) }, fields);
}

export function laidOver({ fields }: Memory, names: string[], now: Values, merge: Merging = {}) {
  // Some of it may have been dropped meanwhile.
  const due = Object.entries(fields).filter(([name]) => names.includes(name));
  const laid = due.map(([name, field]) => {
    const lay = merge[name] ?? replace;
    const known = knownSince(field.known, lay, now[name]);
    // It may be gone there.
    const seen = 'seen' in field ? field.seen : known[0];
    const { value, isClash } = lay([...known, seen], field.value, now[name]);
    return { name, value, isClash, field: { ...field, known, ...(isClash && { seen: now[name] }) } };
  });
  return {
    due: laid.map(({ name, field }): Entry => [name, field]),
    changes: Object.fromEntries(laid.map(({ name, value }) => [name, value])),
    isClash: laid.some(({ isClash }) => isClash),
  };
}

export const sent = (memory: Memory, due: Entry[]): Memory =>
  noted(
    memory,
    due.map(([name, field]) => [name, { ...field, known: [...field.known, field.value] }]),
  );

/** `before` is the memory with which he pressed: what he has typed since waits at a place, if one is given. */
export function answered(memory: Memory, stored: Values, before: Memory, waitsAt?: Place): Memory {
  const left = Object.entries(memory.fields).flatMap(([name, field]): Entry[] => {
    if (!(name in stored)) return [[name, field]];
    return isSame(field.value, stored[name]) ? [] : [[name, { value: field.value, known: [stored[name]] }]];
  });
  const isNew = left.some(([name, { value }]) => name in stored || !isSame(value, before.fields[name]?.value));
  return holding({ ...memory, waits: isNew ? waitsAt : memory.waits }, left);
}

/** Otherwise it would be a change again once somebody else has written there. */
export const shown = (memory: Memory, stored: Values): Memory => holding(memory, changesIn(memory, stored));

/** Gives up all of it, or some fields. */
export const dropped = (memory: Memory, names?: readonly unknown[]): Memory =>
  holding(
    memory,
    Object.entries(memory.fields).filter(([name]) => names && !names.includes(name)),
  );

/**
 * What reads as stored is one, too, where something else may have reached the server. While a record is being loaded it has
 * no fields: nothing is stored then.
 */
export const changesIn = ({ fields, isAhead, sentFrom }: Memory, stored: Values): Entry[] =>
  Object.entries(fields).filter(([name, { value, known }]) => {
    const isSent = known.length > 1 && isSameField(value, known.at(-1));
    const isStored = name in stored && (isSent && !sentFrom ? readsAs : isSameField)(value, stored[name]);
    return !isStored || (isAhead && !isSent);
  });

/**
 * What others have written in changed fields. Not so what the user has sent himself, also where the server writes it in its
 * own way, such as a number.
 */
export function newsIn(changes: Entry[], stored: Values, merge: Merging = {}): Values {
  const news = changes.filter(([name, { known }]) => {
    const now = stored[name];
    const lay = typeof now === 'string' ? merge[name] : undefined;
    return !known.some(value => readsAs(value, now) || lay?.([], value, now).isClash === false);
  });
  return Object.fromEntries(news.map(([name]) => [name, stored[name]]));
}

/** The record with what was proposed when somebody began to change it. */
export const begunWith = ({ proposed = {} }: Memory, record: Values, isProposed: IsProposed): Values => ({
  ...record,
  ...only(proposed, isProposed),
});

const only = (values: Values, isMeant: IsProposed): Values =>
  Object.fromEntries(Object.entries(values).filter(([name]) => isMeant(name)));

export const valuesOf = (fields: Entry[]): Values =>
  Object.fromEntries(fields.map(([name, { value }]) => [name, value]));

const replace: Merge<unknown> = (known, mine, now) => ({
  value: mine,
  isClash: ![...known, mine].some(value => readsAs(value, now)),
});

/** What has arrived without an answer is what he goes on from: in a list, a row that he has set back since is a change. */
function knownSince(known: unknown[], lay: Merge<unknown>, now: unknown): unknown[] {
  const [began, ...sent] = known;
  const last = sent.at(-1);
  return sent.length && isSameField(lay([began, began], last, now).value, now) ? [last, ...known] : known;
}

/** What outlives the app has null where nothing was. */
const isSameField = (a: unknown, b: unknown) => isSame(a ?? null, b ?? null);

/** Earlier versions kept no more than the fields: the places were noted in each, and what was proposed was one. */
type Older = Record<string, Field & { waits?: Place }>;

function revived(kept: Memory | Older): Memory {
  const older = Object.entries(kept as Older);
  if (older.every(([, field]) => Array.isArray(field?.known))) {
    const proposed = Object.fromEntries(older.map(([name, { known }]) => [name, known[0]]));
    return holding({ ...NOTHING, proposed, waits: older.find(([, { waits }]) => waits)?.[1].waits }, older);
  }
  const { sentFrom, waits = sentFrom, fields = {}, ...memory } = kept as Memory;
  return holding({ ...memory, waits, fields }, Object.entries(fields));
}

/** By the form's key. */
export const drafts = ownWork(NOTHING, 'form', revived, ({ fields, waits }) => {
  // Codes and dates are one word.
  const isText = (value: unknown) => typeof value === 'string' && /\S\s+\S/.test(value);
  const text = Object.values(fields).find(({ value }) => isText(value))?.value as string | undefined;
  return waits ? { n: 1, ...waits, text } : null;
});
