import { t } from '@/core/texts';
import { Err } from '@/ui/Err';
import type { PickedPhoto } from '@/ui/photos';
import { PickedThumbs } from './PickedPhotos';

type Props = {
  photos: readonly PickedPhoto[];
  onSend: () => unknown;
  onChange: (photos: PickedPhoto[]) => void;
};

/** Photos that didn't get through, to be sent again or removed. */
export const WaitingPhotos = ({ photos, onSend, onChange }: Props) =>
  photos.length > 0 && (
    <>
      <Err text={t('Fotoğraf gönderilemedi')} onRetry={onSend} />
      <PickedThumbs photos={photos} onChange={onChange} />
    </>
  );
