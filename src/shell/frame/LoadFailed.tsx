import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { LARGE_LETTERS } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';

type Props = { err: string; onRetry: () => unknown };

const reason = () => `${t('Yüklenemedi')}:`;

/** What kept something from loading, with another try. */
export const LoadFailed = ({ err, onRetry }: Props) => (
  <Panel bodyStyle={styles.body}>
    <AlertBox title={reason()}>{err}</AlertBox>
    <Button title={t('Tekrar dene')} onPress={onRetry} />
  </Panel>
);

/** The same at the foot of a page that goes on showing what it had: nothing moves under the user's thumb. */
export const ReloadFailed = ({ err, onRetry }: Props) => (
  <View aria-live="polite" style={styles.line}>
    {/* A page that still works needs its room more than the whole reason. */}
    <TrText numberOfLines={2} maxFontSizeMultiplier={LARGE_LETTERS} style={[WT.text, styles.text]}>
      {reason()} {err}
    </TrText>
    <Button sm title={t('Tekrar dene')} onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  body: { gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1 },
});
