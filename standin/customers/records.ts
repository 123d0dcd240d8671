export type Contact = {
  id: number;
  name: string;
  /** What he does there. */
  title: string;
  email: string;
  phone: string;
  branch: string;
  /** Signs for the client. */
  is_signer: boolean;
};

export type Customer = {
  id: number;
  name: string;
  short_name: string;
  address: string;
  city: string;
  country: string;
  vat_no: string;
  report_lang: 'de' | 'tr' | 'en';
  note: string;
  contacts: Contact[];
  archived?: boolean;
  /** Forms that were opened before he was renamed still send these. */
  former?: string[];
};
