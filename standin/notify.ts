import type { Actions } from './protocol';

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
    c.var.state.phones.set(token, c.var.user);
    return { ok: true };
  },
  async expo_unregister(c) {
    const { token } = await c.req.json<{ token: string }>();
    c.var.state.phones.delete(token);
    return { ok: true };
  },
};
