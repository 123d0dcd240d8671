import type { ComponentProps } from 'react';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { NumIn } from '@/kit/NumIn';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Field, TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { newerNotes } from '@/shared/forms/newerNotes';
import { ProjectFields } from '../ProjectFields';
import { HSE_TOPICS, type HseTraining } from '../records';
import type { SafetySet } from '../requests';
import { Attendees } from './Attendees';
import { CertFields } from './CertFields';
import type { TrainingForm } from './form';

type Props = {
  set: SafetySet;
  training?: HseTraining;
  isPlanned: boolean;
  values: TrainingForm;
  newer: Partial<TrainingForm>;
  /** The people get a certificate that they weren't to get before. */
  isNewCert: boolean;
  isAgreed: boolean;
  onAgree: (isAgreed: boolean) => void;
  onChange: Draft<TrainingForm>['edit'];
  onDrop: Draft<TrainingForm>['drop'];
};

export function TrainingFields(props: Props) {
  const { set, training, isPlanned, values, newer, isNewCert, isAgreed, onAgree, onChange, onDrop } = props;
  const { topic, held_on, start_time, duration_min, area } = values;

  const note = newerNotes({ newer, drop: onDrop });
  const text = (
    name: 'title' | 'trainer' | 'location' | 'content',
    label: string,
    field: ComponentProps<typeof TextField>,
  ) => (
    <>
      <TextField
        label={wt(`hse.${label}`)}
        value={values[name]}
        onChangeText={typed => onChange({ [name]: typed })}
        {...field}
      />
      {note(name)}
    </>
  );

  return (
    <>
      <Select
        label={wt('hse.topic')}
        value={topic}
        options={HSE_TOPICS.map((each): Option => [each, wt(`hse.topic.${each}`)])}
        onChange={next => onChange({ topic: next })}
      />
      {note('topic', now => wt(`hse.topic.${now}`))}
      {text('title', 'title_f', { placeholder: wt('hse.title_ph'), maxLength: 200 })}
      <ProjectFields {...{ set, values, newer, onChange, onDrop }} stored={training} />
      <Row>
        <DateField
          {...(isPlanned ? EVER : { past: true, max: set.today })}
          style={half}
          label={wt('hse.date')}
          value={held_on}
          onChange={day => onChange({ held_on: day })}
        />
        <TimeField
          style={half}
          label={wt('hse.time')}
          value={start_time}
          onChange={typed => onChange({ start_time: typed })}
        />
        <Field label={wt('hse.duration')} style={half}>
          <NumIn a11y={wt('hse.duration')} value={duration_min} onChange={typed => onChange({ duration_min: typed })} />
        </Field>
      </Row>
      {note('held_on', fmtD)}
      {note('start_time')}
      {note('duration_min')}
      {text('trainer', 'trainer', { maxLength: 160 })}
      <Attendees set={set} training={training} values={values} onChange={onChange} />
      <CertFields
        set={set}
        stored={training?.cert_code}
        isPlanned={isPlanned}
        code={values.cert_code}
        count={values.people.length}
        isNew={isNewCert}
        isAgreed={isAgreed}
        onAgree={onAgree}
        onChange={cert_code => {
          onAgree(false);
          onChange({ cert_code });
        }}
      />
      {note('cert_code')}
      <Field label={wt('hse.area')}>
        <SegTabs
          full
          options={['site', 'shop', 'other'].map((each): Option => [each, wt(`hse.area.${each}`)])}
          value={area}
          onChange={next => onChange({ area: next })}
        />
      </Field>
      {note('area', now => wt(`hse.area.${now}`))}
      {text('location', 'location', { placeholder: wt('hse.location_ph'), maxLength: 200 })}
      {text('content', 'content', { placeholder: wt(`hse.cph.${topic}`), multiline: true })}
    </>
  );
}
