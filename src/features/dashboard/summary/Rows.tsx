import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { W } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';

/** Entries of a panel with a thin line between them. */
export const Rows = ({ children }: { children: ReactNode }) => (
  <View style={styles.rows}>
    {Children.map(children, (row, i) => (
      <View style={[styles.row, i > 0 && styles.line]}>{row}</View>
    ))}
  </View>
);

/** A figure inside a line of text that catches the eye. */
export const Strong = ({ tone, children }: { tone?: 'red' | 'ok' | false; children: ReactNode }) => (
  <TrText style={[styles.strong, tone && { color: W[tone] }]}>{children}</TrText>
);

const styles = StyleSheet.create({
  // The panel has an inset of its own.
  rows: { marginVertical: -6 },
  row: { gap: 3, paddingVertical: 9 },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  strong: { fontFamily: F.sb },
});
