import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays, fmtD, today, weekday } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { CalModal } from '@/shared/forms/calendar/CalModal';
import type { DayMarks } from '@/shared/forms/calendar/MonthGrid';
import { type MonthStatuses, readMonth } from './records';
import type { OpenDay } from './useDay';

/** Which day: one back, one on, or any of the calendar, which shows where something is missing. */
export function DayHead({ open }: { open: OpenDay }) {
  const { pid, asked, base, go } = open;
  const { date } = asked;
  const { area = asked.area, site = asked.site } = base?.record ?? {};
  const last = base?.record.today ?? today();
  const [isOpen, setOpen] = useState(false);
  const [months, setMonths] = useState<readonly MonthStatuses[]>([]);

  async function loadMonth(month: string) {
    const query = `area=${area}&ym=${month}&site=${encodeURIComponent(site ?? '')}`;
    const statuses = await api(`/api/daily.php?a=month&pid=${pid}&${query}`).then(readMonth, () => null);
    if (statuses) setMonths(known => [...known, statuses]);
  }

  const ofRecord = months.filter(month => month.area === area && (month.site ?? '') === (site ?? ''));
  const statuses: DayMarks = Object.assign({}, ...ofRecord.map(({ days }) => days));
  const marks = Object.fromEntries(Object.entries(statuses).filter(([, status]) => status !== 'ok'));

  return (
    <View style={styles.head}>
      <View style={styles.row}>
        <Button icon="prev" a11y={wt('day.prev_day')} onPress={() => go({ date: addDays(date, -1) })} />
        <Button
          icon="cal"
          title={`${weekday(date)}, ${fmtD(date)}`}
          a11y={`${wt('day.date')}: ${fmtD(date)}`}
          onPress={() => setOpen(true)}
          style={styles.date}
        />
        <Button
          icon="next"
          a11y={wt('day.next_day')}
          disabled={date >= last}
          onPress={() => go({ date: addDays(date, 1) })}
        />
      </View>
      {date !== last && (
        <Button sm kind="ghost" title={wt('day.to_today')} onPress={() => go({ date: last })} style={styles.today} />
      )}
      <CalModal
        open={isOpen}
        title={wt('day.date')}
        value={date}
        min="2000-01-01"
        max={last}
        marks={marks}
        onMonth={loadMonth}
        onPick={picked => {
          setOpen(false);
          go({ date: picked });
        }}
        onClose={() => setOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { gap: 4, marginTop: 12 },
  row: { flexDirection: 'row', gap: 8 },
  date: { flex: 1 },
  today: { alignSelf: 'center' },
});
