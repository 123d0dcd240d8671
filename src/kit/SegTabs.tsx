import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, face, touchMargin } from '@/ui/theme';
import { ChosenFrame } from './ChosenFrame';
import type { Choice, Option } from './choices';
import { CONTROL, W } from './tables';

type Props<V extends Choice> = {
  options: readonly Option<V>[];
  value?: V;
  /** Also called for the option that is already selected. */
  onChange: (value: V) => void;
  /** As wide as the page. */
  full?: boolean;
  /** Low, for the head of a panel. */
  sm?: boolean;
  disabled?: boolean;
  /** What it is about, for a screen reader: on a page with several rows of the same options. */
  hint?: string;
  style?: StyleProp<ViewStyle>;
};

/** One of a few, side by side; on further lines what doesn't fit. */
export function SegTabs<V extends Choice>({ options, value, onChange, full, sm, disabled, hint, style }: Props<V>) {
  const margin = touchMargin(sm ? SMALL : CONTROL);
  const hitSlop = { top: margin, bottom: margin };
  // Equal parts, unless a label needs more.
  const minWidth = full ? (`${Math.floor(100 / options.length)}%` as const) : CONTROL;
  return (
    // The row clips its segments, and with them their touch margin, unless it has the same.
    <View hitSlop={hitSlop} style={[styles.row, full && styles.fullRow, disabled && styles.disabled, style]}>
      {options.map(([option, label]) => {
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
              sm && styles.small,
              full && styles.equal,
              { minWidth },
              pressed && styles.pressed,
              isSelected && styles.selected,
            ]}
          >
            <TrText style={[styles.label, sm && styles.smallLabel, isSelected && styles.selectedLabel]}>{label}</TrText>
            {isSelected && <ChosenFrame />}
          </Pressable>
        );
      })}
    </View>
  );
}

const SMALL = 36;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  fullRow: { alignSelf: 'stretch' },
  disabled: { opacity: 0.6 },
  // The lines at the row's own edge lie outside of it; the others divide the segments, on several lines too.
  segment: {
    flexGrow: 1,
    minHeight: CONTROL,
    justifyContent: 'center',
    marginLeft: -1,
    marginTop: -1,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderLeftWidth: 1,
    borderTopWidth: 1,
    borderColor: W.ln,
  },
  small: { minHeight: SMALL, paddingHorizontal: 9, paddingVertical: 5 },
  // As wide as their row allows in any case.
  equal: { paddingHorizontal: 6 },
  pressed: { backgroundColor: W.press },
  selected: { backgroundColor: W.sel },
  label: { ...face(F.csb, 14, 18, W.mut), textAlign: 'center' },
  smallLabel: { fontSize: 13, lineHeight: 17 },
  selectedLabel: { fontFamily: F.cb, color: W.indT },
});
