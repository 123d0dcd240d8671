import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { W, WT } from './tables';

/** A count with `alert` is red unless it is 0. */
export type Counter = readonly [key: string, count: number | string | null | undefined, label: string, alert?: boolean];

type Props = {
  items: readonly Counter[];
  /** The selected one, or several when one filter stands for them. */
  value?: string | readonly string[];
  /** Gets the pressed key, selected or not. */
  onChange: (key: string) => void;
  style?: StyleProp<ViewStyle>;
};

/** Counts at the head of a page that filter its list. */
export function Counters({ items, value, onChange, style }: Props) {
  const selected = [value].flat();
  return (
    <View style={[styles.strip, style]}>
      {items.map(([key, count, label, alert]) => {
        const isSelected = selected.includes(key);
        const isAlarming = alert && !!count && count !== '0';
        return (
          <Pressable
            key={key}
            role="button"
            aria-selected={isSelected}
            onPress={() => onChange(key)}
            style={({ pressed }) => [styles.segment, pressed && styles.pressed, isSelected && styles.selected]}
          >
            {count != null && (
              <TrText style={[WT.cond, styles.count, isAlarming && styles.alarming, isSelected && styles.selectedText]}>
                {count}
              </TrText>
            )}
            <TrText style={[WT.sm, styles.label, isSelected && styles.selectedText]}>{label}</TrText>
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
    alignSelf: 'flex-start',
    maxWidth: '100%',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  // 44 high: it is pressed in gloves. The lines at the strip's own edge lie outside of it; the others divide the
  // segments, on several lines too.
  segment: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 5,
    marginLeft: -1,
    marginTop: -1,
    paddingHorizontal: 11,
    paddingVertical: 13,
    borderLeftWidth: 1,
    borderTopWidth: 1,
    borderColor: W.ln,
  },
  pressed: { backgroundColor: W.quiet },
  selected: { backgroundColor: W.press },
  count: { fontSize: 16 },
  alarming: { color: W.red },
  label: { flexShrink: 1, color: W.mut },
  selectedText: { color: W.indT },
});
