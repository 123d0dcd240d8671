import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LiveStore } from '@/core/liveStore';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** What is typed into a table, by cell, as long as it is unsaved. */
export type TypedStore<Cell = unknown> = LiveStore<Record<string, Cell>>;

const countOf = (typed: TypedStore) => Object.keys(typed.read()).length;

/** Whether there is any: unlike the count, it rarely changes while someone types. */
export const useIsTyped = (typed: TypedStore) => useSyncExternalStore(typed.watch, () => countOf(typed) > 0);

type Props = {
  typed: TypedStore;
  /** What it is. */
  text: string;
  /** Of the button that saves it. */
  title: string;
  save: () => unknown;
  drop: () => unknown;
};

/** At the foot of the page while something typed into one of its tables is unsaved. */
export function UnsavedBar({ typed, text, title, save, drop }: Props) {
  const count = useSyncExternalStore(typed.watch, () => countOf(typed));
  return (
    <View style={styles.bar}>
      <TrText style={[WT.sm, styles.text]}>{`${count} ${wt('day.wp_changes')} · ${text}`}</TrText>
      <Button icon="x" a11y={wt('day.wp_reset')} onPress={drop} />
      <Button kind="pri" icon="check" title={title} onPress={save} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1 },
});
