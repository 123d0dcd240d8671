import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { inOrder, NotesPanel } from '../composer/NotesPanel';
import { usePart } from '../host';
import { ListRow, Told } from '../kit';
import { ShipRow } from './ShipRow';
import { StepList } from './StepList';
import { WorkPanel } from './WorkPanel';
import { isShipping } from './words';

export function SiteTab() {
  const { data: detail, derived, setTab } = usePart();
  const { site } = detail.prog;
  const lists = detail.ship.filter(isShipping);
  const notes = detail.comments.filter(({ area }) => area === 'site');
  const reports = detail.reports.filter(({ kind }) => kind !== 'defect');
  return (
    <>
      <Panel
        title={t('Şantiye adımları')}
        lead={site == null ? '' : t('Bölüm tamamlanma: {pct}', { pct: percentText(site) })}
      >
        <StepList steps={derived.site} />
      </Panel>
      <Told n={lists.length}>
        <Panel title={t('Sevkiyat')} flush={lists.length > 0}>
          {lists.map((list, i) => (
            <ShipRow key={list.id} list={list} first={!i} />
          ))}
          {!lists.length && <TrText style={WT.note}>{t('Henüz bir yükleme listesinde değil.')}</TrText>}
        </Panel>
      </Told>
      <Told n={notes.length + reports.length}>
        <NotesPanel
          at="site"
          area="site"
          title={t('Şantiye notları ve fotoğrafları')}
          lead={t('Şantiyenin notları ve mobil uygulamadan gelenler.')}
          notes={inOrder([...notes, ...reports])}
        >
          {derived.openDef.length > 0 && (
            <View style={styles.defects}>
              <ListRow
                first
                sub={
                  <>
                    <Tag tone="late" text={t('{n} açık eksik', { n: derived.openDef.length })} />
                    <TrText style={WT.note}>{t('Eksikler Kalite bölümünde.')}</TrText>
                  </>
                }
                onPress={() => setTab('kalite')}
              />
            </View>
          )}
        </NotesPanel>
      </Told>
      <WorkPanel area="site" title={t('Şantiyede kim ne zaman çalıştı')} />
    </>
  );
}

const styles = StyleSheet.create({
  defects: { overflow: 'hidden', borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
});
