import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Link } from '@/kit/Link';
import { W, WT } from '@/kit/tables';
import { Avatar } from '@/ui/Avatar';
import { Icon } from '@/ui/Icon';
import { TrText } from '@/ui/TrText';
import { LINK_MARGIN } from '@/ui/theme';
import { useBusyPress } from '@/ui/useBusyPress';
import { Attached, type MediaActions } from './Attached';
import type { ChatMessage, ShownMessage } from './records';
import { eventDay } from './rules';

export type MessageActions = MediaActions & Record<'remove' | 'moderate', (message: ChatMessage) => unknown>;

type Props = {
  pid: number;
  message: ShownMessage;
  isOwn: boolean;
  /** The address of its sender's picture. */
  picture?: string;
  canDelete: boolean;
  /** The first one of its day. */
  isFirst: boolean;
  actions: MessageActions;
};

export const MessageRow = memo(function MessageRow(props: Props) {
  const { pid, message, isOwn, picture, canDelete, isFirst, actions } = props;
  const { user_name, created_at, body, unsent } = message;
  const event = eventDay(message);
  const { press: remove } = useBusyPress(() => actions.remove(message));
  return (
    <View style={styles.row}>
      {isFirst && <TrText style={[WT.cap, styles.day]}>{fmtD(created_at)}</TrText>}
      <View style={[styles.bubble, isOwn && styles.own]}>
        <View style={styles.head}>
          <View style={styles.sender}>
            {!isOwn && <Avatar size={24} name={user_name} uri={picture} />}
            <TrText style={[WT.cond, styles.name]}>{isOwn ? wt('chat.me') : user_name}</TrText>
          </View>
          <TrText style={WT.cap}>{created_at.slice(11, 16)}</TrText>
          {!!unsent && <TrText style={[WT.cap, styles.event]}>{unsent}</TrText>}
          {event !== '' && <TrText style={[WT.cap, styles.event]}>{wt('chat.ev_for', { d: event })}</TrText>}
          <View style={styles.links}>
            {canDelete && !unsent && (
              <Link style={styles.link} onPress={remove}>
                {wt('chat.del')}
              </Link>
            )}
            {!isOwn && (
              <Pressable
                role="link"
                aria-label={wt('chat.mod.actions')}
                hitSlop={LINK_MARGIN}
                onPress={() => actions.moderate(message)}
              >
                <Icon name="more-horizontal" size={18} color={W.mut} />
              </Pressable>
            )}
          </View>
        </View>
        {!!body && (
          <TrText selectable style={WT.body}>
            {body}
          </TrText>
        )}
        <Attached {...{ pid, message, isOwn, actions }} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { paddingHorizontal: 8, paddingVertical: 4 },
  day: {
    alignSelf: 'center',
    marginVertical: 8,
    paddingHorizontal: 12,
    paddingVertical: 3,
    borderRadius: W.r.pill,
    backgroundColor: W.ln2,
  },
  bubble: {
    maxWidth: '92%',
    alignSelf: 'flex-start',
    gap: 4,
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.frame,
    backgroundColor: W.quiet,
  },
  own: { alignSelf: 'flex-end', borderColor: W.sel, backgroundColor: W.sel },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 2 },
  sender: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
  event: { paddingHorizontal: 6, borderRadius: W.r.tag, backgroundColor: W.soonBg, color: W.soon },
  // On every message: it mustn't be louder than what is said. In Turkish it has three narrow letters.
  link: { ...WT.cap, minWidth: 32, textAlign: 'center', textDecorationLine: 'underline' },
  links: { flexDirection: 'row', flexGrow: 1, justifyContent: 'flex-end', alignItems: 'center', gap: 24 },
});
