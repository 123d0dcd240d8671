import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Chips } from '@/kit/Chips';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Field } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { FREQUENCIES, LAST_DAY, type ReminderForm, ZONES } from './form';

type Props = { form: ReminderForm; today: string; onChange: (change: Partial<ReminderForm>) => void };

/** On which days a reminder comes, and at what time. */
export function ScheduleFields({ form, today, onChange }: Props) {
  const { freq, weekdays, month_day, once_date, at_time, tz, start_date, end_date } = form;
  const [hasRange, setRange] = useState(!!(start_date || end_date));
  const zones = ZONES.some(([zone]) => zone === tz) ? ZONES : [...ZONES, [tz, ''] as const];

  const toggleDay = (day: number) =>
    onChange({ weekdays: weekdays.includes(day) ? weekdays.filter(each => each !== day) : [...weekdays, day].sort() });

  return (
    <>
      <Field label={wt('rem.f_freq')}>
        <SegTabs
          full
          options={FREQUENCIES.map(each => [each, wt(`rem.fq_${each}`)])}
          value={freq}
          onChange={next => onChange({ freq: next })}
        />
      </Field>
      {freq === 'weekly' && (
        <Field label={wt('rem.f_days')}>
          <Chips
            items={[1, 2, 3, 4, 5, 6, 7].map(day => [day, wt(`rem.wd${day}`)])}
            value={weekdays}
            onChange={toggleDay}
          />
          <Row>
            <Button
              sm
              kind="ghost"
              title={wt('rem.sch_workdays')}
              onPress={() => onChange({ weekdays: [1, 2, 3, 4, 5] })}
            />
          </Row>
        </Field>
      )}
      {freq === 'monthly' && (
        <Select
          label={wt('rem.f_mday')}
          value={month_day}
          options={Array.from({ length: LAST_DAY }, (_, i) => [
            i + 1,
            i + 1 === LAST_DAY ? wt('rem.mday_last') : `${i + 1}.`,
          ])}
          onChange={next => onChange({ month_day: next })}
        />
      )}
      {freq === 'once' && (
        <DateField
          label={wt('rem.f_date')}
          min={today}
          value={once_date}
          onChange={next => onChange({ once_date: next })}
        />
      )}
      <Row>
        <TimeField
          label={wt('rem.f_time')}
          style={half}
          value={at_time}
          onChange={next => onChange({ at_time: next })}
        />
        <Select
          label={wt('rem.f_tz')}
          style={half}
          value={tz}
          options={zones.map(([zone, key]) => [zone, key ? wt(key) : zone])}
          onChange={next => onChange({ tz: next })}
        />
      </Row>
      <Row>
        <Button
          sm
          kind="ghost"
          iconRight
          aria-expanded={hasRange}
          title={wt('rem.f_range')}
          onPress={() => setRange(!hasRange)}
        />
      </Row>
      {hasRange && (
        <Row>
          <DateField
            clear
            {...EVER}
            label={wt('rem.f_from')}
            style={half}
            value={start_date}
            onChange={next => onChange({ start_date: next })}
          />
          <DateField
            clear
            {...EVER}
            label={wt('rem.f_to')}
            style={half}
            value={end_date}
            onChange={next => onChange({ end_date: next })}
          />
        </Row>
      )}
    </>
  );
}
