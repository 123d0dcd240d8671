import { useMemo } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { PeopleField } from '@/kit/PeopleField';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { byTeam } from '../people';
import type { HseTraining } from '../records';
import type { SafetySet } from '../requests';
import type { TrainingForm } from './form';

type Props = {
  set: SafetySet;
  training?: HseTraining;
  values: TrainingForm;
  onChange: Draft<TrainingForm>['edit'];
};

/** Who attends: people of the pool, the project's own first, and guests. */
export function Attendees({ set, training, values: { project_id, people, guests }, onChange }: Props) {
  const pool = useMemo(() => byTeam(set, project_id), [set, project_id]);
  const team = set.teams[project_id] ?? [];
  return (
    <>
      <PeopleField
        inOrder
        label={dotted(wt('hse.att_people'), wt('hse.att_count', { n: people.length }))}
        placeholder={wt('hse.att_search')}
        people={pool}
        value={people}
        nameOf={id => training?.people.find(({ person_id }) => person_id === id)?.name}
        onChange={ids => onChange({ people: ids })}
      />
      <Row>
        <Button
          title={wt('hse.att_team_all')}
          disabled={!team.length}
          onPress={() => onChange({ people: [...new Set([...people, ...team])] })}
        />
        <Button
          kind="ghost"
          title={wt('hse.att_clear')}
          disabled={!people.length}
          onPress={() => onChange({ people: [] })}
        />
      </Row>
      <TextField
        multiline
        label={wt('hse.guests')}
        hint={wt('hse.guests_hint')}
        value={guests}
        onChangeText={text => onChange({ guests: text })}
      />
    </>
  );
}
