import { type Figure, reader } from '@/core/data/reader';

/** `list` of `/api/customers.php`. */
export type CustomerRegister = { customers: CustomerRow[]; can_write?: boolean; can_money?: boolean };

export type CustomerRow = {
  id: number;
  name: string;
  city?: string | null;
  country?: string | null;
  /** Projects that run, and those that are finished. */
  n_active?: Figure;
  n_done?: Figure;
};

export const readRegister = reader<CustomerRegister>({ customers: [] });

/** `summary` of `/api/customers.php`: what is and was built for each of them. */
export type CustomerSummary = { customers: CustomerProjects[]; can_money?: boolean };

export type CustomerProjects = {
  id: number;
  name: string;
  total?: Figure;
  active: CustomerProject[];
  done: CustomerProject[];
};

export type CustomerProject = {
  id: number;
  number?: string | null;
  name: string;
  /** Tonnes. */
  t?: Figure;
  /** The contract value. */
  bed?: Figure;
  /** How far a running one is. */
  pct?: Figure;
  /** The last day of a finished one. */
  end?: string | null;
};

export const readSummary = reader<CustomerSummary>({
  customers: [reader<CustomerProjects>({ active: [], done: [] })],
});

/** `get` of `/api/customers.php`, and what every change answers with. */
export type Customer = {
  id: number;
  name: string;
  short_name?: string | null;
  address?: string | null;
  city?: string | null;
  country?: string | null;
  vat_no?: string | null;
  /** Of the reports that he gets. */
  report_lang?: string | null;
  note?: string | null;
  contacts: Contact[];
  /** All that was ever begun for him. */
  projects: unknown[];
};

export type Contact = {
  id: number;
  name: string;
  title?: string | null;
  email?: string | null;
  phone?: string | null;
  branch?: string | null;
  /** Signs for the customer. */
  is_signer?: Figure | boolean;
};

export const readCustomer = reader<Customer>({ contacts: [], projects: [] });
