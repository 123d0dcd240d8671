import { type Actions, type Pages, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { ROLES, type RoleKey } from '../users/roles';
import { endSessions } from '../users/sessions';

/** The user's own account. */
const account: Actions = {
  get: ({ var: { user } }) => ({ me: { username: user.username, theme: user.theme } }),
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
    return { ok: true };
  },
};

export const pages: Pages = {
  '/api/account.php': account,
  async '/user_settings.php'(c) {
    c.var.user.lang = (await c.req.json<{ lang: string }>()).lang;
    return { ok: true };
  },
};
