import type { ComponentProps } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { W } from './tables';

type Props = Omit<ComponentProps<typeof Pressable>, 'style'> & {
  /** The first row of a list has no line above it. */
  isFirst?: boolean;
  /** It is open, or was opened last. */
  isOn?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A record in the list of a flush panel: pressed as a whole, whatever stands in it. */
export const PressRow = ({ isFirst, isOn, style, ...row }: Props) => (
  <Pressable
    role="button"
    aria-selected={isOn}
    {...row}
    style={({ pressed }) => [styles.row, !isFirst && styles.line, style, (pressed || isOn) && styles.lit]}
  />
);

const styles = StyleSheet.create({
  row: { gap: 3, paddingHorizontal: 16, paddingVertical: 12 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  lit: { backgroundColor: W.press },
});
