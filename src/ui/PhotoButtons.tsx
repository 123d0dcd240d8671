import { useRef } from 'react';
import { View } from 'react-native';
import { t } from '@/core/texts';
import { Btn } from './Btn';
import { type PickedPhoto, pickPhotos } from './photos';
import { S } from './theme';

type Props = { onPicked: (photos: PickedPhoto[]) => unknown; busy?: boolean; disabled?: boolean };

/** Take a photo, or choose some from the phone. */
export function PhotoButtons({ onPicked, busy, disabled }: Props) {
  // Large photos take a while to prepare: by then the form may hold others.
  const latest = useRef(onPicked);
  latest.current = onPicked;

  async function pick(camera: boolean) {
    const photos = await pickPhotos(camera);
    if (photos.length) await latest.current(photos);
  }

  // Side by side, or one below the other where their texts don't fit.
  const half = { small: true, style: { flexGrow: 1, minWidth: '48%' } } as const;
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: S.sm }}>
      <Btn
        {...half}
        icon="camera"
        title={t('Fotoğraf çek')}
        busy={busy}
        disabled={disabled}
        onPress={() => pick(true)}
      />
      <Btn {...half} icon="image" title={t('Galeriden')} disabled={disabled || busy} onPress={() => pick(false)} />
    </View>
  );
}
