import { underWay } from './asSeen';
import { toNumber } from './figures';
import { isSame } from './isSame';
import { mayBeDone } from './offline/rules';
import { NetError } from './server/request';
import { t } from './texts';

type Deed<Data, Row extends object, Reply> = {
  /** What the screen showed when the user pressed, and the same afresh: `look` of `useData`. */
  shown: Data;
  look: () => Promise<Data>;
  /** The record as it stands in there: itself, never a selection of its fields. */
  find: (data: Data, id: string) => Row | undefined;
  /** For a deed on several records: `find` is asked for each. */
  ids?: readonly string[];
  /** What of it reads otherwise once the deed is done; null for a record that is gone then. */
  wanted: Partial<Row> | null;
  /** What may change without the user being told: counters and clocks, and nothing that somebody has typed. */
  besides?: readonly (keyof Row)[];
  /** `left` are those for which it isn't done yet. */
  send: (left: readonly string[]) => Promise<Reply>;
  /** What to say of a record that is another by now. */
  tell?: (id: string, now: Data) => string;
};

/**
 * Deletes, closes or approves a record: only while all of it stands as the user saw it, and never twice. Null says that it
 * was done already.
 *
 *     await decide({
 *       shown: register,
 *       look: query.look,
 *       find: ({ rows }) => rows.find(({ id }) => id === risk.id),
 *       wanted: { status: 'closed' },
 *       send: () => post('status', { id: risk.id, status: 'closed' }),
 *     });
 */
export async function decide<Data, Row extends object, Reply>(deed: Deed<Data, Row, Reply>): Promise<Reply | null> {
  const { shown, look, find, ids = [''], wanted, besides = [], send, tell } = deed;
  // A selection of fields would be another object each time.
  const [first, again] = [0, 1].map(() => find(shown, ids[0] ?? ''));
  if (__DEV__ && first !== again) throw new Error('`find` gives the record itself, not some of its fields');

  const isWanted = ([name, value]: [string, unknown], row: Row) => {
    const now = row[name as keyof Row];
    return typeof value === 'boolean' ? toNumber(now) > 0 === value : isSame(now || '', value || '');
  };
  const isDone = (row?: Row) =>
    wanted && row ? Object.entries(wanted).every(each => isWanted(each, row)) : !wanted && !row;
  const leftIn = (data: Data) => ids.filter(id => !isDone(find(data, id)));
  const textOf = (row?: Row) => row && known(row, besides);

  const now = await look();
  const left = leftIn(now);
  const news = left.find(id => !isSame(textOf(find(now, id)), textOf(find(shown, id))));
  if (news !== undefined) throw new Error(tell?.(news, now) ?? t('Bu arada başkası kaydetti'));
  if (!left.length) return null;
  return underWay(() => send(left)).catch(async error => {
    // On a silent line another look would take as long as the deed: its failure is told at once.
    const isSilent = error instanceof NetError && error.timeout;
    const after = mayBeDone(error) && !isSilent && (await look().catch(() => null));
    if (after && !leftIn(after).length) return null;
    throw error;
  });
}

/** What is known of a record, in one order: null, empty and missing are the same. */
const known = (row: object, besides: readonly PropertyKey[] = []) =>
  Object.entries(row)
    .filter(([name, value]) => value && !besides.includes(name))
    .sort(([a], [b]) => (a < b ? -1 : 1));
