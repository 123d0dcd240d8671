import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { Panel } from '@/shell/kit/Panel';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { NotesPanel } from '../composer/NotesPanel';
import { ReportRow } from '../composer/ReportRow';
import { usePart } from '../view';

export function QualityTab() {
  const { D } = usePart();
  const defects = D.reports.filter(({ kind }) => kind === 'defect');
  return (
    <>
      <Panel
        title={t('Eksikler ve NCR')}
        lead={t('Mobil uygulamadan, kalan denetimlerden ve NCR kayıtlarından.')}
        bodyStyle={styles.rows}
      >
        {defects.map(report => (
          <ReportRow key={report.id} report={report} />
        ))}
        {!defects.length && <TrText style={styles.none}>{t('Eksik yok.')}</TrText>}
      </Panel>
      <Panel title={t('Kalite adımları')} />
      <Panel title={t('Denetimler')} />
      <NotesPanel
        hasArea
        at="quality"
        area="quality"
        title={t('Kontroller ve kalite notları')}
        lead={t('Atölye, şantiye ve kaliteden tüm "uygun / uygun değil" sonuçları.')}
        notes={D.comments.filter(({ area, check_result }) => area === 'quality' || check_result)}
      />
    </>
  );
}

const styles = StyleSheet.create({ rows: { gap: 16 }, none: { ...WT.sm, color: W.ok } });
