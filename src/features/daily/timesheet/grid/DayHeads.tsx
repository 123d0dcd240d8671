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
export const DayHeads = memo(({ sheet, sizes, left }: Props) => {
  const { month, days, day: selected, select } = sheet;
  // The same function for each head, however often the sheet changes.
  const latest = useRef(select);
  latest.current = select;
  const press = useCallback((day: string) => latest.current(day), []);
  return (
    <View style={styles.row}>
      <View style={{ width: sizes.name }} />
      <View style={styles.window}>
        <Animated.View style={[styles.row, { transform: [{ translateX: Animated.multiply(left, -1) }] }]}>
          {days.map(day => (
            <Head
              key={day}
              day={day}
              status={statusText(month, day)}
              isApproved={month.days[day]?.status === 'approved'}
              isToday={day === month.today}
              isSelected={day === selected}
              color={groundOf(month, day)}
              width={sizes.day}
              onPress={press}
            />
          ))}
        </Animated.View>
      </View>
    </View>
  );
});

const FAR = { top: 9999, bottom: 9999, left: 9999, right: 9999 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  window: { flex: 1, overflow: 'hidden' },
  day: { height: 48, alignItems: 'center', justifyContent: 'center', borderTopWidth: 3, borderTopColor: 'transparent' },
  today: { borderTopColor: W.red },
  weekday: face(F.cm, 13, 16, W.mut),
  number: face(F.cb, 17, 21, W.ink, true),
});
