import { wt } from '@/core/server/webDict';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { TrText } from '@/ui/TrText';
import { endWithState, type NoticeFieldProps, stateWithEnd } from './noticeForm';

/** Since when the work is hindered, and whether it still is. */
export function PeriodFields({ values, edit, canWrite, today }: NoticeFieldProps & { today: string }) {
  const text = { editable: canWrite };
  return (
    <>
      <Row>
        <DateField
          {...EVER}
          style={half}
          disabled={!canWrite}
          label={`${wt('eg.f.from')} *`}
          value={values.date_from}
          onChange={date_from => edit({ date_from })}
        />
        <DateField
          {...EVER}
          clear
          style={half}
          disabled={!canWrite}
          min={values.date_from}
          label={wt('eg.f.to')}
          value={values.date_to}
          onChange={date_to => edit(stateWithEnd(values, date_to, today))}
        />
      </Row>
      <TrText style={WT.cap}>{wt('eg.f.to_h')}</TrText>
      <Row>
        <TimeField
          {...text}
          style={half}
          label={wt('eg.f.t_from')}
          placeholder="08:00"
          value={values.time_from}
          onChange={time_from => edit({ time_from })}
        />
        <TimeField
          {...text}
          style={half}
          label={wt('eg.f.t_to')}
          placeholder="16:30"
          value={values.time_to}
          onChange={time_to => edit({ time_to })}
        />
      </Row>
      <Select
        label={wt('eg.f.state')}
        disabled={!canWrite}
        value={values.state}
        options={(['run', 'ended', 'void'] as const).map(state => [state, wt(`eg.st.${state}`)])}
        onChange={state => edit(endWithState(values, state, today))}
      />
      {values.state === 'void' && (
        <TextField
          {...text}
          label={`${wt('eg.f.void_r')} *`}
          hint={wt('eg.f.void_h')}
          placeholder={wt('eg.f.void_ph')}
          maxLength={500}
          value={values.void_reason}
          onChangeText={void_reason => edit({ void_reason })}
        />
      )}
    </>
  );
}
