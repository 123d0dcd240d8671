import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { Choice, Option } from './choices';
import { W } from './tables';

type Props<V extends Choice> = {
  options: readonly Option<V>[];
  value?: V;
  onChange: (value: V) => void;
  /** As wide as the page, in equal parts. */
  full?: boolean;
  sm?: boolean;
  style?: StyleProp<ViewStyle>;
};

const MARGIN = { top: 7, bottom: 7 };

export function SegTabs<V extends Choice>({ options, value, onChange, full, sm, style }: Props<V>) {
  return (
    // The row clips its segments, and with them their touch margin, unless it has the same.
    <View hitSlop={MARGIN} style={[styles.row, full && styles.fullRow, style]}>
      {options.map(([option, label]) => {
        const isSelected = option === value;
        return (
          <Pressable
            key={String(option)}
            role="button"
            aria-selected={isSelected}
            hitSlop={MARGIN}
            onPress={() => onChange(option)}
            style={({ pressed }) => [
              styles.segment,
              // Where the room is short, labels that can take a second line give way before a word is broken.
              { flexShrink: label.includes(' ') ? 1e6 : 1 },
              sm && styles.small,
              full && styles.equal,
              pressed && styles.pressed,
              isSelected && styles.selected,
            ]}
          >
            <TrText
              numberOfLines={2}
              style={[styles.label, sm && styles.smallLabel, isSelected && styles.selectedLabel]}
            >
              {label}
            </TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  fullRow: { alignSelf: 'stretch' },
  segment: { justifyContent: 'center', paddingHorizontal: 14, paddingVertical: 8 },
  small: { paddingHorizontal: 9, paddingVertical: 5 },
  equal: { flex: 1, paddingHorizontal: 6 },
  pressed: { backgroundColor: W.press },
  selected: { backgroundColor: W.ind },
  label: { ...face(F.csb, 14, 18, W.mut), textAlign: 'center' },
  smallLabel: { fontSize: 13, lineHeight: 17 },
  selectedLabel: { color: W.onInd },
});
