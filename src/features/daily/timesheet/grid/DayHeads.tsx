import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { dayOfWeek } from '@/core/dates';
import { wdMin } from '@/core/texts';
import { W } from '@/shell/kit/tables';
import { WIcon } from '@/shell/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { longDay, statusText } from '../texts';
import type { Sheet } from '../useTimesheet';
import { groundOf } from './ground';
import type { Sizes } from './sizes';

type Props = {
  sheet: Sheet;
  sizes: Sizes;
  /** How far the grid is scrolled sideways. */
  left: Animated.Value;
};

/** The days above the grid, which they follow sideways. */
export function DayHeads({ sheet, sizes, left }: Props) {
  const { month, days, day: selected, select } = sheet;
  return (
    <View style={styles.row}>
      <View style={{ width: sizes.name }} />
      <View style={styles.window}>
        <Animated.View style={[styles.row, { transform: [{ translateX: Animated.multiply(left, -1) }] }]}>
          {days.map(day => {
            const isSelected = day === selected;
            const color = isSelected ? W.onInd : W.ink;
            const status = month.days[day]?.status;
            return (
              <Pressable
                key={day}
                role="button"
                aria-label={[longDay(day), statusText(month, day)].filter(Boolean).join(', ')}
                aria-selected={isSelected}
                // Moved as it is, the system takes it for one that the finger has left.
                pressRetentionOffset={FAR}
                onPress={() => select(day)}
                style={[
                  styles.day,
                  { width: sizes.day, backgroundColor: isSelected ? W.ind : groundOf(month, day) },
                  day === month.today && styles.today,
                ]}
              >
                <TrText style={[styles.weekday, isSelected && { color }]}>{wdMin(dayOfWeek(day))}</TrText>
                <View style={styles.row}>
                  <TrText style={[styles.number, { color }]}>{Number(day.slice(8))}</TrText>
                  {status === 'approved' && <WIcon name="check" size={14} color={color} />}
                </View>
              </Pressable>
            );
          })}
        </Animated.View>
      </View>
    </View>
  );
}

const FAR = { top: 9999, bottom: 9999, left: 9999, right: 9999 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  window: { flex: 1, overflow: 'hidden' },
  day: { height: 48, alignItems: 'center', justifyContent: 'center', borderTopWidth: 3, borderTopColor: 'transparent' },
  today: { borderTopColor: W.red },
  weekday: face(F.cm, 13, 16, W.mut),
  number: face(F.cb, 17, 21, W.ink, true),
});
