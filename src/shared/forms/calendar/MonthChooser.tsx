import { useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { monthName } from '@/core/texts';
import { Chip } from '@/ui/Chip';
import { TrText } from '@/ui/TrText';
import { C, F, face, RAD, S } from '@/ui/theme';
import { GRID_HEIGHT } from './MonthGrid';
import { type MonthRange, monthWithin, yearsOf } from './months';

type Props = { month: string; range: MonthRange; onYear: (month: string) => void; onMonth: (month: string) => void };

/** Jumps to a far month: first the year, then the month. */
export function MonthChooser({ month, range, onYear, onMonth }: Props) {
  const years = useRef<ScrollView>(null);
  const [year, number] = month.split('-');
  return (
    <View style={styles.chooser}>
      <ScrollView ref={years} nestedScrollEnabled style={styles.years} contentContainerStyle={styles.yearRow}>
        {yearsOf(range).map(each => (
          <View
            key={each}
            // Some calendars span a century: the shown year is in view from the start.
            onLayout={({ nativeEvent: { layout } }) =>
              each === year && years.current?.scrollTo({ y: layout.y - layout.height, animated: false })
            }
          >
            <Chip label={each} on={each === year} onPress={() => onYear(monthWithin(`${each}-${number}`, range))} />
          </View>
        ))}
      </ScrollView>
      <View style={styles.months}>
        {Array.from({ length: 12 }, (_, i) => {
          const each = `${year}-${String(i + 1).padStart(2, '0')}`;
          const isShown = each === month;
          const disabled = each !== monthWithin(each, range);
          return (
            <Pressable
              key={each}
              role="button"
              aria-selected={isShown}
              disabled={disabled}
              onPress={() => onMonth(each)}
              style={({ pressed }) => [
                styles.month,
                pressed && styles.pressed,
                isShown && styles.shown,
                disabled && styles.disabled,
              ]}
            >
              <TrText style={[styles.name, isShown && styles.shownName]}>{monthName(i)}</TrText>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // As high as a month, so that the buttons around it stay where they are.
  chooser: { minHeight: GRID_HEIGHT, gap: S.sm },
  years: { flexGrow: 0, maxHeight: 136 },
  yearRow: { flexDirection: 'row', flexWrap: 'wrap', gap: S.sm },
  months: { flexGrow: 1, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'space-around' },
  month: { width: '33.33%', height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: RAD.ctl },
  pressed: { backgroundColor: C.press },
  shown: { backgroundColor: C.ind },
  disabled: { opacity: 0.3 },
  name: face(F.m, 16, 20, C.ink),
  shownName: { color: C.onInd },
});
