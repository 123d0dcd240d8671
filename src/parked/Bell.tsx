import { Pressable, StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { Bubble } from '@/shell/frame/Bubble';
import { push } from '@/shell/links/go';
import { useNotifySetup } from '@/shell/nav/notifications';
import { useUnread } from '@/shell/nav/unread';
import { C } from '@/ui/theme';

/** Leads to the notifications, and counts those that are unread. By itself it stands on a dark ground. */
export function Bell({ color = C.onInd, size = 22 }: { color?: string; size?: number }) {
  const n = useUnread();
  useNotifySetup();
  return (
    <Pressable
      role="button"
      aria-label={n ? t('Bildirimler, {n} okunmamış', { n }) : t('Bildirimler')}
      hitSlop={6}
      onPress={() => push({ pathname: '/notifications' })}
      style={({ pressed }) => [styles.bell, pressed && styles.pressed]}
    >
      <MIcon name="bell" size={size} color={color} />
      <Bubble n={n} style={styles.count} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bell: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 22 },
  pressed: { opacity: 0.6 },
  count: { position: 'absolute', top: 1, left: 24 },
});
