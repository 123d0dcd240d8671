import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { cacheEntry, cacheSet } from '@/core/data/cache';
import { useOldData } from '@/core/data/oldData';
import { useWhileInFront } from '@/core/data/useWhileInFront';
import { messageOf } from '@/core/messageOf';
import { oneByOne } from '@/core/oneByOne';
import { api } from '@/core/server/client';
import { failureOf } from '@/core/server/failure';
import { userId } from '@/core/session/ownWork';
import { loadInbox } from '@/shell/nav/inbox';
import { type ChatMessage, readChat } from './records';
import { type Chat, NONE, withReply } from './rules';

export const POLL_MS = 5000;

const unread = (): Chat => ({
  messages: NONE,
  avatars: {},
  me: userId(),
  write: true,
  admin: false,
  pm: '',
  reviews: false,
  generation: 0,
  blocked: '',
  isLoaded: false,
  err: '',
});

/**
 * The messages of a project: all of them whenever the screen comes to the front, then every few seconds what is new. Only
 * one load is under way at a time, so that a long one can't undo what came after it.
 */
export function useMessages(pid: number) {
  const [chat, setChat] = useState(unread);
  const own = useRef({ chat, last: 0, inTurn: oneByOne() }).current;
  const cacheKey = `chat|${pid}`;
  useOldData(chat.asOf);

  function put(next: Chat) {
    if (next === own.chat) return;
    own.chat = next;
    setChat(next);
  }

  async function fetchNew() {
    const { last } = own;
    const isCurrent = sinceNow();
    const reply = readChat(await api(`/api.php?action=field_chat_get&pid=${pid}`, { after_id: last }));
    if (!isCurrent()) return;
    put(withReply(own.chat, reply, last === 0));
    cacheSet(cacheKey, own.chat);
    own.last = Math.max(last, Number(reply.messages.at(-1)?.id ?? 0));
    // They are read by now.
    if (reply.messages.length) loadInbox(true);
  }

  /** Says whether what was asked for in this moment may still be shown. */
  function sinceNow() {
    const { generation } = own.chat;
    return () => generation === own.chat.generation;
  }

  /** Fetches what is new, and gives all messages. A failure is the caller's. */
  const look = () => own.inTurn(fetchNew).then(() => own.chat.messages);

  /** Who may no longer read it has nothing left of it; whoever has no line reads what he has read before. */
  function failed(error: unknown) {
    const isRefused = failureOf(error).status === 403;
    if (isRefused) cacheSet(cacheKey, undefined);
    const old = own.chat.isLoaded ? undefined : cacheEntry<Chat>(cacheKey);
    const known = isRefused ? unread() : old ? { ...old.data, asOf: old.at } : own.chat;
    put({ ...known, isLoaded: true, err: messageOf(error) });
  }
  const poll = () => look().catch(failed);

  const reload = () =>
    own
      .inTurn(() => {
        own.last = 0;
        return fetchNew();
      })
      .catch(failed);

  useFocusEffect(useCallback(() => void reload(), []));
  useWhileInFront(poll, POLL_MS);

  const without = (isGone: (message: ChatMessage) => boolean) => own.chat.messages.filter(each => !isGone(each));

  return {
    chat,
    look,
    poll,
    reload,
    sinceNow,
    /** It was deleted. */
    drop: (id: ChatMessage['id']) => put({ ...own.chat, messages: without(each => each.id === id) }),
    /** The user has blocked somebody, or has taken it back. */
    changeBlocks(blocked?: ChatMessage['user_id']) {
      const { generation } = own.chat;
      const messages = without(({ user_id }) => user_id === blocked);
      put({ ...own.chat, generation: generation + 1, messages });
      return reload();
    },
  };
}

export type Messages = ReturnType<typeof useMessages>;
