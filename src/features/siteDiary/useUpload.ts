import { useRef } from 'react';
import { isSame } from '@/core/isSame';
import { useTries } from '@/core/offline/useTries';
import { session } from '@/core/session/session';
import type { PickedPhoto } from '@/ui/photos';
import { useDiary } from './host';
import type { DiaryWeek } from './records';
import { type PhotoFields, setPhoto, uploadDiary } from './requests';

type Fields = Omit<PhotoFields, 'day'>;

type Sent = { uris: string[]; fields: Fields; known: number[] };

/**
 * Sends the photos of a form for the day on screen and gives their ids. Those that have gone up, or are found there after a
 * lost answer, aren't sent again when the form is: they only get what was changed since.
 */
export function useUpload(form: string, isTyped: boolean) {
  const { pid, data: week, day, look, send } = useDiary();
  const tries = useTries<Sent>(form, isTyped);
  const stored = useRef(new Map<string, { id?: number; fields: Fields }>()).current;
  const { date } = day;

  function keep({ uris, fields }: Sent, ids: readonly number[]) {
    for (const [i, uri] of uris.entries()) stored.set(uri, { id: ids[i], fields });
  }

  function ownIn({ days }: DiaryWeek) {
    const photos = days.find(each => each.date === date)?.photos ?? [];
    return photos.filter(({ by }) => by === session.read().me?.user.name).map(({ id }) => id);
  }

  return async (photos: readonly PickedPhoto[], fields: Fields) => {
    const last = tries.unheard().at(-1);
    const now = last ? await look() : week;
    if (last) {
      const found = ownIn(now).filter(id => !last.known.includes(id));
      if (found.length >= last.uris.length) keep(last, found);
      tries.forget();
    }

    const left = photos.map(({ uri }) => uri).filter(uri => !stored.has(uri));
    if (left.length) {
      const sent = { uris: left, fields, known: ownIn(now) };
      const files = photos.filter(({ uri }) => left.includes(uri));
      const upload = () => send(() => uploadDiary(pid, week, files, { ...fields, day: date }));
      keep(sent, (await tries.send(sent, upload))?.ids ?? []);
    }

    const all = photos.flatMap(({ uri }) => stored.get(uri) ?? []);
    for (const photo of all) {
      const { id } = photo;
      if (id === undefined || isSame(photo.fields, fields)) continue;
      const { caption = '', part = '', pdf, ev = '' } = fields;
      await send(() => setPhoto(pid, week, { id, caption, part, pdf, ev_time: ev, day: date }));
      photo.fields = fields;
    }
    return all.flatMap(({ id }) => id ?? []);
  };
}
