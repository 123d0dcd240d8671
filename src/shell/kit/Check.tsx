import { Pressable, StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { W, WT } from './tables';
import { WIcon } from './WIcon';

type Props = {
  label?: string;
  sub?: string;
  value?: boolean;
  onChange: (value: boolean) => void;
  disabled?: boolean;
  /** A full touch target. */
  wrap?: boolean;
};

export function Check({ label, sub, value, onChange, disabled, wrap }: Props) {
  return (
    <Pressable
      role="checkbox"
      aria-checked={!!value}
      disabled={disabled}
      hitSlop={6}
      onPress={() => onChange(!value)}
      style={[styles.row, wrap && styles.wrapping, disabled && styles.disabled]}
    >
      <View style={[styles.box, value && styles.checked]}>
        {value && <WIcon name="check" size={12} color={W.onInd} />}
      </View>
      <View style={styles.texts}>
        {!!label && <TrText style={WT.sm}>{label}</TrText>}
        {!!sub && <TrText style={[WT.cap, wrap && styles.wrappingSub]}>{sub}</TrText>}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 9 },
  wrapping: { minHeight: 44, paddingVertical: 8 },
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
  wrappingSub: { fontSize: 13, lineHeight: 18 },
});
