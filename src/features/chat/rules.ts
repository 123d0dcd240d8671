import { fmtD } from '@/core/dates';
import { isSame } from '@/core/isSame';
import type { ChatMessage, ChatReply } from './records';

export type Chat = {
  /** The oldest first. */
  messages: ChatMessage[];
  avatars: Record<string, string>;
  /** The user's id. */
  me: number;
  write: boolean;
  admin: boolean;
  pm: string;
  reviews: boolean;
  /** Rises when the user blocks somebody or takes it back: what was asked for before counts no more. */
  generation: number;
  /** The ids of those he has blocked. */
  blocked: string;
  isLoaded: boolean;
  /** Why the last load failed. */
  err: string;
  /** When the messages were loaded, if only an old copy of them is there. */
  asOf?: number;
};

/** Always the same list, so that an empty chat isn't drawn again for nothing. */
export const NONE: ChatMessage[] = [];

/** The chat with what the server has sent; the same one when nothing is new. */
export function withReply(chat: Chat, reply: ChatReply, isFull: boolean): Chat {
  const blocked = reply.blocked.map(String).sort().join();
  const next: Chat = {
    messages: listed(isFull ? NONE : chat.messages, reply),
    avatars: { ...chat.avatars, ...reply.avatars },
    me: Number(reply.me) || chat.me,
    write: reply.write ?? chat.write,
    admin: !!reply.admin,
    pm: reply.pm ?? chat.pm,
    reviews: !!reply.moderation_admin,
    generation: chat.generation + (blocked === chat.blocked ? 0 : 1),
    blocked,
    isLoaded: true,
    err: '',
  };
  const around = (of: Chat) => ({ ...of, messages: 0 });
  return next.messages === chat.messages && isSame(around(next), around(chat)) ? chat : next;
}

function listed(shown: ChatMessage[], { messages, deleted, blocked }: ChatReply) {
  const gone = new Set(deleted.map(String));
  const unwanted = new Set(blocked.map(String));
  const left = shown.filter(({ id, user_id }) => !gone.has(String(id)) && !unwanted.has(String(user_id)));
  const known = new Set(left.map(({ id }) => String(id)));
  const fresh = messages.filter(({ id }) => !known.has(String(id)));
  return left.length === shown.length && !fresh.length ? shown : [...left, ...fresh];
}

export const isOwn = ({ me }: Pick<Chat, 'me'>, { user_id }: ChatMessage) => Number(user_id) === me;

/** The day that a message is about, where that isn't the one it was written on: "03.05", with another year "31.12.2029". */
export function eventDay({ event_date, created_at }: Pick<ChatMessage, 'event_date' | 'created_at'>): string {
  const day = event_date?.slice(0, 10) ?? '';
  if (day === created_at.slice(0, 10)) return '';
  return day.slice(0, 4) === created_at.slice(0, 4) ? fmtD(day).slice(0, 5) : fmtD(day);
}

/** What is typed and not yet sent: the text, the day that it is about, and whether it is a question for the manager. */
export type ChatDraft = {
  body: string;
  day: string;
  askPm: boolean;
  /** What of it the queue has on the phone, while nobody knows yet whether it has arrived. */
  queued?: Partial<ChatDraft>;
};

export const NOTHING: ChatDraft = { body: '', day: '', askPm: false };

/** What stays of a draft after these parts of it were sent: whatever was typed meanwhile. */
export function unsentOf(now: ChatDraft, sent: Partial<ChatDraft>): ChatDraft {
  const { body = '', day, askPm } = sent;
  const left: ChatDraft = {
    body: now.body.startsWith(body) ? now.body.slice(body.length).trimStart() : now.body,
    day: now.day === day ? '' : now.day,
    askPm: now.askPm === askPm ? false : now.askPm,
  };
  return isSame(left, NOTHING) ? NOTHING : left;
}

const TYPES = ['pdf', 'xlsx', 'xls', 'docx', 'doc', 'csv', 'txt', 'dwg', 'dxf', 'zip', 'png', 'jpg', 'jpeg'];

export const extensionOf = (name: string) => /\.([a-z0-9]{1,5})$/i.exec(name)?.[1]?.toLowerCase() ?? '';

export const isAccepted = (name: string) => TYPES.includes(extensionOf(name));

export const MOST_MB = 15;

/** "1:05" */
export const minutes = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`;
