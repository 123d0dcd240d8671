import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { Chips } from '@/kit/Chips';
import type { Option } from '@/kit/choices';
import { half, Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Field, TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import type { SafetySet } from '../requests';
import { concernsPerson } from '../rules';
import { PersonFields } from './PersonFields';
import type { QuickForm } from './quick';
import { Warned } from './Warned';

const KINDS = ['hazard', 'near_miss', 'accident', 'first_aid', 'environment'];

type Props = { set: SafetySet; values: QuickForm; onChange: Draft<QuickForm>['edit'] };

export function QuickFields({ set, values, onChange }: Props) {
  const { kind, project_id, area, location, description, warned, action_text, action_owner, action_due } = values;
  const kinds = set.can_unsafe ? [...KINDS, 'unsafe_act'] : KINDS;
  const projects = set.projects.filter(({ id, phase }) => phase !== 'tamamlandi' || id === project_id);
  return (
    <>
      {!set.view.pid && (
        <Select
          label={wt('hse.project')}
          value={project_id}
          options={[[0, wt('hse.q_noproj')], ...projects.map(({ id, label }): Option<number> => [id, label])]}
          onChange={next => onChange({ project_id: next })}
        />
      )}
      <Field label={wt('hse.kind')}>
        <Chips
          items={kinds.map((each): Option => [each, wt(`hse.kind.${each}`)])}
          value={kind}
          onChange={next => onChange({ kind: next })}
        />
      </Field>
      <Field label={wt('hse.area')}>
        <SegTabs
          full
          options={['shop', 'site', 'other'].map((each): Option => [each, wt(`hse.area.${each}`)])}
          value={area}
          onChange={next => onChange({ area: next })}
        />
      </Field>
      <TextField
        label={wt('hse.location')}
        placeholder={wt('hse.location_ph')}
        maxLength={200}
        value={location}
        onChangeText={text => onChange({ location: text })}
      />
      <TextField
        multiline
        label={`${wt('hse.q_desc')} *`}
        placeholder={wt('hse.q_desc_ph')}
        value={description}
        onChangeText={text => onChange({ description: text })}
      />
      {concernsPerson(kind) && (
        <PersonFields
          set={set}
          project={project_id}
          label={`${wt('hse.person')} ${wt('hse.q_person_opt')}`}
          values={{ person: values.person, ext_name: values.ext_name }}
          onChange={onChange}
        />
      )}
      {kind === 'unsafe_act' && (
        <>
          <Warned value={warned} onChange={next => onChange({ warned: next })} />
          <TextField
            label={wt('hse.q_action')}
            placeholder={wt('hse.q_action_ph')}
            maxLength={500}
            value={action_text}
            onChangeText={text => onChange({ action_text: text })}
          />
          <Row>
            <Select
              style={half}
              label={wt('hse.act_owner')}
              value={action_owner}
              options={[[0, '—'], ...set.users.map(({ id, name }): Option<number> => [id, name])]}
              onChange={next => onChange({ action_owner: next })}
            />
            <DateField
              clear
              style={half}
              label={wt('hse.act_due')}
              min={set.today}
              value={action_due}
              onChange={day => onChange({ action_due: day })}
            />
          </Row>
        </>
      )}
    </>
  );
}
