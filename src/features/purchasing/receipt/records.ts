import { reader } from '@/core/data/reader';
import type { PurchaseDest, PurchaseRow } from '../records';

/** `list` of `/api/buy.php`: what is to be received at a place, and what was. */
export type IncomingList = {
  /** Where the user receives. */
  area: 'shop' | 'site' | 'both';
  can_write?: boolean;
  /** May mark certificates as checked. */
  can_cert?: boolean;
  today: string;
  orders: IncomingOrder[];
  log: { text: string; at: string }[];
};

export type IncomingOrder = {
  /** The same after each load. */
  key: string;
  no?: string | null;
  /** Ordered, delivered, on rent. */
  st: 'siparis' | 'teslim' | 'kira';
  service?: boolean;
  /** Less came than was ordered, or no certificate with it. */
  short?: boolean;
  nocert?: boolean;
  partial?: boolean;
  eta?: string | null;
  supplier?: string | null;
  got?: { date?: string | null; by?: string | null } | null;
  dest?: PurchaseDest | null;
  dest_text?: string | null;
  kg?: number | null;
  /** The heaviest piece. */
  max?: { name: string; kg: number } | null;
  lines: IncomingLine[];
};

export type IncomingLine = Pick<
  PurchaseRow,
  | 'id'
  | 'no'
  | 'title'
  | 'by'
  | 'qty'
  | 'unit'
  | 'kg'
  | 'service'
  | 'rent'
  | 'rent_from'
  | 'rent_to'
  | 'returned_on'
  | 'partial'
  | 'short_closed'
> & {
  spec?: string | null;
  ptype_name?: string | null;
  /** Received so far. */
  got?: number | null;
  status: 'ordered' | 'delivered';
  /** The user may receive it, and return it when it is rented. */
  can?: boolean;
  /** Its steel needs a 3.1 certificate; it came. */
  cert_need?: boolean;
  cert?: boolean;
  /** Of what is still to come. */
  eta?: string | null;
  /** The delivery with the certificate. */
  dlv?: IncomingDelivery | null;
};

export type IncomingDelivery = {
  id: number;
  files: string[];
  heat?: string | null;
  checked_at?: string | null;
  checked_by?: string | null;
};

const readIncomingLine = reader<IncomingLine>({ dlv: reader<IncomingDelivery>({ files: [] }) });

export const readIncoming = reader<IncomingList>({
  orders: [reader<IncomingOrder>({ lines: [readIncomingLine] })],
  log: [],
});
