import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Panel } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

type Props<Row> = {
  title: string;
  lead?: string;
  columns: readonly DataColumn<Row>[];
  rows: readonly Row[];
  empty?: string;
  /** Under the table. */
  children?: ReactNode;
};

export function TablePanel<Row extends object>({ title, lead, children, ...table }: Props<Row>) {
  return (
    <Panel flush title={title} lead={lead}>
      <ScrollTable {...table} style={styles.table} />
      {children}
    </Panel>
  );
}

/** The figure that a row is about. */
export const Result = ({ children }: { children: string }) => <TrText style={[WT.text, WT.bodyB]}>{children}</TrText>;

const styles = StyleSheet.create({
  // Without rows the table is a panel of its own.
  table: { borderWidth: 0 },
});
