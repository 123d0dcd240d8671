import type { Session, State } from './state';
import { endSessions } from './users/sessions';

type Meeting = {
  /** Lets the platform answer as always. */
  answer: () => Promise<Response>;
  state: State;
  /** That of the request. */
  session?: Session;
};

/** What a test or a journey can let go wrong with a request. */
export const FAULTS = {
  /** 401; the device token opens a new session. */
  sessionOver({ answer, session }: Meeting) {
    if (session) session.cookie = '';
    return answer();
  },
  /** 401, and the device token is worth nothing either. */
  signedOut({ answer, state, session }: Meeting) {
    if (session) endSessions(state, session.user);
    return answer();
  },
  /** 403 until the user has chosen a new password. */
  passwordDue({ answer, session }: Meeting) {
    if (session) session.user.must_change_pw = true;
    return answer();
  },
  /** The platform wants the change confirmed; the same request with `hold_ack` then goes through. */
  needsAck: () => json(200, { need_ack: 1, error: 'Açık NCR var — kalite adımı ve sevkiyat bekler.' }),
  conflict: () => json(409),
  tooMany: () => json(429),
  broken: () => json(500),
  noJson: async () =>
    new Response('<h1>Welcome to the guest network</h1>', { headers: { 'Content-Type': 'text/html' } }),
  /** Nothing comes, ever. */
  silence: () => new Promise<Response>(() => {}),
  slow: ({ answer }: Meeting) => new Promise(resolve => setTimeout(resolve, 3000)).then(answer),
  /** The platform acts at once, and its answer comes seconds later. */
  slowReply: ({ answer }: Meeting) =>
    answer().then(reply => new Promise<Response>(resolve => setTimeout(resolve, 3000, reply))),
  /** The connection breaks before the platform has heard of the change. */
  lostRequest: async (): Promise<Response> => drop(),
  /** The platform has stored the change, and the connection breaks before the phone hears of it. */
  lostReply: ({ answer }: Meeting) => answer().then(drop),
  /** The platform has stored the change, and what stands before it answers in its place. */
  gateway: ({ answer }: Meeting) => answer().then(() => new Response('<h1>502 Bad Gateway</h1>', { status: 502 })),
};

export type Fault = keyof typeof FAULTS;

const json = async (status: number, reply = {}) => Response.json(reply, { status });

function drop(): never {
  throw new TypeError('Network request failed');
}
