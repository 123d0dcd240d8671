import { useMemo, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { SearchBox } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { useFound } from '@/kit/useFound';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import type { AwPart } from './records';

type Props = { parts: ReadonlyMap<string, AwPart>; onPick: (part: AwPart) => void; onClose: () => void };

/** Chooses the part that something is wrong with. */
export function PartPick({ parts, onPick, onClose }: Props) {
  const [search, setSearch] = useState('');
  const [chosen, setChosen] = useState<AwPart>();
  const all = useMemo(() => [...parts.values()].map(part => ({ part, title: dotted(part.no, part.name) })), [parts]);
  const found = useFound(all, search, { nameOf: ({ title }) => title });
  const part = found.find(each => each.part === chosen)?.part ?? found[0]?.part;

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
          draw={({ part: each, title }) => (
            <Pressable
              key={each.key}
              role="radio"
              aria-checked={each === part}
              onPress={() => setChosen(each)}
              style={[styles.row, each === part && { backgroundColor: W.sel }]}
            >
              <TrText style={[WT.body, styles.title]}>{title}</TrText>
              {each === part && <WIcon name="check" />}
            </Pressable>
          )}
        />
      ) : (
        <EmptyText>{wt('hg.aw_empty')}</EmptyText>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: CONTROL,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: W.r.ctl,
  },
  title: { flex: 1 },
});
