import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { W } from '@/kit/tables';

type Props = {
  onPress: () => void;
  /** More of the record stands below: no line ends it here. */
  isOpen?: boolean;
  children: ReactNode;
};

/** A record in a list, which opens it. */
export const PressRow = ({ onPress, isOpen, children }: Props) => (
  <Pressable
    role="button"
    onPress={onPress}
    style={({ pressed }) => [styles.row, !isOpen && styles.ended, pressed && styles.pressed]}
  >
    {children}
  </Pressable>
);

const styles = StyleSheet.create({
  row: { gap: 2, paddingHorizontal: 16, paddingVertical: 10 },
  ended: { borderBottomWidth: 1, borderBottomColor: W.ln2 },
  pressed: { backgroundColor: W.press },
});
