import { createContext, useContext } from 'react';
import type { PageHost } from '@/core/data/host';
import type { DiaryDay, DiaryHind, DiaryNote, DiaryWeek } from './records';

/** A sheet over the page, and what it is about. */
export type Opened =
  | { sheet: 'extra' | 'addPhotos' }
  /** `date`: where another day than the one on screen is meant. */
  | { sheet: 'addHindrance'; date?: string }
  | { sheet: 'note'; note: DiaryNote }
  /** `isOld`: the note has a new text since they were written. */
  | { sheet: 'translations'; note: DiaryNote; isOld?: boolean }
  | { sheet: 'photo'; id: number }
  | { sheet: 'hindrance'; hindrance: DiaryHind };

/** What the page gives its sections and sheets. */
export type DiaryHost = PageHost<DiaryWeek, Partial<DiaryWeek>> & {
  pid: number;
  day: DiaryDay;
  tradeName: (key: string) => string;
  open: (sheet: Opened) => void;
};

export const DiaryCtx = createContext<DiaryHost | null>(null);

export const useDiary = () => useContext(DiaryCtx) as DiaryHost;
