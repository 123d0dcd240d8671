import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = { label: string; value?: string | null; children?: ReactNode };

/** A small label above its value, or above whatever stands for it. */
export const Fact = ({ label, value, children }: Props) => (
  <View style={styles.fact}>
    <TrText style={WT.cap}>{label}</TrText>
    {children ?? (
      <TrText selectable style={WT.body}>
        {value || '—'}
      </TrText>
    )}
  </View>
);

const styles = StyleSheet.create({ fact: { gap: 2 } });
