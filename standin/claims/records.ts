/** Something that hinders the work. */
export type Notice = {
  id: number;
  /** "BA-04" */
  no: string;
  date_from: string;
  /** Empty while it goes on. */
  ended_on: string;
  status: 'open' | 'notified' | 'ended' | 'void';
  /** "access", "material", "plans" … */
  category: string;
  /** "ag", "predecessor" and "force" are the client's side. "intern": no client hears of it. */
  responsible: 'ag' | 'predecessor' | 'force' | 'tavik' | 'supplier' | 'intern';
  /** Empty for both. */
  area: '' | 'shop' | 'site';
  description: string;
  /** When on its first and last day: "08:00", or empty. */
  time_from: string;
  time_to: string;
  /** The work that it holds up. */
  affected: string;
  /** Both again in the language of the client's letter. */
  letter_desc: string;
  letter_affected: string;
  /** Those of the site diary. */
  photo_ids: number[];
  delay_days: number | null;
  cost_eur: number | null;
  /** When the client got the letter. */
  notice_sent_on: string;
  /** What he says to it. */
  client_ok: '' | 'sent' | 'approved' | 'partial' | 'rejected';
  client_ok_eur: number | null;
  created_by_id: number;
  created_at: string;
};

export type NewNotice = Partial<Notice> &
  Pick<Notice, 'date_from' | 'category' | 'responsible' | 'description' | 'created_by_id' | 'created_at'>;

export const newNotice = (id: number, form: NewNotice): Notice => ({
  ended_on: '',
  status: 'open',
  area: '',
  time_from: '',
  time_to: '',
  affected: '',
  letter_desc: '',
  letter_affected: '',
  photo_ids: [],
  delay_days: null,
  cost_eur: null,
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
  /** It was asked for on site: crews book their hours on its number. */
  has_hours: boolean;
  created_by: string;
  created_at: string;
};

export type NewOrder = Partial<ChangeOrder> & Pick<ChangeOrder, 'title' | 'date' | 'created_by' | 'created_at'>;

export const newOrder = (id: number, form: NewOrder): ChangeOrder => ({
  amount: 0,
  approved: 0,
  status: 'draft',
  sent_on: '',
  decided_on: '',
  mgr: '',
  has_hours: false,
  ...form,
  id,
  no: `NT-${String(id).padStart(2, '0')}`,
});
