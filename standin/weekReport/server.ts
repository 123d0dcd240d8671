import type { Context } from 'hono';
import type {
  AutoSendPlan,
  ProgressReportData,
  ReportLang,
  ReportSignature,
  SendingEntry,
} from '@/features/weekReport/records';
import { addressesOf } from '../customers/customers';
import { workWeeks } from '../daily/days';
import { addDays, daysBetween, mondayOf, stamp, today, weekOf } from '../days';
import { pagesOf } from '../menus';
import { isOpen, ncrs } from '../ncr/ncrs';
import { photos } from '../photoBrowser/photos';
import { filesOf } from '../projects/office';
import { isOver } from '../projects/over';
import { pctBefore, progressOf } from '../projects/progress';
import { isManager } from '../projects/projectList';
import { type Actions, type Env, type Pages, projectId, refuse } from '../protocol';
import { HALL } from '../sample/projects';
import type { Account, State } from '../state';
import { unitsOf } from '../steel/figures';
import { weeksOf } from '../steel/weeks';
import { store } from '../store';
import { sum } from '../sum';
import { roleIn } from '../users/rights';
import { say, speech } from '../words';
import { reportPage } from './reportPage';
import { THIS_WEEK } from './reportSample';

type Texts = ProgressReportData['texts'];

/** What people have written and chosen for the reports of a project. */
type Kept = {
  /** By year and week. */
  texts: Record<string, Texts>;
  sign: ReportSignature;
  auto: AutoSendPlan | null;
  log: SendingEntry[];
};

const noTexts = (): Texts => ({ sum: {}, next: {}, phx: [], stale: {} });

export const keptOf = store((state, pid: number): Kept => {
  const to = addressesOf(state, pid)
    .contacts.map(({ email }) => email)
    .filter(Boolean);
  return {
    texts: pid === HALL ? { [weekOf(mondayOf(today())).k]: structuredClone(THIS_WEEK) } : {},
    sign: { our_co: '', our_name: '', cl_co: '', cl_name: '' },
    auto: pid === HALL ? { on: true, day: 5, time: '16:00', to: to.slice(0, 1), lang: '' } : null,
    log: pid === HALL ? [1, 2, 3].map(ago => sending(ago, to)) : [],
  };
});

/** The report of a week ago went out by itself, the one before by hand; that of three weeks ago didn't arrive. */
function sending(ago: number, to: string[]): SendingEntry {
  const monday = addDays(mondayOf(today()), -7 * ago);
  const isByHand = ago === 2;
  return {
    period: weekOf(monday).k,
    created_at: `${addDays(monday, 4)} ${isByHand ? '14:12' : '16:00'}:00`,
    kind: isByHand ? 'mail' : 'auto',
    status: ago === 3 ? 'fail' : 'ok',
    lang: 'de',
    to_list: to.slice(0, isByHand ? 2 : 1).join(', '),
    by_name: isByHand ? 'Markus Brandstätter' : '',
  };
}

type May = (state: State, user: Account, pid: number) => boolean;

/** The project of the request, when its reports are for the user. */
function reported(c: Context<Env>, mayDo?: May) {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  if (!pagesOf(user, pid).includes('progrep') || mayDo?.(state, user, pid) === false) {
    refuse('Bu işlem için yetkiniz yok.', 403);
  }
  return { state, user, pid, own: keptOf(state, pid) };
}

const mayWrite: May = (state, user, pid) =>
  !isOver(state, pid) && (isManager(user, 'site') || roleIn(user, 'site') === 'site_manager');

const sends: May = (_, user) => isManager(user, 'site');

/** The week of the request, as `weekOf` names it. */
const weekKey = ({ yr, kw }: Record<string, unknown>) => `${yr}-${String(kw).padStart(2, '0')}`;

/** From the first one with plan or work to the current one, which has a report in any case. */
function weeksIn(state: State, pid: number) {
  const steel = state.steel(pid);
  const begun = [...weeksOf(steel, unitsOf(steel)), ...workWeeks(state, pid)].map(({ monday }) => monday);
  const now = mondayOf(today());
  const first = [now, ...begun].sort()[0] ?? now;
  const count = Math.round(daysBetween(first, now) / 7) + 1;
  return Array.from({ length: count }, (_, i) => {
    const monday = addDays(first, 7 * i);
    return { monday, ...weekOf(monday) };
  });
}

/** All of a report, for the app and for the printed page. */
function reportOf(c: Context<Env>): ProgressReportData {
  const { state, user, pid, own } = reported(c);
  const { int, hrs } = c.req.query();
  const k = weekKey(c.req.query());
  const { client, company, pm_name } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  const { end, forecast } = progressOf(state, pid);
  const weeks = weeksIn(state, pid);
  const week = weeks.find(each => each.k === k);
  const hours = workWeeks(state, pid).filter(({ monday }) => monday === week?.monday);
  const ncr = ncrs(state, pid)
    .filter(isOpen)
    .map(({ key, code, label, descr, status, in_report }) => ({ key, code, label, descr, status, in_report }));
  return {
    can: { write: mayWrite(state, user, pid), send: isManager(user, 'site'), int: isManager(user, 'site') },
    customer: addressesOf(state, pid),
    weeks: weeks.reverse().map(({ yr, kw, monday }) => ({ yr, kw, mon: monday })),
    texts: own.texts[k] ?? noTexts(),
    auto_sum: Object.fromEntries(
      (['de', 'tr', 'en'] as const).map(lang => [lang, week ? summaryOf(state, pid, week.monday, lang) : '']),
    ),
    auto: own.auto,
    sign: own.sign,
    party: company ? { name: company } : null,
    pm: pm_name ?? '',
    project: { client: client ?? '' },
    kpi: { fc_diff: forecast > end && !isOver(state, pid), fc: forecast, end_conf: end },
    hrs: hrs && hours.length ? { shop: booked(hours, 'shop'), site: booked(hours, 'site') } : null,
    ncr: ncr.filter(({ in_report }) => int || in_report),
    ncr_pick: int ? [] : ncr,
    photos: week ? weekPhotos(state, pid, week.monday) : [],
    log: own.log,
  };
}

const booked = (weeks: { area: string; hours: number }[], area: string) =>
  sum(weeks, week => week.area === area && week.hours);

/** One of each thing that was photographed on site and in the workshop. */
function weekPhotos(state: State, pid: number, monday: string): ProgressReportData['photos'] {
  const scenes = new Map<string, { id: string; d: string }>();
  for (const { k, at, s } of photos(state, pid)) {
    const d = at.slice(0, 10);
    if (mondayOf(d) === monday && (s === 'part' || s === 'diary')) scenes.set(k.slice(0, 2), { id: k, d });
  }
  return [...scenes.values()].sort((a, b) => (a.d < b.d ? -1 : 1));
}

/** What the platform writes by itself: how far the project came in a week, also in one that the plan doesn't reach. */
function summaryOf(state: State, pid: number, monday: string, lang: ReportLang): string {
  const steel = state.steel(pid);
  const units = unitsOf(steel);
  if (!units.length) return '';
  const [before, after] = [monday, addDays(monday, 7)].map(day => pctBefore(steel, units, day)) as [number, number];
  const { figure, percent } = speech(lang);
  const { kw } = weekOf(monday);
  const [gain, now] = [figure(after - before, 1), percent(after)];
  const planned = weeksOf(steel, units).filter(week => week.monday <= monday);
  const plan = progressOf(state, pid).end && `, Plan ${percent(sum(planned, week => week.plan.points))}`;
  return say(lang, [
    `${kw}. haftada proje ${gain} puan ilerledi. Toplam ilerleme ${now}${plan.toLowerCase()}.`,
    `In KW ${kw} ist das Projekt um ${gain} Prozentpunkte vorangekommen. Gesamtfortschritt ${now}${plan}.`,
    `In week ${kw} the project moved on by ${gain} percentage points. Overall progress ${now}${plan.toLowerCase()}.`,
  ]);
}

const progressReport: Actions = {
  get: reportOf,
  async save_week(c) {
    const { own } = reported(c, mayWrite);
    const { lang, sum, next, phx, ...week } = (await c.req.json()) as {
      lang: ReportLang;
      sum?: string;
      next?: string;
      phx?: string[];
    };
    const texts = own.texts[weekKey(week)] ?? noTexts();
    own.texts[weekKey(week)] = texts;
    if (sum !== undefined) {
      texts.sum[lang] = sum;
      delete texts.stale[lang];
    }
    if (next !== undefined) texts.next[lang] = next;
    if (phx) texts.phx = phx;
    return { texts };
  },
  async ncr_pick(c) {
    const { state, pid } = reported(c, mayWrite);
    const { key, on } = await c.req.json();
    const chosen = ncrs(state, pid).find(ncr => ncr.key === key) ?? refuse('Bulunamadı.', 404);
    chosen.in_report = Boolean(on);
    const { ncr, ncr_pick } = reportOf(c);
    return { ncr, ncr_pick };
  },
  async sign_save(c) {
    const { own } = reported(c, mayWrite);
    own.sign = await c.req.json();
    return { sign: own.sign };
  },
  async auto_save(c) {
    const { own } = reported(c, sends);
    own.auto = await c.req.json();
    return { auto: own.auto };
  },
  /** The report's page asks for it once it stands: whatever else loads its address, such as a picture, sends nothing. */
  send(c) {
    const { own, user } = reported(c, sends);
    const { lang = 'de', to: to_list = '' } = c.req.query();
    const period = weekKey(c.req.query());
    const entry = { period, created_at: `${stamp()}:00`, kind: 'now', status: 'ok', lang, to_list };
    own.log.unshift({ ...entry, by_name: user.name });
    return { ok: true };
  },
  photo(c) {
    const { pid } = reported(c);
    const [scene, number] = (c.req.query('id') ?? '').split('-');
    return c.redirect(`/api/app_modules.php?a=img&pid=${pid}&t=${scene}&id=${number}&size=thumb`);
  },
};

function printed(c: Context<Env>) {
  const { lang = 'de' } = c.req.query();
  const { user } = reported(c);
  // The page speaks the language of the report, not that of its reader.
  c.set('user', { ...user, lang: lang as ReportLang });
  return reportPage(c, reportOf(c));
}

export const pages: Pages = { '/api/progrep.php': progressReport, '/ilerleme_raporu.php': printed };
