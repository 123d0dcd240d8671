import { useRef } from 'react';
import { useTries } from '@/core/offline/useTries';
import { session } from '@/core/session/session';
import type { PickedPhoto } from '@/ui/photos';
import { useDiary } from './host';
import type { DiaryWeek } from './records';
import { type PhotoFields, uploadDiary } from './requests';

type Sent = { uris: string[]; known: number[] };

/**
 * Sends the photos of a form for the day on screen and gives their ids. Those that have gone up, or are found there after a
 * lost answer, aren't sent again when the form is.
 */
export function useUpload(form: string, isTyped: boolean) {
  const { pid, week, day, look, send } = useDiary();
  const tries = useTries<Sent>(form, isTyped);
  const done = useRef({ uris: [] as string[], ids: [] as number[] }).current;

  function keep(uris: string[], ids: number[]) {
    done.uris.push(...uris);
    done.ids.push(...ids);
  }

  function ownIn({ days }: DiaryWeek) {
    const photos = days.find(({ date }) => date === day.date)?.photos ?? [];
    return photos.filter(({ by }) => by === session.read().me?.user.name).map(({ id }) => id);
  }

  return async (photos: readonly PickedPhoto[], fields: Omit<PhotoFields, 'day'>) => {
    const last = tries.unheard().at(-1);
    const now = last ? await look() : week;
    if (last) {
      const found = ownIn(now).filter(id => !last.known.includes(id));
      if (found.length >= last.uris.length) keep(last.uris, found);
      tries.forget();
    }
    const left = photos.filter(({ uri }) => !done.uris.includes(uri));
    if (left.length) {
      const sent = { uris: left.map(({ uri }) => uri), known: ownIn(now) };
      const upload = () => send(() => uploadDiary(pid, week, left, { ...fields, day: day.date }));
      keep(sent.uris, (await tries.send(sent, upload))?.ids ?? []);
    }
    return done.ids;
  };
}
