import { Pressable, StyleSheet, View } from 'react-native';
import { dotted, t } from '@/core/texts';
import { W, WT } from '@/kit/tables';
import { Icon } from '@/ui/Icon';
import { TrText } from '@/ui/TrText';
import { iconOf, type Notification } from './records';

type Props = { notification: Notification; isFirst: boolean; onPress: (notification: Notification) => void };

export function NotificationRow({ notification, isFirst, onPress }: Props) {
  const { type, title, body, project, created_at, read } = notification;
  return (
    <Pressable
      role="link"
      aria-label={read ? title : `${t('Okunmamış')}: ${title}`}
      onPress={() => onPress(notification)}
      style={({ pressed }) => [styles.row, !isFirst && styles.line, !read && styles.unread, pressed && styles.pressed]}
    >
      <View style={[styles.badge, !read && styles.unreadBadge]}>
        <Icon name={iconOf(type)} size={18} color={read ? W.mut : W.onPri} />
      </View>
      <View style={styles.texts}>
        <TrText numberOfLines={2} style={read ? WT.body : WT.bodyB}>
          {title}
        </TrText>
        {!!body && (
          <TrText numberOfLines={3} style={WT.r}>
            {body}
          </TrText>
        )}
        <TrText style={WT.cap}>{dotted(project, created_at.slice(11, 16))}</TrText>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, minHeight: 56, paddingHorizontal: 14, paddingVertical: 10 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  unread: { backgroundColor: W.quiet },
  pressed: { backgroundColor: W.press },
  badge: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: W.ln2,
  },
  unreadBadge: { backgroundColor: W.pri },
  texts: { flex: 1, gap: 2 },
});
