import type { RefObject } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';
import { t } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { useKb } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import type { Calculator } from './calc';
import { HistoryPanel } from './HistoryPanel';
import { ListsPanel } from './ListsPanel';
import type { Material } from './useMaterial';

type Props = {
  calc: Calculator;
  material: Material;
  onShow: (list: string) => void;
  /** Where the positions of a list show. */
  place: RefObject<View | null>;
};

/** Parts lists: how they come in, which are there, and what became of them. */
export function Lists({ calc, material, onShow, place }: Props) {
  const { reveal } = useKb();
  // The platform reads the PDFs.
  const openImport = () => openSite(`/project.php?id=${material.pid}&tab=stueck`);

  function show(list: string) {
    onShow(list);
    reveal(50, place.current);
  }

  const upload = material.canEdit && (
    <Panel title={t("PDF'ten Stückliste Aktar")} bodyStyle={styles.import}>
      <Pressable role="link" onPress={openImport} style={({ pressed }) => [styles.drop, pressed && styles.pressed]}>
        <TrText style={[WT.bodyB, styles.centred]}>{t("Stückliste PDF'ini buraya sürükleyin")}</TrText>
        <TrText style={[WT.note, styles.centred]}>{t('veya tıklayıp seçin — birden fazla dosya seçilebilir')}</TrText>
      </Pressable>
      <TrText style={WT.cap}>{t('PDF ayrıştırma ve önizleme sitede yapılır — dokununca site açılır.')}</TrText>
    </Panel>
  );
  return (
    <>
      {!calc.lists.length && upload}
      <ListsPanel calc={calc} canEdit={material.canEdit} onShow={show} onDelete={material.removeList} />
      {calc.lists.length > 0 && upload}
      <HistoryPanel history={material.history} lists={calc.lists} onPdf={openImport} />
    </>
  );
}

const styles = StyleSheet.create({
  import: { gap: 8 },
  drop: {
    gap: 4,
    paddingHorizontal: 16,
    paddingVertical: 22,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: W.fld,
    borderRadius: W.r.ctl,
  },
  pressed: { backgroundColor: W.press },
  centred: { textAlign: 'center' },
});
