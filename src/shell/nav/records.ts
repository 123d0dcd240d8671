import { optional, type Reader, reader } from '@/core/data/reader';
import { asNumber, isYes, toNumber } from '@/core/figures';

/** A link in the form of the web platform: "/ncr.php?pid=7&open=12". */
export type SiteHref = string;

export type MenuLink = { label: string; href: SiteHref };

/** One row of the side menu. */
export type MenuItem = {
  label: string;
  /** Without it the row is shown but can't be opened. */
  href?: SiteHref;
  /** Further pages of the same row, shown as tabs on its screens. */
  tabs?: MenuLink[];
  badge?: number;
  /** "_sub" marks a heading inside a group. */
  sec?: string;
  icon?: string;
};

export type MenuGroup = { g: string; k?: string; items: MenuItem[] };

export type SideProject = {
  id: number;
  number: string;
  name: string;
  home: SiteHref;
  /** Unread chat messages. */
  chat: number;
  /** Missing until the side menu's record is there. */
  groups?: MenuGroup[];
};

/** The side menu as the server describes it for the user and one project (`a=side`). */
export type SideData = {
  projects: SideProject[];
  tasks_row?: MenuItem;
  tasks: { open: number; late: number };
  /** Due reminders; null hides their row. */
  rem: number | null;
  chats: number;
  news?: MenuLink & { n: number };
  company: MenuItem[];
  system: MenuItem[];
  fb_admin: boolean;
  fb_new: number;
  main_hide: string[];
  /** The user sees all projects. */
  hse: boolean;
  serial?: SerialSection;
  role: string;
  /** The menu group that starts open for this role. */
  role_group: string;
  role_test?: RoleTestData;
};

export type SerialSection = { label: string; rows: SerialEntry[]; new?: MenuLink };

type SerialEntry = { id: number; number: string; name: string; groups: MenuGroup[] };

export type RoleTestData = {
  label: string;
  cur: string;
  cur_name: string;
  roles: { k: string; name: string }[];
  bar: string;
};

/** Every page looks for its name among them. */
const label = (text: unknown) => String(text ?? '');
const readItem = reader<MenuItem>({ label, badge: toNumber, tabs: [reader<MenuLink>({ label })] });
const groups = [reader<MenuGroup>({ items: [readItem] })] as const;

export const readSide = reader<SideData>({
  projects: [reader<SideProject>({ groups })],
  tasks_row: readItem,
  tasks: reader<SideData['tasks']>({ open: toNumber, late: toNumber }),
  rem: asNumber,
  chats: toNumber,
  fb_new: toNumber,
  company: [readItem],
  system: [readItem],
  main_hide: [],
  serial: reader<SerialSection>({ rows: [reader<SerialEntry>({ groups })] }),
  role_test: reader<RoleTestData>({ roles: [] }),
});

/** Unread and open counts (`a=boot`). */
export type InboxReply = { chats: number; tasks: number; rem: number; fb_new: number; fb_admin: boolean };

/** Without `items`, a page. */
export type MenuEntry = { k: string; label: string; href?: SiteHref; items?: MenuEntry[] };

/** The menu record of a project, or of none (`/api/app.php?a=menu`). */
export type NavMenu = { project?: { home: SiteHref; completed: boolean }; entries: MenuEntry[] };

const readEntry: Reader<MenuEntry> = reader({ items: optional([entry => readEntry(entry)]) });

export const readMenu = reader<NavMenu>({
  project: reader<NonNullable<NavMenu['project']>>({ completed: isYes }),
  entries: [readEntry],
});
