import { useEffect } from 'react';
import { isSame } from '@/core/isSame';
import { triesOf } from '@/core/offline/useTries';
import { isMe, ownWork } from '@/core/session/ownWork';
import type { PickedPhoto } from '@/ui/photos';
import { useDiary } from './host';
import { formOf, photoIn } from './PhotoSheet';
import type { DiaryWeek } from './records';
import { type PhotoFields, setPhoto, uploadDiary } from './requests';

type Fields = Omit<PhotoFields, 'day'>;

type Sent = { form: string; photos: PickedPhoto[]; fields: Fields; known: number[] };

/** Without a photo once the phone has lost it. */
type Stored = { photo?: PickedPhoto; id?: number; fields: Fields };

/** By form: what has gone up while the rest still waits, also in a closed sheet. */
const uploads = ownWork<readonly Stored[]>([], 'uploads');

/**
 * Sends the photos of a form for the day on screen and gives their ids. Those that have gone up, or are found there after a
 * lost answer, aren't sent again when the form is: they only get what was changed since.
 */
export function useUpload(form: string, isTyped: boolean) {
  const { pid, data: week, day, look, send } = useDiary();
  const { date } = day;
  const tries = triesOf<Sent>(`diary photos ${pid} ${date}`);
  const stored = uploads(form);
  const storedAs = ({ uri }: PickedPhoto) => stored.read().find(({ photo }) => photo?.uri === uri);
  // What two forms have sent unheard can't be told apart: it goes up again, rather twice than never.
  const isAlone = () => tries.unheard().every(sent => sent.form === form);

  useEffect(() => {
    if (!isTyped && isAlone()) tries.forget();
  }, []);

  useEffect(() => {
    if (!isTyped) stored.write([]);
  }, [stored, isTyped]);

  function keep({ photos, fields }: Pick<Sent, 'photos' | 'fields'>, ids: readonly (number | undefined)[]) {
    const others = stored.read().filter(each => !photos.some(photo => storedAs(photo) === each));
    stored.write([...others, ...photos.map((photo, i) => ({ photo, id: ids[i], fields }))]);
  }

  function ownIn({ days }: DiaryWeek) {
    const photos = days.find(each => each.date === date)?.photos ?? [];
    return photos.filter(({ by }) => isMe(by)).map(({ id }) => id);
  }

  return async (photos: readonly PickedPhoto[], fields: Fields) => {
    const last = isAlone() ? tries.unheard().at(-1) : undefined;
    const now = last || stored.read().length ? await look() : week;
    if (last) {
      const found = ownIn(now).filter(id => !last.known.includes(id));
      if (found.length >= last.photos.length) keep(last, found);
      tries.forget();
    }
    // While the form waited, somebody may have deleted one.
    stored.write(stored.read().filter(({ id }) => id === undefined || photoIn(now, id)));

    const left = photos.filter(photo => !storedAs(photo));
    if (left.length) {
      const sent = { form, photos: left, fields, known: ownIn(now) };
      const upload = () => send(() => uploadDiary(pid, week, left, { ...fields, day: date }));
      keep(sent, (await tries.send(sent, upload))?.ids ?? []);
    }

    for (const photo of photos) {
      const { id, fields: before = fields } = storedAs(photo) ?? {};
      if (id === undefined || isSame(before, fields)) continue;
      const found = photoIn(await look(), id);
      // In all else a colleague may have changed something since.
      const changed = Object.entries(fields).filter(([name, value]) => value !== before[name as keyof Fields]);
      const latest = {
        ...fields,
        day: date,
        ...(found && formOf(found.photo, found.day)),
        ...Object.fromEntries(changed),
      };
      const { caption = '', part = '', pdf, ev = '', day } = latest;
      await send(() => setPhoto(pid, week, { id, caption, part, pdf, ev_time: ev, day }));
      keep({ photos: [photo], fields }, [id]);
    }
    return photos.flatMap(photo => storedAs(photo)?.id ?? []);
  };
}
