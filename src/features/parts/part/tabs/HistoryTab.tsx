import { t } from '@/core/texts';
import { Panel } from '@/shell/kit/Panel';

export function HistoryTab() {
  return <Panel title={t('Geçmiş')} lead={t('Bu parçayla ilgili her şey, en yeni üstte.')} />;
}
