import { Pressable, StyleSheet, View } from 'react-native';
import type { Choice, Option } from '@/shell/kit/choices';
import { W } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { TOUCH, WT } from './tables';

type Props<V extends Choice> = { options: readonly Option<V>[]; value?: V; onChange: (value: V) => void };

export function Tabs<V extends Choice>({ options, value, onChange }: Props<V>) {
  return (
    <View role="tablist" style={styles.strip}>
      {options.map(([option, label]) => {
        const isSelected = option === value;
        return (
          <Pressable
            key={String(option)}
            role="tab"
            aria-selected={isSelected}
            onPress={() => onChange(option)}
            style={({ pressed }) => [styles.tab, pressed && styles.pressed, isSelected && styles.selected]}
          >
            <TrText style={[WT.sm, styles.label, isSelected && styles.selectedLabel]}>{label}</TrText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 4,
    marginBottom: 12,
    borderBottomWidth: 2,
    borderBottomColor: W.ln,
  },
  tab: {
    minHeight: TOUCH,
    maxWidth: '100%',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  pressed: { backgroundColor: W.press },
  selected: { borderBottomColor: W.indT },
  label: { fontFamily: F.csb },
  selectedLabel: { color: W.indT },
});
