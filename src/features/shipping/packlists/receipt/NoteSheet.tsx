import { stamp } from '@/core/dates';
import { useLive } from '@/core/liveStore';
import { forgetKey, newKey } from '@/core/newKey';
import { afterPhotos } from '@/core/offline/afterPhotos';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { half, Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WhenRow } from '@/shared/forms/calendar/WhenRow';
import { chosenMoment, shownMoment } from '@/shared/forms/calendar/when';
import { AM } from '@/steel/packRights';
import { preparing } from '@/ui/photos';
import type { PackHost } from '../host';
import { shippingOp } from '../waiting';
import { NEW_NOTE, noteBody } from './form';
import { NotePhotos } from './NotePhotos';

type Props = { host: Pick<PackHost, 'pid' | 'send'>; onClose: () => void };

/** Records a delivery that came without a package. */
export function NoteSheet({ host: { pid, send }, onClose }: Props) {
  const name = `delivery note ${pid}`;
  const { values, edit, save, leave } = useDraft(name, { ...NEW_NOTE, begun: stamp('') }, { proposed: ['begun'] });
  const isPreparing = useLive(preparing) > 0;

  async function store() {
    const body = noteBody(values);
    const note = shippingOp(pid, 'ship_note', { ...body, client_key: newKey(name, values) });
    const title = t('İrsaliye · {no}', { no: body.note_no || t('fotoğraflı') });
    await save(() => send(title, afterPhotos(values.photos, `${AM}?a=fp_upload&pid=${pid}`, note)));
    forgetKey(name);
    onClose();
  }

  return (
    <Sheet
      visible
      title={t('İrsaliye gir')}
      sub={t('Paketsiz sevkiyat')}
      onClose={() => leave(onClose)}
      actions={[
        { label: t('Vazgeç'), onPress: () => leave(onClose) },
        { label: t('İrsaliyeyi kaydet'), primary: true, disabled: isPreparing, onPress: store },
      ]}
    >
      <WhenRow label={t('Ne zaman geldi?')} value={shownMoment(values)} onChange={when => edit(chosenMoment(when))} />
      <TextField
        label={t('İrsaliye no')}
        maxLength={80}
        autoCapitalize="characters"
        value={values.note_no}
        onChangeText={note_no => edit({ note_no })}
      />
      <Row>
        <TextField
          label={t('Plaka')}
          placeholder={t('ör. 34 ABC 123')}
          maxLength={40}
          autoCapitalize="characters"
          value={values.plate}
          onChangeText={plate => edit({ plate })}
          style={half}
        />
        <TextField
          label={t('Gönderen')}
          placeholder={t('firma')}
          maxLength={160}
          value={values.sender}
          onChangeText={sender => edit({ sender })}
          style={half}
        />
      </Row>
      <TextField
        multiline
        label={t('Ne geldi? (isteğe bağlı)')}
        placeholder={t('ör. 2 kasa M20 cıvata, 1 palet sac')}
        maxLength={2000}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
      <NotePhotos photos={values.photos} onChange={photos => edit({ photos })} />
    </Sheet>
  );
}
