import type { ChangeOrder as OrderSheet } from '@/features/claims/changeOrders/records';
import type {
  ChangeOrderRow,
  CostHourLine,
  CostMaterialLine,
  NoticeStatus,
  Obstruction,
  Responsible,
} from '@/features/claims/model/records';

/** Something that hinders the work. */
export type Notice = Omit<Obstruction, 'delay_days' | 'cost_eur' | 'client_ok_eur' | 'cost_rows' | 'ended_on'> & {
  /** Empty while it goes on. */
  ended_on: string;
  /** Empty for both. */
  area: '' | 'shop' | 'site';
  time_from: string;
  time_to: string;
  affected: string;
  /** Those of the site diary. */
  photo_ids: number[];
  delay_days: number | null;
  cost_eur: number | null;
  cost_rows: { hrs: CostHourLine[]; mat: CostMaterialLine[] };
  /** When the client got the letter. */
  notice_sent_on: string;
  /** What he says to it. */
  client_ok: '' | 'sent' | 'approved' | 'partial' | 'rejected';
  client_ok_eur: number | null;
  created_by_id: number;
  created_at: string;
};

export type NewNotice = Partial<Notice> & {
  date_from: string;
  category: string;
  responsible: Responsible;
  description: string;
  status?: NoticeStatus;
  created_by_id: number;
  created_at: string;
};

export const newNotice = (id: number, form: NewNotice): Notice => ({
  ended_on: '',
  status: 'open',
  area: '',
  time_from: '',
  time_to: '',
  affected: '',
  photo_ids: [],
  photos: [],
  tasks: [],
  delay_days: null,
  cost_eur: null,
  cost_rows: { hrs: [], mat: [] },
  notice_sent_on: '',
  client_ok: '',
  client_ok_eur: null,
  ...form,
  id,
  no: `BA-${String(id).padStart(2, '0')}`,
});

/** Work that the client pays beside the contract. */
export type ChangeOrder = {
  id: number;
  /** "NT-02" */
  no: string;
  title: string;
  date: string;
  /** In euros. */
  amount: number;
  /** What the client pays of it. */
  approved: number;
  status: 'draft' | 'sent' | 'approved' | 'partial' | 'rejected';
  /** When the client got it, and when he decided; empty before. */
  sent_on: string;
  decided_on: string;
  /** Before it goes out the management is asked. */
  mgr: '' | 'ask' | 'ok' | 'fix' | 'changed';
  approval: { by?: string; at?: string; note?: string; ask_by?: string };
  /** It was asked for on site: crews book their hours on its number. */
  has_hours: boolean;
  /** What else its sheet holds. */
  sheet: Omit<
    OrderSheet,
    'id' | 'no' | 'date' | 'status' | 'approved' | 'sent_on' | 'decided_on' | 'created_by' | 'mgr'
  >;
  created_by: string;
  created_at: string;
};

/** A claim that was written with the claim form, or comes from elsewhere. */
export type OtherClaim = ChangeOrderRow & { src: 'nr' | 'ni'; html?: string; data?: object };

export type NewOrder = Partial<ChangeOrder> & Pick<ChangeOrder, 'title' | 'date' | 'created_by' | 'created_at'>;

export const newOrder = (id: number, form: NewOrder): ChangeOrder => ({
  amount: 0,
  approved: 0,
  status: 'draft',
  sent_on: '',
  decided_on: '',
  mgr: '',
  approval: {},
  has_hours: false,
  sheet: {
    subject: form.title,
    rev: [],
    hrs: [],
    mat: form.amount ? [{ k: form.title, q: '', a: form.amount }] : [],
    photos: [],
  },
  ...form,
  id,
  no: `NT-${String(id).padStart(2, '0')}`,
});
