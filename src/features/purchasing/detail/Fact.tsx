import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = {
  label: string;
  value?: string | null;
  /** Leaves room for another one beside it. */
  half?: boolean;
  children?: ReactNode;
};

/** A small label above its value, and above whatever else belongs to it. */
export const Fact = ({ label, value, half, children }: Props) => (
  <View style={[styles.fact, half && styles.half]}>
    <TrText style={WT.cap}>{label}</TrText>
    {(value !== undefined || !children) && (
      <TrText selectable style={WT.body}>
        {value || '—'}
      </TrText>
    )}
    {children}
  </View>
);

export const FactList = ({ children }: { children: ReactNode }) => <Row style={styles.list}>{children}</Row>;

const styles = StyleSheet.create({
  list: { alignItems: 'flex-start', columnGap: 12, rowGap: 12 },
  fact: { flexGrow: 1, flexBasis: '100%', gap: 2 },
  half: { flexBasis: 130 },
});
