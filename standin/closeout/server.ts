import type { Context } from 'hono';
import type { CloseOutData, CloseOutReply, SummaryCardData } from '@/features/closeout/records';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { docLangOf } from '../customers/customers';
import { days, hoursOf } from '../daily/days';
import { stamp, today } from '../days';
import { seesMoney } from '../finance/rights';
import { pagesOf } from '../menus';
import { docPage, page } from '../pages';
import { complete, filesOf, reopen, updateMenus } from '../projects/office';
import { progressOf } from '../projects/progress';
import { isBoss, isManager } from '../projects/projectList';
import { type Actions, type Env, type Pages, projectId, refuse } from '../protocol';
import type { State } from '../state';
import { doneIn, unitsOf } from '../steel/figures';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { speech } from '../words';
import { checksOf, followUps, memoOf, shownMemo } from './conditions';
import { summaryCard } from './summaryCard';

const SHORTEST_REASON = 10;

/** The project of the request. Whoever changes something must be allowed to. */
function closing(c: Context<Env>, mayDo = true) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const file =
    filesOf(state).find(({ entry, deleted }) => entry.id === pid && !deleted) ?? refuse('Proje bulunamadı', 404);
  if (!pagesOf(user, pid).includes('finish') || !mayDo) refuse('Bu işlem için yetkiniz yok.', 403);
  return { state, user, pid, file };
}

function checks(c: Context<Env>): CloseOutData {
  const { state, user, pid, file } = closing(c);
  const { completed, phase } = file.entry;
  const { must, warn } = checksOf(state, user, pid);
  return {
    completed,
    completed_at: file.completed_on,
    phase,
    today: today(),
    fin_lang: docLangOf(state, pid),
    notes: file.notes,
    can: isManager(user),
    can_reopen: completed && isBoss(user),
    can_delete: !completed && isManager(user),
    must,
    warn,
    open_warn: warn.filter(({ ok }) => !ok).length,
    sh: shopOf(state, pid, file.shop_kept),
    cm: file.memo && shownMemo(user, file.memo),
    fu: followUps(state, pid),
    found: recordsOf(state, pid, user.lang),
  };
}

function shopOf(state: State, pid: number, keep = false): CloseOutData['sh'] {
  const steel = state.steel(pid);
  const wait = unitsOf(steel).filter(unit => (doneIn(steel, unit, 'shop') ?? 1) < 1).length;
  return steel.positions.length ? { done: !wait, keep, pct: progressOf(state, pid).shop, wait } : undefined;
}

/** What would be lost with the project. */
function recordsOf(state: State, pid: number, lang?: string) {
  const { say, figure } = speech(lang);
  const { positions } = state.steel(pid);
  const hours = sum(days(state, pid), hoursOf);
  const parts = figure(positions.length);
  return [
    ...(positions.length ? [say(`${parts} poz`, `${parts} Pos.`, `${parts} pos.`)] : []),
    ...(hours ? [say(`${figure(hours)} çalışma saati`, `${figure(hours)} Std.`, `${figure(hours)} h`)] : []),
  ];
}

const kapanis: Actions = {
  checks,
  async complete(c): Promise<CloseOutReply> {
    const { state, user, pid, file } = closing(c, isManager(c.var.user));
    const { on, reason, notes } = await c.req.json();
    // Sent again, because the first reply was lost.
    if (file.entry.completed) return {};
    const memo = memoOf(state, user, pid, reason);
    if (memo && reason.length < SHORTEST_REASON) {
      refuse(
        speech(user.lang).say(
          'Açık işler var: gerekçeyi en az 10 karakterle yazın.',
          'Es ist noch etwas offen: Bitte den Grund mit mindestens 10 Zeichen nennen.',
          'Something is still open: please give the reason in at least 10 characters.',
        ),
      );
    }
    complete(state, user, file, on, memo);
    file.notes = notes;
    return {};
  },
  reopen(c): CloseOutReply {
    const { state, user, file } = closing(c, isBoss(c.var.user));
    reopen(state, user, file);
    return {};
  },
  delete(c): CloseOutReply {
    const { state, user, pid, file } = closing(c, isManager(c.var.user));
    if (recordsOf(state, pid).length) refuse('Bu işlem için yetkiniz yok.', 403);
    file.deleted = { at: stamp(), by: user.name };
    updateMenus(state);
    return { go: '/projects.php?tab=trash' };
  },
  async notes(c) {
    closing(c, isManager(c.var.user)).file.notes = (await c.req.json()).notes;
    return { ok: true };
  },
  async shop_keep(c) {
    closing(c, isManager(c.var.user)).file.shop_kept = Boolean((await c.req.json()).on);
    return { ok: true };
  },
};

/** `/proje_ozeti.php`: the card for the app, and the same on paper. */
function summary(c: Context<Env>) {
  const { json, pdf, lang, fin } = c.req.query();
  const { state, user } = c.var;
  if (json) return summaryCard(state, user, projectId(c)) satisfies SummaryCardData;
  if (!pdf) return page(c, 'in_app');
  if (fin === '1' && !seesMoney(user)) refuse('Bu işlem için yetkiniz yok.', 403);
  // The paper speaks the language that was chosen for it.
  const { title, kpis, rows } = summaryCard(state, { ...user, lang }, projectId(c), fin === '1');
  return docPage(c, {
    lang,
    title: textIn(lang, 'page.summary_t'),
    sub: title,
    html:
      reportFigures(kpis.map(({ k, v, s, bad }) => ({ label: k, value: v, note: s, isBad: bad }))) +
      reportTable({ columns: [{ width: '35%' }, {}], rows: rows.map(({ k, v }) => [k, v]) }),
  });
}

export const pages: Pages = { '/api/kapanis.php': kapanis, '/proje_ozeti.php': summary };
