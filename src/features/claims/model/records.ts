import { type Figure, optional, reader } from '@/core/data/reader';
import { isMe } from '@/core/session/ownWork';

export type ClaimsLogEntry = {
  by: string;
  /** "2030-05-03 14:07" */
  at: string;
  a: string;
  d?: string | null;
};

/** Whether the user has made or changed a record. It may be his where nobody knows. */
export const isOwnLog = (log: readonly ClaimsLogEntry[] = []) => !log.length || log.some(({ by }) => isMe(by));

/** What an hour of a trade costs. */
export type TradeRate = { code: string; tr?: string | null; de?: string | null; en?: string | null; rate?: Figure };

/** Extra work on which crews book their hours. */
export type Subcontract = {
  code: string;
  name: string;
  hours: Figure;
  /** The hours of a trade, all its people together. */
  trades: { t?: string | null; n?: string | null; p?: Figure; h?: Figure }[];
};

/** Work by persons, hours each, and the rate. */
export type CostHourLine = {
  /** Code of the trade; empty for a name that is none. */
  t: string;
  n: string;
  p: Figure;
  h: Figure;
  r: Figure;
  a: Figure;
  /** In a notice: "wait" or "rework". */
  y?: string;
};

export type CostMaterialLine = {
  k: string;
  /** As people write it: "400 kg", "2 days". */
  q: string;
  a: Figure;
  /** In a notice: "eq" for equipment, or "mat". */
  y?: string;
};

/** "intern" is heard of by no client. */
export type Responsible = 'ag' | 'predecessor' | 'force' | 'tavik' | 'supplier' | 'intern';

export type NoticeStatus = 'open' | 'notified' | 'ended' | 'void';

/** What the client says to a claim. */
export type ClientAnswer = '' | 'sent' | 'approved' | 'partial' | 'rejected';

/** Something that hinders the work, and the letter in which the client is told. */
export type Obstruction = {
  id: number;
  no: string;
  date_from: string;
  date_to?: string | null;
  ended_on?: string | null;
  time_from?: string | null;
  time_to?: string | null;
  status: NoticeStatus;
  void_reason?: string | null;
  category: string;
  category_other?: string | null;
  responsible: Responsible;
  /** Of an internal one: whom the one who reported it has named. */
  caused_by?: Responsible | null;
  description: string;
  affected?: string | null;
  delay_days?: Figure;
  /** Missing for who may not see money. */
  cost_eur?: Figure;
  cost_rows?: { hrs?: CostHourLine[] | null; mat?: CostMaterialLine[] | null } | null;
  /** For ourselves; the others are for the letter. */
  measures?: string | null;
  measures_tr?: string | null;
  letter_desc?: string | null;
  affected_de?: string | null;
  letter_measures?: string | null;
  letter_en?: string | null;
  affected_en?: string | null;
  letter_measures_en?: string | null;
  doc_lang?: string | null;
  letter_date?: string | null;
  letter_rev?: Figure;
  /** What the server says to its date. */
  letter_late?: string | null;
  addressee?: string | null;
  notice_sent_on?: string | null;
  acknowledged_on?: string | null;
  client_ok?: ClientAnswer | null;
  client_ok_on?: string | null;
  client_ok_eur?: Figure;
  approved_eur?: Figure;
  signed_file?: string | null;
  photos: string[];
  tasks: { id: Figure; name: string; de?: string | null }[];
  created_by_id?: number;
};

export type OrderStatus = 'draft' | 'sent' | 'approved' | 'partial' | 'rejected';

/** Whether the management has agreed before a change order goes out. */
export type Approval = {
  /** "ask", "fix" or "changed"; empty when nobody has asked. */
  state?: string | null;
  ok?: boolean;
  phone?: boolean;
  by?: string | null;
  at?: string | null;
  note?: string | null;
  ask_by?: string | null;
};

/** Work that the client is to pay beside the contract. */
export type ChangeOrderRow = {
  /** "ek" is edited here, "nr" was written with the claim form. */
  src: string;
  id: Figure;
  kind: string;
  no?: string | null;
  rev?: Figure;
  title?: string | null;
  /** It belongs to another one, which `tcn_ref` names. */
  parent?: unknown;
  tcn_ref?: string | null;
  note?: string | null;
  date?: string | null;
  amount?: Figure;
  currency?: string | null;
  approved?: Figure;
  status: OrderStatus;
  sent_on?: string | null;
  decided_on?: string | null;
  mgr?: Approval | null;
};

type Contact = { name: string; role?: string | null };

/** GET `/api/claims.php?a=get`, and the reply to nearly every change. */
export type ClaimsData = {
  hind: Obstruction[];
  hind_sum?: {
    open?: Figure;
    total?: Figure;
    no_letter?: Figure;
    days_claimable?: Figure;
    cost_claimable?: Figure;
    client_ok_eur?: Figure;
  } | null;
  nachtrag: ChangeOrderRow[];
  nt_sum?: {
    count?: Figure;
    claimed_eur?: Figure;
    draft_eur?: Figure;
    sent_eur?: Figure;
    approved_eur?: Figure;
    rejected_eur?: Figure;
    by_status?: Partial<Record<OrderStatus, number>> | null;
    /** Orders that aren't in euros. */
    other_currency?: Figure;
  } | null;
  can: {
    money?: boolean;
    hind_write?: boolean;
    hind_int?: boolean;
    nt_read?: boolean;
    nt_write?: boolean;
    nt_ok?: boolean;
    send_nt?: boolean;
  };
  /** Who counts as the client's side. */
  client_side?: string[] | null;
  me_id: number;
  today: string;
  project: { client?: string | null; number?: string | null };
  recipients?: {
    company?: string | null;
    address?: string | null;
    city?: string | null;
    country?: string | null;
    lang?: string | null;
    contacts: Contact[];
  } | null;
  /** Its keys are the categories. */
  cat3?: { tr: Record<string, string> } | null;
  trades: TradeRate[];
  subs: Subcontract[];
  /** What the contract pays for a kilogram. */
  contract_kg?: Figure;
  /** By language and key. */
  docs: Record<string, Record<string, string> | null>;
  logs: { hind: Record<string, ClaimsLogEntry[]>; nt: Record<string, ClaimsLogEntry[]> };
};

export const readClaims = reader<ClaimsData>(
  {
    hind: [reader<Obstruction>({ cost_rows: reader({ hrs: [], mat: [] }), photos: [], tasks: [] })],
    nachtrag: [],
    client_side: optional([]),
    recipients: reader({ contacts: [] }),
    cat3: reader({ tr: {} }),
    trades: [],
    subs: [reader<Subcontract>({ trades: [] })],
    docs: { each: {} },
    logs: reader<ClaimsData['logs']>({ hind: { each: [] }, nt: { each: [] } }),
  },
  'can',
);
