import type { PurchaseDelivery, PurchaseRow } from '@/features/purchasing/records';
import type { Words } from '../words';

/** What is worked out anew for whoever looks at it. */
type Worked =
  | 'project'
  | 'project_name'
  | 'ptype_guess'
  | 'can_appr'
  | 'esc'
  | 'wait_days'
  | 'deputy_for'
  | 'late'
  | 'eta_late'
  | 'partial'
  | 'delivered_qty'
  | 'delivered_at'
  | 'recv';

/** A line of a request for material or a service, on its way to the delivery. */
export type Purchase = Omit<PurchaseRow, Worked> & {
  /** Lines that were asked for together have the same. */
  group: number;
  /** Empty when nobody said. */
  need: string;
  qty: number | null;
  upd: number;
  /** The key of a text, as is `late` of the order. */
  at_late?: string;
  /** `cert`: the certificate came, if only on paper. */
  deliveries: (PurchaseDelivery & { cert?: boolean })[];
  recv?: { date: string; by?: string | null };
  log: Entry[];
  /** Has said yes to his own request; somebody else must too. */
  own_yes?: string;
  /** How the approval was given. */
  via?: { via: 'deputy' | 'esc'; for?: string };
  /** The defect that it is for: "fr:" and its id. */
  source_ref?: string;
};

export type Entry = { words: Words; by_name: string; at: string };

export type NewPurchase = Pick<Purchase, 'title' | 'qty' | 'unit' | 'at' | 'need' | 'dest'> & Partial<Purchase>;

export const newPurchase = (id: number, row: NewPurchase): Purchase => ({
  id,
  no: `ST-${String(id).padStart(3, '0')}`,
  group: id,
  st: 'req',
  files: [],
  quotes: [],
  deliveries: [],
  log: [],
  upd: 1,
  ...row,
});
