import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { CheckBox } from './Check';
import { CONTROL, W, WT } from './tables';
import { WIcon } from './WIcon';

type Props = {
  id: string | number;
  name: string;
  sub?: string | null;
  /** Another choice replaces it. */
  one?: boolean;
  isOn: boolean;
  disabled?: boolean;
  /** The same function each time: a press then draws one row again, not all. */
  onPress: (id: string | number) => void;
};

/** A choice in a long list. */
export const PickRow = memo(function PickRow({ id, name, sub, one, isOn, disabled, onPress }: Props) {
  return (
    <Pressable
      role={one ? 'radio' : 'checkbox'}
      aria-checked={isOn}
      disabled={disabled}
      onPress={() => onPress(id)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, disabled && styles.disabled]}
    >
      {!one && <CheckBox isOn={isOn} />}
      <View style={styles.texts}>
        <TrText style={WT.body}>{name}</TrText>
        {!!sub && <TrText style={WT.note}>{sub}</TrText>}
      </View>
      {one && isOn && <WIcon name="check" />}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: CONTROL,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 6,
    borderRadius: W.r.ctl,
  },
  pressed: { backgroundColor: W.press },
  disabled: { opacity: 0.5 },
  texts: { flex: 1 },
});
