import { View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/shell/kit/Button';
import { Field } from '@/shell/kit/TextField';
import { type PickedPhoto, pickPhotos } from '@/ui/photos';

type Props = {
  label?: string;
  hint?: string;
  /** Gets at least one photo. The button is busy until it is done, and tells when it fails. */
  onPicked: (photos: PickedPhoto[]) => unknown;
  busy?: boolean;
  disabled?: boolean;
};

/** Photos for a form: from the camera or from the phone's library. */
export function PhotoPick({ label, hint, onPicked, busy, disabled }: Props) {
  async function pick(camera: boolean) {
    const photos = await pickPhotos(camera);
    if (photos.length) await onPicked(photos);
  }

  const half = { sm: true, style: { flex: 1 } };
  return (
    <Field label={label} hint={hint}>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Button
          {...half}
          icon="cam"
          title={t('Fotoğraf çek')}
          busy={busy}
          disabled={disabled}
          onPress={() => pick(true)}
        />
        <Button {...half} icon="clip" title={t('Galeriden')} disabled={disabled || busy} onPress={() => pick(false)} />
      </View>
    </Field>
  );
}
