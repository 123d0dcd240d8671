import { startTransition, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { usePageSheet } from '@/kit/useSheet';
import { MoreLink } from '@/shell/links/MoreLink';
import type { SteelBase } from '@/steel/model';
import { HeadDeeds } from '@/ui/places';
import { Cards } from './Cards';
import { packFigures, packTiles } from './figures';
import type { PackHost, PackListsSheet } from './host';
import { PackSheets } from './PackSheets';
import { NotesPanel } from './receipt/NotesPanel';
import { isShipment } from './steps';
import type { usePackLists } from './usePackLists';

type Kind = '' | 'sevkiyat' | 'kaplama';

type Props = { pid: number; base: SteelBase; lists: ReturnType<typeof usePackLists> };

export function Lists({ pid, base, lists: { shipping, stateOf, waiting, look, reload, send, isAsKnown } }: Props) {
  const [kind, setKind] = useState<Kind>('');
  const [chosenId, setOpenId] = useState('');
  // A list is drawn bit by bit: the press is answered before it.
  const openId = useDeferredValue(chosenId);
  const [sheet, showSheet, closeSheet] = usePageSheet<PackListsSheet>(`packing lists ${pid}`);
  const figures = useMemo(() => packFigures(base), [base]);
  const { lists, totalsOf } = figures;
  const shown = useMemo(() => lists.filter(list => !kind || isShipment(list) === (kind === 'sevkiyat')), [lists, kind]);
  const host = useMemo((): PackHost => {
    const can = shipping?.can ?? {};
    const closeList = () => setOpenId('');
    // Among thousands of parts a form takes its time, in which the page still answers.
    const openSheet = (next: PackListsSheet) => startTransition(() => showSheet(next));
    const isFree = !!shipping?.statuses;
    return { pid, base, can, isFree, stateOf, look, reload, send, isAsKnown, openSheet, closeList };
  }, [pid, base, shipping]);
  const { can, openSheet } = host;
  const pick = t('Parça seçerek yükleme listesi');

  /** Also where the filter has hidden it. */
  function showSaved(id: string) {
    setOpenId(id);
    if (!shown.some(list => String(list.id) === id)) setKind('');
  }

  return (
    <>
      {can.pack && (
        <HeadDeeds>
          <Button kind="pri" icon="plus" title={pick} onPress={() => openSheet({ at: 'picker' })} />
        </HeadDeeds>
      )}
      <KpiGrid line items={packTiles(figures)} style={styles.tiles} />
      <Panel
        title={t('Paketler')}
        bodyStyle={styles.lists}
        extra={
          <SegTabs<Kind>
            sm
            options={[
              ['', t('Tümü')],
              ['sevkiyat', t('Sahaya sevkiyat')],
              ['kaplama', t('Boya / Galvaniz')],
            ]}
            value={kind}
            onChange={setKind}
          />
        }
      >
        {!shown.length && (
          <EmptyList
            none={t('Henüz paket yok — "{b}" ile başlayın.', { b: pick })}
            noMatch={t('Bu süzgeçle kayıt yok.')}
            done={null}
            hasAny={lists.length > 0}
          />
        )}
        <Cards {...{ host, totalsOf, waiting, openId }} lists={shown} onOpen={setOpenId} />
      </Panel>
      <MoreLink title={t('Çelik listesi')} href={`/project.php?id=${pid}&tab=liste`} />
      {shipping && (can.receive || shipping.notes.length > 0) && (
        <NotesPanel notes={shipping.notes} onAdd={can.receive ? () => openSheet({ at: 'note' }) : undefined} />
      )}
      {sheet && <PackSheets {...{ host, sheet }} onClose={closeSheet} onSaved={showSaved} />}
    </>
  );
}

const styles = StyleSheet.create({ tiles: { marginBottom: 0 }, lists: { gap: 12 } });
