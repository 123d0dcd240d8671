import { t } from '@/core/texts';
import { PhotoPick } from '@/kit/PhotoPick';
import type { PickedPhoto } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { MOST_PHOTOS } from './form';

type Props = { photos: readonly PickedPhoto[]; onChange: (photos: PickedPhoto[]) => void };

/** Photos of a delivery note, which go out with its form. */
export function NotePhotos({ photos, onChange }: Props) {
  const count = photos.length ? ` (${photos.length})` : '';
  return (
    <>
      <PhotoPick
        label={t('İrsaliye fotoğrafı') + count}
        disabled={photos.length >= MOST_PHOTOS}
        onPicked={picked => onChange([...photos, ...picked].slice(0, MOST_PHOTOS))}
      />
      <Thumbs
        photos={photos.map(photo => ({
          uri: photo.uri,
          onRemove: () => onChange(photos.filter(other => other !== photo)),
        }))}
      />
    </>
  );
}
