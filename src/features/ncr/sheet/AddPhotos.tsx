import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { PhotoPick } from '@/kit/PhotoPick';
import type { PickedPhoto } from '@/ui/photos';
import { Thumbs } from '@/ui/Thumbs';
import { useBusyPress } from '@/ui/useBusyPress';
import type { FormProps } from './form';

type Props = Omit<FormProps, 'record'> & { action: 'upload' | 'fix_upload'; label: string };

/** Sends photos once they are picked. Those that don't get through stay, to be sent again. */
export function AddPhotos({ action, label, draft, actions }: Props) {
  const waiting = draft.values[action];
  const { isBusy, press: send } = useBusyPress(() =>
    draft.save(({ [action]: photos = [] }) => actions.addPhotos(action, photos), [action]),
  );

  function add(picked: PickedPhoto[]) {
    draft.edit({ [action]: [...waiting, ...picked] });
    return send();
  }

  const remove = (photo: PickedPhoto) => draft.edit({ [action]: waiting.filter(other => other !== photo) });
  return (
    <>
      <PhotoPick label={wt(label)} busy={isBusy} onPicked={add} />
      {waiting.length > 0 && (
        <>
          <Thumbs
            photos={waiting.map(photo => ({ uri: photo.uri, onRemove: isBusy ? undefined : () => remove(photo) }))}
          />
          <Button icon="send" title={t('Tekrar dene')} busy={isBusy} onPress={send} />
        </>
      )}
    </>
  );
}
