import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import { EventRow } from './EventRow';

const MOST = 8;

/** What happened last. */
export function RecentPanel() {
  const { events, setTab } = usePart();
  const n = events.length;
  return (
    <Panel title={t('Son hareketler')} bodyStyle={styles.body}>
      {events.slice(0, MOST).map((event, i) => (
        <EventRow key={i} event={event} />
      ))}
      {!n && <TrText style={WT.note}>{t('Bu parça için henüz bir şey yok.')}</TrText>}
      {n > MOST && (
        <Button
          sm
          icon="clock"
          title={t('Tüm geçmiş ({n})', { n })}
          onPress={() => setTab('gecmis')}
          style={styles.all}
        />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 16 }, all: { alignSelf: 'flex-start' } });
