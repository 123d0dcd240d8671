import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { pickFiles } from '@/platform/pickFiles';
import { Row } from '@/shared/forms/Row';
import { Button } from '@/shell/kit/Button';
import { Field } from '@/shell/kit/TextField';
import { W, WT } from '@/shell/kit/tables';
import { pickPhotos } from '@/ui/photos';
import { TrText } from '@/ui/TrText';
import { incomingFileName } from '../receipt/files';
import { type RequestFile, withFiles } from '../rules/requestFiles';

type Props = { files: RequestFile[]; isLocked: boolean; onChange: (files: RequestFile[]) => void };

/** Documents and photos that go out with the request. */
export function RequestFiles({ files, isLocked, onChange }: Props) {
  // Large photos take a while to prepare: by then the form may hold others, or be gone.
  const latest = useRef<RequestFile[] | null>(null);
  latest.current = files;
  useEffect(
    () => () => {
      latest.current = null;
    },
    [],
  );

  const picker = (pick: () => Promise<RequestFile[]>) => async () => {
    const picked = await pick();
    if (latest.current && picked.length) onChange(withFiles(latest.current, picked));
  };

  return (
    <Field label={wt('p5.buy.files')}>
      <Row>
        <Button
          icon="file"
          title={t('Dosya seç')}
          disabled={isLocked}
          onPress={picker(() => pickFiles(['*/*'], true))}
        />
        <Button icon="cam" title={t('Fotoğraf çek')} disabled={isLocked} onPress={picker(() => pickPhotos(true))} />
        <Button icon="img" title={t('Galeriden')} disabled={isLocked} onPress={picker(() => pickPhotos(false))} />
      </Row>
      {files.map((file, place) => {
        const name = incomingFileName(file, `${wt('p5.buy.files_l')} ${place + 1}`);
        return (
          <View key={place} style={styles.file}>
            <TrText numberOfLines={2} style={[WT.sm, styles.name]}>
              {name}
            </TrText>
            <Button
              kind="ghost"
              icon="x"
              a11y={`${t('Kaldır')}: ${name}`}
              disabled={isLocked}
              onPress={() => onChange(files.filter(other => other !== file))}
            />
          </View>
        );
      })}
    </Field>
  );
}

const styles = StyleSheet.create({
  file: { flexDirection: 'row', alignItems: 'center', gap: 8, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  name: { flex: 1 },
});
