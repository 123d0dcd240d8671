import { randomUUID } from 'node:crypto';
import type { Context, MiddlewareHandler } from 'hono';
import { deleteCookie, getCookie, setCookie } from 'hono/cookie';
import { type Actions, type Env, languageOf, refuse } from './protocol';
import type { Account } from './state';

export const SESSION = 'tavik_session';

const ATTEMPTS = 5;
const PAUSE_MS = 60_000;

export const signIn: Actions = {
  async login(c) {
    const { username = '', password = '' } = await c.req.json<{ username?: string; password?: string }>();
    if (!username || !password) refuse('Kullanıcı adı ve şifre gerekli.');
    const user = checkPassword(c, username.trim().toLowerCase(), password);
    if (user.has_no_phone_access) {
      refuse('Mobil uygulama için yetkiniz yok. Yöneticiden "Saha girişi (mobil)" iznini isteyin.', 403);
    }
    user.lang ??= languageOf(c);
    const token = randomUUID();
    c.var.state.devices.set(token, user);
    return { ...openSession(c, user), token };
  },
  async resume(c) {
    const { token } = await c.req.json<{ token: string }>();
    const user = c.var.state.devices.get(token) ?? refuse('Oturum süresi doldu, tekrar giriş yapın.', 401);
    return openSession(c, user);
  },
  async logout(c) {
    const { token, expo } = await c.req.json<{ token: string; expo: string }>();
    c.var.state.devices.delete(token);
    c.var.state.phones.delete(expo);
    c.var.state.sessions.delete(getCookie(c, SESSION) ?? '');
    deleteCookie(c, SESSION);
    return { ok: true };
  },
};

function checkPassword(c: Context<Env>, username: string, password: string): Account {
  const { attempts, users } = c.var.state;
  const before = attempts.get(username);
  const wrong = before && Date.now() - before.last < PAUSE_MS ? before.wrong : 0;
  if (wrong >= ATTEMPTS) refuse('Giriş şu an yapılamıyor, birazdan tekrar deneyin.', 429);
  const user = users.find(each => each.username === username && each.password === password);
  if (user) {
    attempts.delete(username);
    return user;
  }
  attempts.set(username, { wrong: wrong + 1, last: Date.now() });
  return refuse(`Kullanıcı adı veya şifre hatalı. (${ATTEMPTS - wrong - 1} deneme hakkınız kaldı.)`, 401);
}

function openSession(c: Context<Env>, user: Account) {
  const session = randomUUID();
  c.var.state.sessions.set(session, user);
  setCookie(c, SESSION, session, { httpOnly: true, sameSite: 'Lax', path: '/' });
  return { ok: true, user: { id: user.id, name: user.name }, must_change_pw: user.must_change_pw === true };
}

/** What the user may do before he has replaced the password that an administrator gave him. */
const WITH_OLD_PASSWORD = /^\/api\/(app\.php\?a=i18n|account\.php\?a=(password|get))\b/;

/** Everything behind this needs a session. */
export const signedIn: MiddlewareHandler<Env> = async (c, next) => {
  const user = c.var.state.sessions.get(getCookie(c, SESSION) ?? '');
  const { pathname, search } = new URL(c.req.url);
  if (!user) {
    const isPage = !pathname.startsWith('/api') && !c.req.header('Accept')?.includes('json');
    return isPage ? c.redirect('/login.php') : c.json({ error: 'Oturum süresi doldu, tekrar giriş yapın.' }, 401);
  }
  if (user.must_change_pw && !WITH_OLD_PASSWORD.test(pathname + search)) {
    return c.json({ must_change_pw: true }, 403);
  }
  c.set('user', user);
  await next();
};
