import { createContext, useContext, useRef, useState } from 'react';
import type { DayForm } from './dayForm';
import type { DayPart, DayPartList, DayRecord, DayWorker } from './records';

/**
 * What the panels of an open day share. They read the form and change it through `edit` alone; loading, saving and
 * whatever else could lose an entry is the screen's.
 */
export type DayHost = {
  pid: number;
  record: DayRecord;
  /** Who can be ticked: the record's team, and those of the other company who are in the form. */
  crew: DayWorker[];
  list: DayPartList;
  /** By part key. */
  parts: ReadonlyMap<string, DayPart>;
  form: DayForm;
  canEdit: boolean;
  canProgress: boolean;
  /** Hands over a copy of the form to be changed; the day is then unsaved. */
  edit: (change: (form: DayForm) => void) => void;
  /** The key of the item whose card is open; empty for none. Opening one is no edit. */
  openItem: string;
  setOpenItem: (key: string) => void;
  /** Asks the server again, for instance after an absence was entered. What is unsaved stays. */
  reload: () => Promise<void>;
  /** Says in the footer what became of something, until the next edit. */
  tell: (text: string) => void;
};

export const DayCtx = createContext<DayHost | null>(null);

export function useDayHost(): DayHost {
  const host = useContext(DayCtx);
  if (!host) throw new Error('No day is open here.');
  return host;
}

/**
 * What a panel can do to the day. The deeds stay the same, so that a row which gets them redraws only when its own record
 * changes; they ask `now` for the day as it is when they run, also after a question.
 */
export function useDeeds<Deeds>(make: (now: () => DayHost) => Deeds): Deeds {
  const host = useDayHost();
  const latest = useRef(host);
  latest.current = host;
  return useState(() => make(() => latest.current))[0];
}
