import { keepPhotos, sendPhoto } from '../photoBrowser/uploads';
import { type Actions, type Pages, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { fail, setAway } from '../users/accountChanges';
import { rename } from '../users/names';
import type { Absence, RoleKey } from '../users/records';
import { followRole, ROLES } from '../users/roles';
import { endSessions } from '../users/sessions';
import { setNotices } from './notices';
import { ownAccount, sessionsOf } from './shown';

type Profile = Record<'full_name' | 'email' | 'phone' | 'birth_date' | 'lang', string>;
type Notices = { rows: Parameters<typeof setNotices>[1]; quiet: string; tz: string };

/** The user's own account. */
const account: Actions = {
  get: ownAccount,
  async profile(c) {
    const { full_name, email, phone, birth_date, lang } = await c.req.json<Profile>();
    if (!full_name.trim()) fail(c, 'name');
    if (email && !/^\S+@\S+\.\S+$/.test(email)) fail(c, 'email');
    rename(c.var.state, c.var.user, full_name.trim());
    Object.assign(c.var.user, { email, phone: phone.trim(), birth_date, lang });
    return { ok: true };
  },
  async avatar_set(c) {
    const [photo] = await keepPhotos(c);
    // A new address each time: phones keep pictures by theirs.
    const avatar = `/avatar.php?f=${photo}`;
    c.var.user.avatar = avatar;
    return { avatar };
  },
  avatar_del(c) {
    c.var.user.avatar = undefined;
    return { ok: true };
  },
  async away(c) {
    setAway(c, c.var.user, { to: '', deputy: 0, ...(await c.req.json<Pick<Absence, 'from'>>()) });
    return { ok: true };
  },
  async notify(c) {
    const { rows, quiet, tz } = await c.req.json<Notices>();
    setNotices(c.var.user, rows);
    Object.assign(c.var.user, { quiet, tz });
    return { ok: true };
  },
  async session_end(c) {
    const { state, user } = c.var;
    const { id } = await c.req.json<{ id: string }>();
    endSessions(state, user, ...state.sessions.filter(each => each.id !== id));
    return { sessions: sessionsOf(c) };
  },
  logout_all(c) {
    const { state, user, session } = c.var;
    const n = sessionsOf(c).length - 1;
    endSessions(state, user, session);
    return { sessions: sessionsOf(c), n };
  },
  async password(c) {
    const { state, user, session } = c.var;
    const { current, new: next, new2 } = await c.req.json<{ current: string; new: string; new2: string }>();
    const fault =
      (current !== user.password && 'pw_wrong') ||
      (next !== new2 && 'pw_differ') ||
      (next === current && 'pw_same') ||
      (!/^(?=.*\p{L})(?=.*\d).{8,}$/u.test(next) && 'pw_rule');
    if (fault) refuse(textIn(user.lang, `settings.${fault}`));
    user.password = next;
    user.must_change_pw = false;
    endSessions(state, user, session);
    return { ok: true };
  },
  async theme(c) {
    c.var.user.theme = (await c.req.json<{ theme: string }>()).theme;
    return { ok: true };
  },
  async role_test(c) {
    const { role } = await c.req.json<{ role: RoleKey }>();
    if (c.var.user.role !== 'admin' || !(role in ROLES)) refuse('Bu işlem için yetkiniz yok.', 403);
    c.var.user.test_role = role;
    followRole(c.var.state, c.var.user);
    return { ok: true };
  },
};

export const pages: Pages = {
  '/api/account.php': account,
  '/avatar.php'(c) {
    const photo = c.req.query('f');
    const isUsed = c.var.state.users.some(({ avatar }) => avatar === `/avatar.php?f=${photo}`);
    return isUsed ? sendPhoto(c, photo, () => photo) : refuse('Bulunamadı.', 404);
  },
  async '/user_settings.php'(c) {
    c.var.user.lang = (await c.req.json<{ lang: string }>()).lang;
    return { ok: true };
  },
};
