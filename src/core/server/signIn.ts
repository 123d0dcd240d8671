import { pushProjectId } from '@/platform/appInfo';
import { clearCookies } from '@/platform/http';
import * as push from '@/platform/push';
import { store } from '../deviceStore';
import { lang, t } from '../texts';
import { HttpError, raw } from './request';

/** Opens a new server session without the password. */
const TOKEN = 'tavik_device_token';

/** The token of a sign-out that the server hasn't heard of yet. */
const SIGN_OUT = 'tavik_sign_out';

let turn = 0;

/** Counts sign-ins and sign-outs: an answer to a request from before the last one speaks of another user. */
export const signInTurn = () => turn;

export type SignedIn = { user: unknown; mustPw: boolean };

export async function login(username: string, password: string): Promise<SignedIn> {
  await finishSignOut().catch(() => {});
  const body = { username, password, device: 'TAVIK android' };
  const { ok, reply } = await raw('/saha_auth.php?op=login', body, { 'Accept-Language': lang() });
  if (!ok || reply?.ok !== true) throw new Error(refusal(String(reply?.error ?? '')));
  turn++;
  await store.set(TOKEN, String(reply.token));
  await store.del(SIGN_OUT);
  return { user: reply.user, mustPw: reply.must_change_pw === true };
}

/** The server adds the attempts that are left to its text; they are translated apart. */
function refusal(error: string): string {
  const [, text, n] = /^(.*) \((\d+) deneme hakkınız kaldı\.\)$/.exec(error) ?? [];
  if (text !== undefined) return `${t(text)} ${t('({n} deneme hakkınız kaldı.)', { n })}`;
  return t(error || 'Giriş yapılamadı — kullanıcı adını ve şifreyi kontrol edin.');
}

/** Renews the server session with the stored token; fails only when the server can't be reached. */
export async function resume(): Promise<boolean> {
  const asked = turn;
  const token = await store.get(TOKEN);
  if (!token) return false;
  const { status, ok, reply } = await raw('/saha_auth.php?op=resume', { token });
  if ((status === 401 || status === 403) && asked === turn) await store.del(TOKEN);
  return ok && reply?.ok === true;
}

/** Never fails: without a connection the server hears of it later, before anything else. */
export async function logout(): Promise<void> {
  turn++;
  // The second sign-out in a row still speaks of the first one's token.
  await store.set(SIGN_OUT, (await store.get(TOKEN)) ?? (await store.get(SIGN_OUT)) ?? '');
  await store.del(TOKEN);
  await finishSignOut().catch(() => {});
  await clearCookies();
}

/** The cookie of a browser outlives a sign-out that never arrived, and would open the old user's account. */
export async function finishSignOut(): Promise<void> {
  const token = await store.get(SIGN_OUT);
  if (token === null) return;
  const expo = await ownPushToken();
  if (expo) await raw('/api/notify.php?a=expo_unregister', { token: expo }).catch(() => {});
  const { status, reply } = await raw('/saha_auth.php?op=logout', { token, expo });
  if (status >= 500) throw new HttpError(t('Sunucuya ulaşılamadı'), status);
  // Without one, it may have been a guest network that answered.
  if (reply) await store.del(SIGN_OUT);
}

async function ownPushToken(): Promise<string> {
  try {
    return pushProjectId && (await push.isAllowed()) ? await push.pushToken() : '';
  } catch {
    return '';
  }
}
