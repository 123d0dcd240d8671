import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { W, WT } from './tables';

type BoxProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** A red notice: the title and the text after it in one paragraph. */
export function AlertBox({ title, children, style }: BoxProps & { title?: string }) {
  return (
    <View style={[styles.box, styles.alert, style]}>
      <TrText style={WT.text}>
        {!!title && <TrText style={styles.alertTitle}>{title} </TrText>}
        {children}
      </TrText>
    </View>
  );
}

export function NoteBox({ children, style }: BoxProps) {
  return (
    <View style={[styles.box, styles.note, style]}>
      <TrText style={WT.note}>{children}</TrText>
    </View>
  );
}

/** Why there is nothing to see. In place of an empty list stands an `EmptyList`. */
export function EmptyText({ children }: { children?: ReactNode }) {
  return <TrText style={[WT.text, styles.empty]}>{children}</TrText>;
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: 12, paddingVertical: 10, borderWidth: 1, borderRadius: W.r.ctl },
  alert: { borderColor: W.redLn, backgroundColor: W.redBg },
  alertTitle: { fontFamily: F.b, color: W.red },
  note: { borderColor: W.ln, backgroundColor: W.quiet },
  empty: { paddingHorizontal: 16, paddingVertical: 40, textAlign: 'center', color: W.mut },
});
