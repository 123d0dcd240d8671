import { useMemo } from 'react';
import { wt } from '@/core/server/webDict';
import { PeopleField } from '@/kit/PeopleField';
import type { Person } from '@/kit/PeoplePicker';
import { TextField } from '@/kit/TextField';
import { byTeam } from '../people';
import type { SafetySet } from '../requests';
import { OUTSIDE } from './form';

type Values = { person: number; ext_name: string; ext_company?: string };

type Props<Form extends Values> = {
  set: SafetySet;
  /** Whose team stands first. */
  project: number;
  label: string;
  values: Form;
  /** Of the chosen one, when he isn't in the pool any more. */
  storedName?: string | null;
  onChange: (change: Partial<Values>) => void;
};

/** Who is concerned: somebody of the pool, or a name that is typed. */
export function PersonFields<Form extends Values>(props: Props<Form>) {
  const { set, project, label, values, storedName, onChange } = props;
  const { person, ext_name, ext_company } = values;
  const people = useMemo((): Person[] => {
    const others = wt('hse.person');
    return [
      { id: 0, name: wt('hse.person_none'), role: others },
      { id: OUTSIDE, name: wt('hse.person_ext'), role: others },
      ...byTeam(set, project),
    ];
  }, [set, project]);
  return (
    <>
      <PeopleField
        one
        inOrder
        label={label}
        people={people}
        value={person ? [person] : []}
        nameOf={id => storedName || `#${id}`}
        onChange={([id = 0]) => onChange({ person: id })}
      />
      {person === OUTSIDE && (
        <TextField
          label={wt('hse.ext_name')}
          maxLength={160}
          value={ext_name}
          onChangeText={name => onChange({ ext_name: name })}
        />
      )}
      {person === OUTSIDE && ext_company !== undefined && (
        <TextField
          label={wt('hse.company')}
          maxLength={160}
          value={ext_company}
          onChangeText={company => onChange({ ext_company: company })}
        />
      )}
    </>
  );
}
