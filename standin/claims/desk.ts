import type { Context } from 'hono';
import type {
  ChangeOrderRow,
  ClaimsData,
  ClaimsLogEntry,
  CostHourLine,
  CostMaterialLine,
  Obstruction,
  OrderStatus,
  Subcontract,
} from '@/features/claims/model/records';
import { clientOf } from '../customers/customers';
import { days } from '../daily/days';
import { daysBetween, stamp, today } from '../days';
import { finances, siteRateOf } from '../finance/finances';
import { seesMoney } from '../finance/rights';
import { notify } from '../notifications/notifications';
import { personWith } from '../people/people';
import { tradeIn, trades } from '../people/records';
import { isOver } from '../projects/over';
import { type Env, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { unitsOf } from '../steel/figures';
import { store } from '../store';
import { sum } from '../sum';
import { mayRead, mayWrite, roleIn } from '../users/rights';
import { say, type Words } from '../words';
import { changeOrders, extraWork, isPaid } from './changeOrders';
import { approvedOf, CLIENT_SIDE, isForClient, notices } from './notices';
import { otherClaims } from './otherClaims';
import type { ChangeOrder, Notice } from './records';

export function rightsIn(state: State, user: Account, pid: number): ClaimsData['can'] {
  const canWrite = mayWrite(user, 'claims') && !isOver(state, pid);
  const role = roleIn(user, 'claims');
  return {
    money: seesMoney(user),
    // The site reports what hinders it, and says when that is over. The notice itself is the office's.
    hind_write: canWrite && role !== 'site_manager',
    hind_int: !isOver(state, pid) && ['site', 'shop'].some(area => mayWrite(user, area)),
    nt_read: mayRead(user, 'claims'),
    nt_write: canWrite,
    nt_ok: canWrite && ['admin', 'management'].includes(role),
    send_nt: canWrite,
  };
}

/** Tells those who approve change orders, but for the user himself, and gives how many they are. */
export function tellManagement(c: Context<Env>, news: { title: Words; body: string; route: string; of?: string }) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const bosses = state.users.filter(
    each => each !== user && !each.status && each.projects.includes(pid) && rightsIn(state, each, pid).nt_ok,
  );
  notify(state, bosses, { type: 'other', pid, ...news });
  return bosses.length;
}

/** By the key of its record: "notice 3", "ek:5". The latest first. */
const logs = store((_, __: number) => new Map<string, ClaimsLogEntry[]>());

export function log(c: Context<Env>, key: string, a: string, d = '') {
  const all = logs(c.var.state, projectId(c));
  all.set(key, [{ by: c.var.user.name, at: stamp(), a, d }, ...(all.get(key) ?? [])]);
}

type Made = { created_by?: string; created_by_id?: number; created_at: string };

/** All that became of a record since it was made. */
function logOf(state: State, pid: number, key: string, made?: Made): ClaimsLogEntry[] {
  const by = made?.created_by ?? state.users.find(({ id }) => id === made?.created_by_id)?.name ?? '';
  return [...(logs(state, pid).get(key) ?? []), ...(made ? [{ by, at: made.created_at, a: 'new' }] : [])];
}

export const totalOf = ({ hrs, mat }: { hrs: CostHourLine[]; mat: CostMaterialLine[] }) =>
  Math.round(sum([...hrs, ...mat], ({ a }) => Number(a)) * 100) / 100;

/** Days after which a client may say that he has heard of it too late. */
const IN_TIME = 3;

function lateText({ letter_date, notice_sent_on, date_from }: Notice, lang?: string) {
  const written = letter_date || notice_sent_on;
  const n = written ? daysBetween(date_from, written) : 0;
  return n > IN_TIME
    ? say(lang, [`başlangıçtan ${n} gün sonra`, `${n} Tg. nach dem Beginn`, `${n} days after the start`])
    : '';
}

function noticeIn(notice: Notice, canSee: boolean, lang?: string): Obstruction {
  const { area, photo_ids, created_at, ...rest } = notice;
  const shown = { ...rest, letter_late: lateText(notice, lang) };
  const { cost_eur, cost_rows, client_ok_eur, ...free } = shown;
  return canSee ? { ...shown, approved_eur: approvedOf(notice) } : free;
}

const rowOf = (order: ChangeOrder): ChangeOrderRow => {
  const { id, no, title, date, amount, approved, status, sent_on, decided_on, sheet } = order;
  return {
    src: 'ek',
    kind: 'ek',
    id,
    no,
    title,
    date,
    amount,
    approved,
    status,
    sent_on,
    decided_on,
    rev: sheet.rev_no,
    note: sheet.st_note,
    currency: 'EUR',
    mgr: approvalOf(order),
  };
};

export const approvalOf = ({ mgr, approval }: ChangeOrder) => ({
  ...approval,
  state: mgr,
  ok: mgr === 'ok',
});

/** Hours of a trade on extra work, all its people together. */
function bookedOn(state: State, pid: number, code: string): Subcontract['trades'] {
  const people = new Map<string, { names: Set<string>; h: number }>();
  for (const day of days(state, pid).filter(({ sub }) => sub === code)) {
    for (const [worker, hours] of Object.entries(day.worker_hours)) {
      const trade = personWith(state, worker)?.trade ?? '';
      const all = people.get(trade) ?? { names: new Set(), h: 0 };
      people.set(trade, all);
      all.names.add(worker);
      all.h += hours;
    }
  }
  return [...people].map(([t, { names, h }]) => ({ t, p: names.size, h }));
}

const EMPTY = { draft: 0, sent: 0, approved: 0, partial: 0, rejected: 0 };

function sumsOf(rows: ChangeOrderRow[]): ClaimsData['nt_sum'] {
  const own = rows.filter(({ currency }) => currency === 'EUR');
  const of = (...states: OrderStatus[]) => sum(own, row => states.includes(row.status) && Number(row.amount));
  const by_status = { ...EMPTY };
  for (const { status } of rows) by_status[status]++;
  return {
    count: rows.length,
    claimed_eur: sum(own, row => Number(row.amount)),
    draft_eur: of('draft'),
    sent_eur: of('sent'),
    approved_eur: sum(own, row => isPaid(row.status) && Number(row.approved)),
    rejected_eur: of('rejected'),
    by_status,
    other_currency: rows.length - own.length,
  };
}

/** The price that the contract pays for a kilogram. */
function contractKg(state: State, pid: number) {
  const kg = sum(unitsOf(state.steel(pid)), unit => unit.kg);
  return kg ? Math.round(((finances(state, pid).contract ?? 0) / kg) * 100) / 100 : 0;
}

/** The project of a request, for whoever may read its letters and claims. */
export function readable(c: Context<Env>) {
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  if (!rightsIn(c.var.state, c.var.user, pid).nt_read) refuse('Bu işlem için yetkiniz yok.', 403);
  return pid;
}

/** Both registers: notices and change orders. */
export function claimsOf(c: Context<Env>): ClaimsData {
  const { state, user } = c.var;
  const pid = readable(c);
  const can = rightsIn(state, user, pid);
  const all = notices(state, pid).toReversed();
  const claimed = all.filter(isForClient);
  const rows = [...changeOrders(state, pid).map(rowOf), ...otherClaims(state, pid)]
    .reverse()
    .sort((a, b) => String(b.date).localeCompare(String(a.date)));
  const client = clientOf(state, pid);
  return {
    can,
    hind: all.map(notice => noticeIn(notice, !!can.money, user.lang)),
    hind_sum: {
      open: all.filter(({ status }) => status === 'open' || status === 'notified').length,
      total: all.length,
      no_letter: claimed.filter(({ notice_sent_on }) => !notice_sent_on).length,
      days_claimable: sum(claimed, ({ delay_days }) => delay_days ?? 0),
      ...(can.money && {
        cost_claimable: sum(claimed, ({ cost_eur }) => cost_eur ?? 0),
        client_ok_eur: sum(claimed, approvedOf),
      }),
    },
    nachtrag: rows.map(({ html, data, ...row }: ChangeOrderRow & { html?: string; data?: object }) => row),
    nt_sum: sumsOf(rows),
    client_side: CLIENT_SIDE,
    me_id: user.id,
    today: today(),
    project: { client: client?.name, number: state.projects.find(({ id }) => id === pid)?.number },
    recipients: client && {
      company: client.name,
      address: client.address,
      city: client.city,
      country: client.country,
      lang: client.report_lang,
      contacts: client.contacts.map(({ name, title }) => ({ name, role: title })),
    },
    trades: trades(state).map(code => ({
      code,
      tr: tradeIn('tr', code),
      de: tradeIn('de', code),
      en: tradeIn('en', code),
      // For those who price the work.
      rate: can.money || can.nt_write ? siteRateOf(state, pid) : 0,
    })),
    subs: extraWork(state, pid).map(({ code, name }) => {
      const booked = bookedOn(state, pid, code);
      return { code, name, hours: sum(booked, ({ h }) => Number(h)), trades: booked };
    }),
    contract_kg: can.money ? contractKg(state, pid) : 0,
    docs: {
      tr: { 'rpd.nt.parts': 'Çelik parçalar: {l}' },
      de: { 'rpd.nt.parts': 'Stahlbauteile {l}' },
      en: { 'rpd.nt.parts': 'Steel parts {l}' },
    },
    logs: {
      hind: Object.fromEntries(all.map(notice => [notice.id, logOf(state, pid, `notice ${notice.id}`, notice)])),
      nt: Object.fromEntries(
        rows.map(({ src, id }) => {
          const order = src === 'ek' ? changeOrders(state, pid).find(each => each.id === id) : undefined;
          return [`${src}:${id}`, logOf(state, pid, `${src}:${id}`, order)];
        }),
      ),
    },
  };
}
