import { parseHref, webHref } from '../links/resolve';
import { menuLinks } from './matching';
import type { SideData } from './records';

// Some roles may not open some screens on the phone, unless an administrator has opened them to a single user: then his
// menu leads there. This only hides them: the server decides what anybody gets.

type Family = 'hse' | 'quality' | 'inspector';

const FAMILIES: Record<string, Family> = {
  hse_officer: 'hse',
  quality_manager: 'quality',
  qs_engineer: 'quality',
  quality_inspector: 'inspector',
};

/** The platform's pages by who may not open the screens that stand for them. */
const HIDDEN: Record<string, Family[]> = {
  'project_overview.php': ['inspector'],
  'project.php': ['inspector'],
  'engel.php': ['quality', 'inspector'],
  'project_reports.php': ['quality', 'inspector'],
  'nachtrag.php': ['quality', 'inspector'],
  'revizyon.php': ['inspector'],
  'maliyet.php': ['quality', 'inspector'],
  'ilerleme_raporu.php': ['quality', 'inspector'],
  'fotograflar.php': ['inspector'],
  'project_setup.php': ['inspector'],
  'schedule.php': ['inspector'],
  'lookahead.php': ['inspector'],
  'asamalar.php': ['inspector'],
  'speed.php': ['inspector'],
  'hours_summary.php': ['inspector'],
  'purchasing.php': ['hse', 'inspector'],
  'gelen_malzemeler.php': ['hse', 'inspector'],
  'standart_talepler.php': ['hse', 'inspector'],
  'meetings.php': ['inspector'],
  'reminders.php': ['inspector'],
  'project_team.php': ['inspector'],
  'risks.php': ['inspector'],
  'chat.php': ['inspector'],
  'work_done.php': ['quality', 'inspector'],
  'puantaj.php': ['inspector'],
  'daily_work.php': ['inspector'],
  'sevkiyat.php': ['inspector'],
  'diary.php': ['hse', 'inspector'],
  'bautagebuch.php': ['hse', 'inspector'],
  'demontaj.php': ['inspector'],
  'quality.php': ['inspector'],
  'ncr.php': ['inspector'],
  'kalite_dosyasi.php': ['hse', 'inspector'],
  'qual_dossier.php': ['hse'],
  'hse.php': ['inspector'],
  'restpunkte.php': ['hse', 'inspector'],
  'abnahme.php': ['hse', 'inspector'],
  'projeyi_tamamla.php': ['hse', 'inspector'],
  'history.php': ['hse', 'inspector'],
  'news.php': ['inspector'],
  'gorevlerim.php': ['inspector'],
  'projects.php': ['inspector'],
  'seri_uretim.php': ['inspector'],
  'library.php': ['inspector'],
};

/** Screens that stand for another page than the route table says, or for one that it doesn't name. */
const FILES: Record<string, string> = {
  bautagebuch: 'diary.php',
  purchasedetail: 'purchasing.php',
  chats: 'chat.php',
};

/** Pages without a row in the menu, and those that they are opened with. */
const OPENED_WITH: Record<string, string> = {
  'nachtrag.php': 'project_reports.php',
  'bautagebuch.php': 'diary.php',
  'qual_dossier.php': 'kalite_dosyasi.php',
};

type Params = Record<string, string | undefined>;

/** The platform page that a screen stands for; empty when there is none. */
export function screenFile(screen: string, params: Params = {}): string {
  if (screen === 'web') return parseHref(params.href ?? '').file;
  return FILES[screen] ?? parseHref(webHref(screen, params)).file;
}

export function screenHidden(screen: string, params: Params, role: string, side: SideData | null): boolean {
  const family = FAMILIES[role];
  const file = screenFile(screen, params);
  if (!family || !HIDDEN[file]?.includes(family)) return false;
  const page = OPENED_WITH[file] ?? file;
  return !menuLinks(side, Number(params.pid)).some(({ href }) => parseHref(href).file === page);
}
