import { useState } from 'react';
import { dotted } from '@/core/texts';
import { Panel } from '../Panel';
import { PartPicker } from '../PartPicker';
import { Tag } from '../Tag';

const PROFILES = ['HEA 200', 'IPE 300', 'Aşık C 200x2,5', 'L 60x6 Anschluss der Windverbände an die Stützen'];

const parts = Array.from({ length: 20_000 }, (_, id) => ({
  id,
  no: `${['ST', 'BT', 'P'][id % 3]}-${id}`,
  profile: PROFILES[id % 4] ?? '',
  stage: `BA ${(id % 5) + 1}`,
}));

type Part = (typeof parts)[0];

const part = {
  idOf: ({ id }: Part) => id,
  nameOf: ({ no }: Part) => no,
  subOf: ({ profile, stage }: Part) => dotted(profile, stage),
};

export default function Parts() {
  const [chosen, setChosen] = useState<ReadonlySet<number>>(new Set([1, 3]));
  return (
    <Panel title="BA 1">
      <PartPicker
        part={{ ...part, more: ({ id }) => id === 3 && <Tag tone="bad" text="NCR" /> }}
        most={200}
        parts={parts}
        value={chosen}
        onChange={setChosen}
      />
    </Panel>
  );
}
