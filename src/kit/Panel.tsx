import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { W, WT } from './tables';

type PanelProps = {
  title?: string;
  lead?: string;
  /** Controls at the right of the head. */
  extra?: ReactNode;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  /** The body reaches the panel's edges: for a table, or for `Sec`s with an inset of their own. */
  flush?: boolean;
  compactHeader?: boolean;
};

export function Panel({ title, lead, extra, children, style, bodyStyle, flush, compactHeader }: PanelProps) {
  return (
    <View style={[styles.panel, style]}>
      {!!title && (
        <View style={styles.head}>
          <View style={[styles.titles, { minWidth: compactHeader ? 100 : 160 }]}>
            <TrText accessibilityRole="header" style={WT.h2}>
              {title}
            </TrText>
            {!!lead && <TrText style={WT.note}>{lead}</TrText>}
          </View>
          {extra && <View style={[styles.extra, { maxWidth: compactHeader ? '55%' : '100%' }]}>{extra}</View>}
        </View>
      )}
      {!!children && <View style={[!flush && styles.inset, bodyStyle]}>{children}</View>}
    </View>
  );
}

type SecProps = {
  title?: string;
  count?: string | number | null;
  tag?: ReactNode;
  right?: ReactNode;
  children?: ReactNode;
  /** No rule under it. */
  last?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A section of a flush panel. */
export function Sec({ title, count, tag, right, children, last, style }: SecProps) {
  return (
    <View style={[styles.inset, !last && styles.rule, style]}>
      {!!title && (
        <View style={styles.secHead}>
          <TrText accessibilityRole="header" style={[WT.h3, styles.secTitle]}>
            {title}
          </TrText>
          {count != null && <TrText style={styles.count}>{count}</TrText>}
          {tag}
          <View style={styles.space} />
          {right}
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 12,
    rowGap: 8,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: 2,
    borderBottomColor: W.acc,
  },
  titles: { flex: 1, gap: 2 },
  extra: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  inset: { paddingHorizontal: 16, paddingVertical: 14 },
  rule: { borderBottomWidth: 1, borderBottomColor: W.ln2 },
  secHead: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8 },
  secTitle: { flexShrink: 1 },
  count: face(F.cb, 18, 22, W.ink, true),
  space: { flex: 1 },
});
