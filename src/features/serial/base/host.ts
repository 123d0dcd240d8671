import type { PageHost } from '@/core/data/host';
import { api } from '@/core/server/client';
import type { SerialProduct, SeriesBoot, StockRequest, ViewKey } from './records';

/** A sheet over a series. Without a product it is for a new one. */
export type SeriesSheet = { k: 'new' } | { k: 'recv'; request: StockRequest } | { k: 'prod'; product?: SerialProduct };

/** Where a link into a series leads: its day, its request, its step of the setup. */
export type SeriesParams = { d?: string; r?: string; step?: string; new?: string };

/** What the page of a series gives its views and sheets. */
export type SeriesHost = PageHost<SeriesBoot> & {
  sid: number;
  view: ViewKey;
  params: SeriesParams;
  /** Another view, or another day of this one. Asks first when something is unsaved. */
  go: (view: ViewKey, params?: SeriesParams) => void;
  openSheet: (sheet: SeriesSheet) => void;
};

export const seriesPath = (operation: string, sid: number) => `/api/serial.php?a=${operation}&id=${sid}`;

export const postTo = (sid: number, operation: string, body?: object) => api<object>(seriesPath(operation, sid), body);
