import { recordOf } from '@/core/keys';
import { AbsSheet } from '../team/AbsSheet';
import { T, WELDER } from '../team/sample';

export default function Absence() {
  const keys = ['title', 'who', 'kind', 'sick', 'leave', 'from', 'to', 'hint'] as const;
  const labels = recordOf(keys, key => `people.abs_${key}`);
  return (
    <AbsSheet
      visible
      onClose={() => {}}
      T={T}
      L={{ ...labels, title: 'people.abs_add', who: 'people.name' }}
      who={[['w101', WELDER.name, WELDER.person_id]]}
      sub="Halle 3"
    />
  );
}
