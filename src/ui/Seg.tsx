import { Pressable, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ChosenFrame } from './ChosenFrame';
import { TrText } from './TrText';
import { C, F, RAD, S, touchMargin } from './theme';

type SegOption<T> = readonly [value: T, label: string, tone?: 'ok' | 'red'];

export type SegProps<T> = {
  options: readonly SegOption<T>[];
  value?: T | null;
  /** Also called for the option that is already selected. */
  onChange: (value: T) => void;
  disabled?: boolean;
  /** What it is about, for a screen reader: on a page with several rows of the same options. */
  hint?: string;
  style?: StyleProp<ViewStyle>;
};

type Props<T> = SegProps<T> & {
  height?: number;
  /** As wide as its labels; else as the page, in equal parts. */
  isLoose?: boolean;
  segmentStyle?: ViewStyle;
  labelStyle?: TextStyle;
};

/** One of a few, side by side; on further lines what doesn't fit. */
export function Seg<T extends string | number | boolean | null>(props: Props<T>) {
  const { options, value, onChange, disabled, hint, style, isLoose, segmentStyle, labelStyle } = props;
  const { height = S.touch } = props;
  const margin = touchMargin(height);
  const hitSlop = { top: margin, bottom: margin };
  // Equal parts, unless a label needs more.
  const minWidth = isLoose ? height : (`${Math.floor(100 / options.length)}%` as const);
  return (
    // The row clips its segments, and with them their touch margin, unless it has the same.
    <View hitSlop={hitSlop} style={[styles.row, isLoose && styles.loose, disabled && styles.disabled, style]}>
      {options.map(([option, label, tone]) => {
        const isSelected = option === value;
        return (
          <Pressable
            key={String(option)}
            role="button"
            accessibilityHint={hint}
            aria-selected={isSelected}
            disabled={disabled}
            hitSlop={hitSlop}
            onPress={() => onChange(option)}
            style={({ pressed }) => [
              styles.segment,
              isLoose && styles.looseSegment,
              { minHeight: height, minWidth },
              segmentStyle,
              pressed && styles.pressed,
              isSelected && { backgroundColor: tone ? C[tone] : C.sel },
            ]}
          >
            <TrText
              style={[
                styles.label,
                labelStyle,
                isSelected && styles.selectedLabel,
                isSelected && tone && { color: C.onTone },
              ]}
            >
              {label}
            </TrText>
            {isSelected && !tone && <ChosenFrame />}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    maxWidth: '100%',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: C.fld,
    borderRadius: RAD.ctl,
    backgroundColor: C.pan,
  },
  loose: { alignSelf: 'flex-start' },
  disabled: { opacity: 0.6 },
  // The lines at the row's own edge lie outside of it; the others divide the segments, on several lines too.
  segment: {
    flexGrow: 1,
    justifyContent: 'center',
    marginLeft: -1,
    marginTop: -1,
    paddingHorizontal: 6,
    paddingVertical: 8,
    borderLeftWidth: 1,
    borderTopWidth: 1,
    borderColor: C.ln,
  },
  looseSegment: { paddingHorizontal: 12 },
  pressed: { backgroundColor: C.press },
  label: { fontFamily: F.csb, fontSize: 15, lineHeight: 19, color: C.mut, textAlign: 'center' },
  selectedLabel: { fontFamily: F.cb, color: C.indT },
});
