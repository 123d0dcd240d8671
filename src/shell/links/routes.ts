/** A page of the web platform and the screen that stands for it. */
export type RouteEntry = {
  /** The page's file. */
  readonly f: string;
  /** Query values that the link must have. */
  readonly q?: Readonly<Record<string, string>>;
  /** The hash that the link must have, or begin with up to a "/". */
  readonly h?: string;
  /** The screen's name: "index" is the home screen at "/". */
  readonly screen: string;
  /** Whether the screen shows one project, may be given one, or knows none. */
  readonly scope: 'project' | 'any' | 'global';
  /** Query values that the screen takes as its parameters. */
  readonly pass?: readonly string[];
};

/** The first row that matches a link opens it; the first row of a screen gives its link. So the order counts. */
export const ROUTES: readonly RouteEntry[] = [
  { f: 'work_done.php', q: { view: 'log' }, screen: 'worklog', scope: 'project' },
  { f: 'work_done.php', screen: 'workdone', scope: 'project', pass: ['area', 'date', 'part'] },
  { f: 'puantaj.php', screen: 'puantaj', scope: 'project', pass: ['area', 'date', 'gun', 'ay'] },
  { f: 'hours_summary.php', screen: 'hourssummary', scope: 'project', pass: ['area'] },
  { f: 'aw_form.php', screen: 'awform', scope: 'project', pass: ['part'] },
  { f: 'quality.php', screen: 'quality', scope: 'project', pass: ['tab'] },
  { f: 'kalite_dosyasi.php', screen: 'qualdossier', scope: 'project' },
  {
    f: 'qual_dossier.php',

    screen: 'qualitydoc',
    scope: 'project',
    pass: ['lang', 'ship', 'stage', 'rev', 'docno', 'prep', 'appr', 'secs', 'noprint'],
  },
  { f: 'project_overview.php', screen: 'project', scope: 'project' },
  { f: 'schedule.php', screen: 'schedule', scope: 'project' },
  { f: 'lookahead.php', screen: 'lookahead', scope: 'project' },
  { f: 'risks.php', screen: 'risks', scope: 'project', pass: ['open', 'tpl', 'from_item'] },
  { f: 'asamalar.php', screen: 'projectstages', scope: 'project', pass: ['tab', 'f'] },
  { f: 'project.php', q: { tab: 'asama', eski: '1' }, screen: 'stages', scope: 'project' },
  { f: 'project.php', q: { tab: 'asama' }, screen: 'projectstages', scope: 'project' },
  { f: 'project.php', q: { tab: 'liste' }, screen: 'tracking', scope: 'project' },
  { f: 'part.php', screen: 'part', scope: 'project', pass: ['kind', 'id', 'tab'] },
  {
    f: 'daily_work.php',

    screen: 'daily',
    scope: 'project',
    pass: ['kind', 'part', 'area', 'site', 'date'],
  },
  { f: 'speed.php', screen: 'speed', scope: 'project' },
  { f: 'sevkiyat.php', screen: 'shipping', scope: 'project', pass: ['view', 'tab'] },
  { f: 'project.php', q: { tab: 'pack' }, screen: 'shipping', scope: 'project', pass: ['tab'] },
  { f: 'revizyon.php', screen: 'partrev', scope: 'project', pass: ['open', 'unit', 'part'] },
  { f: 'project.php', q: { tab: 'verim' }, screen: 'productivity', scope: 'project' },
  { f: 'project.php', q: { tab: 'dash' }, screen: 'board', scope: 'project' },
  { f: 'project.php', h: 'liste', screen: 'tracking', scope: 'project' },
  { f: 'project.php', h: 'verim', screen: 'productivity', scope: 'project' },
  {
    f: 'inspections.php',
    q: { iq: 'lot' },

    screen: 'lotinsp',
    scope: 'any',
    pass: ['area'],
  },
  { f: 'inspections.php', q: { iq: 'itp' }, screen: 'pruefplan', scope: 'any' },
  {
    f: 'inspections.php',

    screen: 'inspections',
    scope: 'any',
    pass: ['mine', 'area', 'iq'],
  },
  { f: 'ncr.php', screen: 'ncr', scope: 'any', pass: ['open', 'new', 'part', 'area', 'step', 'ctl'] },
  { f: 'hse.php', screen: 'hse', scope: 'any', pass: ['tab', 'id'] },
  { f: 'engel.php', screen: 'engel', scope: 'any', pass: ['area', 'new'] },
  { f: 'projeyi_tamamla.php', screen: 'finish', scope: 'project' },
  { f: 'proje_ozeti.php', screen: 'ozet', scope: 'project' },
  { f: 'standart_talepler.php', screen: 'stdreq', scope: 'project', pass: ['r'] },
  { f: 'demontaj.php', screen: 'demontaj', scope: 'project', pass: ['new'] },
  { f: 'maliyet.php', screen: 'maliyet', scope: 'project' },
  { f: 'ilerleme_raporu.php', screen: 'ilerleme', scope: 'project' },
  { f: 'seri_uretim.php', screen: 'serial', scope: 'global', pass: ['id', 'v', 'd', 'r', 'new', 'step'] },
  { f: 'certs.php', q: { v: 'audit' }, screen: 'certaudit', scope: 'any' },
  { f: 'certs.php', screen: 'certs', scope: 'any', pass: ['f'] },
  { f: 'restpunkte.php', screen: 'restpunkte', scope: 'project', pass: ['new'] },
  { f: 'checklists.php', screen: 'checklists', scope: 'project', pass: ['area'] },
  { f: 'meetings.php', screen: 'meetings', scope: 'project', pass: ['task'] },
  { f: 'reminders.php', screen: 'reminders', scope: 'any', pass: ['occ', 'id'] },
  { f: 'gelen_malzemeler.php', screen: 'incomingmaterials', scope: 'any', pass: ['serial'] },
  { f: 'purchasing.php', q: { tab: 'recv' }, screen: 'incomingmaterials', scope: 'any', pass: ['serial'] },
  {
    f: 'purchasing.php',
    q: { new: '1' },

    screen: 'purchaserequest',
    scope: 'any',
    pass: ['serial', 'title', 'kg', 'rev', 'note', 'need', 'dest', 'dest_text'],
  },
  {
    f: 'purchasing.php',

    screen: 'purchase',
    scope: 'any',
    pass: [
      'id',
      'open',
      'new',
      'cat',
      'status',
      'tab',
      'rev',
      'title',
      'kg',
      'need',
      'dest',
      'dest_text',
      'note',
      'serial',
    ],
  },
  { f: 'chat.php', screen: 'chat', scope: 'project', pass: ['ask'] },
  { f: 'fotograflar.php', screen: 'photos', scope: 'any', pass: ['pid'] },
  { f: 'project_team.php', screen: 'team', scope: 'project', pass: ['assign'] },
  { f: 'project.php', q: { tab: 'workers' }, screen: 'workers', scope: 'project' },
  { f: 'project.php', q: { tab: 'certs' }, screen: 'projcerts', scope: 'project' },
  { f: 'project_reports.php', h: 'hind', screen: 'behinderung', scope: 'project' },
  { f: 'project_reports.php', h: 'sr', screen: 'bautagebuch', scope: 'project', pass: ['kw', 'yr', 'd'] },
  { f: 'project_reports.php', screen: 'nachtrag', scope: 'project' },
  { f: 'nachtrag.php', screen: 'ntform', scope: 'project', pass: ['id', 'from_rev'] },
  { f: 'bautagebuch.php', screen: 'btform', scope: 'project', pass: ['kw', 'yr'] },
  { f: 'diary.php', screen: 'bautagebuch', scope: 'project', pass: ['kw', 'yr', 'd', 'photo'] },
  { f: 'project.php', q: { tab: 'prog' }, screen: 'progress', scope: 'project' },
  { f: 'project.php', q: { tab: 'files' }, screen: 'files', scope: 'project' },
  { f: 'project.php', q: { tab: 'budget' }, screen: 'budget', scope: 'project' },
  { f: 'project.php', q: { tab: 'pnl' }, screen: 'pnl', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'info' }, screen: 'projectsetup', scope: 'project', pass: ['step'] },
  { f: 'project_setup.php', q: { step: 'resp' }, screen: 'projectsetup', scope: 'project', pass: ['step'] },
  { f: 'project_setup.php', q: { step: 'dates' }, screen: 'setupdates', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'budget' }, screen: 'setupbudget', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'kickoff' }, screen: 'setupkickoff', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'weekly' }, screen: 'setupweekly', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'bom' }, screen: 'setupbom', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'scope' }, screen: 'setupscope', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'steps' }, screen: 'setupscope', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'kapsam' }, screen: 'setupkapsam', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'access' }, screen: 'setupaccess', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'konum' }, screen: 'setupkonum', scope: 'project' },
  {
    f: 'project_setup.php',
    q: { step: 'questions' },

    screen: 'setuplegacy',
    scope: 'project',
    pass: ['step'],
  },
  { f: 'project_setup.php', q: { step: 'certs' }, screen: 'setuplegacy', scope: 'project', pass: ['step'] },
  {
    f: 'project_setup.php',
    q: { step: 'manpower' },

    screen: 'setuplegacy',
    scope: 'project',
    pass: ['step'],
  },
  {
    f: 'project_setup.php',
    q: { step: 'client' },

    screen: 'setuplegacy',
    scope: 'project',
    pass: ['step'],
  },
  { f: 'project_setup.php', q: { step: 'types' }, screen: 'setuptypes', scope: 'project' },
  { f: 'project_setup.php', q: { step: 'targets' }, screen: 'setuptypes', scope: 'project' },
  { f: 'project_setup.php', screen: 'projectsetup', scope: 'project' },
  { f: 'project.php', q: { tab: 'stueck' }, screen: 'setupbom', scope: 'project' },
  { f: 'project.php', q: { tab: 'ayar' }, screen: 'boardcfg', scope: 'project', pass: ['rozuve'] },
  { f: 'history.php', screen: 'history', scope: 'any', pass: ['m', 'u', 'from', 'to', 'q', 'proj', 'n'] },
  { f: 'project.php', q: { tab: 'todo' }, screen: 'meetings', scope: 'project' },
  { f: 'project.php', q: { tab: 'punch' }, screen: 'restpunkte', scope: 'project' },
  { f: 'project.php', q: { tab: 'purchase' }, screen: 'purchase', scope: 'any' },
  { f: 'project.php', q: { tab: '' }, screen: 'board', scope: 'project' },
  { f: 'home.php', screen: 'index', scope: 'global' },
  { f: 'news.php', screen: 'news', scope: 'global', pass: ['id'] },
  { f: 'projects.php', screen: 'projects', scope: 'global' },
  { f: 'gorevlerim.php', screen: 'tasks', scope: 'global' },
  {
    f: 'management.php',

    screen: 'management',
    scope: 'global',
    pass: ['tab', 'p', 'cat', 'tur', 'pm', 'co', 'yr'],
  },
  { f: 'people.php', screen: 'people', scope: 'global', pass: ['tab'] },
  { f: 'customers.php', screen: 'customers', scope: 'global', pass: ['id', 'tab'] },
  { f: 'library.php', screen: 'library', scope: 'global' },
  { f: 'users.php', screen: 'users', scope: 'global', pass: ['person', 'name', 'company'] },
  { f: 'storage.php', screen: 'storage', scope: 'global' },
  { f: 'mail_preview.php', screen: 'mailpreview', scope: 'global' },
  { f: 'account.php', screen: 'account', scope: 'global' },
  { f: 'feedback.php', screen: 'feedback', scope: 'global' },
];

/** Screens that belong to the chosen project even when their route names none. */
export const PROJECT_SCREENS: ReadonlySet<string> = new Set([
  'project',
  'daily',
  'tracking',
  'part',
  'board',
  'productivity',
  'lookahead',
  'schedule',
  'stages',
  'shipping',
  'restpunkte',
  'checklists',
  'meetings',
  'chat',
  'team',
  'risks',
]);
