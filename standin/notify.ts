import type { Actions } from './protocol';
import { registerPhone } from './users/sessions';

/** `/api/notify.php`: unread notifications and the phones that get them pushed. */
export const notify: Actions = {
  count: ({ var: { user } }) => ({ unread: user.waiting.notifications.length }),
  async read(c) {
    const { ids } = await c.req.json<{ ids: number[] }>();
    const { waiting } = c.var.user;
    waiting.notifications = waiting.notifications.filter(id => !ids.includes(id));
    return { unread: waiting.notifications.length };
  },
  async expo_token(c) {
    const { token } = await c.req.json<{ token: string }>();
    registerPhone(c.var.state, token, c.var.session);
    return { ok: true };
  },
  async expo_unregister(c) {
    const { token } = await c.req.json<{ token: string }>();
    registerPhone(c.var.state, token);
    return { ok: true };
  },
};
