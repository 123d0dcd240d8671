import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { DraftFields } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { NumIn } from '@/kit/NumIn';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Field } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { ProjectFields } from '../ProjectFields';
import { HSE_TOPICS, type HseTraining } from '../records';
import type { SafetySet } from '../requests';
import { Attendees } from './Attendees';
import type { TrainingForm } from './form';
import { NewCertificate } from './NewCertificate';

type Props = {
  set: SafetySet;
  training?: HseTraining;
  isPlanned: boolean;
  draft: DraftFields<TrainingForm>;
  /** The people get a certificate that they weren't to get before. */
  isNewCert: boolean;
  isAgreed: boolean;
  onAgree: (isAgreed: boolean) => void;
};

export function TrainingFields({ set, training, isPlanned, draft, isNewCert, isAgreed, onAgree }: Props) {
  const { values, edit } = draft;
  const { topic, held_on, start_time, duration_min, area } = values;

  const note = newerNotes(draft);
  return (
    <>
      <Select
        label={wt('hse.topic')}
        value={topic}
        options={HSE_TOPICS.map((each): Option => [each, wt(`hse.topic.${each}`)])}
        onChange={next => edit({ topic: next })}
      />
      {note('topic', now => wt(`hse.topic.${now}`))}
      <DraftText
        draft={draft}
        name="title"
        label={wt('hse.title_f')}
        placeholder={wt('hse.title_ph')}
        maxLength={200}
      />
      <ProjectFields set={set} stored={training} draft={draft} />
      <Row>
        <DateField
          {...(isPlanned ? EVER : { past: true, max: set.today })}
          style={half}
          label={wt('hse.date')}
          value={held_on}
          onChange={day => edit({ held_on: day })}
        />
        <TimeField
          style={half}
          label={wt('hse.time')}
          value={start_time}
          onChange={typed => edit({ start_time: typed })}
        />
        <Field label={wt('hse.duration')} style={half}>
          <NumIn a11y={wt('hse.duration')} value={duration_min} onChange={typed => edit({ duration_min: typed })} />
        </Field>
      </Row>
      {note('held_on', fmtD)}
      {note('start_time')}
      {note('duration_min')}
      <DraftText draft={draft} name="trainer" label={wt('hse.trainer')} maxLength={160} />
      <Attendees set={set} training={training} values={values} onChange={edit} />
      <NewCertificate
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
          edit({ cert_code });
        }}
      />
      {note('cert_code')}
      <Field label={wt('hse.area')}>
        <SegTabs
          full
          options={['site', 'shop', 'other'].map((each): Option => [each, wt(`hse.area.${each}`)])}
          value={area}
          onChange={next => edit({ area: next })}
        />
      </Field>
      {note('area', now => wt(`hse.area.${now}`))}
      <DraftText
        draft={draft}
        name="location"
        label={wt('hse.location')}
        placeholder={wt('hse.location_ph')}
        maxLength={200}
      />
      <DraftText
        draft={draft}
        name="content"
        label={wt('hse.content')}
        placeholder={wt(`hse.cph.${topic}`)}
        multiline
      />
    </>
  );
}
