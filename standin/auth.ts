import { randomUUID } from 'node:crypto';
import type { Context, MiddlewareHandler } from 'hono';
import { deleteCookie, getCookie, setCookie } from 'hono/cookie';
import { stamp } from './days';
import { type Actions, type Env, languageOf, refuse } from './protocol';
import type { Account, Session } from './state';
import { openSession, registerPhone, sessionOf } from './users/sessions';

export const SESSION = 'tavik_session';

const ATTEMPTS = 5;
const PAUSE_MS = 60_000;

export const signIn: Actions = {
  async login(c) {
    const { username = '', password = '', device } = await c.req.json<Record<string, string | undefined>>();
    if (!username || !password) refuse('Kullanıcı adı ve şifre gerekli.');
    const user = checkPassword(c, username.trim().toLowerCase(), password);
    if (user.has_no_phone_access) {
      refuse('Mobil uygulama için yetkiniz yok. Yöneticiden "Saha girişi (mobil)" iznini isteyin.', 403);
    }
    user.lang ??= languageOf(c);
    const session = openSession(c.var.state, user, device, c.req.header('X-Forwarded-For'));
    return { ...enter(c, session), token: session.token };
  },
  async resume(c) {
    const { token } = await c.req.json<{ token: string }>();
    const session = c.var.state.sessions.find(each => each.token === token);
    if (!session) return refuse('Oturum süresi doldu, tekrar giriş yapın.', 401);
    session.cookie = randomUUID();
    return enter(c, session);
  },
  async logout(c) {
    const { state } = c.var;
    const { token, expo } = await c.req.json<{ token: string; expo: string }>();
    const session = sessionOf(state, getCookie(c, SESSION));
    state.sessions = state.sessions.filter(each => each !== session && each.token !== token);
    registerPhone(state, expo);
    deleteCookie(c, SESSION);
    return { ok: true };
  },
};

function checkPassword(c: Context<Env>, username: string, password: string): Account {
  const { attempts, users } = c.var.state;
  const before = attempts.get(username);
  const wrong = before && Date.now() - before.last < PAUSE_MS ? before.wrong : 0;
  if (wrong >= ATTEMPTS) refuse('Giriş şu an yapılamıyor, birazdan tekrar deneyin.', 429);
  const user = users.find(each => each.username === username && each.password === password && !each.status);
  if (user) {
    attempts.delete(username);
    return user;
  }
  attempts.set(username, { wrong: wrong + 1, last: Date.now() });
  return refuse(`Kullanıcı adı veya şifre hatalı. (${ATTEMPTS - wrong - 1} deneme hakkınız kaldı.)`, 401);
}

function enter(c: Context<Env>, { cookie, user }: Session) {
  setCookie(c, SESSION, cookie, { httpOnly: true, sameSite: 'Lax', path: '/' });
  return { ok: true, user: { id: user.id, name: user.name }, must_change_pw: user.must_change_pw === true };
}

/** What the user may do before he has replaced the password that an administrator gave him. */
const WITH_OLD_PASSWORD = /^\/api\/(app\.php\?a=i18n|account\.php\?a=(password|get))\b/;

/** Everything behind this needs a session. */
export const signedIn: MiddlewareHandler<Env> = async (c, next) => {
  const session = sessionOf(c.var.state, getCookie(c, SESSION));
  const { pathname, search } = new URL(c.req.url);
  if (!session) {
    const isPage = !pathname.startsWith('/api') && !c.req.header('Accept')?.includes('json');
    return isPage ? c.redirect('/login.php') : c.json({ error: 'Oturum süresi doldu, tekrar giriş yapın.' }, 401);
  }
  const { user } = session;
  if (user.must_change_pw && !WITH_OLD_PASSWORD.test(pathname + search)) {
    return c.json({ must_change_pw: true }, 403);
  }
  session.seen = stamp();
  c.set('user', user);
  c.set('session', session);
  await next();
};
