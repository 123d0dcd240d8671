import { useLive } from '@/core/liveStore';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { Check } from '@/kit/Check';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { TimeField } from '@/shared/forms/calendar/TimeField';
import { timeCheck } from '@/shared/forms/calendar/when';
import { PickedPhotos } from '@/shared/forms/PickedPhotos';
import { type PickedPhoto, preparing } from '@/ui/photos';
import { useDiary } from './host';
import { PartField } from './PartField';
import { longDay } from './rules';
import { useParts } from './useParts';
import { useUpload } from './useUpload';

const NEW = { photos: [] as PickedPhoto[], caption: '', ev: '', part: '', pdf: true };

/** Photos for the day on screen. */
export function PhotoAdd({ onClose }: { onClose: () => void }) {
  const { pid, day, tell } = useDiary();
  const name = useFormKey(`diary photos ${pid} ${day.date}`);
  const { values, isDirty, edit, save, leave } = useDraft(name, NEW);
  const upload = useUpload(name, isDirty);
  const parts = useParts();
  const isPreparing = useLive(preparing) > 0;
  const { photos, caption, ev, part, pdf } = values;

  async function add() {
    if (!photos.length) throw new Error(wt('dy.err_photo_none'));
    timeCheck([[wt('dy.p_time'), ev]]);
    const fields = { caption: caption.trim(), part: parts.check(part), pdf, ev };
    await save(() => upload(photos, fields));
    tell(wt('dy.photo_ok', { n: photos.length }));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('dy.photo_add')}
      sub={longDay(day)}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('dy.add'), primary: true, disabled: isPreparing, onPress: add }]}
    >
      <PickedPhotos photos={photos} onChange={next => edit({ photos: next })} />
      <TextField
        label={wt('dy.p_cap')}
        placeholder={wt('dy.p_cap_ph')}
        maxLength={300}
        value={caption}
        onChangeText={text => edit({ caption: text })}
      />
      <TimeField
        label={wt('dy.p_time')}
        hint={wt('dy.p_time_h')}
        placeholder="14:30"
        value={ev}
        onChange={next => edit({ ev: next })}
      />
      <PartField parts={parts} value={part} onChange={next => edit({ part: next })} />
      <Check label={wt('dy.p_pdf')} value={pdf} onChange={next => edit({ pdf: next })} />
      <NoteBox>{wt('dy.p_hint')}</NoteBox>
    </Sheet>
  );
}
