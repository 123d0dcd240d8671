import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { half as halfWide, Row } from './Row';
import { W, WT } from './tables';

type Props = {
  label: string;
  value?: string | null;
  /** Leaves room for another one beside it. */
  half?: boolean;
  isBad?: boolean;
  children?: ReactNode;
};

/** A small label above its value, and above whatever else belongs to it. */
export const Fact = ({ label, value, half, isBad, children }: Props) => (
  <View style={[styles.fact, half && halfWide]}>
    <TrText style={WT.cap}>{label}</TrText>
    {(value !== undefined || !children) && (
      <TrText selectable style={[WT.body, isBad && styles.bad]}>
        {value || '—'}
      </TrText>
    )}
    {children}
  </View>
);

export const FactList = ({ children }: { children: ReactNode }) => <Row style={styles.list}>{children}</Row>;

/** The same as a line of text: "Responsible: Jonas Reuter". */
export const FactLine = ({ label, value }: Pick<Props, 'label' | 'value'>) => (
  <TrText style={WT.body}>
    <TrText style={{ color: W.mut }}>{label}: </TrText>
    {value || '—'}
  </TrText>
);

const styles = StyleSheet.create({
  list: { alignItems: 'flex-start', columnGap: 12, rowGap: 12 },
  fact: { flexGrow: 1, flexBasis: '100%', gap: 2 },
  bad: { fontFamily: F.sb, color: W.red },
});
