import { type RefObject, useEffect, useMemo, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { type MessageActions, MessageRow } from './MessageRow';
import type { ChatMessage } from './records';
import { type Chat, isOwn } from './rules';

/** So near to the newest message, the next one comes into view by itself. */
const NEAR = 80;

type ListRef = RefObject<FlatList<ChatMessage> | null>;

export const toNewest = (list: ListRef, animated = true) => list.current?.scrollToOffset({ offset: 0, animated });

type Props = { list: ListRef; pid: number; chat: Chat; actions: MessageActions };

/**
 * Of thousands of messages those near the window. The list stands upside down: it opens at the newest message and stays
 * there, however tall the others are.
 */
export function MessageList({ list, pid, chat, actions }: Props) {
  const { messages, avatars, write, admin } = chat;
  const newestFirst = useMemo(() => [...messages].reverse(), [messages]);
  const [newest] = newestFirst;

  useEffect(() => {
    if (newest && isOwn(chat, newest)) toNewest(list, false);
  }, [newest?.id]);

  // The same ones each time, so that no message is drawn again for them.
  const latest = useRef(actions);
  latest.current = actions;
  const stable = useMemo(
    (): MessageActions => ({
      openPhoto: message => latest.current.openPhoto(message),
      play: message => latest.current.play(message),
      openPaper: message => latest.current.openPaper(message),
      remove: message => latest.current.remove(message),
      moderate: message => latest.current.moderate(message),
    }),
    [],
  );

  return (
    <FlatList
      ref={list}
      inverted
      data={newestFirst}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item, index }) => (
        <MessageRow
          pid={pid}
          message={item}
          isOwn={isOwn(chat, item)}
          picture={avatars[String(item.user_id)]}
          canDelete={write && (admin || isOwn(chat, item))}
          isFirst={newestFirst[index + 1]?.created_at.slice(0, 10) !== item.created_at.slice(0, 10)}
          actions={stable}
        />
      )}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: NEAR }}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.content}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingVertical: 8 } });
