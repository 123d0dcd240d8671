import { reader } from '@/core/data/reader';
import type { Option } from '@/kit/choices';
import type { RiskChip } from '@/shared/rich/records';
import type { SiteHref } from '@/shell/nav/records';

type Project = { id: number; no: string; name: string; sub?: string; href: SiteHref };

/** The number that the user types before the project is deleted. */
type Deletable = { confirm_no: string };

export type ProjectListRow = Project &
  Deletable & {
    type: string;
    scope?: string;
    /** Key of the type. */
    tur: string;
    phase: string;
    piping?: boolean;
    qty: string[];
    prog?: { pct: number; plan: number | null; behind: boolean; txt: string; plan_txt?: string } | null;
    end?: { plan: string; fc: string; bad: boolean } | null;
    chip: RiskChip | null;
    can_edit: boolean;
    edit: ProjectEdit;
    can_del: boolean;
  };

export type DoneProject = Project &
  Deletable & {
    type: string;
    tur: string;
    completed: string;
    price?: string;
    prog?: { pct: number; txt: string } | null;
    /** May be opened again and deleted. */
    can_life: boolean;
  };

export type ArchivedProject = Project &
  Deletable & { phase: string; archived: string; can_arch: boolean; can_del: boolean };

export type TrashedProject = Deletable & { id: number; name: string; no: string; at: string; by: string };

export type Series = Project & { closed: boolean; loc: string };

export type SerialBlock = {
  L: { tab: string; lead: string; open: string; empty: string; closed: string; active: string };
  rows: Series[];
  can_open: boolean;
};

/** What can be changed of a project. */
export type ProjectEdit = {
  id: number;
  name: string;
  number: string;
  location: string | null;
  /** The contractor. */
  company: string | null;
  phase: string | null;
  pm_name: string | null;
  site_chief_name: string | null;
  shop_chief_name: string | null;
  quote_id: number | null;
  client: string | null;
  total_price?: number | null;
  /** May see and change the price. */
  price_edit: boolean;
};

/** GET `/api/home.php?a=projects`, with texts in the user's language. */
export type ProjectListData = {
  active: ProjectListRow[];
  done: DoneProject[];
  archive: ArchivedProject[];
  trash: TrashedProject[];
  serial?: SerialBlock | null;
  turs: Option[];
  L: { tur_all: string; tur_none: string; tur: string; scope_hint: string };
  /** There is a printable list. */
  pdf: boolean;
  can_manage: boolean;
  admin: boolean;
  clients: string[];
  users: string[];
  quotes: Option<number>[];
  phases: Option[];
  /** May give the price of a new project. */
  price_new: boolean;
};

export const readProjectList = reader<ProjectListData>(
  {
    active: [reader<ProjectListRow>({ qty: [] })],
    done: [],
    archive: [],
    trash: [],
    serial: reader<SerialBlock>({ rows: [] }),
    turs: [],
    clients: [],
    users: [],
    quotes: [],
    phases: [],
  },
  'L',
);

/** Something open that speaks against closing a project. */
export type OpenItem = { label: string; n: number; pct?: boolean; detail?: string; url?: SiteHref };

export const readOpenItems = reader<{ items: OpenItem[] }>({ items: [] });

/** The server wants a reason before it closes the project. */
export type HeldClosing = { pid: number; on: string; items: OpenItem[] };

export type ProjectActionReply = {
  closeblock?: HeldClosing;
  new_id?: number;
  /** Where the user goes on; its `tab` is one of the list's. */
  go?: SiteHref;
  flash?: string;
  /** The folder of the backup. */
  bk?: string;
};

export const readProjectAction = reader<ProjectActionReply>({ closeblock: reader<HeldClosing>({ items: [] }) });
