import { useMemo, useState } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { PickRow } from '@/kit/PickRow';
import { Sheet } from '@/kit/Sheet';
import { SearchBox } from '@/kit/TextField';
import { useFound } from '@/kit/useFound';
import type { AwPart } from './records';

type Props = { parts: ReadonlyMap<string, AwPart>; onPick: (part: AwPart) => void; onClose: () => void };

/** Chooses the part that something is wrong with. */
export function PartPick({ parts, onPick, onClose }: Props) {
  const [search, setSearch] = useState('');
  const [chosen, choose] = useState<string | number>();
  const all = useMemo(() => [...parts.values()].map(part => ({ part, title: dotted(part.no, part.name) })), [parts]);
  const found = useFound(all, search, { nameOf: ({ title }) => title });
  const part = found.find(each => each.part.key === chosen)?.part ?? found[0]?.part;

  return (
    <Sheet
      visible
      title={wt('hg.ncr_report')}
      sub={wt('hg.aw_part')}
      onClose={onClose}
      actions={[{ label: wt('hg.next'), primary: true, disabled: !part, onPress: () => part && onPick(part) }]}
    >
      <SearchBox placeholder={wt('hg.aw_search_pos')} value={search} onChangeText={setSearch} />
      {found.length ? (
        <LongRows
          rows={found}
          draw={({ part: { key }, title }) => (
            <PickRow one key={key} id={key} name={title} isOn={key === part?.key} onPress={choose} />
          )}
        />
      ) : (
        <EmptyList none={wt('hg.d1_no_parts')} noMatch={wt('hg.aw_empty')} done={null} hasAny={parts.size > 0} />
      )}
    </Sheet>
  );
}
