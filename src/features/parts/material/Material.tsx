import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { preloadXlsx } from '@/platform/xlsx';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { Lists } from './Lists';
import { PositionsPanel } from './PositionsPanel';
import { SelectionSheet } from './SelectionSheet';
import { useMaterial } from './useMaterial';
import { useRows } from './useRows';

/** The bill of materials of a project. */
export default function Material() {
  const { pid } = useHere();
  const material = useMaterial(pid);
  const { steel, calc, history, canEdit } = material;
  const rows = useRows(calc);
  const [isActing, setActing] = useState(false);
  const positions = useRef<View>(null);
  useEffect(preloadXlsx, []);

  /** If the answer to a change was lost, the new load shows what became of it. */
  function stopActing() {
    setActing(false);
    steel.reload();
  }

  const selected = canEdit && rows.filter.view === 'asm' ? rows.picked.length : 0;

  // Ticking rows leaves what stands above them alone.
  const lists = useMemo(
    () => calc && <Lists calc={calc} material={material} place={positions} onShow={list => rows.show({ list })} />,
    [calc, canEdit, history.data, history.err],
  );
  const n = calc?.lists.length;
  return (
    <DataPage
      q={{ ...steel, data: calc }}
      onRefresh={material.refresh}
      head={
        <PageHead
          pid={pid}
          title={t('Malzeme')}
          right={!!n && <TrText style={WT.note}>{t('{n} liste', { n })}</TrText>}
        />
      }
      footer={
        selected > 0 && (
          <View style={styles.selection}>
            <TrText style={[WT.bodyB, styles.count]}>{t('{n} satır seçili', { n: selected })}</TrText>
            <Button kind="ghost" title={t('Seçimi bırak')} onPress={rows.unselect} />
            <Button kind="pri" title={t('Düzenle')} onPress={() => setActing(true)} />
          </View>
        )
      }
    >
      {calc => (
        <>
          {lists}
          <View ref={positions} style={styles.positions}>
            <TrText role="heading" style={WT.h2}>
              {t('Parçalar')}
            </TrText>
            <PositionsPanel calc={calc} material={material} rows={rows} />
          </View>
          <SelectionSheet visible={isActing} material={material} calc={calc} rows={rows} onClose={stopActing} />
        </>
      )}
    </DataPage>
  );
}

const styles = StyleSheet.create({
  selection: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  count: { flex: 1 },
  positions: { gap: 8 },
});
