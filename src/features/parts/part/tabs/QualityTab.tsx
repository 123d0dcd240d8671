import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { NotesPanel } from '../composer/NotesPanel';
import { ReportRow } from '../composer/ReportRow';
import { usePart } from '../host';
import { Told } from '../kit';
import { Fine } from './Fine';
import { InspectionsPanel } from './InspectionsPanel';
import { QualityState } from './QualityState';
import { StepList, StepRow } from './StepList';

export function QualityTab() {
  const { data: detail, derived } = usePart();
  const defects = detail.reports.filter(({ kind }) => kind === 'defect');
  const notes = detail.comments.filter(({ area, check_result }) => area === 'quality' || check_result);
  return (
    <>
      <QualityState />
      <Told n={defects.length}>
        <Panel title={t('Eksikler ve NCR')} lead={t('Mobil uygulamadan, kalan denetimlerden ve NCR kayıtlarından.')}>
          <LongRows gap={16} rows={defects} draw={report => <ReportRow key={report.id} report={report} />} />
          {!defects.length && <Fine text={t('Eksik yok.')} />}
        </Panel>
      </Told>
      <Panel title={t('Kalite adımları')} bodyStyle={styles.steps}>
        {derived.qualityTops.length > 0 && <StepList steps={derived.qualityTops} />}
        {derived.qualitySubs.map(step => (
          <StepRow key={step.key} step={step} />
        ))}
        {!derived.qualityTops.length && !derived.qualitySubs.length && (
          <TrText style={WT.note}>{t('Bu projenin iş adımlarında kalite adımı yok.')}</TrText>
        )}
      </Panel>
      <Told n={detail.inspections.length}>
        <InspectionsPanel />
      </Told>
      <Told n={notes.length}>
        <NotesPanel
          hasArea
          at="quality"
          area="quality"
          title={t('Kontroller ve kalite notları')}
          lead={t('Atölye, şantiye ve kaliteden tüm "uygun / uygun değil" sonuçları.')}
          notes={notes}
        />
      </Told>
    </>
  );
}

const styles = StyleSheet.create({ steps: { gap: 12 } });
