import { wt } from '@/core/server/webDict';
import { PhotoPick } from '@/kit/PhotoPick';
import { WaitingPhotos } from '@/shared/forms/WaitingPhotos';
import type { PickedPhoto } from '@/ui/photos';
import { useBusyPress } from '@/ui/useBusyPress';
import { type FormProps, type PhotoAction, sendWaiting } from './form';

type Props = Omit<FormProps, 'record'> & { action: PhotoAction; label: string };

/** Sends photos once they are picked. Those that don't get through stay, to be sent again. */
export function AddPhotos({ action, label, draft, actions }: Props) {
  const waiting = draft.values[action];
  const { isBusy, press: send } = useBusyPress(() => sendWaiting(draft, actions, action));

  function add(picked: PickedPhoto[]) {
    draft.edit({ [action]: [...waiting, ...picked] });
    return send();
  }

  return (
    <>
      <PhotoPick label={wt(label)} busy={isBusy} onPicked={add} />
      {!isBusy && (
        <WaitingPhotos photos={waiting} onSend={send} onChange={photos => draft.edit({ [action]: photos })} />
      )}
    </>
  );
}
