import { api } from '@/core/server/client';
import { postFiles } from '@/shared/forms/postFiles';
import type { PickedPhoto } from '@/ui/photos';
import { type DiaryWeek, readWeek } from './records';

type Choice = Pick<DiaryWeek, 'yr' | 'kw'>;

const path = (action: string, pid: number, { yr, kw }: Choice) =>
  `/api/diary.php?a=${action}&pid=${pid}&yr=${yr}&kw=${kw}`;

/** Zeros ask for the current week. */
export const askWeek = (pid: number, week: Choice) => api(path('week', pid, week)).then(readWeek);

export const askWeather = (pid: number, week: Choice) => api(`${path('week', pid, week)}&wx=1`);

/** What comes back is the week, and what the change is to be told of. */
export const postChange = <Reply extends object = Partial<DiaryWeek>>(
  pid: number,
  week: Choice,
  action: string,
  fields: object,
) => api<Reply>(path(action, pid, week), { yr: week.yr, kw: week.kw, ...fields });

export type PhotoFields = { day: string; caption?: string; part?: string; pdf: boolean; ev?: string };

export const uploadDiary = (pid: number, week: Choice, photos: readonly PickedPhoto[], fields: PhotoFields) => {
  const { day, caption = '', part = '', pdf, ev = '' } = fields;
  return postFiles<Partial<DiaryWeek> & { ids?: number[] }>(
    path('upload', pid, week),
    { day, caption, part, in_pdf: pdf ? 1 : 0, ev_time: ev },
    photos,
  );
};
