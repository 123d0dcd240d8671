import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { say } from '@/core/dialogs';
import { t } from '@/core/texts';
import { ST } from '@/features/steel/texts';
import { pickFiles } from '@/platform/pickFiles';
import { Button } from '@/shell/kit/Button';
import { Panel } from '@/shell/kit/Panel';
import { Select } from '@/shell/kit/Select';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { pickPhotos } from '@/ui/photos';
import { TrText } from '@/ui/TrText';
import { kindOptions } from './rules';
import { sendFiles } from './upload';

type Props = {
  pid: number;
  /** Null until it is known. */
  canUpload: boolean | null;
  onSent: () => Promise<void>;
};

export function UploadPanel({ pid, canUpload, onSent }: Props) {
  const [kind, setKind] = useState('cizim');
  const [note, setNote] = useState('');
  const [progress, setProgress] = useState('');

  async function send(files: Parameters<typeof sendFiles>[1]) {
    if (!files.length) return;
    const sent = await sendFiles(pid, files, { kind, note: note.trim(), onProgress: setProgress });
    setProgress('');
    if (sent) say(ST('files_title'), ST('files_uploaded', { n: sent }));
    await onSent();
  }

  return (
    <Panel title={ST('files_upload')} bodyStyle={styles.column}>
      <TrText style={WT.r}>{ST('files_hint')}</TrText>
      <Select label={ST('files_c_kind')} value={kind} options={kindOptions()} onChange={setKind} />
      <TextField
        label={ST('files_c_note')}
        placeholder={t('not (isteğe bağlı)')}
        maxLength={255}
        value={note}
        onChangeText={setNote}
      />
      {canUpload && (
        <View style={styles.buttons}>
          <Button
            icon="clip"
            title={t('Dosya seç')}
            disabled={!!progress}
            onPress={async () => send(await pickFiles(['*/*'], true))}
          />
          <Button
            icon="cam"
            title={t('Fotoğraf çek')}
            disabled={!!progress}
            onPress={async () => send(await pickPhotos(true))}
          />
          {!!progress && (
            <TrText aria-live="polite" style={[WT.sm, styles.progress]}>
              {progress}
            </TrText>
          )}
        </View>
      )}
      {canUpload === false && <TrText style={WT.cap}>{t('Dosya yüklemek için düzenleme yetkisi gerekir.')}</TrText>}
    </Panel>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  progress: { flexShrink: 1 },
});
