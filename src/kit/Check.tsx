import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { touchMargin } from '@/ui/theme';
import { CONTROL, W, WT } from './tables';
import { WIcon } from './WIcon';

type Props = {
  label?: string;
  sub?: string;
  value?: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
};

/** The box alone, for a row that is pressed as a whole. */
export const CheckBox = ({ isOn, style }: { isOn: boolean; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.box, isOn && styles.checked, style]}>
    {isOn && <WIcon name="check" size={12} color={W.onPri} />}
  </View>
);

export function Check({ label, sub, value, onChange, disabled }: Props) {
  return (
    <Pressable
      role="checkbox"
      aria-checked={!!value}
      disabled={disabled}
      hitSlop={touchMargin(CONTROL)}
      onPress={() => onChange(!value)}
      style={[styles.row, disabled && styles.disabled]}
    >
      <CheckBox isOn={!!value} style={styles.atText} />
      <View style={styles.texts}>
        {!!label && <TrText style={WT.text}>{label}</TrText>}
        {!!sub && <TrText style={WT.note}>{sub}</TrText>}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 9, minHeight: CONTROL, paddingVertical: 12 },
  disabled: { opacity: 0.5 },
  box: {
    width: 16,
    height: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: W.fld,
    borderRadius: W.r.tag,
    backgroundColor: W.pan,
  },
  checked: { borderColor: W.indT, backgroundColor: W.indT },
  atText: { marginTop: 1.5 },
  texts: { flexShrink: 1 },
});
