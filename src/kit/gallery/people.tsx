import { useState } from 'react';
import { Panel } from '../Panel';
import { PeopleField } from '../PeopleField';
import { PeoplePicker, type Person } from '../PeoplePicker';
import { Tag } from '../Tag';

const ROLES = ['Schweißer', 'Monteurin', 'Kranfahrer', 'Bauleitung'];
const NAMES = ['Işık Çağlayan', 'Jonas Löwenstein', 'İbrahim Şimşek', 'Petra von der Oldenburg-Wiesenhain'];

const people: Person[] = Array.from({ length: 3000 }, (_, id) => ({
  id,
  name: `${NAMES[id % 4]} ${id}`,
  role: ROLES[id % 7],
  sub: id % 5 ? '' : 'Nordstahl Montage GmbH',
}));

/** The whole pool of workers. One who was chosen has left. */
export default function People() {
  const [team, setTeam] = useState([7, 1201, 9000]);
  const [owner, setOwner] = useState([2]);
  const several = { people, value: team, onChange: setTeam, lock: [7], nameOf: () => 'Markus Weber' };
  return (
    <Panel title="B-204" bodyStyle={{ gap: 14 }}>
      <PeopleField label="Teilnehmer" {...several} />
      <PeopleField one label="Verantwortlich" people={people} value={owner} onChange={setOwner} />
      <PeoplePicker
        {...several}
        people={people.slice(0, 12)}
        more={id => id % 4 === 0 && <Tag tone="bad" text="UVV" />}
      />
    </Panel>
  );
}
