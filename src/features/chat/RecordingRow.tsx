import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { minutes } from './rules';
import { MOST_SECONDS } from './useRecording';

type Props = { ms: number; onEnd: (what: 'send' | 'drop') => unknown };

/** Takes the composer's place while the microphone is on. */
export function RecordingRow({ ms, onEnd }: Props) {
  const seconds = Math.floor(ms / 1000);
  const isBright = ms % 1000 < 500;
  return (
    <View style={styles.row}>
      <View style={[styles.dot, !isBright && styles.dim]} />
      <View aria-live="polite" style={styles.texts}>
        <TrText style={WT.bodyB}>{t('Kaydediliyor {time}', { time: minutes(seconds) })}</TrText>
        <TrText style={WT.cap}>
          {t('en çok 3:00 · {time} kaldı', { time: minutes(Math.max(0, MOST_SECONDS - seconds)) })}
        </TrText>
      </View>
      <View style={styles.buttons}>
        <Button kind="ghost" icon="trash" title={t('İptal')} a11y={t('Kaydı iptal et')} onPress={() => onEnd('drop')} />
        <Button kind="pri" icon="send" title={wt('chat.send') || t('Gönder')} onPress={() => onEnd('send')} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    padding: 8,
    borderTopWidth: 1,
    borderTopColor: W.ln,
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: W.red },
  dim: { opacity: 0.35 },
  texts: { flex: 1, minWidth: 200 },
  buttons: { flexDirection: 'row', flexGrow: 1, justifyContent: 'flex-end', gap: 8 },
});
