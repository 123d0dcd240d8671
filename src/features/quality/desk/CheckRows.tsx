import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { LongRows } from '@/kit/LongRows';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { type Checked, qualityKey } from './rules';

type Props<Row> = {
  /** Those of a kind stand together. */
  rows: readonly Row[];
  draw: (row: Row) => ReactNode;
  /** All are of one kind, which the user has chosen. */
  isOneKind?: boolean;
};

/** Checks under the headings of their kinds. */
export const CheckRows = <Row extends Checked>({ rows, draw, isOneKind }: Props<Row>) => (
  <LongRows
    stretch={12}
    rows={rows}
    draw={(row, place) => (
      <View key={qualityKey(row)}>
        {!isOneKind && row.check !== rows[place - 1]?.check && (
          <TrText role="heading" style={[WT.h3, styles.kind, place > 0 && styles.next]}>
            {dotted(wt(`hg.ck_s.${row.check}`), numberText(sum(rows, ({ check }) => Number(check === row.check))))}
          </TrText>
        )}
        {draw(row)}
      </View>
    )}
  />
);

const styles = StyleSheet.create({ kind: { marginBottom: 6 }, next: { marginTop: 20 } });
