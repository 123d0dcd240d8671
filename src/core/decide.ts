import { underWay } from './asSeen';
import { toNumber } from './figures';
import { isSame } from './isSame';
import { mayBeDone } from './offline/rules';
import { failureOf } from './server/failure';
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
  /** The record as a form sends it: for data that hold the user's own save until the next load, without the server's words. */
  as?: (row: Row) => object;
  /** `left` are those for which it isn't done yet. */
  send: (left: readonly string[]) => Promise<Reply>;
  /** What to say of a record that is another by now. */
  tell?: (id: string, now: Data) => string;
};

const DAY = /^\d{4}-\d\d-\d\d$/;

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
  const { shown, look, find, ids = [''], wanted, besides = [], as = row => row, send, tell } = deed;
  // A selection of fields would be another object each time.
  const [first, again] = [0, 1].map(() => find(shown, ids[0] ?? ''));
  if (__DEV__ && first !== again) throw new Error('`find` gives the record itself, not some of its fields');

  const isWanted = ([name, value]: [string, unknown], row: Row) => {
    const now = row[name as keyof Row];
    if (typeof value === 'boolean') return toNumber(now) > 0 === value;
    // The server may know the hour of a day.
    const text = DAY.test(String(value)) ? String(now).slice(0, 10) : now;
    return isSame(text || '', value || '');
  };
  const isDone = (row?: Row) =>
    wanted && row ? Object.entries(wanted).every(each => isWanted(each, row)) : !wanted && !row;
  const leftIn = (data: Data) => ids.filter(id => !isDone(find(data, id)));
  const recordIn = (data: Data, id: string) => {
    const row = find(data, id);
    return row && as(row);
  };

  const now = await look();
  const left = leftIn(now);
  const news = left.find(id => !isSeen(recordIn(shown, id), recordIn(now, id), besides));
  if (news !== undefined) throw new Error(tell?.(news, now) ?? t('Bu arada başkası kaydetti'));
  if (!left.length) return null;
  return underWay(() => send(left)).catch(async error => {
    // On a silent line another look would take as long as the deed: its failure is told at once.
    const isWorthALook = mayBeDone(error) && !failureOf(error).isTimeout;
    const isOver = () =>
      look().then(
        after => !leftIn(after).length,
        () => false,
      );
    if (isWorthALook && (await isOver())) return null;
    throw error;
  });
}

/**
 * For a decision that a form saves among its fields: `saveOver` compares what he has changed, and this, in its `send`, all
 * around it. `besides` names the fields of the form.
 */
export function checkSeen<Row extends object>(
  shown: Row,
  now: Row,
  besides: readonly (keyof Row)[],
  tell = () => t('Bu arada başkası kaydetti'),
) {
  if (!isSeen(shown, now, besides)) throw new Error(tell());
}

function isSeen(shown: object | undefined, now: object | undefined, besides: readonly PropertyKey[]) {
  const without = Object.fromEntries(besides.map(name => [name, null]));
  const [seen, latest] = [shown, now].map(row => row && known({ ...row, ...without }));
  return isSame(seen, latest);
}

/** What a record says, however it is written: "nothing" in several ways, figures also as text, fields in any order. */
function known(value: unknown): unknown {
  if (!value || value === '0') return undefined;
  if (Array.isArray(value)) return value.length ? value.map(known) : undefined;
  if (typeof value !== 'object') return String(value);
  const fields = Object.entries(value).flatMap(([name, each]) => {
    const text = known(each);
    return text === undefined ? [] : [[name, text] as const];
  });
  return fields.length ? fields.sort(([a], [b]) => (a < b ? -1 : 1)) : undefined;
}
