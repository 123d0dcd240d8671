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
  serial?: {
    label: string;
    rows: { id: number; number: string; name: string; groups: MenuGroup[] }[];
    new?: MenuLink;
  };
  role: string;
  /** The menu group that starts open for this role. */
  role_group: string;
  role_test?: { label: string; cur: string; cur_name: string; roles: { k: string; name: string }[]; bar: string };
};

/** Unread and open counts (`a=boot`). */
export type InboxReply = { chats: number; tasks: number; rem: number; fb_new: number; fb_admin: boolean };

export type MenuEntry = { k: string; label: string; href?: SiteHref; items?: MenuEntry[] };

/** The menu record of a project, or of none (`/api/app.php?a=menu`). */
export type NavMenu = { project?: { home: SiteHref; completed: boolean }; entries: MenuEntry[] };
