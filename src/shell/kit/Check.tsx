import { Pressable, StyleSheet, View } from 'react-native';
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
      <View style={[styles.box, value && styles.checked]}>
        {value && <WIcon name="check" size={12} color={W.onInd} />}
      </View>
      <View style={styles.texts}>
        {!!label && <TrText style={WT.sm}>{label}</TrText>}
        {!!sub && <TrText style={WT.r}>{sub}</TrText>}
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
    marginTop: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: W.fld,
    borderRadius: W.r.tag,
    backgroundColor: W.pan,
  },
  checked: { borderColor: W.ind, backgroundColor: W.ind },
  texts: { flexShrink: 1 },
});
