import { View } from 'react-native';
import { dt } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { type PickedPhoto, pickPhotos } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import type { NcrPartPhoto } from '../records';
import { partPhotoPath } from '../report/ncrPhotos';
import type { PartWork, Side } from './usePart';

type Props = {
  photos: readonly NcrPartPhoto[];
  caption?: (photo: NcrPartPhoto) => string;
  mayRemove?: (photo: NcrPartPhoto) => boolean;
  onRemove?: (photo: NcrPartPhoto) => unknown;
};

export const PartPhotos = ({ photos, caption = ({ at }) => dt(at), mayRemove, onRemove }: Props) => (
  <Thumbs
    size={104}
    photos={photos.map(photo => ({
      uri: photoUrl(partPhotoPath(photo)),
      caption: caption(photo),
      onRemove: mayRemove?.(photo) ? () => onRemove?.(photo) : undefined,
    }))}
  />
);

/** What the buttons say; one without a text isn't there. */
type AddProps = { work: PartWork; side: Side; camera?: string; library?: string };

/** Photos go out once they are picked. Those that don't get through stay, to be sent again. */
export function AddPartPhotos({ work, side, camera, library }: AddProps) {
  const { draft, isBusy, sendPhotos } = work;
  const waiting = draft.values[side];

  async function pick(isCamera: boolean) {
    const picked = await pickPhotos(isCamera);
    if (!picked.length) return;
    draft.edit({ [side]: [...waiting, ...picked] });
    await sendPhotos(side);
  }

  const remove = (photo: PickedPhoto) => draft.edit({ [side]: waiting.filter(other => other !== photo) });
  return (
    <>
      {(camera || library) && (
        <Row>
          {!!camera && <Button icon="camera" title={camera} disabled={isBusy} onPress={() => pick(true)} />}
          {!!library && <Button icon="image" title={library} disabled={isBusy} onPress={() => pick(false)} />}
        </Row>
      )}
      {waiting.length > 0 && (
        <View style={{ gap: 8 }}>
          <Thumbs
            photos={waiting.map(photo => ({ uri: photo.uri, onRemove: isBusy ? undefined : () => remove(photo) }))}
          />
          <Button icon="send" title={t('Tekrar dene')} disabled={isBusy} onPress={() => sendPhotos(side)} />
        </View>
      )}
    </>
  );
}
