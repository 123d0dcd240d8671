import { testSchedules } from '../testing/schedules';
import { t } from '../texts';
import { type Outcome, opOf, play, type Sent, USERS } from './testing/play';

/** Everything that must not happen, with the operations it happened to. */
function faultsOf({ writes, arrivals, kept, unheard, wasFull, leftovers }: Outcome) {
  const authorOf = (op: number) => writes[Math.floor(op)] as Sent;
  const stored = arrivals.filter(({ isStored }) => isStored).map(({ op }) => op);
  const waiting = kept.flatMap(item => item.ops.slice(item.done)).map(({ path }) => opOf(path));
  const areHere = (ops: number[]) => ops.every(op => stored.includes(op) || waiting.includes(op));
  const times = (list: number[], op: number) => list.filter(each => each === op).length;

  const isSafe = (sent: Sent): boolean => sent.isTouched || areHere(sent.ops) || isReplaced(sent);

  /** Only a newer write of the same record may take a write's place, and only if the phone knows of nothing sent. */
  function isReplaced({ key, user, ops: [first = 0, ...later] }: Sent) {
    if (!key || times(stored, first) > times(unheard, first)) return false;
    const newer = writes.slice(Math.floor(first) + 1).filter(sent => sent.key === key && sent.user === user);
    return newer.some(sent => sent.isTouched || (isSafe(sent) && (!sent.carry || areHere(later))));
  }

  /** First arrivals. What a newer write carries on comes with that one, what the user sent again comes late. */
  const orders = USERS.map(user =>
    [...new Set(stored)].filter(op => {
      const sent = authorOf(op);
      return sent.user === user && !sent.isTouched && !(sent.key && op % 1);
    }),
  );

  return {
    lost: writes.filter(sent => sent.isReported && !isSafe(sent)),
    stuck: kept.filter(item => item.state === 'pending'),
    underAnotherName: arrivals.filter(({ op, user }) => user && user !== authorOf(op).user),
    twice: stored.filter(op => times(stored, op) > 1 + times(unheard, op)),
    overtaken: orders.flatMap(order => order.filter((op, at) => op < (order[at - 1] ?? 0))),
    withoutPhotos: kept.filter(({ error, ops, done }) => {
      // Without room there are no copies, and the phone cleans up behind its pickers.
      const hadCopy = !wasFull || ops[done]?.files?.some(file => file.own);
      return hadCopy && error === t('Fotoğraf dosyası telefonda bulunamadı.');
    }),
    leftovers,
  };
}

testSchedules(
  'whatever happens, nothing is lost, sent twice without need, overtaken or sent under another name',
  async seed => faultsOf(await play(seed)),
);
