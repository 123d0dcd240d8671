import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ChosenFrame } from '@/ui/ChosenFrame';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { Choice, Option } from './choices';
import { W } from './tables';

export type ChipsProps<V extends Choice> = {
  items: readonly Option<V>[];
  /** The selected one, or a list of them. */
  value?: V | readonly V[];
  /** Gets the pressed value, selected or not: the caller adds, removes or replaces. */
  onChange: (value: V) => void;
  dashed?: boolean;
  tight?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function Chips<V extends Choice>({ items, value, onChange, dashed, tight, style }: ChipsProps<V>) {
  const selected: readonly unknown[] = Array.isArray(value) ? value : [value];
  return (
    <View style={[styles.row, style]}>
      {items.map(([item, label]) => {
        const isSelected = selected.includes(item);
        return (
          <Pressable
            key={String(item)}
            role="button"
            aria-selected={isSelected}
            hitSlop={{ top: 7, bottom: 7, left: 3, right: 3 }}
            onPress={() => onChange(item)}
            style={({ pressed }) => [
              styles.chip,
              tight && styles.tight,
              dashed && styles.dashed,
              pressed && styles.pressed,
              isSelected && styles.selected,
            ]}
          >
            <TrText
              numberOfLines={1}
              style={[styles.label, dashed && styles.dashedLabel, isSelected && styles.selectedLabel]}
            >
              {label}
            </TrText>
            {isSelected && <ChosenFrame radius={W.r.chip} />}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  chip: {
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 5,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.chip,
    backgroundColor: W.quiet,
  },
  tight: { paddingHorizontal: 9, paddingVertical: 2 },
  dashed: { borderStyle: 'dashed', backgroundColor: W.pan },
  pressed: { borderColor: W.btnH },
  selected: { borderStyle: 'solid', backgroundColor: W.sel },
  label: face(F.r, 13, 18, W.ink),
  dashedLabel: { color: W.mut },
  selectedLabel: { fontFamily: F.sb, color: W.indT },
});
