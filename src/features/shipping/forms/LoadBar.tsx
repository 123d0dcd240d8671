import { StyleSheet, View } from 'react-native';
import { W } from '@/kit/tables';
import { isOver } from '../model/load';

type Props = {
  /** In kg: what is on the truck, and what is to be added. */
  kg: number;
  add: number;
  /** In tonnes. */
  cap: number;
};

/** How full a truck will be. Where it is too much, a mark shows where it is full. */
export function LoadBar({ kg, add, cap }: Props) {
  const full = cap * 1000;
  const scale = Math.max(kg + add, full, 1);
  const isTooMuch = isOver(kg + add, cap);
  const color = isTooMuch ? W.red : W.indT;
  const width = (part: number) => `${(100 * part) / scale}%` as const;
  return (
    <View style={styles.bar}>
      <View style={{ width: width(kg), backgroundColor: color }} />
      <View style={{ width: width(add), backgroundColor: color, opacity: 0.4 }} />
      {isTooMuch && <View style={[styles.mark, { left: width(full) }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: 10, overflow: 'hidden', borderRadius: 5, backgroundColor: W.ln2 },
  mark: { position: 'absolute', width: 2, height: 10, backgroundColor: W.ink },
});
