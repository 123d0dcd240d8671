import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ChosenFrame } from '@/ui/ChosenFrame';
import { TrText } from '@/ui/TrText';
import { SideScroll } from './SideScroll';
import { W, WT } from './tables';
import { useChosenInView } from './useChosenInView';

/** A count with `alert` is red unless it is 0. */
export type Counter<Key extends string = string> = readonly [
  key: Key,
  count: number | string | null | undefined,
  label: string,
  alert?: boolean,
];

type Props<Key extends string> = {
  items: readonly Counter<Key>[];
  /** The selected one, or several when one filter stands for them. */
  value?: string | readonly string[];
  /** Gets the pressed key, selected or not. */
  onChange: (key: Key) => void;
  style?: StyleProp<ViewStyle>;
};

/** Counts at the head of a page that filter its list, on one line. */
export function Counters<Key extends string>({ items, value, onChange, style }: Props<Key>) {
  const selected: readonly (string | undefined)[] = [value].flat();
  const { line, placed } = useChosenInView(selected[0]);
  return (
    <SideScroll ref={line} ground={W.pan} style={[styles.strip, style]}>
      {items.map(([key, count, label, alert]) => {
        const isSelected = selected.includes(key);
        const isAlarming = alert && !!count && count !== '0';
        return (
          <Pressable
            key={key}
            role="button"
            aria-selected={isSelected}
            onLayout={placed(key)}
            onPress={() => onChange(key)}
            style={({ pressed }) => [styles.segment, pressed && styles.pressed, isSelected && styles.selected]}
          >
            {count != null && (
              <TrText style={[WT.cond, styles.count, isSelected && styles.selectedText, isAlarming && styles.alarming]}>
                {count}
              </TrText>
            )}
            <TrText style={[WT.text, styles.label, isSelected && styles.selectedText]}>{label}</TrText>
            {isSelected && <ChosenFrame />}
          </Pressable>
        );
      })}
    </SideScroll>
  );
}

const styles = StyleSheet.create({
  strip: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  // 44 high: it is pressed in gloves. The first one's line lies outside of the strip.
  segment: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 5,
    marginLeft: -1,
    paddingHorizontal: 11,
    paddingVertical: 13,
    borderLeftWidth: 1,
    borderColor: W.ln,
  },
  pressed: { backgroundColor: W.quiet },
  selected: { backgroundColor: W.sel },
  count: { fontSize: 16 },
  alarming: { color: W.red },
  label: { color: W.mut },
  selectedText: { color: W.indT },
});
