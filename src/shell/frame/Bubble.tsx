import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { C, F, MENU } from '@/ui/theme';

type Props = { n: number | undefined; quiet?: boolean; style?: StyleProp<ViewStyle> };

/** A small count that asks for attention; nothing when there is nothing to count. */
export function Bubble({ n, quiet, style }: Props) {
  if (!n) return null;
  return (
    <View style={[styles.bubble, quiet && styles.quiet, style]}>
      <TrText style={styles.count}>{n > 99 ? '99+' : n}</TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: {
    minWidth: 19,
    minHeight: 19,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 5,
    borderRadius: 10,
    // The same red on the dark menu and in both themes, under white figures.
    backgroundColor: '#B3261E',
  },
  quiet: { backgroundColor: MENU.on },
  count: { fontFamily: F.cb, fontSize: 12, lineHeight: 15, color: C.onInd, fontVariant: ['tabular-nums'] },
});
