import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = {
  title: string;
  tag?: ReactNode;
  /** Labels with their values; bad ones are red. */
  facts: readonly (readonly [label: string, value: string, isBad?: boolean])[];
  /** The values are long words. */
  wide?: boolean;
};

/** For the panel around such rows: the line above the first is that of the panel's head. */
export const AROUND_FACTS = { paddingVertical: 0 };

/** A row of a list that says several things, each under its label. */
export const FactRow = ({ title, tag, facts, wide }: Props) => (
  <View style={styles.row}>
    <Row>
      <TrText style={WT.bodyB}>{title}</TrText>
      {tag}
    </Row>
    <View style={styles.facts}>
      {facts.map(([label, value, isBad]) => (
        <View key={label} style={[styles.fact, wide && styles.wide]}>
          <TrText style={WT.cap}>{label}</TrText>
          <TrText style={[WT.sm, isBad && styles.bad]}>{value}</TrText>
        </View>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 6, paddingVertical: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 6 },
  // Three beside each other on the narrowest phone, or two wide ones.
  fact: { flexGrow: 1, flexBasis: 92 },
  wide: { flexBasis: 130 },
  bad: { color: W.red },
});
