import { reader } from '@/core/data/reader';
import { flags, isYes } from '@/core/figures';
import type { PackRights } from '@/steel/packRights';

// Weights are in kilograms, capacities in tonnes, dates in ISO form. Quantities may have decimals: standard products are
// also counted in other units.

/** `boot` of `/api/ship.php`, and the reply to every change: all that is planned, packed and sent of a project. */
export type ShippingBoot = {
  /** "ss", the site's management, sees the board as the one who receives. */
  role?: string | null;
  /** `pack`: may plan, pack, send and undo; `recv`: may receive on site. */
  can: Record<string, boolean | undefined>;
  /** May ask the buyers for a truck. */
  can_buy?: boolean;
  /** The server's day. */
  today: string;
  /** What a truck of this project carries. */
  cap_t: number;
  /** By kind. */
  vehicles: Record<string, number>;
  dest?: string | null;
  proj?: { number?: string | null; name?: string | null } | null;
  plans: ShippingPlan[];
  /** Their pieces add up to the number beside the plans. */
  plan: { n: number }[];
  /** Planned, but on no truck. */
  loose: ShippingUnit[];
  std_stock: ShippingStockItem[];
  ready: ShippingUnit[];
  /** Can be planned as they are, but stand apart. */
  oos: ShippingUnit[];
  /** Not finished in the workshop: to plan them is early. */
  waiting: ShippingUnit[];
  /** All of those; `waiting` may hold fewer. */
  n_waiting?: number | null;
  packs: ShippingPackage[];
  result?: ShippingResult | null;
};

/** What some changes answer beside the board. */
export type ShippingResult = {
  /** The plan that took the parts, and whether it is over its capacity. */
  no?: string | null;
  over?: boolean;
  /** Less arrived than was sent. */
  short?: boolean;
};

/** A position or an assembly as it is planned and packed. */
export type ShippingUnit = {
  /** "pos:345", "group:12" */
  key: string;
  label: string;
  name?: string | null;
  /** Of one piece. */
  kgu?: number | null;
  /** Pieces: planned, available or packed. */
  n: number;
  /** Where it is stored. */
  yer?: string | null;
  /** How far the workshop is, in %. */
  shop?: number | null;
  /** The step that it waits for. */
  step?: { name: string; pct: number } | null;
  /** Pieces that came back from a package: unpacked ("out") or sent again. */
  back?: { reason: string; no: string; n: number } | null;
  /** Pieces that arrived; null until the package was received. */
  got?: number | null;
} & Counted;

export type ShippingPlan = {
  id: number;
  /** "SP-012" */
  no: string;
  vehicle: string;
  cap_t: number;
  date?: string | null;
  dest?: string | null;
  kg: number;
  parts: number;
  pcs: number;
  over?: boolean;
  /** Who put more on it than it carries, and when. */
  over_by?: string | null;
  over_at?: string | null;
  /** The numbers of the packages made from it. */
  packs: string[];
  units: ShippingUnit[];
};

/** In preparation, on its way, received. */
export type ShippingState = 'prep' | 'way' | 'done';

/** One shipment to the site. */
export type ShippingPackage = {
  id: number | string;
  /** "L-07" */
  no: string;
  plan_no?: string | null;
  st: ShippingState;
  /** Something was missing when it was received. */
  short?: boolean;
  eta?: string | null;
  received_at?: string | null;
  received_by?: string | null;
  kg: number;
  parts: number;
  pcs: number;
  /** Its heaviest piece. */
  max?: { label: string; kg: number } | null;
  /** It has a loading list. */
  lade?: string | null;
  units: ShippingUnit[];
  std: ShippingProductLine[];
};

/** Without a word, in pieces. */
export type Counted = {
  /** "adet" are pieces; `unit_l` is its name. */
  unit?: string | null;
  unit_l?: string | null;
};

type Product = Counted & {
  product_id: number | string;
  code: string;
  name?: string | null;
  serial?: string | null;
};

export type ShippingStockItem = Product & { stock: number };

/** A standard product in a package. */
export type ShippingProductLine = Product & {
  n: number;
  /** Of one unit. */
  kgu?: number | null;
  got?: number | null;
};

const readPlan = reader<ShippingPlan>({ over: isYes, packs: [], units: [] });

export const readShippingBoot = reader<ShippingBoot>({
  can: flags,
  vehicles: {},
  plans: [readPlan],
  plan: [],
  loose: [],
  std_stock: [],
  ready: [],
  oos: [],
  waiting: [],
  packs: [reader<ShippingPackage>({ units: [], std: [] })],
});

/** Which parts are to go on a truck. `n`: so many pieces, null for all. `from`: the plan that they leave. */
export type ShippingAssignRequest = { keys: string[]; n: number | null; early: 0 | 1; from: number | null };

/** POST `plans`: the trucks that could take them. */
export type ShippingPlansReply = Pick<ShippingBoot, 'vehicles' | 'cap_t' | 'today' | 'dest'> & {
  plans: Omit<ShippingPlan, 'packs' | 'units'>[];
  sel: ShippingSelection;
};

/** What of a request can be put on a truck. */
export type ShippingSelection = {
  parts: number;
  pcs: number;
  kg: number;
  /** Their names, perhaps not all. */
  items: string[];
  /** Parts that will not be planned. */
  skip?: number | null;
};

export const readShippingPlans = reader<ShippingPlansReply>({
  plans: [],
  sel: reader<ShippingSelection>({ items: [] }),
  vehicles: {},
});

/** POST `receive`. An empty text stands for a field that was left blank. */
export type ShippingReceiptBody = {
  id: ShippingPackage['id'];
  got: Record<string, number | ''>;
  std: Record<string, number | ''>;
  date: string;
  note_no: string;
  note: string;
};

/** GET `log_list` */
export type ShippingLog = { rows: ShippingLogRow[]; more?: boolean };

/** `text` is the server's line, in Turkish. */
export type ShippingLogRow = { text: string; by_name?: string | null; at: string };

export const readShippingLog = reader<ShippingLog>({ rows: [] });

/** `shipping` of `/api/app_modules.php`, and the reply to its changes: what the packing lists' own records lack. */
export type ShippingModulesReply = {
  can?: PackRights | null;
  packlists: PackListState[];
  /** There when the user may set any status. */
  statuses?: unknown;
  notes: DeliveryNote[];
  /** After a receipt on site: units that arrived, and records opened for what is missing or damaged. */
  result?: { ok_units: number; defects: number } | null;
};

/** `id` is that of the packing list. */
export type PackListState = {
  id: string;
  no?: string | null;
  name?: string | null;
  units: LoadingUnit[];
  /** The loading list's page. */
  lade?: string | null;
  /** "2030-05-03 14:07"; empty until it was received on site. */
  received_at?: string | null;
  received_entered_at?: string | null;
  /** Paths of the photos of the delivery note. */
  photos: string[];
  delivery_note_no?: string | null;
};

/** "pos:345", "group:12". `loaded`: ticked off on the truck. */
export type LoadingUnit = { key: string; label: string; name?: string | null; kg?: number | null; loaded?: boolean };

/** Of a delivery without a packing list. */
export type DeliveryNote = {
  id: number;
  note_no?: string | null;
  sender?: string | null;
  plate?: string | null;
  received_at?: string | null;
  entered_at?: string | null;
  by?: string | null;
  note?: string | null;
  photos: string[];
};

export const readShippingModules = reader<ShippingModulesReply>({
  packlists: [reader<PackListState>({ units: [], photos: [] })],
  notes: [reader<DeliveryNote>({ photos: [] })],
});

/** POST `ship_receive`: units that aren't named have arrived. */
export type PackReceiptBody = {
  id: string;
  received_at: string;
  delivery_note_no: string;
  note: string;
  items: { key: string; status: 'missing' | 'damaged'; qty: number | null; note: string }[];
  photos?: string[];
};

/** POST `ship_note` */
export type DeliveryNoteBody = {
  received_at: string;
  note_no: string;
  plate: string;
  sender: string;
  note: string;
  photos?: string[];
  client_key?: string;
};

/** What the page `/ladeliste.php` hands to its own renderer. `html` is the table. */
export type LoadingDocument = {
  lang: string;
  title: string;
  sub: string;
  badge: string;
  foot: string;
  file: string;
  meta: [label: string, value: string][];
  sign: string[];
  html: string;
};
