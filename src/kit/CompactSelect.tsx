import { Pressable, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { useOnlyOneOpen } from '@/ui/useOnlyOneOpen';
import type { Choice, Option } from './choices';
import { FIELD_MARGIN, readOnlyBox } from './TextField';
import { CONTROL, W, WT } from './tables';
import { WIcon } from './WIcon';

type Props<V extends Choice> = {
  label?: string;
  value?: V;
  options: readonly Option<V>[];
  onChange: (value: V) => void;
  /** It can only be read. */
  disabled?: boolean;
  /** For a moment nothing else can be chosen. */
  busy?: boolean;
  /** Without the label above, which then stands in the box until something is chosen. */
  inline?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A drop-down that opens in place: for a form in which a sheet would hide what the choice depends on. */
export function CompactSelect<V extends Choice>(props: Props<V>) {
  const { label = '', value, options, onChange, disabled, busy, inline = !label, style } = props;
  const [isOpen, setOpen] = useOnlyOneOpen();
  const column = useRevealed(isOpen);
  const shown = options.find(([option]) => option === value)?.[1] ?? '';

  function choose(option: V) {
    setOpen(false);
    onChange(option);
  }

  return (
    <View ref={column} style={[styles.column, style]}>
      {!inline && <TrText style={WT.note}>{label}</TrText>}
      <Pressable
        role="button"
        aria-label={`${label}: ${shown}`}
        aria-expanded={isOpen}
        disabled={disabled || busy}
        hitSlop={FIELD_MARGIN}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [styles.box, disabled && readOnlyBox, pressed && styles.pressed, busy && styles.busy]}
      >
        <TrText style={[WT.text, styles.text]}>{shown || (disabled ? '—' : label)}</TrText>
        {!disabled && <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={16} />}
      </Pressable>
      {isOpen && (
        <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.list}>
          {options.map(([option, text]) => {
            const isChosen = option === value;
            return (
              <Pressable
                key={String(option)}
                role="radio"
                aria-checked={isChosen}
                onPress={() => choose(option)}
                style={({ pressed }) => [styles.row, isChosen && styles.chosen, pressed && styles.pressedRow]}
              >
                <TrText style={WT.text}>{text}</TrText>
              </Pressable>
            );
          })}
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  box: {
    minHeight: CONTROL,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  pressed: { borderColor: W.fldH },
  busy: { opacity: 0.5 },
  text: { flex: 1 },
  list: {
    flexGrow: 0,
    maxHeight: 240,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  row: {
    minHeight: CONTROL,
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  chosen: { backgroundColor: W.grd },
  pressedRow: { backgroundColor: W.press },
});
