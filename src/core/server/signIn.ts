import { pushProjectId } from '@/platform/appInfo';
import { clearCookies } from '@/platform/http';
import * as push from '@/platform/push';
import { store } from '../deviceStore';
import { silence } from '../dialogs';
import { lang, t } from '../texts';
import { changesAnswered, endRequests, HttpError, NetError, raw, TIMEOUT_MS, unrepeatableAnswered } from './request';

/** Opens a new server session without the password. */
const TOKEN = 'tavik_device_token';

/** The token of a sign-out that the server hasn't heard of yet. */
const SIGN_OUT = 'tavik_sign_out';

/** Where the push service reaches this phone, as it last said. */
const PHONE = 'tavik_push_token';

/** How long somebody who signs in or out waits for the last sign-out to get through. */
const PATIENCE_MS = 5_000;

/** How much longer a sign-out waits for what would be stored twice if it were sent again, such as a chat message. */
const LONG_PATIENCE_MS = 15_000;

let turn = 0;
let isChanging = false;

/**
 * Counts sign-ins and sign-outs: an answer to a request from before the last one speaks of another user. While one is
 * under way nobody is signed in: NaN equals no turn, not even itself.
 */
export const signInTurn = () => (isChanging ? Number.NaN : turn);

/** Fails as without a connection unless the user is still the one of that turn: what was begun for him goes no further. */
export function checkTurn(asked: number) {
  if (asked !== signInTurn()) throw new NetError(false);
}

/** Whatever still runs for the last user ends here, without a message, and sends nothing more. */
async function changeUser<T>(job: () => Promise<T>, patience = 0): Promise<T> {
  const own = ++turn;
  isChanging = true;
  silence(true);
  if (patience) {
    await soon(changesAnswered(), patience);
    await soon(unrepeatableAnswered(), LONG_PATIENCE_MS);
  }
  endRequests();
  try {
    return await job();
  } finally {
    if (own === turn) {
      isChanging = false;
      silence(false);
    }
  }
}

export type SignedIn = { user: unknown; mustPw: boolean };

export const login = (username: string, password: string): Promise<SignedIn> =>
  changeUser(async () => {
    await finishSignOut(PATIENCE_MS).catch(() => {});
    const body = { username, password, device: 'TAVIK android' };
    const headers = { 'Accept-Language': lang() };
    const { ok, reply, error } = await raw('/saha_auth.php?op=login', body, { headers });
    if (!ok || reply?.ok !== true) throw new Error(refusal(error));
    // From now on the last user's sign-out would end this session.
    await Promise.all([store.del(SIGN_OUT), store.set(TOKEN, String(reply.token))]);
    return { user: reply.user, mustPw: reply.must_change_pw === true };
  });

/** The server adds the attempts that are left to its text; they are translated apart. */
function refusal(error: string): string {
  const [, text, n] = /^(.*) \((\d+) deneme hakkınız kaldı\.\)$/.exec(error) ?? [];
  if (text !== undefined) return `${t(text)} ${t('({n} deneme hakkınız kaldı.)', { n })}`;
  return t(error || 'Giriş yapılamadı — kullanıcı adını ve şifreyi kontrol edin.');
}

/** How often the server session has been renewed since the app began. */
let renewals = 0;
let renewal: { turn: number; answer: Promise<boolean> } | undefined;

/**
 * Sends a request, and again once the session is renewed. All that were under way in the lost one need a single renewal, as
 * a second one may end the session of the first. But a late refusal may bring a cookie that ends the new session: then the
 * request renews it itself, once, and whatever was under way goes out again.
 */
export async function inSession<Answer>(send: () => Promise<Answer>, isLost: (answer: Answer) => boolean) {
  for (let hasRenewed = false; ; ) {
    const session = renewals;
    const answer = await send();
    if (!isLost(answer)) return answer;
    if (session !== renewals) continue;
    if (hasRenewed || !(await resume())) return answer;
    hasRenewed = true;
  }
}

/** Renews the server session with the stored token; fails only when the server can't be reached. */
export function resume(): Promise<boolean> {
  const turn = signInTurn();
  if (renewal?.turn !== turn) {
    const forget = () => {
      if (renewal?.answer === answer) renewal = undefined;
    };
    const answer = renew(turn);
    renewal = { turn, answer };
    answer.then(forget, forget);
  }
  return renewal.answer;
}

async function renew(asked: number): Promise<boolean> {
  const token = await store.get(TOKEN);
  if (!token || asked !== signInTurn()) return false;
  const { status, ok, reply } = await raw('/saha_auth.php?op=resume', { token });
  if (status === 401 || status === 403) await store.del(TOKEN);
  const isRenewed = ok && reply?.ok === true;
  if (isRenewed) renewals++;
  return isRenewed;
}

/** Never fails: without a connection the server hears of it later, before anything else. */
export const logout = (): Promise<void> =>
  changeUser(async () => {
    // The second sign-out in a row still speaks of the first one's token.
    await store.set(SIGN_OUT, (await store.get(TOKEN)) ?? (await store.get(SIGN_OUT)) ?? '');
    await store.del(TOKEN);
    await soon(notePhone());
    await finishSignOut(PATIENCE_MS).catch(() => {});
    await soon(clearCookies());
  }, PATIENCE_MS);

/** The cookie of a browser outlives a sign-out that never arrived, and would open the old user's account. */
export async function finishSignOut(limit = TIMEOUT_MS): Promise<void> {
  const token = await store.get(SIGN_OUT);
  if (token === null) return;
  const end = Date.now() + limit;
  const expo = (await store.get(PHONE)) ?? '';
  if (expo) await raw('/api/notify.php?a=expo_unregister', { token: expo }, { limit: limit / 2 }).catch(() => {});
  const { status, reply } = await raw('/saha_auth.php?op=logout', { token, expo }, { limit: end - Date.now() });
  // Without a reply, it may have been a guest network that answered.
  if (status >= 500 || !reply) throw new HttpError(t('Sunucuya ulaşılamadı'), status, !reply);
  await Promise.all([store.del(SIGN_OUT), store.del(PHONE)]);
}

/** The push service may be silent, or out of reach, when the phone has to be signed off: it is asked in good time. */
export async function notePhone(): Promise<void> {
  if (!pushProjectId || (await store.get(PHONE)) || !(await push.isAllowed())) return;
  await store.set(PHONE, await push.pushToken());
}

/** Waits for the phone itself, but not for long. */
function soon(job: Promise<unknown>, limit = 2_000): Promise<void> {
  return new Promise(resolve => {
    const timer = setTimeout(resolve, limit);
    job
      .catch(() => {})
      .then(() => {
        clearTimeout(timer);
        resolve();
      });
  });
}
