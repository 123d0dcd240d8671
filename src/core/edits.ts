import type { Place } from './frontPage';
import { isSame } from './isSame';
import { ownWork } from './session/ownWork';

/**
 * What was typed, and the stored values that are no news to the user: the one he began with, and what he sent. `seen` has
 * stopped a save. `sentFrom` is where he has pressed for one that runs. Once nobody has answered that, he sends it again
 * where `waits` says. `isAhead`: the record may have what he sent, though the page shows it as it was before.
 */
export type Edit = {
  value: unknown;
  known: unknown[];
  at?: number;
  seen?: unknown;
  waits?: Place;
  sentFrom?: Place;
  isAhead?: boolean;
};
export type Edits = Record<string, Edit>;

export type Values = Record<string, unknown>;

/**
 * Lays a changed value over the stored one. `known` are those that are no news to the user. It is a clash where his change
 * would replace something else.
 */
export type Merge<Value> = (known: Value[], mine: Value, now: Value) => { value: Value; isClash: boolean };

/** Should the app end before the answer, it waits. Its page is loaded afresh then. */
const unanswered = (edits: Edits): Edits =>
  Object.fromEntries(
    Object.entries(edits).map(([name, { sentFrom, waits = sentFrom, isAhead, ...edit }]) => [name, { ...edit, waits }]),
  );

/** By the form's key. */
export const drafts = ownWork<Edits>({}, 'form', unanswered, edits => {
  const waiting = Object.values(edits).filter(({ waits }) => waits);
  // Codes and dates are one word.
  const texts = waiting.flatMap(({ value }) => (typeof value === 'string' && /\S\s+\S/.test(value) ? value : []));
  return waiting[0]?.waits ? { n: 1, ...waiting[0].waits, text: texts[0] } : null;
});

/** What the app has proposed is no change. What was sent and then changed back may be one. */
export const isBegun = (edits: Edits) =>
  Object.values(edits).some(({ value, known }) => known.length > 1 || !isSameField(value, known[0]));

/** The record with what was proposed when somebody began to change it. */
export function begunWith(edits: Edits, record: Values, isProposed: (name: string) => boolean): Values {
  const kept = Object.entries(edits).filter(([name]) => isProposed(name));
  if (!kept.length || !isBegun(edits)) return record;
  const first = kept.flatMap(([name, { known }]) => (isSameField(known[0], record[name]) ? [] : [[name, known[0]]]));
  return { ...record, ...Object.fromEntries(first) };
}

/** A field that was changed back is none, unless the change may have reached the server. */
export const changesIn = (edits: Edits, stored: Values) =>
  Object.entries(edits).filter(
    ([name, { value, known, isAhead }]) =>
      (isAhead && !isSameField(value, known.at(-1))) ||
      (!isSameField(value, stored[name]) && !(known.length === 1 && isSameField(value, known[0]))),
  );

export const replace: Merge<unknown> = (known, mine, now) => ({
  value: mine,
  isClash: ![...known, mine].some(value => readsAs(value, now)),
});

/** What has arrived without an answer is what he goes on from: in a list, a row that he has set back since is a change. */
export function knownSince(known: unknown[], lay: Merge<unknown>, now: unknown): unknown[] {
  const [began, ...sent] = known;
  const last = sent.at(-1);
  return sent.length && isSameField(lay([began, began], last, now).value, now) ? [last, ...known] : known;
}

const withoutBlanks = (value: unknown) => (typeof value === 'string' ? value.trim() : value);

/** A keyboard puts a blank behind a word, which the server doesn't keep. */
export const readsAs = (value: unknown, stored: unknown) => isSameField(withoutBlanks(value), withoutBlanks(stored));

/** What outlives the app has null where nothing was. */
const isSameField = (a: unknown, b: unknown) => isSame(a ?? null, b ?? null);

export const valuesOf = (edits: [string, Edit][]): Values =>
  Object.fromEntries(edits.map(([name, { value }]) => [name, value]));
