import { useEffect, useRef, useState } from 'react';
import { say } from '@/core/dialogs';
import { useLeaveGuard } from '@/core/leaving';
import { upload } from '@/core/server/client';
import type { PickedPhoto } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { PhotoPick } from './PhotoPick';

type Props = {
  label: string;
  /** Where picked photos are sent, at once. */
  path: string;
  /** The server's names of the photos. */
  photos: readonly string[];
  /** Missing while the server can't show them yet: then those show that were picked here. */
  urlOf?: (file: string) => string;
  onChange: (photos: string[]) => void;
  /** Whoever saves meanwhile would leave out the photo that is on its way. */
  isUploading: boolean;
  onUploading: (isUploading: boolean) => void;
};

/** The photos of a record, while it is edited. */
export function StoredPhotos({ label, path, photos, urlOf, onChange, isUploading, onUploading }: Props) {
  useLeaveGuard(isUploading);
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

  async function send(picked: PickedPhoto[]) {
    onUploading(true);
    try {
      const { files, warning } = await upload<{ files?: string[]; warning?: string }>(path, picked);
      const shown = (files ?? []).map((file, i) => [file, picked[i]?.uri ?? '']);
      setLocal(others => ({ ...others, ...Object.fromEntries(shown) }));
      now.current?.onChange([...now.current.photos, ...(files ?? [])]);
      if (warning) say(warning);
    } finally {
      onUploading(false);
    }
  }

  return (
    <>
      <PhotoPick label={label} busy={isUploading} onPicked={send} />
      <Thumbs
        photos={photos.flatMap(file => {
          const uri = urlOf ? urlOf(file) : local[file];
          return uri ? { uri, onRemove: () => onChange(photos.filter(other => other !== file)) } : [];
        })}
      />
    </>
  );
}
