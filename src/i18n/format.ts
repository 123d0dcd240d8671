/** One text for a count of 1 and one for every other count, which is `{n}` unless `by` names another placeholder. */
type Plural = { one: string; other: string; by?: string };

export type Entry = string | Plural;

/**
 * A Turkish source text in the other languages. Without an entry the text stays Turkish.
 * `tr` is for the few source texts that read differently from what Turkish users see,
 * such as "Giriş (menü)", whose note tells two uses of one word apart.
 */
type Row = { de?: Entry; en?: Entry; tr?: string };

/** Keys are the texts exactly as the code, or the server, writes them: one other character is another key. */
export type Dictionary = Record<string, Row>;
