import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** So many letters fit into half a phone. */
const SHORT = 20;

type Props = {
  label: string;
  /** The value as text: two short ones stand side by side, a long one has the line for itself. */
  text: string;
  children: ReactNode;
};

export const Entry = ({ label, text, children }: Props) => (
  <View style={text && Math.max(text.length, label.length) <= SHORT ? styles.half : styles.whole}>
    {!!label && <TrText style={WT.cap}>{label}</TrText>}
    {children}
  </View>
);

/** Around the entries. */
export const entries = { flexDirection: 'row', flexWrap: 'wrap', rowGap: 6 } as const;

const styles = StyleSheet.create({ half: { width: '50%', paddingRight: 8 }, whole: { width: '100%' } });
