import type { ReactNode } from 'react';
import type { Area } from '@/steel/records';

/** What the tabs of the daily records get from the screen around them. Whatever leads away from a tab asks first. */
export type TabProps = {
  pid: number;
  /** The row of tabs, for the head of the page. */
  tabs: ReactNode;
  /** The day that the tabs are about. */
  date: string;
  setDate: (date: string) => void;
  openDay: (date: string, area: Area, site: string) => void;
  /** Shows the hours entered by hand. */
  onManual: () => void;
};
