import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { DraftFields } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { NumIn } from '@/kit/NumIn';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import { ProjectFields } from '../ProjectFields';
import { HSE_AREAS, HSE_KINDS, type HseIncident } from '../records';
import type { SafetySet } from '../requests';
import { concernsPerson } from '../rules';
import { type IncidentForm, onDay } from './form';
import { PersonFields } from './PersonFields';
import { Warned } from './Warned';

type Props = {
  set: SafetySet;
  incident?: HseIncident;
  draft: DraftFields<IncidentForm>;
};

type TextName = 'description' | 'injury' | 'immediate_measures' | 'root_cause' | 'witnesses' | 'location';

export function IncidentFields({ set, incident, draft }: Props) {
  const { values, edit } = draft;
  const { kind, project_id, date, time, area, lost_days, bg_reported_on, warned } = values;
  const kinds = HSE_KINDS.filter(each => each !== 'unsafe_act' || set.can_unsafe || incident?.kind === each);

  const note = newerNotes(draft);
  const text = (name: TextName, key: string, field: { label?: string; multiline?: boolean; maxLength?: number }) => (
    <DraftText draft={draft} name={name} label={wt(`hse.${key}`)} placeholder={wt(`hse.${key}_ph`)} {...field} />
  );

  return (
    <>
      <Select
        label={wt('hse.kind')}
        value={kind}
        options={kinds.map((each): Option => [each, wt(`hse.kind.${each}`)])}
        onChange={next => edit({ kind: next })}
      />
      {note('kind', now => wt(`hse.kind.${now}`))}
      <ProjectFields set={set} stored={incident} draft={draft} />
      <Row>
        <DateField
          past
          style={half}
          label={wt('hse.date')}
          max={set.today}
          value={date}
          onChange={day => edit(onDay(day, values))}
        />
        <TimeField style={half} label={wt('hse.time')} value={time} onChange={typed => edit({ time: typed })} />
      </Row>
      {note('date', fmtD)}
      {note('time')}
      <Field label={wt('hse.area')}>
        <SegTabs
          full
          options={HSE_AREAS.map((each): Option => [each, wt(`hse.area.${each}`)])}
          value={area}
          onChange={next => edit({ area: next })}
        />
      </Field>
      {note('area', now => wt(`hse.area.${now}`))}
      {text('location', 'location', { maxLength: 200 })}
      {text('description', 'desc', { multiline: true, label: `${wt('hse.description')} *` })}
      {concernsPerson(kind) && (
        <PersonFields
          set={set}
          project={project_id}
          label={wt('hse.person')}
          values={values}
          storedName={incident?.person_name}
          onChange={edit}
        />
      )}
      {note('person', now => set.pool.find(({ id }) => id === now)?.name ?? '')}
      {note('ext_name')}
      {note('ext_company')}
      {kind === 'unsafe_act' && <Warned value={warned} onChange={next => edit({ warned: next })} />}
      {note('warned', now => now && wt(now === '1' ? 'hse.yes' : 'hse.no'))}
      {['accident', 'first_aid'].includes(kind) && text('injury', 'injury', { multiline: true })}
      {kind === 'accident' && (
        <>
          <Row>
            <Field label={wt('hse.lost_days')} style={half}>
              <NumIn a11y={wt('hse.lost_days')} value={lost_days} onChange={typed => edit({ lost_days: typed })} />
            </Field>
            <DateField
              clear
              past
              style={half}
              label={wt('hse.bg_date')}
              min={date}
              max={set.today}
              value={bg_reported_on}
              onChange={day => edit({ bg_reported_on: day })}
            />
          </Row>
          {note('lost_days')}
          {note('bg_reported_on', fmtD)}
          <TrText style={WT.cap}>{`${wt('hse.lost_hint')} ${wt('hse.bg_hint')}`}</TrText>
        </>
      )}
      {text('immediate_measures', 'measures', { multiline: true })}
      {text('root_cause', 'root', { multiline: true })}
      {text('witnesses', 'witnesses', { maxLength: 300 })}
    </>
  );
}
