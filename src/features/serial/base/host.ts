import type { DataQuery } from '@/core/data/useData';
import { api } from '@/core/server/client';
import type { SerialProduct, SeriesBoot, StockRequest, ViewKey } from './records';

/** A sheet over a series. Without a product it is for a new one. */
export type SeriesSheet = { k: 'new' } | { k: 'recv'; request: StockRequest } | { k: 'prod'; product?: SerialProduct };

/** Where a link into a series leads: its day, its request, its step of the setup. */
export type SeriesParams = { d?: string; r?: string; step?: string; new?: string };

/** What the page of a series gives its views and sheets. */
export type SeriesHost = {
  sid: number;
  boot: SeriesBoot;
  /** For what others change too: `look`, `change`. */
  query: DataQuery<SeriesBoot>;
  view: ViewKey;
  params: SeriesParams;
  /** Sends a change, and loads the series again. */
  send: <Reply = object>(operation: string, body: object) => Promise<Reply | undefined>;
  /** Says on the page that something was done. */
  tell: (text: string) => void;
  /** Another view, or another day of this one. Asks first when something is unsaved. */
  go: (view: ViewKey, params?: SeriesParams) => void;
  openSheet: (sheet: SeriesSheet) => void;
};

export const seriesPath = (operation: string, sid: number) => `/api/serial.php?a=${operation}&id=${sid}`;

/** For within a `query.change`. */
export const postTo = <Reply = object>(sid: number, operation: string, body: object) =>
  api<Reply>(seriesPath(operation, sid), body);
