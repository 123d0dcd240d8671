import { useEffect, useRef } from 'react';
import { isSame } from '@/core/isSame';
import { triesOf } from '@/core/offline/useTries';
import { isMe } from '@/core/session/ownWork';
import type { PickedPhoto } from '@/ui/photos';
import { useDiary } from './host';
import { formOf, photoIn } from './PhotoSheet';
import type { DiaryWeek } from './records';
import { type PhotoFields, setPhoto, uploadDiary } from './requests';

type Fields = Omit<PhotoFields, 'day'>;

type Sent = { form: string; photos: PickedPhoto[]; fields: Fields; known: number[] };

/**
 * Sends the photos of a form for the day on screen and gives their ids. Those that have gone up, or are found there after a
 * lost answer, aren't sent again when the form is: they only get what was changed since.
 */
export function useUpload(form: string, isTyped: boolean) {
  const { pid, data: week, day, look, send } = useDiary();
  const { date } = day;
  const tries = triesOf<Sent>(`diary photos ${pid} ${date}`);
  const stored = useRef(new Map<string, { id?: number; fields: Fields }>()).current;
  // What two forms have sent unheard can't be told apart: it goes up again, rather twice than never.
  const isAlone = () => tries.unheard().every(sent => sent.form === form);

  useEffect(() => {
    if (!isTyped && isAlone()) tries.forget();
  }, []);

  function keep({ photos, fields }: Sent, ids: readonly number[]) {
    for (const [i, { uri }] of photos.entries()) stored.set(uri, { id: ids[i], fields });
  }

  function ownIn({ days }: DiaryWeek) {
    const photos = days.find(each => each.date === date)?.photos ?? [];
    return photos.filter(({ by }) => isMe(by)).map(({ id }) => id);
  }

  return async (photos: readonly PickedPhoto[], fields: Fields) => {
    const last = isAlone() ? tries.unheard().at(-1) : undefined;
    const now = last ? await look() : week;
    if (last) {
      const found = ownIn(now).filter(id => !last.known.includes(id));
      if (found.length >= last.photos.length) keep(last, found);
      tries.forget();
    }

    const left = photos.filter(({ uri }) => !stored.has(uri));
    if (left.length) {
      const sent = { form, photos: left, fields, known: ownIn(now) };
      const upload = () => send(() => uploadDiary(pid, week, left, { ...fields, day: date }));
      keep(sent, (await tries.send(sent, upload))?.ids ?? []);
    }

    const all = photos.flatMap(({ uri }) => stored.get(uri) ?? []);
    for (const photo of all) {
      const { id, fields: before } = photo;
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
      photo.fields = fields;
    }
    return all.flatMap(({ id }) => id ?? []);
  };
}
