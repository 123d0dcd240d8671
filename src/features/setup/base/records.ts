import { type Figure, orEmpty, reader } from '@/core/data/reader';
import type { Lang } from '@/core/texts';
import type { Area } from '@/steel/records';
import type { ProjectScope } from '@/steel/stepRecords';

export type SetupStep = { key: string; required: boolean; done: boolean };

export type SetupProject = {
  name: string;
  number: string;
  /** At the German company. */
  number_de: string;
  /** Both as one text. */
  no_both: string;
  client: string;
  location: string;
  /** "celik" (steel), "boru" (piping), "tank", "bakim" (maintenance), "diger" (other). */
  tur: string;
  /** Of its documents. */
  doc_lang: Lang;
  /** "hazirlik" while it is prepared, "tamamlandi" when it is completed. */
  durum: string;
  scope: ProjectScope;
  /** A company's code, or "joint" for both. */
  owner: string;
  fab_sites: string[];
  /** Who erects it. */
  mont: string;
};

/** A new one has no id. */
export type ClientContact = {
  id: string | number;
  name: string;
  branch: string;
  title: string;
  email: string;
  phone: string;
  /** Signs for the client. */
  is_signer: Figure | boolean;
};

export type SetupCustomer = { name: string; contacts: ClientContact[] };

type SetupCompany = { code: string; short: string };

/** Who is responsible for something, in the workshop, on site or everywhere. */
export type SetupResponsible = {
  id: string | number;
  role: string;
  area: 'all' | Area;
  user_id: string | number;
  name: string;
  company: string;
  active: boolean;
};

export type SetupLogEntry = { summary: string; user_name: string; created_at: string };

type SetupRights = {
  setup?: 'w' | '';
  steps?: 'w' | '';
  bom?: 'w' | '';
  types?: 'w' | '';
  /** Sees rates. */
  fin: boolean;
  /** May choose the client and change his contacts; `cust_add` may only add some. */
  cust: boolean;
  cust_add: boolean;
};

/** GET `/api/kurulum.php?a=get`, and the reply to most changes. */
export type SetupRecord = {
  project: SetupProject;
  steps: SetupStep[];
  /** Keys of steps that are missing. */
  remaining: string[];
  perm: SetupRights;
  contacts: ClientContact[];
  customers: SetupCustomer[];
  companies: SetupCompany[];
  /** Euros for an hour of work, by company and area: "tavik_de:shop". */
  rates: Record<string, Figure>;
  resp: SetupResponsible[];
  resp_log: SetupLogEntry[];
};

export const readProject = reader<SetupProject>({ fab_sites: [] });

export const readSetup = reader<SetupRecord>(
  {
    perm: orEmpty,
    project: readProject,
    steps: [],
    remaining: [],
    contacts: [],
    customers: [reader<SetupCustomer>({ contacts: [] })],
    companies: [],
    rates: {},
    resp: [],
    resp_log: [],
  },
  'project',
);
