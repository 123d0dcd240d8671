/** A request for material or a service, on its way to the delivery. Fields without a value are missing. */
export type Purchase = {
  id: number;
  no: string;
  title: string;
  by: string;
  at: string;
  need: string;
  /** Requested, quoted, approved, ordered, received, rejected, cancelled. */
  st: 'req' | 'quote' | 'appr' | 'ord' | 'recv' | 'rej' | 'can';
  qty: number;
  unit: string;
  dest: 'shop' | 'site';
  quotes: { id: number; sup: string; price: number; date: string }[];
  ord?: { no: string; supplier: string; date: string; eta?: string };
  /** In euros. */
  total?: number;
  recv?: { date: string; by: string };
  /** The defect that it is for: "fr:" and its id. */
  source_ref?: string;
};
