import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { Choice } from './choices';
import { W } from './tables';

type Props<V extends Choice> = {
  options: readonly (readonly [value: V, label: string, count?: string | number | null])[];
  value?: V;
  onChange: (value: V) => void;
  style?: StyleProp<ViewStyle>;
  tight?: boolean;
  /** What a screen reader calls the row of tabs. */
  label?: string;
};

export function Tabs<V extends Choice>({ options, value, onChange, style, tight, label }: Props<V>) {
  return (
    <View role="tablist" aria-label={label} style={[styles.strip, style]}>
      {options.map(([option, title, count]) => {
        const isSelected = option === value;
        const color = isSelected ? W.indT : W.mut;
        return (
          <Pressable
            key={String(option)}
            role="tab"
            aria-selected={isSelected}
            hitSlop={{ top: 4, bottom: 4 }}
            onPress={() => onChange(option)}
            style={({ pressed }) => [
              styles.tab,
              tight && styles.tight,
              isSelected && styles.selected,
              pressed && !isSelected && styles.pressed,
            ]}
          >
            <TrText style={[styles.title, { color }]}>{title}</TrText>
            {count != null && <TrText style={[styles.count, { color }]}>{count}</TrText>}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4, borderBottomWidth: 2, borderBottomColor: W.ln },
  tab: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 6,
    maxWidth: '100%',
    marginBottom: -2,
    paddingHorizontal: 12,
    paddingTop: 10,
    paddingBottom: 8,
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  tight: { paddingHorizontal: 7 },
  selected: { borderBottomColor: W.indT },
  pressed: { borderBottomColor: W.fldH },
  title: { ...face(F.csb, 15, 19, W.mut), flexShrink: 1 },
  count: face(F.csb, 13, 17, W.mut, true),
});
