import { appendFile } from '@/platform/http';
import { ask } from '../dialogs';
import { t } from '../texts';
import { type ApiReply, HttpError, raw } from './request';
import { checkTurn, inSession, signInTurn } from './signIn';

/** A picked file, as the pickers give it. */
export type PickedFile = { uri: string; fileName?: string | null; mimeType?: string | null };

let sessionLost = () => {};
let passwordDue = () => {};

/** Called when the server session is lost for good. */
export function setLogoutHandler(handler: () => void) {
  sessionLost = handler;
}

/** Called when the server accepts nothing until the user has changed the password. */
export function setMustPwHandler(handler: () => void) {
  passwordDue = handler;
}

/**
 * A request to the server: GET without a body, else POST. Renews a lost session once, asks the user where the
 * server wants a confirmation, and fails with a text that is ready for the user. What takes the server longer than usual
 * has a `limit` of its own, in milliseconds.
 */
export async function api<T = ApiReply>(path: string, body?: unknown, options?: { limit?: number }): Promise<T> {
  const asked = signInTurn();
  /** If not, the answer says nothing about the session, and the request must not go out under the new name. */
  const isSameUser = () => asked === signInTurn();
  async function send() {
    checkTurn(asked);
    const answer = await raw(path, body, options);
    // Nobody would read the refusal. Sent again when he is back, it is refused before his eyes.
    if (!answer.ok || !answer.reply || answer.error) checkTurn(asked);
    return answer;
  }
  const { status, ok, reply, error } = await inSession(send, ({ status }) => status === 401);
  if (status === 401) {
    if (isSameUser()) sessionLost();
    throw new HttpError(t('Oturum kapandı — yeniden giriş yapın.'), status);
  }
  if (reply?.need_ack && isUnconfirmed(body) && (await confirmQuality(error)) && isSameUser()) {
    return api(path, { ...body, hold_ack: 1 }, options);
  }
  if (status === 403 && reply?.must_change_pw) {
    if (isSameUser()) passwordDue();
    throw new HttpError(error && t(error), status, false, true);
  }
  if (ok && reply && !error) return reply as T;
  throw new HttpError(error ? t(error) : failure(status), status, !reply);
}

const isUnconfirmed = (body: unknown): body is Record<string, unknown> =>
  typeof body === 'object' && body !== null && !(body instanceof FormData) && !('hold_ack' in body);

const confirmQuality = (msg: string) =>
  ask({
    title: t('Kalite uyarısı'),
    msg,
    buttons: [
      { text: t('Vazgeç'), value: false, kind: 'secondary' },
      { text: t('Yine de devam'), value: true, kind: 'primary' },
    ],
  });

const failure = (s: number) =>
  s >= 500
    ? t('Sunucu hatası (HTTP {s}) — biraz sonra tekrar deneyin.', { s })
    : t('Sunucudan beklenmeyen yanıt geldi (HTTP {s}) — tekrar deneyin.', { s });

/** Sends picked files as one form. */
export async function upload<T = ApiReply>(path: string, files: PickedFile[]): Promise<T> {
  const asked = signInTurn();
  const form = new FormData();
  for (const [i, { uri, fileName, mimeType }] of files.entries()) {
    const name = fileName || `foto-${Date.now()}-${i}.jpg`;
    await appendFile(form, 'files[]', { uri, name, type: mimeType || 'image/jpeg' });
  }
  checkTurn(asked);
  return api(path, form);
}
