import type { RouteEntry } from '@/shell/links/routes';

/** The menu's key of a screen, where it isn't called the same. */
const KEYS: Record<string, string> = {
  worklog: 'yapilan_is',
  workdone: 'yapilan_is',
  hourssummary: 'hourssum',
  awform: 'atolye_takip',
  quality: 'kalite',
  qualdossier: 'dossier',
  qualitydoc: 'dossier',
  project: 'overview',
  projectstages: 'stages',
  tracking: 'tab:liste',
  part: 'tab:liste',
  shipping: 'tab:pack',
  productivity: 'tab:verim',
  board: 'tab:dash',
  lotinsp: 'inspect',
  pruefplan: 'inspect',
  inspections: 'inspect',
  engel: 'hind_int',
  ozet: 'summary',
  maliyet: 'cost',
  ilerleme: 'progrep',
  certs: 'certreg',
  incomingmaterials: 'recv',
  purchaserequest: 'purchase',
  workers: 'tab:workers',
  projcerts: 'tab:certs',
  behinderung: 'hind',
  bautagebuch: 'sr',
  btform: 'sr',
  nachtrag: 'nt',
  ntform: 'nt',
  progress: 'tab:prog',
  files: 'tab:files',
  budget: 'tab:budget',
  pnl: 'tab:pnl',
  projectsetup: 'setup',
  boardcfg: 'tab:ayar',
  index: 'home',
  tasks: 'mytasks',
  mailpreview: 'mail_preview',
};

/** In the menu of the company some are called otherwise. */
const GLOBAL: Record<string, string> = { inspect: 'inspections', purchase: 'purchasing' };

/** The screen that a link's row opens. */
export const routeOf = (row: RouteEntry | null) => row?.screen ?? null;

/** The key by which a menu knows the page of a row. */
export function menuKey(row: RouteEntry | null, scope: RouteEntry['scope'] = 'project'): string | null {
  if (!row) return null;
  const { screen } = row;
  const key = KEYS[screen] ?? (/^setup/.test(screen) ? 'setup' : screen);
  return (scope === 'global' && GLOBAL[key]) || key;
}
