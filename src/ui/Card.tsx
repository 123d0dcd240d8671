import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Muted, Txt } from './Txt';
import { C, RAD, S } from './theme';

type Props = {
  children?: ReactNode;
  title?: string;
  sub?: string;
  /** Beside the title. */
  right?: ReactNode;
  /** The content reaches up to the upper and lower edge. */
  flush?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function Card({ children, title, sub, right, flush, style }: Props) {
  return (
    <View style={[styles.card, flush && styles.flush, style]}>
      {title && (
        <View style={[styles.head, flush && styles.flushHead]}>
          <View style={styles.titles}>
            <Txt v="title" accessibilityRole="header">
              {title}
            </Txt>
            {sub && <Muted>{sub}</Muted>}
          </View>
          {right}
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: S.md,
    padding: 14,
    backgroundColor: C.pan,
    borderWidth: 1,
    borderColor: C.ln,
    borderRadius: RAD.ctl,
  },
  flush: { paddingVertical: 0 },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: S.md,
    paddingBottom: S.sm,
    marginBottom: 2,
    borderBottomWidth: 2,
    borderColor: C.acc,
  },
  flushHead: { marginTop: S.md },
  titles: { flex: 1 },
});
