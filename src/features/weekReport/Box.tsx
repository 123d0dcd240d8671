import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = { title: string; hint?: string; children: ReactNode };

/** What belongs to one section of the report. */
export const Box = ({ title, hint, children }: Props) => (
  <View style={styles.box}>
    <View>
      <TrText style={WT.bodyB}>{title}</TrText>
      {!!hint && <TrText style={WT.note}>{hint}</TrText>}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  box: { gap: 8, padding: 12, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.quiet },
});
