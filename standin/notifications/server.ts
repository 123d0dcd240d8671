import type { NotificationPage, NotificationPrefs } from '@/features/notifications/records';
import { noticesOf } from '../account/notices';
import type { Pages } from '../protocol';
import type { Account } from '../state';
import { tellLate } from '../tasks/tasks';
import { setMuted } from '../users/muting';
import { registerPhone } from '../users/sessions';
import { onDeed } from './deeds';
import { tellOf } from './inCharge';
import { markRead, notificationsOf, notify, unreadOf } from './notifications';

onDeed(tellOf);

const PAGE = 20;

const prefsOf = (user: Account): NotificationPrefs => ({
  types: noticesOf(user).map(({ type, label, phone }) => ({ type, label, muted: !phone })),
});

/** What a user has been told, and the phones that get it pushed. */
export const pages: Pages = {
  '/api/notify.php': {
    count({ var: { state, user } }) {
      tellLate(state, user);
      return { unread: unreadOf(state, user) };
    },
    list(c): NotificationPage {
      const { state, user } = c.var;
      const before = Number(c.req.query('before')) || Number.POSITIVE_INFINITY;
      const left = notificationsOf(state, user).filter(({ id }) => id < before);
      const projects = new Map(state.projects.map(({ id, number }) => [id, number]));
      return {
        items: left.slice(0, PAGE).map(each => ({ ...each, project: projects.get(each.pid) ?? '' })),
        more: left.length > PAGE,
        unread: unreadOf(state, user),
      };
    },
    async read(c) {
      const { state, user } = c.var;
      const { ids = [], all } = await c.req.json<{ ids?: number[]; all?: 1 }>();
      markRead(state, user, all ? notificationsOf(state, user).map(({ id }) => id) : ids);
      return { unread: unreadOf(state, user) };
    },
    test({ var: { state, user } }) {
      const title = ['Deneme bildirimi', 'Test-Benachrichtigung', 'Test notification'] as const;
      notify(state, [user], { type: 'other', title });
      return {};
    },
    async prefs(c) {
      const { user } = c.var;
      if (c.req.method === 'POST') {
        const { type, muted } = await c.req.json<{ type: string; muted: 0 | 1 }>();
        setMuted(user, type, 'phone', muted === 1);
      }
      return prefsOf(user);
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
