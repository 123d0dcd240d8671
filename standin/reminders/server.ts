import type { Pages } from '../protocol';
import { store } from '../store';

type Reminder = { title: string; once_date: string; at_time: string; note: string };

/** Those of all users. */
export const reminders = store((): Reminder[] => []);

export const pages: Pages = {
  '/api/reminders.php': {
    async save(c) {
      reminders(c.var.state).push(await c.req.json<Reminder>());
      return { ok: true };
    },
  },
};
