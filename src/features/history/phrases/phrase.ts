import type { HistoryEntry } from '../records';

type Fits = (pieces: readonly string[], entry: HistoryEntry) => boolean;

/** A summary as the server words it, to the letter, and in German and English. `form.ts` says how they are written. */
export type Phrase = readonly [
  family: string,
  /** "module/kind of record/action", several with blanks between them. */
  contexts: string,
  turkish: string,
  german: string,
  english: string,
  /** Whether the pieces agree with the rest of the record; if not, the summary is left to the phrases below. */
  fits?: Fits,
];

/** This piece reads so exactly when the record was changed in that way. */
export const goesWith =
  (action: string, piece: number, text: string): Fits =>
  (pieces, entry) =>
    (pieces[piece] === text) === (entry.action === action);

/** The first piece is the record's own id. */
export const namesRecord: Fits = ([, name], { entity_id }) => name === String(entity_id ?? '');
