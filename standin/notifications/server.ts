import type { Pages } from '../protocol';
import { registerPhone } from '../users/sessions';
import { markRead, unreadOf } from './notifications';

/** What a user hasn't read, and the phones that get it pushed. */
export const pages: Pages = {
  '/api/notify.php': {
    count: ({ var: { state, user } }) => ({ unread: unreadOf(state, user) }),
    async read(c) {
      const { state, user } = c.var;
      markRead(state, user, (await c.req.json<{ ids: number[] }>()).ids);
      return { unread: unreadOf(state, user) };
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
  },
};
