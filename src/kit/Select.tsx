import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { foldTr } from '@/core/order';
import { t } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { Choice, Option } from './choices';
import { LongRows } from './LongRows';
import { MANY, tall } from './lists';
import { Sheet } from './Sheet';
import { FIELD_MARGIN, Field, fieldBox, readOnlyBox, SearchBox } from './TextField';
import { CONTROL, W, WT } from './tables';
import { WIcon } from './WIcon';

export type SelectProps<V extends Choice = Choice> = {
  label?: string;
  value?: V;
  options: readonly Option<V>[];
  onChange: (value: V) => void;
  placeholder?: string;
  style?: StyleProp<ViewStyle>;
  hint?: string;
  /** It can only be read. */
  disabled?: boolean;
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
  disabled,
}: SelectProps<V>) {
  const [isOpen, setOpen] = useState(false);
  const chosen = options.find(([option]) => option === value);
  const shown = chosen?.[1] ?? placeholder ?? t('Seçin …');

  function choose(option: V) {
    setOpen(false);
    onChange(option);
  }

  if (disabled) {
    return (
      <Field label={label} hint={hint} style={style}>
        <View style={[fieldBox, readOnlyBox]}>
          <TrText style={WT.text}>{chosen?.[1] ?? '—'}</TrText>
        </View>
      </Field>
    );
  }
  return (
    <Field label={label} hint={hint} style={style}>
      <SelectBox label={label} shown={shown} isEmpty={!chosen} onPress={() => setOpen(true)} />
      <Sheet visible={isOpen} title={label || placeholder} onClose={() => setOpen(false)}>
        <SelectRows role="radio" options={options} isChosen={option => option === value} onPress={choose} />
      </Sheet>
    </Field>
  );
}

type BoxProps = { label?: string; shown: string; isEmpty: boolean; onPress: () => void };

/** What is chosen, in the box that opens the sheet. */
export const SelectBox = ({ label, shown, isEmpty, onPress }: BoxProps) => (
  <Pressable
    role="button"
    aria-label={label ? `${label}: ${shown}` : shown}
    hitSlop={FIELD_MARGIN}
    onPress={onPress}
    style={({ pressed }) => [fieldBox, styles.box, pressed && styles.pressed]}
  >
    <TrText numberOfLines={2} style={[WT.text, styles.shown, isEmpty && styles.placeholder]}>
      {shown}
    </TrText>
    <WIcon name="chev-down" size={16} color={W.ink} />
  </Pressable>
);

type RowsProps<V extends Choice> = {
  role: 'radio' | 'checkbox';
  options: readonly Option<V>[];
  isChosen: (option: V) => boolean;
  onPress: (option: V) => void;
};

/** The choices in the sheet, with a search over many. */
export function SelectRows<V extends Choice>({ role, options, isChosen, onPress }: RowsProps<V>) {
  const [search, setSearch] = useState('');
  const wanted = foldTr(search.trim());
  const found = wanted ? options.filter(([, label]) => foldTr(label).includes(wanted)) : options;
  const isLong = options.length > MANY;
  return (
    <View style={[styles.rows, isLong && tall]}>
      {isLong && <SearchBox placeholder={t('Ara…')} value={search} onChangeText={setSearch} style={styles.search} />}
      <LongRows
        rows={found}
        draw={([option, label]) => {
          const isOn = isChosen(option);
          return (
            <Pressable
              key={String(option)}
              role={role}
              aria-checked={isOn}
              onPress={() => onPress(option)}
              style={({ pressed }) => [styles.row, isOn && styles.chosenRow, pressed && styles.pressedRow]}
            >
              <TrText style={[WT.body, styles.label, isOn && styles.chosenLabel]}>{label}</TrText>
              {isOn && <WIcon name="check" />}
            </Pressable>
          );
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingVertical: 7 },
  pressed: { borderColor: W.fldH },
  shown: { flex: 1, minWidth: 0 },
  placeholder: { color: W.ph },
  rows: { margin: -8 },
  search: { margin: 8 },
  row: {
    minHeight: CONTROL,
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
