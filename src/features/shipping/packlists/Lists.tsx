import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { say } from '@/core/dialogs';
import { t } from '@/core/texts';
import type { SteelBase } from '@/features/steel/model';
import type { PackList } from '@/features/steel/records';
import { ST } from '@/features/steel/texts';
import { Row } from '@/shared/forms/Row';
import { useSheet } from '@/shared/forms/useSheet';
import { Button } from '@/shell/kit/Button';
import { KpiGrid } from '@/shell/kit/KpiGrid';
import { LongRows } from '@/shell/kit/LongRows';
import { EmptyText } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { SegTabs } from '@/shell/kit/SegTabs';
import { openHref } from '@/shell/links/openHref';
import { useKb } from '@/ui/keyboard';
import type { PackCtx, PackListsSheet } from './context';
import { Detail } from './detail/Detail';
import { packFigures, packTiles } from './figures';
import { ListCard } from './ListCard';
import { PackSheets } from './PackSheets';
import { NotesPanel } from './receipt/NotesPanel';
import { isShipment } from './steps';
import type { usePackLists } from './usePackLists';
import { knownList } from './waiting';

type Kind = '' | 'sevkiyat' | 'kaplama';

type Props = { pid: number; base: SteelBase; lists: ReturnType<typeof usePackLists> };

export function Lists({ pid, base, lists: { shipping, stateOf, waiting, reload, send, isAsKnown } }: Props) {
  const [kind, setKind] = useState<Kind>('');
  const [openId, setOpenId] = useState('');
  const [sheet, openSheet, closeSheet] = useSheet<PackListsSheet>();
  const figures = useMemo(() => packFigures(base), [base]);
  const { lists, positions, totalsOf } = figures;
  const can = shipping?.can ?? {};
  const ctx: PackCtx = {
    ...{ pid, base, positions, can, reload, send, isAsKnown, openSheet },
    isFree: !!shipping?.statuses,
    closeList: () => setOpenId(''),
  };
  const shown = lists.filter(list => !kind || isShipment(list) === (kind === 'sevkiyat'));
  const pick = ST('pk_pick_btn');

  const openCard = useRef<View>(null);
  const end = useRef<View>(null);
  const shownId = useRef('');
  const { reveal } = useKb();
  const isOpenOne = ({ id }: PackList) => String(id) === openId;
  const isThere = lists.some(isOpenOne);
  useEffect(() => {
    if (isThere) {
      shownId.current = openId;
      // A card that closes above takes this one out of sight. A new one stands at the end, perhaps not drawn yet.
      reveal(50, openCard.current ?? end.current);
    } else if (openId && openId === shownId.current) {
      setOpenId('');
      say(t('Bu liste bu arada silindi.'));
    }
  }, [openId, isThere]);

  /** Also where the filter has hidden it. */
  function showSaved(id: string) {
    setOpenId(id);
    if (!shown.some(list => String(list.id) === id)) setKind('');
  }

  return (
    <>
      <KpiGrid items={packTiles(figures)} style={styles.tiles} />
      <Panel
        title={ST('pk_list')}
        bodyStyle={styles.lists}
        extra={
          <SegTabs<Kind>
            sm
            options={[
              ['', ST('f_all')],
              ['sevkiyat', ST('o_pl_ship')],
              ['kaplama', ST('o_pl_coat')],
            ]}
            value={kind}
            onChange={setKind}
          />
        }
      >
        <Row>
          {can.pack && <Button kind="pri" icon="plus" title={pick} onPress={() => openSheet({ at: 'picker' })} />}
          <Button
            icon="next"
            iconRight
            title={ST('b_to_steel_list')}
            onPress={() => openHref(`/project.php?id=${pid}&tab=liste`)}
          />
        </Row>
        {!shown.length && <EmptyText>{ST('pk_empty', { b: pick })}</EmptyText>}
        <View>
          <LongRows
            rows={shown}
            gap={8}
            draw={list => {
              const known = knownList(list, stateOf(list), waiting);
              const totals = totalsOf(list);
              const isOpen = isOpenOne(list);
              return (
                <ListCard
                  key={list.id}
                  ref={isOpen ? openCard : undefined}
                  {...{ known, totals, isOpen }}
                  onPress={() => setOpenId(isOpen ? '' : String(list.id))}
                >
                  <Detail {...{ ctx, known, totals }} />
                </ListCard>
              );
            }}
          />
          <View ref={end} />
        </View>
      </Panel>
      {shipping && (can.receive || shipping.notes.length > 0) && (
        <NotesPanel notes={shipping.notes} onAdd={can.receive ? () => openSheet({ at: 'note' }) : undefined} />
      )}
      {sheet && <PackSheets {...{ ctx, sheet, stateOf }} onClose={closeSheet} onSaved={showSaved} />}
    </>
  );
}

const styles = StyleSheet.create({ tiles: { marginBottom: 0 }, lists: { gap: 12 } });
