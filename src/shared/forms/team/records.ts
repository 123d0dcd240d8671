export type Certificate = {
  cert_code: string;
  cert_no?: string | null;
  issued_on?: string | null;
  valid_until?: string | null;
  note?: string | null;
  /** Set when a document is stored. */
  file_id?: number | null;
  /** Set once someone has verified it. */
  verified_at?: string | null;
  verified_by?: string | null;
  /** Who has changed it last. */
  updated_by?: string | null;
  /** "expired", "soon" or "ok". */
  state?: string;
};

export type CertType = {
  code: string;
  name: string;
  /** How many months one is valid, if it ever runs out. */
  validity_months?: number | string | null;
};

export type TeamMember = {
  name: string;
  trade_name?: string | null;
  /** "shop" or "site"; empty for both. */
  area?: string | null;
  /** A company of the group, or "sub" for a subcontractor. */
  employer?: string | null;
  /** The subcontractor's name. */
  employer_name?: string | null;
  certs?: Certificate[];
  /** The types that the member's work requires. */
  req_missing?: string[];
};

export type TeamRecord<Member extends TeamMember = TeamMember> = {
  members: Member[];
  cert_types: CertType[];
  /** Names by employer code. */
  companies: Record<string, string>;
};
