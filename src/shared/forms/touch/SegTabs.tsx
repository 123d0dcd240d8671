import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Choice, Option } from '@/shell/kit/choices';
import { W } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { TOUCH, WT } from './tables';

type Props<V extends Choice> = {
  options: readonly Option<V>[];
  value?: V;
  onChange: (value: V) => void;
  style?: StyleProp<ViewStyle>;
  /** Two or more share the whole row. */
  full?: boolean;
};

export function SegTabs<V extends Choice>({ options, value, onChange, style, full }: Props<V>) {
  return (
    <View style={[styles.row, style]}>
      {options.map(([option, label]) => {
        const isSelected = option === value;
        return (
          <Pressable
            key={String(option)}
            role="button"
            aria-selected={isSelected}
            onPress={() => onChange(option)}
            style={({ pressed }) => [
              styles.segment,
              full && styles.sharing,
              pressed && styles.pressed,
              isSelected && styles.selected,
            ]}
          >
            <TrText style={[WT.sm, styles.label, isSelected && styles.selectedLabel]}>{label}</TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  segment: {
    minWidth: TOUCH,
    minHeight: TOUCH,
    maxWidth: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    padding: 10,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  sharing: { flexGrow: 1, flexBasis: '40%' },
  pressed: { backgroundColor: W.press },
  selected: { backgroundColor: W.ind },
  label: { flexShrink: 1, textAlign: 'center' },
  selectedLabel: { color: W.onInd },
});
