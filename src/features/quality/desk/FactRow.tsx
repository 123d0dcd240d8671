import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fact, FactList } from '@/kit/Fact';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = {
  title: string;
  tag?: ReactNode;
  /** Labels with their values; bad ones are red. */
  facts: readonly (readonly [label: string, value: string, isBad?: boolean])[];
};

/** For the panel around such rows: the line above the first is that of the panel's head. */
export const AROUND_FACTS = { paddingVertical: 0 };

/** A row of a list that says several things, each under its label. */
export const FactRow = ({ title, tag, facts }: Props) => (
  <View style={styles.row}>
    <Row>
      <TrText style={WT.bodyB}>{title}</TrText>
      {tag}
    </Row>
    <FactList>
      {facts.map(([label, value, isBad]) => (
        <Fact key={label} half label={label} value={value} isBad={isBad} />
      ))}
    </FactList>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 6, paddingVertical: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
