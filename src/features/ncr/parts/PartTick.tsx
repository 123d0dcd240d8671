import { Pressable, StyleSheet } from 'react-native';
import { CheckBox } from '@/kit/Check';
import { CONTROL } from '@/kit/tables';
import { touchMargin } from '@/ui/theme';

type Props = { label: string; isOn: boolean; onPress: () => void };

/** Beside a row that does something else when it is pressed. */
export const PartTick = ({ label, isOn, onPress }: Props) => (
  <Pressable
    role="checkbox"
    aria-checked={isOn}
    aria-label={label}
    hitSlop={{ left: touchMargin(WIDTH) * 2 }}
    onPress={onPress}
    style={styles.box}
  >
    <CheckBox isOn={isOn} style={styles.mark} />
  </Pressable>
);

const MARK = 24;
const WIDTH = MARK + 12;

const styles = StyleSheet.create({
  box: { width: WIDTH, minHeight: CONTROL, paddingTop: 12 },
  mark: { width: MARK, height: MARK },
});
