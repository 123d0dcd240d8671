import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { Chips } from '@/kit/Chips';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import { PART_HISTORY_KINDS } from '../tables';
import { EventRow } from './EventRow';

export function HistoryTab() {
  const { events, filters, setFilters } = usePart();
  const of = (wanted: string) => (wanted ? events.filter(({ kind }) => kind === wanted) : events);
  const kinds = PART_HISTORY_KINDS.map(([kind, name]) => ({ kind, name, n: of(kind).length }));
  const offered = kinds.filter(({ kind, n }) => !kind || n);
  // A kind that has no events left may have some again.
  const chosen = offered.find(({ kind }) => kind === filters.history)?.kind ?? '';
  return (
    <Panel title={t('Geçmiş')} lead={t('Bu parçayla ilgili her şey, en yeni üstte.')} bodyStyle={styles.body}>
      <Chips
        items={offered.map(({ kind, name, n }) => [kind, `${t(name)} · ${n}`] as const)}
        value={chosen}
        onChange={kind => setFilters({ ...filters, history: kind })}
      />
      <LongRows key={chosen} gap={16} rows={of(chosen)} draw={(event, i) => <EventRow key={i} event={event} />} />
      {!events.length && <TrText style={WT.note}>{t('Bu parça için henüz bir şey yok.')}</TrText>}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 16 } });
