import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { FileChip } from './FileChip';
import type { Composer } from './sending';

/** What goes with the next message, as long as it hasn't gone out. */
export function Enclosures({ enclosed, enclose, isBusy }: Pick<Composer, 'enclosed' | 'enclose' | 'isBusy'>) {
  const { photos, paper, voice } = enclosed;
  return (
    <>
      {photos.length > 0 && (
        <View style={styles.photos}>
          <View style={styles.row}>
            <TrText style={[WT.note, styles.text]}>
              {t('{n} fotoğraf gönderilecek · açıklama yazabilirsiniz', { n: photos.length })}
            </TrText>
            <Button sm kind="ghost" title={t('Vazgeç')} disabled={isBusy} onPress={() => enclose({ photos: [] })} />
          </View>
          <Thumbs
            size={64}
            photos={photos.map(photo => ({
              uri: photo.uri,
              onRemove: isBusy ? undefined : () => enclose({ photos: photos.filter(each => each !== photo) }),
            }))}
          />
        </View>
      )}
      {paper && (
        <View>
          <TrText style={WT.note}>{wt('chat.f_sel')}</TrText>
          <View style={styles.row}>
            <View style={styles.text}>
              <FileChip name={paper.name} size={paper.size} />
            </View>
            <Button
              kind="ghost"
              icon="x"
              a11y={wt('chat.f_rm')}
              disabled={isBusy}
              onPress={() => enclose({ paper: undefined })}
            />
          </View>
        </View>
      )}
      {voice && (
        <View style={styles.row}>
          <TrText style={[WT.bodyB, styles.text]}>{t('Sesli mesaj · {s} sn', { s: voice.seconds })}</TrText>
          <Button
            kind="ghost"
            icon="trash"
            a11y={t('Sil')}
            disabled={isBusy}
            onPress={() => enclose({ voice: undefined })}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  photos: { gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, color: W.ink },
});
