import { t } from '@/core/texts';
import { PickedPhotos } from '@/shared/forms/PickedPhotos';
import type { PickedPhoto } from '@/ui/photos';
import { MOST_PHOTOS } from './form';

type Props = { photos: readonly PickedPhoto[]; onChange: (photos: PickedPhoto[]) => void };

/** Photos of a delivery note, which go out with its form. */
export const NotePhotos = ({ photos, onChange }: Props) => (
  <PickedPhotos
    label={t('İrsaliye fotoğrafı') + (photos.length ? ` (${photos.length})` : '')}
    disabled={photos.length >= MOST_PHOTOS}
    photos={photos}
    onChange={now => onChange(now.slice(0, MOST_PHOTOS))}
  />
);
