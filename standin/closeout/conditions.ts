import type { CloseCheck, CompletionMemo } from '@/features/closeout/records';
import type { Issues } from '@/features/dashboard/records';
import type { OpenItem } from '@/features/projects/records';
import { undecidedOrders } from '../claims/changeOrders';
import { openNotices } from '../claims/notices';
import { openDays } from '../daily/days';
import { issuesOf } from '../dashboard/issues';
import { stamp } from '../days';
import { filesOf, type Memo } from '../projects/office';
import { progressOf } from '../projects/progress';
import { isUnderWay, purchases } from '../purchasing/purchases';
import { openDefects } from '../quality/punch/partDefects';
import { openPoints } from '../quality/punch/points';
import type { Account, State } from '../state';
import { openTasks } from '../tasks/tasks';
import { speech, type Words } from '../words';
import { countDue } from '../work/board/desk';

/** What is looked at before a project is completed. The first three must be met, the others only warn. */
const CONDITIONS = {
  data: ['Proje bilgileri', 'Projektdaten', 'Project details'],
  progress: ['İlerleme', 'Fortschritt', 'Progress'],
  ncr: ['NCR', 'NCR', 'NCR'],
  rest: ['Kalan işler', 'Restpunkte', 'Punch items'],
  insp: ['Denetimler', 'Prüfungen', 'Inspections'],
  shop: ['Atölye kontrolleri', 'Prüfungen in der Werkstatt', 'Shop checks'],
  days: ['Onay bekleyen günler', 'Tage ohne Freigabe', 'Days waiting for approval'],
  tasks: ['Görevler', 'Aufgaben', 'Tasks'],
  buy: ['Süren satın almalar', 'Laufende Einkäufe', 'Open purchases'],
  nt: ['Nachtrag', 'Nachträge', 'Change orders'],
  hind: ['Süren engeller', 'Laufende Behinderungen', 'Hindrances under way'],
} satisfies Record<string, Words>;

type Key = keyof typeof CONDITIONS;

const MUST: Key[] = ['data', 'progress', 'ncr'];

const count = (issues: Issues['tasks']) => Number(issues?.open ?? 0);

/** What remains to be done, whoever asks. */
export const followUps = (state: State, pid: number) => ({
  rest: openPoints(state, pid),
  defect: openDefects(state, pid),
  tasks: openTasks(state, pid).length,
});

/** Who isn't named yet. */
function missingIn(state: State, pid: number) {
  const { client, pm_name } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  return [!client && 'client', !pm_name && 'pm'].filter(who => who !== false) as (keyof typeof NAMES)[];
}

const NAMES = {
  client: ['Müşteri', 'Kunde', 'Client'],
  pm: ['Proje müdürü', 'Projektleiter', 'Project manager'],
} satisfies Record<string, Words>;

/** By condition how much is open; of the progress, how many percent are missing. */
function openOf(state: State, user: Account, pid: number): Partial<Record<Key, number>> {
  const isSteel = state.projects.some(({ id, type }) => id === pid && type === 'steel');
  const { insp, ncr } = issuesOf(state, user, pid, new Set(['inspect', 'ncr']));
  const { rest, defect, tasks } = followUps(state, pid);
  return {
    data: missingIn(state, pid).length,
    ...(isSteel && { progress: 100 - progressOf(state, pid).pct }),
    ncr: count(ncr),
    // As its page lists them.
    rest: rest + defect,
    insp: count(insp),
    shop: countDue({ state, user, pid, steel: state.steel(pid) }),
    // Workshop and site each have a day of their own.
    days: new Set(openDays(state, pid)).size,
    tasks,
    buy: purchases(state, pid).filter(isUnderWay).length,
    nt: undecidedOrders(state, pid).length,
    hind: openNotices(state, pid).length,
  };
}

const linksOf = (state: State, pid: number): Record<Key, string> => ({
  data: `/project_setup.php?pid=${pid}`,
  progress: `/project.php?id=${pid}&tab=prog`,
  ncr: `/ncr.php?pid=${pid}`,
  rest: `/restpunkte.php?pid=${pid}`,
  insp: `/inspections.php?pid=${pid}`,
  shop: `/quality.php?pid=${pid}`,
  days: `/daily_work.php?pid=${pid}#/hafta/${openDays(state, pid)[0] ?? ''}`,
  tasks: `/meetings.php?pid=${pid}`,
  buy: `/purchasing.php?pid=${pid}`,
  nt: `/project_reports.php?pid=${pid}`,
  hind: `/project_reports.php?pid=${pid}#hind`,
});

function checkOf({ lang }: Account, key: Key, n: number, url?: string): CloseCheck {
  const { say, percent } = speech(lang);
  const detail =
    key === 'progress'
      ? percent(100 - n)
      : n
        ? say(`${n} açık`, `${n} offen`, `${n} open`)
        : say('açık yok', 'nichts offen', 'nothing open');
  return { key, label: say(...CONDITIONS[key]), detail, ok: n <= 0, url };
}

const split = (checks: CloseCheck[]) => ({
  must: checks.filter(({ key }) => MUST.includes(key as Key)),
  warn: checks.filter(({ key }) => !MUST.includes(key as Key)),
});

const entries = (open: Memo['open']) => Object.entries(open) as [Key, number][];

/** The conditions of a project as they stand now. */
export function checksOf(state: State, user: Account, pid: number) {
  const links = linksOf(state, pid);
  const missing = missingIn(state, pid);
  // People are named in a step of their own.
  if (missing.join() === 'pm') links.data += '&step=resp';
  const { say } = speech(user.lang);
  const names = missing.map(who => say(...NAMES[who])).join(', ');
  return split(
    entries(openOf(state, user, pid)).map(([key, n]) => {
      const check = checkOf(user, key, n, n > 0 ? links[key] : undefined);
      return key === 'data' && names
        ? { ...check, detail: say(`eksik: ${names}`, `fehlt: ${names}`, `missing: ${names}`) }
        : check;
    }),
  );
}

/** What speaks against closing a project, as the project list shows it. */
export function openItems(state: State, user: Account, pid: number): OpenItem[] {
  const { percent } = speech(user.lang);
  return entries(openOf(state, user, pid)).flatMap(([key, n]) => {
    if (n <= 0) return [];
    const { label } = checkOf(user, key, n);
    if (key !== 'progress') return { label, n, url: linksOf(state, pid)[key] };
    return { label, n: Math.round(100 - n), pct: true, detail: percent(100 - n) };
  });
}

/** To be kept with a project that is completed now; nothing when nothing is open. */
export function memoOf(state: State, user: Account, pid: number, reason?: string): Memo | undefined {
  const open = Object.fromEntries(entries(openOf(state, user, pid)).filter(([, n]) => n > 0));
  return Object.keys(open).length ? { at: stamp(), by: user.name, open, reason } : undefined;
}

export const shownMemo = (user: Account, { at, by, open, reason }: Memo): CompletionMemo => ({
  at,
  by,
  ...split(entries(open).map(([key, n]) => checkOf(user, key, n))),
  reason,
});
