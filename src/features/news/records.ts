import { type Figure, reader } from '@/core/data/reader';

export type NewsItem = {
  id: number;
  title: string;
  body: string;
  at: string;
  by: string;
  by_id: Figure;
  important?: boolean;
  /** It is no longer shown to those it was for. */
  expired?: boolean;
  unread?: boolean;
  /** How many have opened it, of how many; null when nobody counts. */
  read_n?: number;
  of?: number | null;
  /** Whom it is for; empty for all. */
  roles: string[];
  projects: number[];
  push?: boolean;
  /** The last day on which it shows. */
  until?: string | null;
};

/** GET `/api/news.php?a=list` */
export type NewsList = {
  rows: NewsItem[];
  /** May write news, and sees who has read them. */
  can: boolean;
  roles: { key: string; name: string }[];
  projects: { id: number; no: string }[];
};

export const readNews = reader<NewsList>({
  rows: [reader<NewsItem>({ roles: [], projects: [] })],
  roles: [],
  projects: [],
});

/** The reply to opening one. Writers also get who hasn't. */
export type NewsReceipt = { read_n?: number; of?: number | null; left: string[] };

export const readReceipt = reader<NewsReceipt>({ left: [] });
