import type { DiaryNote, DiaryWeatherSlot, ExtraPeople } from '@/features/siteDiary/records';

export type Note = Omit<DiaryNote, 'can_del'>;

export type Entry = {
  /** The weather, where somebody has entered it. */
  slots?: DiaryWeatherSlot[];
  extra: ExtraPeople[];
  work_print: boolean;
  notes: Note[];
};
