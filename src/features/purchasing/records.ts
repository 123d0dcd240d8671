import { orEmpty, reader } from '@/core/data/reader';
import { flags, isYes } from '@/core/figures';

// Money is in euros, dates are in ISO form, file ids are 16 hexadecimal characters.

/** Requested, quoted, approved, ordered, received, rejected, cancelled. Only the server changes it. */
export type PurchaseStatus = 'req' | 'quote' | 'appr' | 'ord' | 'recv' | 'rej' | 'can';

/** Where the goods go. */
export type PurchaseDest = 'shop' | 'site' | 'other';

/** How the days of a rental count: Monday to Friday, or all. */
export type DayMode = 'work' | 'cal';

export type PurchaseRight = 'all' | 'buyer' | 'create' | 'pm' | 'sup' | 'sup_w' | 'cost' | 'recv' | 'bom';

/** `boot` of `/api/buy.php`: the requests of a project, of a series or of all, and what their screens need. */
export type PurchaseBoot = {
  /** Changes with the data. */
  ver: string | number;
  /** The server's day. */
  today: string;
  /** "all", "serial", or something else for one project. */
  scope: string;
  /** May see everybody's requests. */
  see_all?: boolean;
  my_pids: number[];
  me: { id: number; name: string; role?: string | null; admin?: boolean | number };
  can?: Partial<Record<PurchaseRight, boolean>> | null;
  /** May see the goods receipt. */
  recv_read?: boolean;
  rows: PurchaseRow[];
  suppliers: Supplier[];
  types: PurchaseType[];
  cost_cats: CostCategory[];
  /** By "p7" and "s3". */
  proj_meta: Record<string, { no?: string | null; name?: string | null }>;
  project?: { number?: string | null; name?: string | null } | null;
  units: string[];
  /** For whom a buyer may ask. */
  requesters: { id: number; name: string; role?: string | null }[];
  next_order_no?: string | null;
  /** From this amount on nobody approves his own request; 0 counts as 5000. */
  four_eyes?: number | null;
};

/** A line of a request on its way to the delivery. */
export type PurchaseRow = {
  id: number;
  no: string;
  title: string;
  desc?: string | null;
  note?: string | null;
  files: string[];
  pid?: number | null;
  /** A series, which then counts instead of the project. */
  sid?: number | null;
  project?: string | null;
  project_name?: string | null;
  by?: string | null;
  by_id?: number | null;
  /** Who wrote it for the requester. */
  entered_by?: string | null;
  entered_by_id?: number | null;
  at: string;
  at_late?: string | null;
  need?: string | null;
  st: PurchaseStatus;
  qty?: number | null;
  unit?: string | null;
  kg?: number | null;
  /** Nothing to count when it is received. */
  service?: boolean;
  rent?: boolean;
  rent_from?: string | null;
  rent_to?: string | null;
  returned_on?: string | null;
  day_mode?: DayMode | null;
  dest?: PurchaseDest | null;
  dest_text?: string | null;
  quotes: PurchaseQuote[];
  /** The approved one. */
  pick?: number | null;
  ord?: PurchaseOrder | null;
  /** With `extra`. */
  total?: number | null;
  extra?: number | null;
  extra_note?: string | null;
  ptype?: string | null;
  /** What the server proposes while there is no `ptype`. */
  ptype_guess?: string | null;
  /** Why it was rejected; why it was closed before all had come. */
  reject?: string | null;
  short_closed?: string | null;
  can_appr?: boolean;
  /** The approval went one level up. */
  esc?: boolean;
  wait_days?: number | null;
  /** For whom the user approves. */
  deputy_for?: string | null;
  quoted_at?: string | null;
  approved_at?: string | null;
  late?: boolean;
  /** Days from `need` to the expected delivery. */
  eta_late?: number | null;
  partial?: boolean;
  delivered_qty?: number | null;
  delivered_at?: string | null;
  recv?: { date?: string | null; by?: string | null } | null;
  /** Sent back as `seen` with every change. */
  upd?: string | number | null;
};

export type PurchaseQuote = {
  id: number;
  sup: string;
  /** In all, with `extra`. */
  price: number;
  unit_price?: number | null;
  rent_price?: number | null;
  /** Empty for a purchase. */
  rent_unit?: 'day' | 'week' | 'month' | '' | null;
  day_mode?: DayMode | null;
  extra?: number | null;
  extra_note?: string | null;
  /** Offered delivery. */
  date?: string | null;
  note?: string | null;
  /** A revision took its place. */
  old?: boolean;
};

export type PurchaseOrder = {
  no?: string | null;
  supplier?: string | null;
  date?: string | null;
  eta?: string | null;
  late?: string | null;
};

export type Supplier = {
  /** Missing in a summary: then the name counts. */
  id?: number | null;
  name: string;
  /** 0: not any more. */
  active?: number | boolean | null;
  person?: string | null;
  /** "Regensburg · 0941 1234", from before there were fields for it. */
  contact?: string | null;
  city?: string | null;
  phone?: string | null;
  email?: string | null;
  country?: string | null;
  address?: string | null;
  tax_no?: string | null;
  pay_terms?: string | null;
  note?: string | null;
};

type Names = { tr?: string | null; de?: string | null; en?: string | null };

export type PurchaseType = Names & {
  code: string;
  name?: string | null;
  color?: string | null;
  cost_cat?: string | null;
  /** Not offered any more. */
  off?: boolean | number;
};

export type CostCategory = Names & { code: string; color?: string | null };

const readRow = reader<PurchaseRow>({ rent: isYes, files: [], quotes: [] });

export const readPurchaseBoot = reader<PurchaseBoot>({
  me: orEmpty,
  my_pids: [],
  rows: [readRow],
  suppliers: [],
  types: [],
  cost_cats: [],
  proj_meta: {},
  units: [],
  requesters: [],
});

export type PurchaseAction =
  | 'edit'
  | 'withdraw'
  | 'del'
  | 'quote'
  | 'send'
  | 'recall'
  | 'pick'
  | 'order'
  | 'noappr'
  | 'short'
  | 'rent'
  | 'reject'
  | 'unpick'
  | 'recv'
  | 'cert';

/** `get` of `/api/buy.php`: one line with all that happened to it. */
export type PurchaseDetailRecord = {
  row: PurchaseRow;
  /** What the user may do with it now. */
  can?: Partial<Record<PurchaseAction, boolean>> | null;
  /** What was asked for together, this one included. */
  group: PurchaseSibling[];
  /** The oldest first. */
  log: { text: string; by_name?: string | null; at: string }[];
  deliveries: PurchaseDelivery[];
  appr?: PurchaseApproval | null;
  cert?: PurchaseCertificate | null;
};

type PurchaseSibling = Pick<PurchaseRow, 'id' | 'no' | 'title' | 'qty' | 'unit' | 'rent'> & {
  spec?: string | null;
};

export type PurchaseDelivery = {
  id: number;
  delivered_on: string;
  received_by?: string | null;
  qty?: number | null;
  note_no?: string | null;
  heat_no?: string | null;
  note?: string | null;
  /** Its steel needs a 3.1 certificate. */
  cert31?: boolean | number;
  cert_checked_at?: string | null;
  cert_checked_by?: string | null;
  photos: string[];
  certs: string[];
};

export type PurchaseApproval = {
  /** `away`: why somebody isn't there. */
  who: { name: string; away?: string | null }[];
  esc?: boolean;
  esc_on?: string | null;
  days?: number | null;
  /** How it was given: by a deputy, or one level up. */
  via?: { via: 'deputy' | 'esc'; for?: string | null } | null;
};

/** The certificate of a person that is bought. */
export type PurchaseCertificate = {
  person?: string | null;
  cert_name?: string | null;
  /** The one at hand. */
  cert?: { valid_until?: string | null } | null;
  /** The person's data may be shown. */
  personal?: boolean;
  birth_date?: string | null;
  birth_place?: string | null;
  apply_missing: string[];
  status?: string | null;
  done_at?: string | null;
};

export const readPurchaseDetail = reader<PurchaseDetailRecord>({
  row: readRow,
  can: flags,
  group: [],
  log: [],
  deliveries: [reader<PurchaseDelivery>({ photos: [], certs: [] })],
  appr: reader<PurchaseApproval>({ who: [] }),
  cert: reader<PurchaseCertificate>({ apply_missing: [] }),
});

/** The server asks back instead of doing it; the same request with an answer in it goes on. */
export type PurchaseQuestion =
  | { ask: 'dup'; similar: SimilarRequest[] }
  | {
      ask: 'new_supplier' | 'sup_similar';
      name: string;
      similar: { name: string; active?: number | boolean | null }[];
    };

export type SupplierQuestion = Exclude<PurchaseQuestion, { ask: 'dup' }>;

export type SimilarRequest = {
  id: number;
  no: string;
  title: string;
  status: 'requested' | 'quoted' | 'approved' | 'ordered';
  by?: string | null;
  /** "rent": the same machine at the same time. */
  why?: string | null;
  from?: string | null;
  to?: string | null;
};
