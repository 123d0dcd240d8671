import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { Choice, Option } from './choices';
import { Sheet } from './Sheet';
import { Field, fieldBox } from './TextField';
import { W, WT } from './tables';
import { useGrow } from './useGrow';
import { WIcon } from './WIcon';

export type SelectProps<V extends Choice = Choice> = {
  label?: string;
  value?: V;
  options: readonly Option<V>[];
  onChange: (value: V) => void;
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
  hint?: string;
};

/** A field that opens a sheet of choices. */
export function Select<V extends Choice>({
  label,
  value,
  options,
  onChange,
  placeholder,
  style,
  hint,
}: SelectProps<V>) {
  const [isOpen, setOpen] = useState(false);
  const chosen = options.find(([option]) => option === value);
  const shown = chosen?.[1] ?? placeholder ?? '';

  function choose(option: V) {
    setOpen(false);
    onChange(option);
  }

  return (
    <Field label={label} hint={hint} style={style}>
      <Pressable
        role="button"
        aria-label={label ? `${label}: ${shown}` : shown}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [fieldBox, styles.box, pressed && styles.pressedBox]}
      >
        <TrText numberOfLines={2} style={[WT.sm, styles.shown, !chosen && styles.placeholder]}>
          {shown}
        </TrText>
        <WIcon name="chev-down" size={16} color={W.ink} />
      </Pressable>
      <Sheet visible={isOpen} title={label || placeholder} onClose={() => setOpen(false)}>
        <Rows options={options} value={value} onChoose={choose} />
      </Sheet>
    </Field>
  );
}

type RowsProps<V extends Choice> = { options: readonly Option<V>[]; value?: V; onChoose: (value: V) => void };

function Rows<V extends Choice>({ options, value, onChoose }: RowsProps<V>) {
  const count = useGrow(options.length);
  return (
    <View style={styles.rows}>
      {options.slice(0, count).map(([option, label]) => {
        const isChosen = option === value;
        return (
          <Pressable
            key={String(option)}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(option)}
            style={({ pressed }) => [styles.row, isChosen && styles.chosenRow, pressed && styles.pressedRow]}
          >
            <TrText style={[WT.body, styles.label, isChosen && styles.chosenLabel]}>{label}</TrText>
            {isChosen && <WIcon name="check" />}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 'auto', minHeight: 36, paddingVertical: 7 },
  pressedBox: { borderColor: W.fldH },
  shown: { flex: 1 },
  placeholder: { color: W.ph },
  rows: { margin: -8 },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: W.r.ctl,
  },
  chosenRow: { backgroundColor: W.sel },
  pressedRow: { backgroundColor: W.press },
  label: { flex: 1 },
  chosenLabel: { fontFamily: F.sb, color: W.indT },
});
