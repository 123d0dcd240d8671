import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { say } from '@/core/dialogs';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { ReadOnlyNote } from '@/kit/ReadOnlyNote';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { pickFiles } from '@/platform/pickFiles';
import { Err } from '@/ui/Err';
import { pickPhotos } from '@/ui/photos';
import { TrText } from '@/ui/TrText';
import { kindOptions } from './rules';
import { sendFiles, type Unsent, unsentFile } from './upload';

type Props = {
  pid: number;
  /** The ids of those that the project has. */
  known: readonly number[];
  /** Null until it is known. */
  canUpload: boolean | null;
  onSent: () => Promise<void>;
};

const NONE = { unsent: [] as readonly Unsent[] };

export function UploadPanel({ pid, known, canUpload, onSent }: Props) {
  const [kind, setKind] = useState('cizim');
  const [note, setNote] = useState('');
  const [progress, setProgress] = useState('');
  const draft = useDraft(`files ${pid}`, NONE);
  const { unsent } = draft.values;

  async function send(files: readonly Unsent[]) {
    // Until they have arrived they are kept: a photo may be nowhere else.
    draft.edit({ unsent: files });
    try {
      const { sent, left } = await sendFiles(pid, known, files, setProgress, draft.sending);
      draft.edit({ unsent: left });
      if (sent) say(t('Proje Dosyaları'), t('{n} dosya yüklendi', { n: sent }));
    } finally {
      setProgress('');
    }
    await onSent();
  }

  async function add(picked: Promise<Parameters<typeof unsentFile>[0][]>) {
    const files = (await picked).map(file => unsentFile(file, { kind, note: note.trim() }));
    if (files.length) await send([...unsent, ...files]);
  }

  if (canUpload === false && !unsent.length) return <ReadOnlyNote />;
  return (
    <Panel title={t('Dosya Yükle')} bodyStyle={styles.column}>
      <TrText style={WT.note}>
        {t('Çizim, sözleşme, malzeme listesi, fotoğraf — projeye ait her belge burada. Dosya başına 15 MB.')}
      </TrText>
      <Select label={t('Tür')} value={kind} options={kindOptions()} onChange={setKind} />
      <TextField
        label={t('Not')}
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
            onPress={() => add(pickFiles(['*/*'], true))}
          />
          <Button icon="cam" title={t('Fotoğraf çek')} disabled={!!progress} onPress={() => add(pickPhotos(true))} />
          {!!progress && (
            <TrText aria-live="polite" style={[WT.text, styles.progress]}>
              {progress}
            </TrText>
          )}
        </View>
      )}
      {unsent.length > 0 && !progress && (
        <>
          <Err text={dotted(t('Gönderilemedi'), ...unsent.map(({ name }) => name))} onRetry={() => send(unsent)} />
          <Button kind="ghost" title={t('Girişi at')} onPress={() => draft.leave(() => {})} />
        </>
      )}
      {canUpload === false && <ReadOnlyNote />}
    </Panel>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  progress: { flexShrink: 1 },
});
