import type { PickedFile } from '@/core/server/client';
import { t } from '@/core/texts';
import { Card } from '@/ui/Card';
import { PhotoButtons } from '@/ui/PhotoButtons';
import { Pill } from '@/ui/Pill';
import type { PickedPhoto } from '@/ui/photos';
import { Muted } from '@/ui/Txt';
import type { InspectionItem } from '../../records';
import { PhotoStrip } from '../kit/PhotoStrip';

type Props = {
  /** All of the inspection. Those of an item are shown there. */
  photos: readonly string[];
  items: readonly InspectionItem[];
  photoUri: (token: string) => string;
  waiting: readonly PickedFile[];
  disabled: boolean;
  busy: boolean;
  onPicked: (photos: PickedPhoto[]) => unknown;
};

export function PhotoCard({ photos, items, photoUri, waiting, disabled, busy, onPicked }: Props) {
  const n = photos.length;
  const ofItems = new Set(items.flatMap(item => item.photos));
  const own = photos.filter(token => !ofItems.has(token));
  return (
    <Card
      title={t('Fotoğraf')}
      sub={disabled ? undefined : t('İsteğe bağlı')}
      right={n > 0 && <Pill text={t('{n} fotoğraf', { n })} />}
    >
      <PhotoStrip size={110} stored={own.map(photoUri)} local={waiting} />
      {waiting.length > 0 && (
        <Muted>{t('{n} fotoğraf sırada — bağlantı gelince yüklenecek', { n: waiting.length })}</Muted>
      )}
      {!disabled && <PhotoButtons busy={busy} onPicked={onPicked} />}
      {busy && <Muted>{t('Yükleniyor…')}</Muted>}
      {disabled && !n && <Muted>{t('Fotoğraf yok.')}</Muted>}
      {n > 0 && !own.length && <Muted>{t('Fotoğraflar ilgili maddelerde.')}</Muted>}
    </Card>
  );
}
