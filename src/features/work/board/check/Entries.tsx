import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { W } from '@/kit/tables';

const MOST = 10;

type Props<Row> = {
  rows: readonly Row[];
  /** A new one, and what the button says that adds it. */
  blank: Row;
  add: string;
  /** Without it they can only be read. */
  onChange?: (rows: Row[]) => void;
  draw: (row: Row, change: (next: Partial<Row>) => void, place: number) => ReactNode;
};

/** Measurements of a check, as many as were made. */
export function Entries<Row extends object>({ rows, blank, add, onChange, draw }: Props<Row>) {
  const change = (place: number, next: Partial<Row>) =>
    onChange?.(rows.map((row, i) => (i === place ? { ...row, ...next } : row)));
  return (
    <>
      {rows.map((row, place) => (
        <View key={place} style={styles.entry}>
          {draw(row, next => change(place, next), place)}
          {onChange && (
            <Button
              kind="ghost"
              icon="trash"
              title={wt('common.delete')}
              onPress={() => onChange(rows.filter((_, i) => i !== place))}
              style={styles.delete}
            />
          )}
        </View>
      ))}
      {onChange && (
        <Button icon="plus" title={add} disabled={rows.length >= MOST} onPress={() => onChange([...rows, blank])} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  entry: { gap: 10, padding: 12, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.quiet },
  delete: { alignSelf: 'flex-end' },
});
