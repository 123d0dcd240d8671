import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { pickFiles } from '@/platform/pickFiles';
import { Row } from '@/shared/forms/Row';
import { Button } from '@/shell/kit/Button';
import { Field } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { pickPhotos } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { type IncomingFile, incomingFileName, withIncomingFiles } from './files';

type Props = {
  label: string;
  files: IncomingFile[];
  onChange: (files: IncomingFile[]) => void;
  disabled?: boolean;
};

const isPicture = ({ mimeType }: IncomingFile) => !!mimeType?.startsWith('image/');

/** Papers and photos that go up together with the form they belong to. */
export function IncomingFiles({ label, files, onChange, disabled }: Props) {
  // A photo takes a while to prepare: by then the list may be another one, or the form that of another delivery.
  const latest = useRef<Pick<Props, 'files' | 'onChange'> | null>(null);
  latest.current = { files, onChange };
  useEffect(
    () => () => {
      latest.current = null;
    },
    [],
  );

  async function add(pick: () => Promise<IncomingFile[]>) {
    const picked = await pick();
    const now = latest.current;
    if (now && picked.length) now.onChange(withIncomingFiles(now.files, picked, label));
  }

  const remove = (file: IncomingFile) => onChange(files.filter(other => other !== file));
  return (
    <Field label={label}>
      <Row>
        <Button
          icon="cam"
          title={t('Fotoğraf çek')}
          disabled={disabled}
          onPress={() => add(() => pickPhotos(true))}
          style={styles.button}
        />
        <Button
          icon="img"
          title={t('Galeriden')}
          disabled={disabled}
          onPress={() => add(() => pickPhotos(false))}
          style={styles.button}
        />
        <Button
          icon="doc"
          title={t('Dosya seç')}
          disabled={disabled}
          onPress={() => add(() => pickFiles(['application/pdf', 'image/*'], true))}
          style={styles.button}
        />
      </Row>
      <Thumbs
        photos={files.filter(isPicture).map(file => ({
          uri: file.uri,
          onRemove: disabled ? undefined : () => remove(file),
        }))}
      />
      {files.map((file, place) =>
        isPicture(file) ? null : (
          <View key={place} style={styles.file}>
            <TrText numberOfLines={2} style={[WT.sm, styles.name]}>
              {incomingFileName(file, label)}
            </TrText>
            <Button sm icon="x" title={t('Kaldır')} disabled={disabled} onPress={() => remove(file)} />
          </View>
        ),
      )}
    </Field>
  );
}

const styles = StyleSheet.create({
  button: { flexGrow: 1 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  name: { flex: 1 },
});
