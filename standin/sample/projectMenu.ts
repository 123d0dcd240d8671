import { PLAIN } from './projects';

/** A row of a project's menu. Its label is the server text `gn.<k>`. */
export type Row = {
  k: string;
  /** Without one the row is shown but can't be opened. */
  href?: string;
  tabs?: { k: string; href: string }[];
  /** A heading inside the group. */
  isHeading?: boolean;
};

/** All that a project can offer; `roles.ts` says who sees what. */
export const projectMenu = (id: number): { k: string; rows: Row[] }[] => [
  {
    k: 'sh.g_overview',
    rows: [
      {
        k: 'overview',
        href: `/project_overview.php?pid=${id}`,
        tabs: [
          { k: 'overview', href: `/project_overview.php?pid=${id}` },
          { k: 'summary', href: `/proje_ozeti.php?pid=${id}` },
        ],
      },
      { k: 'progrep', href: `/ilerleme_raporu.php?pid=${id}` },
      { k: 'photos', href: `/fotograflar.php?pid=${id}` },
      { k: 'files', href: `/project.php?id=${id}&tab=files` },
      { k: 'history', href: `/history.php?pid=${id}` },
    ],
  },
  {
    k: 'sh.g_setup',
    rows: [
      {
        k: 'setup',
        href: `/project_setup.php?pid=${id}`,
        tabs: [
          { k: 'setup', href: `/project_setup.php?pid=${id}` },
          { k: 'setup_dates', href: `/project_setup.php?pid=${id}&step=dates` },
          { k: 'setup_access', href: `/project_setup.php?pid=${id}&step=access` },
          { k: 'setup_places', href: `/project_setup.php?pid=${id}&step=konum` },
        ],
      },
      { k: 'bom', href: `/project_setup.php?pid=${id}&step=bom` },
      { k: 'scope', href: `/project_setup.php?pid=${id}&step=scope` },
      { k: 'types', href: `/project_setup.php?pid=${id}&step=types` },
      { k: 'board_cfg', href: `/project.php?id=${id}&tab=ayar` },
      { k: 'portal', href: `/project_setup.php?pid=${id}&step=client` },
    ],
  },
  {
    k: 'sh.g_plan',
    rows: [
      { k: 'stages', href: `/asamalar.php?pid=${id}` },
      { k: 'schedule', href: `/schedule.php?pid=${id}` },
      { k: 'lookahead', href: `/lookahead.php?pid=${id}` },
      { k: 'speed', href: `/speed.php?pid=${id}` },
      {
        k: 'meetings',
        href: `/meetings.php?pid=${id}`,
        tabs: [
          { k: 'meetings', href: `/meetings.php?pid=${id}` },
          { k: 'reminders', href: `/reminders.php?pid=${id}` },
        ],
      },
      { k: 'risks', href: `/risks.php?pid=${id}` },
    ],
  },
  {
    k: 'sh.g_track',
    rows: [
      { k: 'tracking', href: `/project.php?id=${id}&tab=liste` },
      { k: 'proddash', href: `/project.php?id=${id}&tab=dash` },
      { k: 'progress', href: `/project.php?id=${id}&tab=prog` },
      { k: 'productivity', href: `/project.php?id=${id}&tab=verim` },
      { k: 'partrev', href: `/revizyon.php?pid=${id}` },
    ],
  },
  {
    k: 'sh.g_shop',
    rows: [
      { k: 'yapilan_is', href: `/work_done.php?pid=${id}&area=shop` },
      { k: 'atolye_takip', href: `/aw_form.php?pid=${id}` },
      ...(id === PLAIN ? [] : [{ k: 'puantaj', href: `/puantaj.php?pid=${id}&area=shop` }]),
      { k: 'shipping', href: `/sevkiyat.php?pid=${id}` },
    ],
  },
  {
    k: 'sh.g_site',
    rows: [
      { k: 'daily', href: `/daily_work.php?pid=${id}&area=site` },
      { k: 'sr', href: `/diary.php?pid=${id}` },
      { k: 'hind_int', href: `/engel.php?pid=${id}` },
      { k: 'demontaj', href: `/demontaj.php?pid=${id}` },
      { k: 'hourssum', href: `/hours_summary.php?pid=${id}` },
    ],
  },
  {
    k: 'sh.g_quality',
    rows: [
      { k: 'kalite', href: `/quality.php?pid=${id}` },
      {
        k: 'inspect',
        href: `/inspections.php?pid=${id}`,
        tabs: [
          { k: 'inspect', href: `/inspections.php?pid=${id}` },
          { k: 'lot', href: `/inspections.php?pid=${id}&iq=lot` },
          { k: 'itp', href: `/inspections.php?pid=${id}&iq=itp` },
        ],
      },
      { k: 'ncr', href: `/ncr.php?pid=${id}` },
      { k: 'checklists', href: `/checklists.php?pid=${id}` },
      { k: 'dossier', href: `/kalite_dosyasi.php?pid=${id}` },
    ],
  },
  { k: 'sh.g_hse', rows: [{ k: 'hse', href: `/hse.php?pid=${id}` }] },
  {
    k: 'sh.g_buy',
    rows: [
      { k: 'purchase', href: `/purchasing.php?pid=${id}` },
      { k: 'recv', href: `/gelen_malzemeler.php?pid=${id}` },
      { k: 'stdreq', href: `/standart_talepler.php?pid=${id}` },
    ],
  },
  {
    k: 'sh.g_contract',
    rows: [
      { k: 'nt', href: `/project_reports.php?pid=${id}` },
      { k: 'hind', href: `/project_reports.php?pid=${id}#hind` },
      { k: 'finance', isHeading: true },
      { k: 'budget', href: `/project.php?id=${id}&tab=budget` },
      { k: 'cost', href: `/maliyet.php?pid=${id}` },
      { k: 'pnl', href: `/project.php?id=${id}&tab=pnl` },
    ],
  },
  {
    k: 'sh.g_team',
    rows: [
      {
        k: 'team',
        href: `/project_team.php?pid=${id}`,
        tabs: [
          { k: 'team', href: `/project_team.php?pid=${id}` },
          { k: 'workers', href: `/project.php?id=${id}&tab=workers` },
          { k: 'projcerts', href: `/project.php?id=${id}&tab=certs` },
        ],
      },
      { k: 'chat', href: `/chat.php?pid=${id}` },
    ],
  },
  {
    k: 'sh.g_rest',
    rows: [
      { k: 'restpunkte', href: `/restpunkte.php?pid=${id}` },
      { k: 'acceptance', href: `/abnahme.php?pid=${id}` },
    ],
  },
  { k: 'sh.g_close', rows: [{ k: 'finish', href: `/projeyi_tamamla.php?pid=${id}` }] },
];
