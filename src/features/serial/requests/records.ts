import { reader } from '@/core/data/reader';
import { type Place, readRequest, type StockRequest } from '../base/records';
import type { RequestProduct } from './host';

/** A series as projects see it. */
export type ProjectSeries = {
  id: number;
  code: string;
  name: string;
  location_name?: string | null;
  /** It takes requests. */
  open?: boolean | null;
  /** The user may follow a request in the series itself. */
  track?: boolean | null;
  products: (RequestProduct & { active?: boolean | null })[];
};

/** `/api/stdreq.php?a=boot` */
export type ProjectRequestsBoot = {
  title: string;
  can_write?: boolean | null;
  role_name?: string | null;
  today: string;
  serials: ProjectSeries[];
  places: Place[];
  requests: StockRequest[];
};

export const readProjectRequests = reader<ProjectRequestsBoot>({
  serials: [reader<ProjectSeries>({ products: [] })],
  places: [],
  requests: [readRequest],
});
