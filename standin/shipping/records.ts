import type { DeliveryNote, ShippingResult, ShippingUnit } from '@/features/shipping/records';

/** What is to go on one truck. The first of a project is no truck: it holds what is planned without one. */
export type TruckPlan = {
  id: number;
  vehicle: string;
  /** In tonnes. */
  cap_t: number;
  date: string;
  dest: string;
  /** How many pieces of each part: "pos:p12", "group:g3". */
  pieces: Map<string, number>;
  over_by?: string;
  over_at?: string;
};

export type Back = NonNullable<ShippingUnit['back']>;

/** What a packing list of the steel base doesn't know of its shipment. */
export type Load = {
  eta?: string;
  /** The plan that it was made from. */
  plan_no?: string;
  /** Where its pieces were planned before. */
  taken: { plan: number; key: string; n: number }[];
  /** Those of them that had come back from another package, by part. */
  back: Map<string, Back>;
  std: { product_id: number; n: number }[];
  /** Pieces that didn't arrive, by part; products are called "std:101". */
  missing: Map<string, number>;
  /** Parts ticked off on the truck. */
  loaded: Set<string>;
  entered_at?: string;
  /** The status that it was received in. */
  before?: string | null;
  photos: string[];
};

export type LogKind = 'plan' | 'pack' | 'send' | 'recv' | 'miss' | 'cancel';
export type LogEntry = { kind: LogKind; text: string; by_name: string | null; at: string };

export type Shipments = {
  /** In tonnes. */
  cap_t: number;
  plans: TruckPlan[];
  /** The number of the latest; none is given twice. */
  last_plan: number;
  /** The same for packing lists. */
  last_list: number;
  /** By the id of the packing list. */
  loads: Map<string, Load>;
  /** Pieces that came back from a package, by part. */
  back: Map<string, Back>;
  /** The oldest first. */
  log: LogEntry[];
  notes: (DeliveryNote & { client_key?: string })[];
  /** By the key that a phone gave its change: it asks again when the answer was lost. */
  answers: Map<string, { result: ShippingResult }>;
};
