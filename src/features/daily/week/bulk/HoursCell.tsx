import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { dayOfWeek, fmtDM } from '@/core/dates';
import type { LiveStore } from '@/core/liveStore';
import { wt } from '@/core/server/webDict';
import { wdShort } from '@/core/texts';
import { NumIn } from '@/kit/NumIn';
import { W, WT } from '@/kit/tables';
import { LARGE_LETTERS } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { DailyWeek, WeekWorker } from '../records';
import { absenceAt, cellId, dayHours, type Hours, type Place, storedAt, withHours } from './rules';

type Props = {
  week: DailyWeek;
  place: Place;
  worker: WeekWorker;
  date: string;
  typed: LiveStore<Hours>;
  isOpen: boolean;
};

/** Someone's hours of a day. While they are typed nothing else is drawn anew but his sum. */
export function HoursCell({ week, place, worker: { worker_id: worker, name }, date, typed, isOpen }: Props) {
  const edit = useSyncExternalStore(typed.watch, () => typed.read()[cellId(worker, date)]);
  const absence = absenceAt(week, worker, date);
  return (
    <View style={styles.cell}>
      <TrText maxFontSizeMultiplier={LARGE_LETTERS} style={styles.day}>
        {`${wdShort(dayOfWeek(date))}\n${fmtDM(date)}`}
      </TrText>
      <NumIn
        value={edit ? edit.hours : storedAt(week, place, worker, date)}
        disabled={!isOpen}
        a11y={`${name || worker} ${fmtDM(date)}`}
        onChange={hours => typed.write(withHours(typed.read(), week, place, worker, date, dayHours(hours)))}
        style={[styles.box, edit && styles.changed]}
      />
      {absence && (
        <TrText style={[styles.day, styles.away]}>
          {wt(absence.kind === 'sick' ? 'day.abs_c_sick' : 'day.abs_c_leave')}
        </TrText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1, gap: 2 },
  day: { ...WT.cap, textAlign: 'center' },
  away: { color: W.soon },
  box: { width: '100%', paddingHorizontal: 2, textAlign: 'center' },
  changed: { borderColor: W.wln, backgroundColor: W.wbg },
});
