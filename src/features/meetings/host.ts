import { createContext, useContext } from 'react';
import type { PageHost } from '@/core/data/host';
import type { Meeting, MeetingItem, MeetingRisk, MeetingsBoot } from './records';
import type { MeetingIndex } from './rules';

/** A sheet over the page, and what it is about. */
export type Opened =
  | { sheet: 'meeting'; meeting?: Meeting }
  | { sheet: 'add'; meeting?: Meeting; topic?: string; risk?: MeetingRisk }
  | { sheet: 'note'; item?: MeetingItem }
  | { sheet: 'topics' };

/** What the screen gives its views and sheets. */
export type MeetingsHost = PageHost<MeetingsBoot, Partial<MeetingsBoot>> & {
  pid: number;
  index: MeetingIndex;
  /** The user leads meetings. */
  mayRun: boolean;
  openTask: (task: { id: string }) => void;
  openMeeting: (meeting: { id: number }) => void;
  open: (sheet: Opened) => void;
};

export const HostCtx = createContext<MeetingsHost | null>(null);

export const useHost = () => useContext(HostCtx) as MeetingsHost;
