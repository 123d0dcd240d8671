import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, face, touchMargin } from '@/ui/theme';
import type { Choice } from './choices';
import { SideScroll } from './SideScroll';
import { CONTROL, W } from './tables';
import { useChosenInView } from './useChosenInView';

type Props<V extends Choice> = {
  /** A bad count is red. */
  options: readonly (readonly [value: V, label: string, count?: string | number | null, isBad?: boolean])[];
  value?: V;
  onChange: (value: V) => void;
  style?: StyleProp<ViewStyle>;
  /** For many tabs, or on a page that has others below. */
  tight?: boolean;
  /** What a screen reader calls the row of tabs. */
  label?: string;
};

const MARGIN = { top: touchMargin(CONTROL), bottom: touchMargin(CONTROL) };

/** One view of several, and how much each of them holds: on one line, which scrolls to the chosen one. */
export function Tabs<V extends Choice>({ options, value, onChange, style, tight, label }: Props<V>) {
  const { line, placed } = useChosenInView(value);
  return (
    <SideScroll ref={line} style={style} contentStyle={styles.line}>
      <View role="tablist" aria-label={label} style={[styles.strip, tight && styles.tightStrip]}>
        {options.map(([option, title, count, isBad]) => {
          const isSelected = option === value;
          const color = isSelected ? W.indT : W.mut;
          return (
            <Pressable
              key={String(option)}
              role="tab"
              aria-selected={isSelected}
              hitSlop={MARGIN}
              onPress={() => onChange(option)}
              onLayout={placed(option)}
              style={({ pressed }) => [
                styles.tab,
                tight && styles.tight,
                isSelected && styles.selected,
                pressed && !isSelected && styles.pressed,
              ]}
            >
              <TrText style={[styles.title, tight && styles.tightTitle, { color }]}>{title}</TrText>
              {count != null && <TrText style={[styles.count, { color: isBad ? W.red : color }]}>{count}</TrText>}
            </Pressable>
          );
        })}
      </View>
    </SideScroll>
  );
}

const styles = StyleSheet.create({
  line: { minWidth: '100%' },
  strip: { flexGrow: 1, flexDirection: 'row', columnGap: 4, borderBottomWidth: 2, borderBottomColor: W.ln },
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    justifyContent: 'center',
    minWidth: CONTROL,
    minHeight: CONTROL,
    marginBottom: -2,
    paddingHorizontal: 12,
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  tightStrip: { columnGap: 0 },
  tight: { gap: 4, paddingHorizontal: 6 },
  tightTitle: { fontSize: 14 },
  selected: { borderBottomColor: W.indT },
  pressed: { borderBottomColor: W.fldH },
  title: face(F.csb, 15, 19, W.mut),
  count: face(F.csb, 13, 17, W.mut, true),
});
