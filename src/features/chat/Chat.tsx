import { router } from 'expo-router';
import { useEffect, useMemo, useRef } from 'react';
import { type FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useWhileInFront } from '@/core/data/useWhileInFront';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Link } from '@/kit/Link';
import { NoteBox } from '@/kit/notices';
import { Row } from '@/kit/Row';
import { W } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { ReloadFailed } from '@/shell/frame/LoadFailed';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { useGoTo } from '@/shell/nav/useGoTo';
import { useKb } from '@/ui/keyboard';
import { Loading } from '@/ui/Loading';
import { Screen } from '@/ui/Screen';
import { Viewer } from '@/ui/Viewer';
import { Composer } from './Composer';
import { MessageList, toNewest } from './MessageList';
import { type Moderation, ModerationSheet } from './moderation/ModerationSheet';
import type { ChatMessage } from './records';
import { askManager, leaveUnasked } from './sending';
import { useMedia } from './useMedia';
import { POLL_MS, useMessages } from './useMessages';
import { useUnsent } from './useUnsent';

/** What everybody on a project has to say to each other. */
export default function Chat() {
  const { pid, params } = useHere();
  const dict = useWebDict('chat.', 'common.');
  const messages = useMessages(pid);
  const media = useMedia(pid, messages);
  const [sheet, open, close] = usePageSheet<Moderation>(`chat ${pid}`);
  const list = useRef<FlatList<ChatMessage>>(null);
  const { reload, drop, changeBlocks, poll } = messages;
  const unsent = useUnsent(pid, messages.chat.me, poll);
  const shown = useMemo(() => [...messages.chat.messages, ...unsent], [messages.chat.messages, unsent]);
  const chat = { ...messages.chat, messages: shown };

  useEffect(() => {
    if (params.ask !== 'pm') return;
    askManager(pid);
    // Once: he may think better of it.
    router.setParams({ ask: undefined });
  }, [params.ask]);

  useEffect(() => () => leaveUnasked(pid), [pid]);

  // The texts come with the connection.
  useWhileInFront(async () => dict.err && dict.retry(), POLL_MS);

  async function remove({ id }: ChatMessage) {
    if (!(await confirm(wt('chat.del_q'), '', wt('chat.del'), true))) return;
    await api(`/api.php?action=field_chat_delete&pid=${pid}`, { id: Number(id) });
    drop(id);
  }

  return (
    <>
      <Screen pad={false} scroll={false}>
        <Head pid={pid} reviews={chat.reviews} onOpen={mode => open({ mode })} />
        <View style={styles.panel}>
          {!!chat.err && (
            <View style={styles.inset}>
              <ReloadFailed err={chat.err} onRetry={reload} />
            </View>
          )}
          <View style={styles.messages}>
            {chat.messages.length ? (
              <MessageList
                // Its rows aren't drawn again by themselves when the texts come after the messages.
                key={String(dict.ready)}
                {...{ list, pid, chat }}
                actions={{ ...media, remove, moderate: message => open({ mode: 'message', message }) }}
              />
            ) : chat.isLoaded ? (
              !chat.err && <EmptyList none={wt('chat.empty')} noMatch={null} done={null} />
            ) : (
              <Loading />
            )}
          </View>
          {chat.write ? (
            <Composer pid={pid} messages={messages} onFocus={() => toNewest(list)} />
          ) : (
            <NoteBox style={styles.readOnly}>{wt('chat.ro')}</NoteBox>
          )}
        </View>
      </Screen>
      <Viewer uri={media.photo} onClose={media.closePhoto} />
      {sheet && <ModerationSheet pid={pid} open={sheet} onChanged={changeBlocks} onClose={close} />}
    </>
  );
}

type HeadProps = { pid: number; reviews: boolean; onOpen: (mode: 'blocked' | 'reports') => void };

/** Makes room while somebody writes. */
function Head({ pid, reviews, onOpen }: HeadProps) {
  const goTo = useGoTo();
  const isTall = useWindowDimensions().height > 800;
  if (useKb().kbOpen) return null;
  return (
    <View style={styles.head}>
      <PageHead
        pid={pid}
        title={wt('chat.title') || ' '}
        sub={isTall ? wt('chat.lead') : ''}
        right={<Button sm kind="ghost" icon="back" title={t('Sohbetler')} onPress={() => goTo('/chats')} />}
      >
        <Row style={styles.links}>
          <Link onPress={() => onOpen('blocked')}>{wt('chat.mod.blocked')}</Link>
          {reviews && <Link onPress={() => onOpen('reports')}>{wt('chat.mod.reports')}</Link>}
        </Row>
      </PageHead>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 12 },
  links: { gap: 20, marginTop: 6 },
  panel: { flex: 1, borderTopWidth: 1, borderTopColor: W.ln, backgroundColor: W.pan },
  messages: { flex: 1 },
  inset: { padding: 8 },
  readOnly: { margin: 8 },
});
