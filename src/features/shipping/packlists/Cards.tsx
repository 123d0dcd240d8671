import { memo, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { say } from '@/core/dialogs';
import type { OfflineItem } from '@/core/offline/records';
import { t } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import type { PackList } from '@/steel/records';
import { useKb } from '@/ui/keyboard';
import { Detail } from './detail/Detail';
import type { packFigures } from './figures';
import type { PackHost } from './host';
import { ListCard } from './ListCard';
import { knownList } from './waiting';

type Props = {
  host: PackHost;
  lists: readonly PackList[];
  totalsOf: ReturnType<typeof packFigures>['totalsOf'];
  waiting: readonly OfflineItem[];
  /** Empty while none is open. */
  openId: string;
  onOpen: (id: string) => void;
};

/** The lists as cards, one of them open. They stay as they are while a form lies over them. */
export const Cards = memo(function Cards({ host, lists, totalsOf, waiting, openId, onOpen }: Props) {
  const openCard = useRef<View>(null);
  const end = useRef<View>(null);
  const shownId = useRef('');
  const { reveal } = useKb();
  const isOpenOne = ({ id }: PackList) => String(id) === openId;
  const isThere = !!host.base.raw.packlists?.some(isOpenOne);

  useEffect(() => {
    if (isThere) {
      shownId.current = openId;
      // A card that closes above takes this one out of sight. A new one stands at the end, perhaps not drawn yet.
      reveal(50, openCard.current ?? end.current);
    } else if (openId && openId === shownId.current) {
      onOpen('');
      say(t('Bu liste bu arada silindi.'));
    }
  }, [openId, isThere]);

  return (
    <View>
      <LongRows
        rows={lists}
        gap={8}
        draw={list => {
          const known = knownList(list, host.stateOf(list), waiting);
          const totals = totalsOf(list);
          const isOpen = isOpenOne(list);
          return (
            <ListCard
              key={list.id}
              ref={isOpen ? openCard : undefined}
              {...{ known, totals, isOpen }}
              onPress={() => onOpen(isOpen ? '' : String(list.id))}
            >
              <Detail {...{ host, known, totals }} />
            </ListCard>
          );
        }}
      />
      <View ref={end} />
    </View>
  );
});
