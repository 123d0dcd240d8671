import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '../kit/Button';
import { AlertBox } from '../kit/notices';
import { Panel } from '../kit/Panel';

/** What kept something from loading, with another try. */
export const LoadFailed = ({ err, onRetry }: { err: string; onRetry: () => unknown }) => (
  <Panel bodyStyle={styles.body}>
    <AlertBox title={`${t('Yüklenemedi')}:`}>{err}</AlertBox>
    <Button title={t('Tekrar dene')} onPress={onRetry} />
  </Panel>
);

const styles = StyleSheet.create({ body: { gap: 12 } });
