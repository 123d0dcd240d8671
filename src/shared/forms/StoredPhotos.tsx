import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { say } from '@/core/dialogs';
import { upload } from '@/core/server/client';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { PhotoPick } from '@/kit/PhotoPick';
import { TextField } from '@/kit/TextField';
import type { PickedPhoto } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { useBusyPress } from '@/ui/useBusyPress';
import { useLatest } from './useLatest';
import { WaitingPhotos } from './WaitingPhotos';

type Reply = { files?: string[] | null; warning?: string | null };

type Props = {
  label?: string;
  /** Names the record, as its draft does. */
  of: string;
  /** Where picked photos are sent, at once; or what sends them, with the failure left to this widget. */
  path: string | ((photos: PickedPhoto[]) => Promise<Reply | undefined>);
  /** The server's names of the photos. Without them, what the record has is shown elsewhere. */
  photos?: readonly string[];
  /** Missing while the server can't show them yet: then those show that were picked here. */
  urlOf?: (file: string) => string;
  onChange?: (photos: string[]) => void;
  /** Whoever saves while photos are on their way, or didn't get through, would leave them out. */
  onUploading?: (isUploading: boolean) => void;
  captionOf?: (file: string) => string;
  /** Lets the user write the captions. */
  onCaption?: (file: string, caption: string) => void;
};

const NONE = { waiting: [] as PickedPhoto[] };

/** The photos of a record, while it is edited. Those that don't get through stay, to be sent again. */
export function StoredPhotos(props: Props) {
  const { label, of, path, photos = [], urlOf, onChange, onUploading, captionOf, onCaption } = props;
  const { values, edit, save } = useDraft(`${of} photos`, NONE);
  const { waiting } = values;
  const isUploading = waiting.length > 0;
  useEffect(() => onUploading?.(isUploading), [isUploading]);

  const [local, setLocal] = useState<Record<string, string>>({});
  const now = useLatest({ photos, onChange });

  async function send({ waiting: picked = [] }: Partial<typeof values>) {
    const reply = await (typeof path === 'string' ? upload<Reply>(path, picked) : path(picked));
    const files = reply?.files ?? [];
    // The form was closed meanwhile, and would never hear of them: they wait until it is open again.
    if (onChange && files.length && !now.current) return undefined;
    setLocal(others => ({ ...others, ...Object.fromEntries(files.map((file, i) => [file, picked[i]?.uri ?? ''])) }));
    if (files.length) now.current?.onChange?.([...now.current.photos, ...files]);
    if (reply?.warning) say(reply.warning);
    return reply;
  }

  const { isBusy, press: sendAll } = useBusyPress(() => save(send));

  function add(picked: PickedPhoto[]) {
    edit({ waiting: [...waiting, ...picked] });
    return sendAll();
  }

  const shown = photos.flatMap(file => {
    const uri = urlOf ? urlOf(file) : local[file];
    const onRemove = onChange && (() => onChange(photos.filter(other => other !== file)));
    return uri ? [{ file, uri, onRemove, caption: captionOf?.(file) ?? '' }] : [];
  });
  return (
    <>
      <PhotoPick label={label} busy={isBusy} onPicked={add} />
      {onCaption ? (
        shown.map(({ file, uri, onRemove, caption }) => (
          <View key={file} style={styles.captioned}>
            <Thumbs photos={[{ uri, onRemove }]} />
            <TextField
              style={styles.caption}
              placeholder={t('Fotoğraf açıklaması')}
              value={caption}
              onChangeText={text => onCaption(file, text)}
            />
          </View>
        ))
      ) : (
        <Thumbs photos={shown} />
      )}
      {!isBusy && <WaitingPhotos photos={waiting} onSend={sendAll} onChange={waiting => edit({ waiting })} />}
    </>
  );
}

const styles = StyleSheet.create({
  captioned: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  caption: { flex: 1 },
});
