import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { t } from '@/core/texts';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { Button } from './Button';
import { Row } from './Row';
import { WT } from './tables';

type Props = {
  /** How many values; the bar is there while there are some. */
  count: number;
  /** What they belong to, where a page has several such bars. */
  text?: string;
  /** Of the button that saves them. */
  title?: string;
  save: () => unknown;
  drop: () => unknown;
};

/** At the foot of a page or sheet while something typed into its table is unsaved. */
export function UnsavedBar({ count, text, title = t('Kaydet'), save, drop }: Props) {
  if (!count) return null;
  const changes = t('{n} değişiklik', { n: count });
  const discard = t('Değişiklikleri at');
  const ask = async () => (await confirm(t('Sizin girdikleriniz atılsın mı?'), changes, discard, true)) && drop();
  return (
    <Row style={styles.bar}>
      <View style={styles.text}>
        <TrText style={WT.bodyB}>{changes}</TrText>
        {!!text && <TrText style={WT.cap}>{text}</TrText>}
      </View>
      <View style={styles.buttons}>
        <Button icon="x" a11y={discard} onPress={ask} />
        <Button kind="pri" icon="check" title={title} onPress={save} style={styles.save} />
      </View>
    </Row>
  );
}

const styles = StyleSheet.create({
  // As wide as the bar at the foot of a page.
  bar: { flexGrow: 1, flexShrink: 1 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 130 * letterScale() },
  // Below the text, where both don't fit on a line.
  buttons: { flexGrow: 1, flexDirection: 'row', gap: 8 },
  save: { flexGrow: 1 },
});
