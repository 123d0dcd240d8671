import { StyleSheet, View } from 'react-native';
import { dotted, t } from '@/core/texts';
import { PressRow } from '@/kit/PressRow';
import { W, WT } from '@/kit/tables';
import { Icon } from '@/ui/Icon';
import { TrText } from '@/ui/TrText';
import { iconOf, type Notification } from './records';

type Props = { notification: Notification; isFirst: boolean; onPress: (notification: Notification) => void };

export function NotificationRow({ notification, isFirst, onPress }: Props) {
  const { type, title, body, project, created_at, read } = notification;
  return (
    <PressRow
      role="link"
      aria-label={read ? title : `${t('Okunmamış')}: ${title}`}
      isFirst={isFirst}
      onPress={() => onPress(notification)}
      style={[styles.row, !read && styles.unread]}
    >
      <View style={[styles.badge, !read && styles.unreadBadge]}>
        <Icon name={iconOf(type)} size={18} color={read ? W.mut : W.onPri} />
      </View>
      <View style={styles.texts}>
        <TrText numberOfLines={2} style={read ? WT.body : WT.bodyB}>
          {title}
        </TrText>
        {!!body && (
          <TrText numberOfLines={3} style={WT.note}>
            {body}
          </TrText>
        )}
        <TrText style={WT.cap}>{dotted(project, created_at.slice(11, 16))}</TrText>
      </View>
    </PressRow>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  unread: { backgroundColor: W.quiet },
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
