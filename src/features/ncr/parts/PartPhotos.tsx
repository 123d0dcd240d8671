import { fmtD } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WaitingPhotos } from '@/shared/forms/WaitingPhotos';
import { useLetterScale } from '@/ui/letterScale';
import { pickPhotos } from '@/ui/photos';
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

/** Wide enough for the word "rejected" below it. */
export const usePhotoWidth = () => Math.round(104 * useLetterScale());

export const PartPhotos = ({ photos, caption = ({ at }) => fmtD(at), mayRemove, onRemove }: Props) => (
  <Thumbs
    size={usePhotoWidth()}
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

  return (
    <>
      {(camera || library) && (
        <Row>
          {!!camera && <Button icon="camera" title={camera} disabled={isBusy} onPress={() => pick(true)} />}
          {!!library && <Button icon="image" title={library} disabled={isBusy} onPress={() => pick(false)} />}
        </Row>
      )}
      {!isBusy && (
        <WaitingPhotos
          photos={waiting}
          onSend={() => sendPhotos(side)}
          onChange={photos => draft.edit({ [side]: photos })}
        />
      )}
    </>
  );
}
