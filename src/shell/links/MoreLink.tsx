import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { LINK_MARGIN } from '@/ui/theme';
import type { SiteHref } from '../nav/records';
import { useMayOpen } from '../nav/useMayOpen';
import { openHref } from './openHref';

type Props = { title: string; onPress?: () => void; href?: SiteHref; style?: StyleProp<ViewStyle> };

export function MoreLink({ title, onPress, href, style }: Props) {
  const mayOpen = useMayOpen();
  if (href && !mayOpen(href)) return null;
  return (
    <Pressable
      role="link"
      hitSlop={LINK_MARGIN}
      onPress={onPress ?? (() => href && openHref(href, title))}
      style={({ pressed }) => [styles.link, pressed && styles.pressed, style]}
    >
      <TrText style={[WT.link, styles.title]}>{title}</TrText>
      <WIcon name="next" size={15} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  pressed: { opacity: 0.6 },
  title: { flexShrink: 1, textDecorationLine: 'none' },
});
