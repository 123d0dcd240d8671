import { useLive } from '@/core/liveStore';
import { PhotoPick } from '@/kit/PhotoPick';
import { type PickedPhoto, preparing } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';

type Props = { label?: string; photos: readonly PickedPhoto[]; onChange: (photos: PickedPhoto[]) => void };

/** The photos of a form that sends them with the rest. */
export const PickedPhotos = ({ label, photos, onChange }: Props) => (
  <>
    <PhotoPick label={label} onPicked={picked => onChange([...photos, ...picked])} />
    <Thumbs
      photos={photos.map(photo => ({
        uri: photo.uri,
        onRemove: () => onChange(photos.filter(each => each !== photo)),
      }))}
    />
  </>
);

/** A form that is sent meanwhile would go without them. */
export const usePreparing = () => useLive(preparing) > 0;
