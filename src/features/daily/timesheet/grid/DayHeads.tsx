import { memo } from 'react';
import { Animated, Pressable, StyleSheet, View } from 'react-native';
import { dayOfWeek } from '@/core/dates';
import { wdMin } from '@/core/texts';
import { W } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { longDay, statusText } from '../texts';
import type { Sheet } from '../useTimesheet';
import { groundOf } from './ground';
import { MOST_SCALE, type Sizes } from './sizes';

type Props = {
  sheet: Sheet;
  sizes: Sizes;
  /** How far the grid is scrolled sideways. */
  left: Animated.Value;
};

/** The days above the grid, which they follow sideways. */
export const DayHeads = memo(function DayHeads({ sheet, sizes, left }: Props) {
  const { month, days, day: selected, select } = sheet;
  return (
    <View style={styles.row}>
      <View style={{ width: sizes.name }} />
      <View style={styles.window}>
        <Animated.View style={[styles.row, { transform: [{ translateX: Animated.multiply(left, -1) }] }]}>
          {days.map(day => (
            <Day
              key={day}
              day={day}
              status={statusText(month, day)}
              isApproved={month.days[day]?.status === 'approved'}
              isToday={day === month.today}
              isSelected={day === selected}
              ground={groundOf(month, day)}
              width={sizes.day}
              onPress={select}
            />
          ))}
        </Animated.View>
      </View>
    </View>
  );
});

type DayProps = {
  day: string;
  status: string;
  isApproved: boolean;
  isToday: boolean;
  isSelected: boolean;
  ground: string;
  width: number;
  onPress: (day: string) => void;
};

const Day = memo(function Day({ day, status, isApproved, isToday, isSelected, ground, width, onPress }: DayProps) {
  const color = isSelected ? W.onInd : W.ink;
  return (
    <Pressable
      role="button"
      aria-label={[longDay(day), status].filter(Boolean).join(', ')}
      aria-selected={isSelected}
      // Moved as it is, the system takes it for one that the finger has left.
      pressRetentionOffset={FAR}
      onPress={() => onPress(day)}
      style={[styles.day, { width, backgroundColor: isSelected ? W.ind : ground }, isToday && styles.today]}
    >
      <TrText maxFontSizeMultiplier={MOST_SCALE} style={[styles.weekday, isSelected && { color }]}>
        {wdMin(dayOfWeek(day))}
      </TrText>
      <View style={styles.row}>
        <TrText maxFontSizeMultiplier={MOST_SCALE} style={[styles.number, { color }]}>
          {Number(day.slice(8))}
        </TrText>
        {isApproved && <WIcon name="check" size={14} color={color} />}
      </View>
    </Pressable>
  );
});

const FAR = { top: 9999, bottom: 9999, left: 9999, right: 9999 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  window: { flex: 1, overflow: 'hidden' },
  day: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 3,
    borderTopColor: 'transparent',
  },
  today: { borderTopColor: W.red },
  weekday: face(F.cm, 13, 16, W.mut),
  number: face(F.cb, 17, 21, W.ink, true),
});
