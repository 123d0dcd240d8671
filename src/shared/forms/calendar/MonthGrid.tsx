import { Pressable, StyleSheet, View } from 'react-native';
import { dayDate, today } from '@/core/dates';
import { t, wdMin } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { C, F, face, NO_RING, RAD, S, TY } from '@/ui/theme';
import { weeksOf } from './months';

/** What is known of a day, by its date: "miss" for a working day without an entry, "wait" for one to be approved. */
export type DayMarks = Record<string, string>;

export const AMBER = '#C08A10';

const MONDAY_TO_SUNDAY = [1, 2, 3, 4, 5, 6, 0];

type Props = {
  month: string;
  value?: string;
  min?: string;
  max?: string;
  marks?: DayMarks;
  onPick: (day: string) => void;
};

export function MonthGrid({ month, value, min = '', max = '9999', marks = {}, onPick }: Props) {
  const now = today();
  return (
    <>
      <View style={styles.week}>
        {MONDAY_TO_SUNDAY.map(day => (
          <TrText key={day} style={styles.weekday}>
            {wdMin(day)}
          </TrText>
        ))}
      </View>
      <View style={styles.weeks}>
        {weeksOf(month).map((week, i) => (
          <View key={i} style={styles.week}>
            {week.map((day, column) =>
              day ? (
                <Day
                  key={day}
                  day={day}
                  mark={marks[day]}
                  isSelected={day === value}
                  isToday={day === now}
                  isWeekend={column > 4}
                  disabled={day < min || day > max}
                  onPick={onPick}
                />
              ) : (
                <View key={column} style={styles.day} />
              ),
            )}
          </View>
        ))}
      </View>
      {Object.keys(marks).length > 0 && (
        <View style={styles.legend}>
          <Dot mark="miss" />
          <TrText style={TY.cap}>{t('girilmemiş iş günü')}</TrText>
          <Dot mark="wait" />
          <TrText style={TY.cap}>{t('onay bekliyor')}</TrText>
        </View>
      )}
    </>
  );
}

type DayProps = {
  day: string;
  mark?: string;
  isSelected: boolean;
  isToday: boolean;
  isWeekend: boolean;
  disabled: boolean;
  onPick: (day: string) => void;
};

function Day({ day, mark, isSelected, isToday, isWeekend, disabled, onPick }: DayProps) {
  const remarks = [isToday && t('bugün'), mark === 'miss' && t('girilmedi'), mark === 'wait' && t('onay bekliyor')];
  return (
    <Pressable
      role="button"
      aria-label={[dayDate(day), ...remarks].filter(Boolean).join(', ')}
      aria-selected={isSelected}
      disabled={disabled}
      onPress={() => onPick(day)}
      style={({ pressed }) => [
        NO_RING,
        styles.day,
        isSelected && styles.selected,
        isToday && styles.today,
        pressed && !isSelected && styles.pressed,
        disabled && styles.disabled,
      ]}
    >
      <TrText
        style={[
          styles.number,
          isWeekend && styles.weekend,
          isToday && styles.todayNumber,
          isSelected && styles.selectedNumber,
        ]}
      >
        {Number(day.slice(8))}
      </TrText>
      <Dot mark={mark} />
    </Pressable>
  );
}

const DOTS: Record<string, string> = { miss: C.red, wait: AMBER };

const Dot = ({ mark = '' }: { mark?: string }) => <View style={[styles.dot, { backgroundColor: DOTS[mark] }]} />;

const CELL = 46;
const HEAD = 18;

/** Without the legend, and with the gap under the head. */
export const GRID_HEIGHT = HEAD + S.sm + 6 * CELL;

const styles = StyleSheet.create({
  week: { flexDirection: 'row' },
  // Room for six weeks in every month, so that no button moves away under the thumb.
  weeks: { minHeight: 6 * CELL },
  weekday: { ...face(F.csb, 13, HEAD, C.mut), flex: 1, textAlign: 'center' },
  day: {
    flex: 1,
    height: CELL,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: RAD.ctl,
  },
  selected: { backgroundColor: C.ind, borderColor: C.ind },
  today: { borderColor: C.red },
  pressed: { backgroundColor: C.press },
  disabled: { opacity: 0.3 },
  number: face(F.m, 17, 22, C.ink, true),
  weekend: { color: C.mut },
  todayNumber: { color: C.red },
  selectedNumber: { color: C.onInd },
  dot: { width: 6, height: 6, borderRadius: 3 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: S.xs },
});
