import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = {
  title: string;
  tag?: ReactNode;
  lines: (string | null | undefined | false)[];
  /** What can be done with it. */
  children?: ReactNode;
};

/** A record of the page's lists. */
export const Line = ({ title, tag, lines, children }: Props) => (
  <View style={styles.line}>
    <View style={styles.head}>
      <TrText style={[WT.bodyB, styles.title]}>{title}</TrText>
      {tag}
    </View>
    {lines.map(
      (line, i) =>
        !!line && (
          <TrText key={i} style={WT.note}>
            {line}
          </TrText>
        ),
    )}
    {children && <View style={styles.deeds}>{children}</View>}
  </View>
);

const styles = StyleSheet.create({
  line: { gap: 3, paddingVertical: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 8 },
  title: { flexShrink: 1 },
  deeds: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 6 },
});
