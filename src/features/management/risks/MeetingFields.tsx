import { today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { AlertBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { DateField } from '@/shared/forms/calendar/DateField';
import type { ProjectRisk } from '../records';
import { clashes, MINUTES, PLACES, TIMES } from './measures';

type Values = { date: string; time: string; dur: number; loc: string };

type Props = { meets: ProjectRisk['meets']; values: Values; onChange: (change: Partial<Values>) => void };

/** When and where those who are asked meet. */
export function MeetingFields({ meets, values: { date, time, dur, loc }, onChange }: Props) {
  const others = clashes(meets, date, time).map(({ no, t }) => (t ? `${no} ${t}` : no));
  return (
    <>
      <Row>
        <DateField
          label={wt('yn.j.o_day')}
          min={today()}
          value={date}
          onChange={day => onChange({ date: day })}
          style={half}
        />
        <Select
          label={wt('yn.j.o_time')}
          options={TIMES.map(each => [each, each])}
          value={time}
          onChange={each => onChange({ time: each })}
          style={half}
        />
        <Select
          label={wt('yn.j.o_dur')}
          options={MINUTES.map(each => [each, wt(`yn.j.o_dur_${each}`)])}
          value={dur}
          onChange={each => onChange({ dur: each })}
          style={half}
        />
        <Select
          label={wt('yn.j.o_loc')}
          options={PLACES.map(each => wt(`yn.j.o_loc_${each}`)).map(each => [each, each])}
          value={loc}
          onChange={each => onChange({ loc: each })}
          style={half}
        />
      </Row>
      {others.length > 0 && <AlertBox>{wt('yn.j.o_clash', { l: others.join(', ') })}</AlertBox>}
    </>
  );
}
