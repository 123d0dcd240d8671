import { useEffect, useRef, useState } from 'react';
import { say } from '@/core/dialogs';
import { upload } from '@/core/server/client';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { PhotoPick } from '@/kit/PhotoPick';
import { Err } from '@/ui/Err';
import type { PickedPhoto } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { useBusyPress } from '@/ui/useBusyPress';

type Props = {
  label: string;
  /** Names the record, as its draft does. */
  of: string;
  /** Where picked photos are sent, at once. */
  path: string;
  /** The server's names of the photos. */
  photos: readonly string[];
  /** Missing while the server can't show them yet: then those show that were picked here. */
  urlOf?: (file: string) => string;
  onChange: (photos: string[]) => void;
  /** Whoever saves while photos are on their way, or didn't get through, would leave them out. */
  onUploading: (isUploading: boolean) => void;
};

const NONE = { waiting: [] as PickedPhoto[] };

/** The photos of a record, while it is edited. Those that don't get through stay, to be sent again. */
export function StoredPhotos({ label, of, path, photos, urlOf, onChange, onUploading }: Props) {
  const { values, edit, save } = useDraft(`photos ${of}`, NONE);
  const { waiting } = values;
  const isUploading = waiting.length > 0;
  useEffect(() => onUploading(isUploading), [isUploading]);

  const [local, setLocal] = useState<Record<string, string>>({});
  // An upload takes its time: its answer belongs to the list as it is by then, if the form is still there.
  const now = useRef<Pick<Props, 'photos' | 'onChange'> | null>(null);
  now.current = { photos, onChange };
  useEffect(
    () => () => {
      now.current = null;
    },
    [],
  );

  async function send({ waiting: picked = [] }: Partial<typeof values>) {
    const reply = await upload<{ files?: string[]; warning?: string }>(path, picked);
    const { files, warning } = reply;
    const shown = (files ?? []).map((file, i) => [file, picked[i]?.uri ?? '']);
    setLocal(others => ({ ...others, ...Object.fromEntries(shown) }));
    now.current?.onChange([...now.current.photos, ...(files ?? [])]);
    if (warning) say(warning);
    return reply;
  }

  const { isBusy, press: sendAll } = useBusyPress(() => save(send));

  function add(picked: PickedPhoto[]) {
    edit({ waiting: [...waiting, ...picked] });
    return sendAll();
  }

  const isLeft = isUploading && !isBusy;
  return (
    <>
      <PhotoPick label={label} busy={isBusy} onPicked={add} />
      <Thumbs
        photos={photos.flatMap(file => {
          const uri = urlOf ? urlOf(file) : local[file];
          return uri ? { uri, onRemove: () => onChange(photos.filter(other => other !== file)) } : [];
        })}
      />
      {isLeft && (
        <>
          <Err text={t('Fotoğraf gönderilemedi')} onRetry={sendAll} />
          <Thumbs
            photos={waiting.map(photo => ({
              uri: photo.uri,
              onRemove: () => edit({ waiting: waiting.filter(other => other !== photo) }),
            }))}
          />
        </>
      )}
    </>
  );
}
