import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

export const Section = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.section}>
    {!!title && (
      <TrText accessibilityRole="header" style={WT.h3}>
        {title}
      </TrText>
    )}
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: 10, paddingTop: 14, borderTopWidth: 1, borderTopColor: W.ln2 },
});
