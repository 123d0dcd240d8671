import { Pressable, StyleSheet } from 'react-native';
import { useBusyPress } from '@/ui/useBusyPress';
import { CheckBox } from './Check';

type Props = {
  /** For the screen reader. */
  label: string;
  /** What is ticked, where the label doesn't say it. */
  hint?: string;
  isOn: boolean;
  /** Missing where it can only be read. A failure is shown to the user. */
  onPress?: () => unknown;
};

/** A box at the left of a row, as high as the row, that is ticked at once. */
export function TickBox({ label, hint, isOn, onPress }: Props) {
  const { isBusy, press } = useBusyPress(onPress);
  return (
    <Pressable
      role="checkbox"
      aria-label={label}
      accessibilityHint={hint}
      aria-checked={isOn}
      aria-busy={isBusy}
      disabled={!onPress}
      onPress={press}
      style={[styles.box, (isBusy || !onPress) && styles.dim]}
    >
      <CheckBox isOn={isOn} style={styles.square} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { width: 48, minHeight: 48, alignItems: 'center', paddingTop: 11 },
  square: { width: 20, height: 20 },
  dim: { opacity: 0.5 },
});
