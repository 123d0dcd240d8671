import { readFileSync } from 'node:fs';
import { addDays, stamp, today } from '../days';
import { notify, takeBack } from '../notifications/notifications';
import type { Account, State } from '../state';
import { store } from '../store';
import { sum } from '../sum';
import { seesRow } from '../users/rights';
import { say, type Words } from '../words';
import type { Message } from './records';
import { READ, sampleMessages } from './sample';

// messages(state, pid)              those of a project, the oldest first, with the deleted ones
// messagesFor(state, user, pid)     those that he sees
// unread(state, user, pid)          how many of them he hasn't read; without a project in all of his
// markRead(state, user, pid)
// deleteMessage(state, message)
// preview(message, lang)            in one line
// addMessage(state, by, pid, { body, photo, … })    numbers it, and tells the others

export const messages = store((_, pid: number) => sampleMessages(pid));

const PLAN = 'src/shared/files/fixtures/customer.pdf';

/** Their place is their number, less one. */
export const documents = store(() => [
  new File([new Uint8Array(readFileSync(PLAN))], 'Kranstellplan Halle 3, Index C.pdf', { type: 'application/pdf' }),
]);

/** Whose messages a user doesn't want to see. */
export const blocks = store(() => new Map<number, Set<number>>());

export const blockedBy = (state: State, { id }: Account) => blocks(state).get(id) ?? new Set<number>();

/** Voice messages are kept for a week. */
export const isSoundKept = ({ sound, at }: Message) => !!sound && at.slice(0, 10) >= addDays(today(), -7);

export const messagesFor = (state: State, user: Account, pid: number) =>
  messages(state, pid).filter(
    message => seesRow(user, 'chat') && !message.isDeleted && !blockedBy(state, user).has(message.user),
  );

const PHOTO: Words = ['Fotoğraf', 'Foto', 'Photo'];
const VOICE: Words = ['Sesli mesaj', 'Sprachnachricht', 'Voice message'];
const PAPER: Words = ['Dosya', 'Datei', 'File'];

export const preview = ({ body, photo, sound }: Message, lang?: string) =>
  body || say(lang, photo ? PHOTO : sound ? VOICE : PAPER);

/** The last message that a user has read in a project. */
const marks = store(() => new Map<string, number>());

export function markRead(state: State, { id }: Account, pid: number) {
  marks(state).set(`${id} ${pid}`, messages(state, pid).at(-1)?.id ?? 0);
}

export function unread(state: State, user: Account, pid?: number): number {
  if (pid === undefined) {
    // Those of a project in the bin or in the archive can't be opened.
    const own = state.projects.filter(({ id }) => user.projects.includes(id));
    return sum(own, ({ id }) => unread(state, user, id));
  }
  const last = marks(state).get(`${user.id} ${pid}`) ?? READ;
  return messagesFor(state, user, pid).filter(({ id, user: by }) => id > last && by !== user.id).length;
}

const lastId = store(() => ({ id: 1000 }));

/** It is gone for everybody, also from what he was told. */
export function deleteMessage(state: State, message: Message) {
  message.isDeleted = true;
  takeBack(state, `chat ${message.id}`);
}

type NewMessage = Pick<Message, 'body'> & Partial<Pick<Message, 'day' | 'photo' | 'sound' | 'file' | 'client_key'>>;

/** `asked` is whom the message puts a question to. */
export function addMessage(state: State, by: Account, pid: number, { body, ...more }: NewMessage, asked?: Account) {
  const message: Message = { day: '', ...more, id: ++lastId(state).id, user: by.id, at: `${stamp()}:00`, body };
  messages(state, pid).push(message);
  const others = state.users.filter(user => user !== by && seesRow(user, 'chat') && !blockedBy(state, user).has(by.id));
  const line = [preview(message, 'tr'), preview(message, 'de'), preview(message, 'en')] as const;
  const news = { type: 'chat', body: line, pid, route: `/chat.php?pid=${pid}`, of: `chat ${message.id}` } as const;
  const question: Words = [`${by.name} size soruyor`, `${by.name} fragt Sie`, `${by.name} asks you`];
  for (const user of others) notify(state, [user], { ...news, title: user === asked ? question : by.name });
  return message;
}
