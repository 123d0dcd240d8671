import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { PhotoPick } from '@/kit/PhotoPick';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { checkPhotoPath } from './openAwReport';
import type { CheckForm } from './useCheckForm';

/** Who has checked the piece and when, what he says of it, and his photos. */
export function Evidence({ pid, reply, values, edit }: CheckForm & { pid: number }) {
  const { photos, picked } = values;
  return (
    <>
      <TrText style={WT.text}>
        {wt('hg.r_by')}: {reply.report?.by || reply.me}
      </TrText>
      <DateField
        label={wt('hg.r_date')}
        value={values.date}
        past
        max={reply.today}
        disabled={!reply.edit}
        onChange={date => edit({ date })}
      />
      <TextField
        label={wt('common.note')}
        multiline
        maxLength={2000}
        editable={reply.edit}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
      <Check label={wt('hg.r_confirm')} value={values.ok} disabled={!reply.edit} onChange={ok => edit({ ok })} />
      {reply.edit && <PhotoPick onPicked={more => edit({ picked: [...picked, ...more] })} />}
      <Thumbs
        size={64}
        photos={[
          ...photos.map(id => ({ uri: photoUrl(checkPhotoPath(pid, id)) })),
          ...picked.map(photo => ({
            uri: photo.uri,
            onRemove: () => edit({ picked: picked.filter(other => other !== photo) }),
          })),
        ]}
      />
      {!photos.length && !picked.length && <TrText style={WT.note}>{wt('hg.r_no_photo')}</TrText>}
    </>
  );
}
