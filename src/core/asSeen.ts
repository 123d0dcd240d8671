import { isSame } from './isSame';
import { mayBeDone } from './offline/rules';
import { failureOf } from './server/failure';
import { t } from './texts';

type Facts = Readonly<Record<string, unknown>>;

/** How many deeds are being sent that somebody has compared: tests refuse all others. */
export const deeds = { underWay: 0 };

export async function underWay<Reply>(send: () => Promise<Reply>): Promise<Reply> {
  deeds.underWay++;
  try {
    return await send();
  } finally {
    deeds.underWay--;
  }
}

type Deed<Data, Reply> = {
  /** What the screen showed when the user pressed, and the same afresh: `look` of `useData`. */
  shown: Data;
  look: () => Promise<Data>;
  /** All in it that he decides by. What is gone is missing. */
  read: (data: Data) => Facts;
  /** How some of that reads once the deed is done, with his own words: a colleague who did the same has used others. */
  wanted: Facts;
  /** `left` names what doesn't read as wanted yet. */
  send: (left: readonly string[]) => Promise<Reply>;
  /** What to say of a fact that is another by now. */
  tell?: (fact: string, now: Data) => string;
};

/**
 * A deed on what others decide about too: approve, reject, close, hand on. It is done only while everything stands as the
 * user saw it, and never twice: null says that it was done already.
 *
 *     await asSeen({
 *       shown: meeting,
 *       look: query.look,
 *       read: ({ state, decisions }) => ({ state, decisions }),
 *       wanted: { state: 'closed' },
 *       send: () => query.change(() => api('…', { id: meeting.id }), 'reply'),
 *     });
 */
export async function asSeen<Data, Reply>(deed: Deed<Data, Reply>): Promise<Reply | null> {
  const { shown, look, read, wanted, send, tell } = deed;
  const seen = read(shown);
  const leftIn = (facts: Facts) => Object.keys(wanted).filter(fact => !isSame(facts[fact], wanted[fact]));

  const now = await look();
  const facts = read(now);
  const left = leftIn(facts);
  const isNews = (fact: string) => !isSame(facts[fact], seen[fact]) && (left.includes(fact) || !(fact in wanted));
  const news = Object.keys(seen).find(isNews);
  if (news !== undefined) throw new Error(tell?.(news, now) ?? t('Bu arada başkası kaydetti'));
  if (!left.length) return null;
  return underWay(() => send(left)).catch(async error => {
    // On a silent line another look would take as long as the deed: its failure is told at once.
    const after = mayBeDone(error) && !failureOf(error).isTimeout && (await look().catch(() => null));
    if (after && !leftIn(read(after)).length) return null;
    throw error;
  });
}
