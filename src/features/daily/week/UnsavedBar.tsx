import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';

type Props = {
  /** What is unsaved. */
  text: string;
  /** Of the button that saves it. */
  title: string;
  save: () => unknown;
  drop: () => unknown;
};

/** At the foot of the page as long as something typed into one of its tables is unsaved. */
export const UnsavedBar = ({ text, title, save, drop }: Props) => (
  <View style={styles.bar}>
    <TrText style={[WT.sm, styles.text]}>{text}</TrText>
    <Button icon="x" a11y={wt('day.wp_reset')} onPress={drop} />
    <Button kind="pri" icon="check" title={title} onPress={save} />
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1 },
});
