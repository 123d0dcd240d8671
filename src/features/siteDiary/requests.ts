import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { postFiles } from '@/shared/forms/postFiles';
import type { PickedPhoto } from '@/ui/photos';
import { type DiaryWeek, readWeek, type WeekChoice } from './records';

const path = (action: string, pid: number, { yr, kw }: WeekChoice) =>
  `/api/diary.php?a=${action}&pid=${pid}&yr=${yr}&kw=${kw}`;

/** Zeros ask for the current week. */
export async function askWeek(pid: number, choice: WeekChoice): Promise<DiaryWeek> {
  const week = readWeek(await api(path('week', pid, choice)));
  if (week.days.length) return week;
  throw new Error(t('Sunucudan beklenmeyen yanıt geldi (HTTP {s}) — tekrar deneyin.', { s: 200 }));
}

export const askWeather = (pid: number, week: WeekChoice) => api(`${path('week', pid, week)}&wx=1`);

/** What comes back is the week, and what the change is to be told of. */
export const postChange = <Reply extends object = Partial<DiaryWeek>>(
  pid: number,
  week: WeekChoice,
  action: string,
  fields: object,
) => api<Reply>(path(action, pid, week), { yr: week.yr, kw: week.kw, ...fields });

type PhotoChange = { id: number; caption: string; part: string; pdf: boolean; ev_time: string; day: string };

/** The day to which the photo has gone. */
export type Moved = { moved?: string };

export const setPhoto = (pid: number, week: WeekChoice, { pdf, ...fields }: PhotoChange) =>
  postChange<Moved>(pid, week, 'photo_set', { ...fields, pdf: pdf ? 1 : 0 });

export type PhotoFields = { day: string; caption?: string; part?: string; pdf: boolean; ev?: string };

export const uploadDiary = (pid: number, week: WeekChoice, photos: readonly PickedPhoto[], fields: PhotoFields) => {
  const { day, caption = '', part = '', pdf, ev = '' } = fields;
  return postFiles<Partial<DiaryWeek> & { ids?: number[] }>(
    path('upload', pid, week),
    { day, caption, part, in_pdf: pdf ? 1 : 0, ev_time: ev },
    photos,
  );
};
