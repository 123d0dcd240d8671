import type { ComponentProps } from 'react';
import { PhotoPick } from '@/kit/PhotoPick';
import type { PickedPhoto } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';

type Props = { photos: readonly PickedPhoto[]; onChange: (photos: PickedPhoto[]) => void };

/** Photos on the phone, each with a cross. */
export const PickedThumbs = ({ photos, onChange }: Props) => (
  <Thumbs
    photos={photos.map(photo => ({
      uri: photo.uri,
      onRemove: () => onChange(photos.filter(other => other !== photo)),
    }))}
  />
);

/** The photos of a form that sends them with the rest. */
export const PickedPhotos = ({
  photos,
  onChange,
  ...pick
}: Props & Omit<ComponentProps<typeof PhotoPick>, 'onPicked'>) => (
  <>
    <PhotoPick {...pick} onPicked={picked => onChange([...photos, ...picked])} />
    <PickedThumbs photos={photos} onChange={onChange} />
  </>
);
