import { type Figure, optional, reader } from '@/core/data/reader';

/** A link to the customer portal. */
export type ClientLink = {
  id: string | number;
  label?: string | null;
  /** Only "active" ones can be renewed or revoked. */
  state: string;
  lang?: string | null;
  /** Missing for old links, which are known by their `hint`. */
  url?: string | null;
  hint?: string | null;
  expires_on?: string | null;
  created_at?: string | null;
  created_by?: string | null;
  last_viewed_at?: string | null;
  views?: Figure;
  revoked_at?: string | null;
  revoked_by?: string | null;
};

export type ClientPortalConfig = {
  note?: string | null;
  end?: string | null;
  /** Only false hides the contact person. */
  contact?: boolean | null;
  contact_name?: string | null;
  contact_phone?: string | null;
  contact_mail?: string | null;
  /** The project manager, who stands for empty contact fields. */
  pm?: { name?: string | null; phone?: string | null; mail?: string | null };
};

/** `cl_create`, `cl_rotate`, `cl_revoke` of `/api/setup.php`; the last has no `new`. */
export type ClientLinksReply = {
  links?: ClientLink[];
  /** The mail to the customer is written by the server. */
  new?: { url: string; mail?: { s: string; b: string } };
};

/** Without links, those that were there stay. */
export const readClientLinks = reader<ClientLinksReply>({ links: optional([]) });

/** `cl_settings`. */
export type ClientSettingsReply = { client_cfg?: ClientPortalConfig };
