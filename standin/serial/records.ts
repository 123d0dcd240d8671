import type { HourRow, RequestState, RespRole } from '@/features/serial/base/records';
import type { Words } from '../words';

/** Made for stock. Quantities, prices and hours are those of one `unit`. */
export type Product = {
  id: number;
  code: string;
  name: string | null;
  /** The code of a work type. */
  worktype: string;
  /** "adet" for pieces. */
  unit: string;
  /** How much of the unit one piece holds. */
  per_piece: number | null;
  unit_kg: number | null;
  mat_cost: number | null;
  coat_cost: number | null;
  target_h: number | null;
  stock: number;
};

export type Request = {
  id: number;
  no: string;
  /** The project that asks; 0 for none. */
  pid: number;
  by_id: number;
  by: string;
  st: RequestState;
  need: string;
  plan?: string;
  eta?: string;
  pk?: string;
  place: string;
  place_address: string;
  note: string;
  lines: { product_id: number; qty: number; got: number | null }[];
  cm: { by_name: string; at: string; text: string }[];
  hist: LogEntry[];
};

export type LogEntry = { words: Words; by: string; at: string };

export type StoredHours = HourRow & { hours: number; date: string };

export type Series = {
  id: number;
  code: string;
  number: string;
  name: string;
  description: string;
  location: string;
  status: 'active' | 'closed';
  /** Euros for an hour; null for that of its place. */
  rate: number | null;
  products: Product[];
  requests: Request[];
  /** What was made, by day and product. */
  made: Record<string, Record<string, number>>;
  hours: StoredHours[];
  /** Days whose hours come later, and those that are done. */
  days: Record<string, 'later' | 'done'>;
  /** What an hour and the material cost in the months that are over. */
  closed: Record<string, { rate: number | null; prices: Record<number, Pick<Product, 'mat_cost' | 'coat_cost'>> }>;
  /** Accounts. Those of the workshop follow the place, unless they were set by hand. */
  resp: Record<RespRole, number[]>;
  shop_manual: boolean;
  log: LogEntry[];
};
