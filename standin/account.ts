import type { Context } from 'hono';
import { type Actions, type Env, refuse } from './protocol';
import { ROLES, type RoleKey } from './sample/roles';
import { textIn } from './texts/serverTexts';

/** `/api/account.php`: the user's own account. */
export const account: Actions = {
  get: ({ var: { user } }) => ({ me: { username: user.username, theme: user.theme } }),
  async password(c) {
    const { user } = c.var;
    const { current, new: next, new2 } = await c.req.json<{ current: string; new: string; new2: string }>();
    const fault =
      (current !== user.password && 'pw_wrong') ||
      (next !== new2 && 'pw_differ') ||
      (next === current && 'pw_same') ||
      (!/^(?=.*\p{L})(?=.*\d).{8,}$/u.test(next) && 'pw_rule');
    if (fault) refuse(textIn(user.lang, `settings.${fault}`));
    user.password = next;
    user.must_change_pw = false;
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

/** `/user_settings.php` */
export async function setLang(c: Context<Env>) {
  c.var.user.lang = (await c.req.json<{ lang: string }>()).lang;
  return c.json({ ok: true });
}
