import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { pickFiles } from '@/platform/pickFiles';
import { pickPhotos } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { type IncomingFile, incomingFileName, withIncomingFiles } from './receipt/files';

type Props = {
  label: string;
  files: IncomingFile[];
  onChange: (files: IncomingFile[]) => void;
  disabled?: boolean;
  /** What the file picker offers. */
  types?: string[];
  /** Gives the list with the picked files in it, or fails with a message. */
  join?: (held: IncomingFile[], picked: IncomingFile[], label: string) => IncomingFile[];
};

const PAPERS = ['application/pdf', 'image/*'];

const isPicture = ({ mimeType }: IncomingFile) => !!mimeType?.startsWith('image/');

/** Papers and photos that go up together with the form they belong to. */
export function PickedFiles({ label, files, onChange, disabled, types = PAPERS, join = withIncomingFiles }: Props) {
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
    if (now && picked.length) now.onChange(join(now.files, picked, label));
  }

  const remove = (file: IncomingFile) => onChange(files.filter(other => other !== file));
  const button = { disabled, style: styles.button };
  return (
    <Field label={label}>
      <Row>
        <Button {...button} icon="cam" title={t('Fotoğraf çek')} onPress={() => add(() => pickPhotos(true))} />
        <Button {...button} icon="img" title={t('Galeriden')} onPress={() => add(() => pickPhotos(false))} />
        <Button {...button} icon="doc" title={t('Dosya seç')} onPress={() => add(() => pickFiles(types, true))} />
      </Row>
      <Thumbs
        photos={files.filter(isPicture).map(file => ({
          uri: file.uri,
          onRemove: disabled ? undefined : () => remove(file),
        }))}
      />
      {files.map((file, place) => {
        const name = incomingFileName(file, label);
        return isPicture(file) ? null : (
          <View key={place} style={styles.file}>
            <TrText numberOfLines={2} style={[WT.sm, styles.name]}>
              {name}
            </TrText>
            <Button
              kind="ghost"
              icon="x"
              a11y={`${t('Kaldır')}: ${name}`}
              disabled={disabled}
              onPress={() => remove(file)}
            />
          </View>
        );
      })}
    </Field>
  );
}

const styles = StyleSheet.create({
  button: { flexGrow: 1 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
});
