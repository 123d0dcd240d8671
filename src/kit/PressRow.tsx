import type { ComponentProps, ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { W } from './tables';
import { WIcon } from './WIcon';

type Props = Omit<ComponentProps<typeof Pressable>, 'style' | 'children'> & {
  children?: ReactNode;
  /** The first row of a list has no line above it. */
  isFirst?: boolean;
  /** It is open, or was opened last. */
  isOn?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A record in the list of a flush panel: pressed as a whole, whatever stands in it. An arrow says that it opens. */
export function PressRow({ isFirst, isOn, style, children, ...row }: Props) {
  // What unfolds or is marked in its place has a sign of its own.
  const opens = !row.disabled && row['aria-expanded'] === undefined && row['aria-selected'] === undefined;
  return (
    <Pressable
      role="button"
      aria-selected={isOn}
      {...row}
      style={({ pressed }) => [
        styles.row,
        !isFirst && styles.line,
        style,
        opens && styles.opening,
        (pressed || isOn) && styles.lit,
      ]}
    >
      {children}
      {opens && (
        <View style={styles.arrow}>
          <WIcon name="next" size={16} color={W.mut} />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { gap: 3, paddingHorizontal: 16, paddingVertical: 12 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  lit: { backgroundColor: W.press },
  opening: { paddingRight: 28 },
  arrow: { position: 'absolute', top: 0, bottom: 0, right: 6, justifyContent: 'center' },
});
