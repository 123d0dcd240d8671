import type { Context } from 'hono';
import type { ChatList } from '@/features/chat/inbox/records';
import type { Env } from '../protocol';
import { seesRow } from '../users/rights';
import { messagesFor, preview, unread } from './messages';

/** The chats of the user's projects: those with the latest messages first. */
export function chats({ var: { state, user } }: Context<Env>): ChatList {
  const own = state.projects.filter(({ id }) => seesRow(user, 'chat') && user.projects.includes(id));
  const rows = own.map(({ id: pid, number, name }) => {
    const message = messagesFor(state, user, pid).at(-1);
    const who = state.users.find(({ id }) => id === message?.user)?.name;
    const last = message && { who, text: preview(message, user.lang), at: message.at };
    return { pid, number, name, unread: unread(state, user, pid), last };
  });
  const at = ({ last }: (typeof rows)[0]) => last?.at ?? '';
  return { total: unread(state, user), chats: rows.sort((a, b) => (at(a) < at(b) ? 1 : -1)) };
}
