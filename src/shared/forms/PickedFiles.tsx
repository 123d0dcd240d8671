import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Field } from '@/kit/TextField';
import { pickFiles } from '@/platform/pickFiles';
import { pickPhotos } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { type Attachment, attachmentName, joinFiles } from './attachments';
import { FileList } from './FileList';
import { useLatest } from './useLatest';

type Props = {
  label: string;
  files: Attachment[];
  onChange: (files: Attachment[]) => void;
  disabled?: boolean;
  /** What the file picker offers. */
  types?: string[];
  /** Gives the list with the picked files in it, or fails with a message: for limits of your own. */
  join?: (held: Attachment[], picked: Attachment[]) => Attachment[];
};

const PAPERS = ['application/pdf', 'image/*'];

const isPicture = ({ mimeType }: Attachment) => !!mimeType?.startsWith('image/');

/** Papers and photos that go up together with the form they belong to, by `postFiles`. */
export function PickedFiles({ label, files, onChange, disabled, types = PAPERS, join = joinFiles }: Props) {
  const latest = useLatest({ files, onChange });

  async function add(pick: () => Promise<Attachment[]>) {
    const picked = await pick();
    const now = latest.current;
    if (now && picked.length) now.onChange(join(now.files, picked));
  }

  const remove = (file: Attachment) => onChange(files.filter(other => other !== file));
  const button = { disabled, style: { flexGrow: 1 } };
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
      <FileList
        disabled={disabled}
        files={files
          .filter(file => !isPicture(file))
          .map(file => ({
            name: attachmentName(file),
            size: file.size ?? file.fileSize,
            onRemove: () => remove(file),
          }))}
      />
    </Field>
  );
}
