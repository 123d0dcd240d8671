import type { Context } from 'hono';
import type { CostHourLine, CostMaterialLine } from '@/features/claims/model/records';
import { stamp, today } from '../days';
import { pagesOf } from '../menus';
import { tell } from '../notifications/deeds';
import { notify, takeBack } from '../notifications/notifications';
import { foreignPage } from '../pages';
import { keepPhotos, sendPhoto } from '../photoBrowser/uploads';
import { type Actions, type Env, type Pages, projectId, refuse } from '../protocol';
import { unitsOf } from '../steel/figures';
import { keepUpload } from '../uploads';
import { isNamed } from '../users/names';
import { readFigure } from '../words';
import { addOrder, changeOrders } from './changeOrders';
import { approvalOf, claimsOf, log, readable, rightsIn, tellManagement, totalOf } from './desk';
import { addNotice, newsOf, notices } from './notices';
import { otherClaims } from './otherClaims';
import { paper, papers } from './papers';
import type { ChangeOrder, Notice } from './records';

type Right = 'hind_write' | 'hind_int' | 'nt_write' | 'nt_ok' | 'send_nt';

async function changing(c: Context<Env>, right: Right) {
  const { state, user } = c.var;
  const pid = projectId(c);
  if (!rightsIn(state, user, pid)[right]) refuse('Bu işlem için yetkiniz yok.', 403);
  return { state, user, pid, sent: await c.req.json() };
}

const noticeWith = (all: Notice[], id: unknown) =>
  all.find(notice => notice.id === Number(id)) ?? refuse('Bulunamadı.', 404);

const orderWith = (all: ChangeOrder[], id: unknown) =>
  all.find(order => order.id === Number(id)) ?? refuse('Bulunamadı.', 404);

const figure = (value: unknown) => (value === '' || value == null ? null : Number(value));

const remove = <T>(all: T[], record: T) => all.splice(all.indexOf(record), 1);

/** Whoever has reported one says when it is over. A notice to the client is ended by who writes it. */
const mayEnd = (c: Context<Env>, { status, responsible, created_by_id }: Notice) =>
  status !== 'void' &&
  (!!rightsIn(c.var.state, c.var.user, projectId(c)).hind_write ||
    (responsible === 'intern' && created_by_id === c.var.user.id));

/** All projects of the user whose hindrances he may see; 0 for what belongs to none. */
function internalOf(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const rights = rightsIn(state, user, pid);
  const hasPage = pagesOf(user, pid).includes('hind_int');
  if (!hasPage && !rights.hind_int) refuse('Bu işlem için yetkiniz yok.', 403);
  return {
    can_write: !!rights.hind_int,
    reports: !!pid && !!rights.nt_read,
    rows: notices(state, pid)
      .filter(each => (each.responsible === 'intern' || each.caused_by) && each.status !== 'void')
      // Whoever may only report sees his own.
      .filter(each => hasPage || each.created_by_id === user.id)
      .toReversed()
      .map(notice => ({
        id: notice.id,
        no: notice.no,
        status: notice.status,
        from: notice.date_from,
        to: notice.ended_on || notice.date_to,
        cat: notice.category,
        cat_other: notice.category_other,
        area: notice.area,
        desc: notice.description,
        resp: notice.responsible === 'intern' ? notice.caused_by : notice.responsible,
        measures: notice.measures,
        can_end: notice.status !== 'ended' && mayEnd(c, notice),
      })),
  };
}

type Lines = { hrs: CostHourLine[]; mat: CostMaterialLine[] };

const about = ({ id, no, title }: ChangeOrder, pid: number) => ({
  body: `${no} · ${title}`,
  route: `/project_reports.php?pid=${pid}#nt/${id}`,
  of: `order ${pid} ${id}`,
});

const headline = (subject: string) => subject.split('\n')[0] ?? '';

/** Without an amount the client has agreed to all of it. */
const approvedIn = (typed: unknown, status: string, all: unknown) =>
  typed === '' && status === 'approved' ? Number(all) : Number(typed) || 0;

const claims: Actions = {
  get(c) {
    const all = claimsOf(c);
    const id = Number(c.req.query('ek'));
    if (!id) return all;
    const order = orderWith(changeOrders(c.var.state, projectId(c)), id);
    const { no, date, status, approved, sent_on, decided_on, created_by, sheet } = order;
    const ek = { id, no, date, status, approved, sent_on, decided_on, created_by, mgr: approvalOf(order), ...sheet };
    return { ...all, ek };
  },
  async hind_save(c) {
    const { state, user, pid, sent } = await changing(c, 'hind_write');
    const { id, cost_hrs, cost_mat, task_ids, task_de, delay_days, ...form } = sent;
    if (!form.description || !form.date_from) refuse('Zorunlu alanlar eksik.');
    const fields = {
      ...form,
      delay_days: figure(delay_days),
      ...('cost_eur' in form && { cost_eur: figure(form.cost_eur) }),
      ...('client_ok_eur' in form && { client_ok_eur: figure(form.client_ok_eur) }),
      ...(cost_hrs && { cost_rows: { hrs: cost_hrs, mat: cost_mat } }),
    };
    const notice = id ? noticeWith(notices(state, pid), id) : addNotice(state, user, pid, fields);
    Object.assign(notice, fields, { id: notice.id });
    if (notice.client_ok) notice.notice_sent_on ||= today();
    if (id) {
      const { status, letter_date, ended_on } = notice;
      const facts = [status, letter_date && `Anzeige ${letter_date}`, ended_on && `Ende ${ended_on}`];
      log(c, `notice ${id}`, 'edit', [...facts, `${notice.delay_days ?? '—'} AT`].filter(Boolean).join(' · '));
    }
    return { ...claimsOf(c), id: notice.id };
  },
  async hind_delete(c) {
    const { state, pid, sent } = await changing(c, 'hind_write');
    const all = notices(state, pid);
    const notice = noticeWith(all, sent.id);
    remove(all, notice);
    takeBack(state, newsOf(notice, pid));
    return claimsOf(c);
  },
  upload: async c => ({ files: await keepPhotos(c) }),
  photo(c) {
    const { state } = c.var;
    const pid = readable(c);
    return sendPhoto(c, c.req.query('f'), () => [notices(state, pid), changeOrders(state, pid)]);
  },
  async signed_upload(c) {
    const { state, user } = c.var;
    const pid = projectId(c);
    if (!rightsIn(state, user, pid).hind_write) refuse('Bu işlem için yetkiniz yok.', 403);
    const file = (await c.req.formData()).get('files[]');
    if (!(file instanceof File)) refuse('Dosya alınamadı — tekrar deneyin.');
    const notice = noticeWith(notices(state, pid), c.req.query('id'));
    Object.assign(notice, { signed_file: keepUpload(state, file as File, user), acknowledged_on: today() });
    log(c, `notice ${notice.id}`, 'signed', `AG ${today()}`);
    return claimsOf(c);
  },
  hind_int_list: internalOf,
  async hind_int_save(c) {
    const { state, user, pid, sent } = await changing(c, 'hind_int');
    const { id, ended_on, date_to, responsible, category, area, delay_days, ...texts } = sent;
    if (id) {
      const notice = noticeWith(notices(state, pid), id);
      if (!mayEnd(c, notice)) refuse('Bu işlem için yetkiniz yok.', 403);
      Object.assign(notice, { ended_on, status: 'ended' });
      return { ok: true };
    }
    const { date_from, description, category_other, measures } = texts;
    const days = delay_days ? readFigure(user.lang, delay_days) : null;
    if (Number.isNaN(days)) refuse('Geçerli bir sayı yazın.');
    const notice = addNotice(state, user, pid, {
      date_from,
      description,
      category_other,
      measures,
      category,
      area,
      responsible: 'intern',
      caused_by: responsible,
      delay_days: days,
      date_to,
      // One that is planned doesn't end it.
      ...(date_to && date_to <= today() && { ended_on: date_to, status: 'ended' as const }),
    });
    return { no: notice.no };
  },

  async ek_req(c) {
    const { state, user, pid, sent } = await changing(c, 'nt_write');
    const { subject, note, photos } = sent;
    const order = addOrder(state, user, pid, { title: headline(subject) });
    Object.assign(order.sheet, { subject, photos, st_note: note });
    log(c, `ek:${order.id}`, 'req');
    const title = ['Ek iş talebi', 'Nachtrag angefordert', 'Change order requested'] as const;
    tell(state, { by: user.name, posts: ['pm'], type: 'other', title, pid, ...about(order, pid) });
    return { ...claimsOf(c), no: order.no };
  },
  async ek_save(c) {
    const { state, user, pid, sent } = await changing(c, 'nt_write');
    const { id, no, date, status, approved_eur, sent_on, decided_on, note, force, ...sheet } = sent;
    const title = headline(sheet.subject);
    const all = changeOrders(state, pid);
    const alike = all.filter(order => order.id !== id && order.title === title);
    if (!force && alike.length) {
      return { dup: alike.map(order => ({ no: order.no, title, by: order.created_by, at: order.created_at })) };
    }
    const order = id ? orderWith(all, id) : addOrder(state, user, pid, { title });
    const amount = totalOf(sheet as Lines);
    // What the management has agreed to was another amount.
    const isChanged = order.mgr === 'ok' && (amount !== order.amount || title !== order.title);
    if (isChanged) Object.assign(order, { mgr: 'changed', approval: { by: user.name, at: stamp() } });
    const approved = approvedIn(approved_eur, status, amount);
    const isDecided = status !== order.status;
    Object.assign(order, { title, date, status, sent_on, decided_on, amount, approved });
    order.sheet = { ...sheet, st_note: note };
    if (id) log(c, `ek:${id}`, isDecided ? `is_${status}` : 'edit');
    return { ...claimsOf(c), id: order.id };
  },
  async ek_delete(c) {
    const { state, pid, sent } = await changing(c, 'nt_write');
    const all = changeOrders(state, pid);
    const order = orderWith(all, sent.id);
    remove(all, order);
    takeBack(state, about(order, pid).of);
    return claimsOf(c);
  },
  async ek_ask(c) {
    const { state, user, pid, sent } = await changing(c, 'send_nt');
    const order = orderWith(changeOrders(state, pid), sent.id);
    Object.assign(order, { mgr: 'ask', approval: { ask_by: user.name, at: stamp() } });
    log(c, `ek:${order.id}`, 'ask');
    const asked = tellManagement(c, {
      title: ['Ek iş onay bekliyor', 'Nachtrag wartet auf Freigabe', 'Change order to approve'],
      ...about(order, pid),
    });
    return { ...claimsOf(c), asked };
  },
  async ek_ok(c) {
    const { state, user, pid, sent } = await changing(c, 'nt_ok');
    const order = orderWith(changeOrders(state, pid), sent.id);
    // One of them has answered for all.
    takeBack(state, about(order, pid).of);
    const asker = state.users.filter(each => each !== user && isNamed(each, order.approval.ask_by));
    notify(state, asker, {
      type: 'other',
      title: sent.ok
        ? ['Ek iş onaylandı', 'Nachtrag freigegeben', 'Change order approved']
        : ['Ek iş düzeltilecek', 'Nachtrag zu überarbeiten', 'Change order to be revised'],
      pid,
      ...about(order, pid),
    });
    const approval = { by: user.name, at: stamp(), note: sent.note };
    Object.assign(order, { mgr: sent.ok ? 'ok' : 'fix', approval });
    log(c, `ek:${order.id}`, sent.ok ? 'ok' : 'fix', sent.note);
    return claimsOf(c);
  },
  ek_parts: c => ({
    parts: unitsOf(c.var.state.steel(projectId(c))).map(({ kind, record, kg }) => ({
      k: `${kind}:${record.id}`,
      no: record.code ?? record.pos_no,
      name: record.name ?? record.description,
      kg: Math.round(kg * 10) / 10,
    })),
  }),
  async nt_status(c) {
    const { state, pid, sent } = await changing(c, 'nt_write');
    const { src, id, approved_eur, ...decision } = sent;
    const row =
      otherClaims(state, pid).find(each => each.src === src && String(each.id) === String(id)) ??
      refuse('Bulunamadı.', 404);
    Object.assign(row, { ...decision, approved: approvedIn(approved_eur, decision.status, row.amount) });
    log(c, `${src}:${id}`, `is_${decision.status}`);
    return claimsOf(c);
  },
  paper,
};

const reports: Actions = {
  async nt_delete(c) {
    const { state, pid, sent } = await changing(c, 'nt_write');
    const all = otherClaims(state, pid);
    remove(all, all.find(({ id }) => id === sent.id) ?? refuse('Bulunamadı.', 404));
    return { ok: true };
  },
  nt_view(c) {
    const row = otherClaims(c.var.state, readable(c)).find(({ id }) => id === c.req.query('id'));
    return row?.html ? foreignPage(c, row.html) : paper(c, `nr:${row?.id}`);
  },
};

export const pages: Pages = { '/api/claims.php': claims, '/reports.php': reports, '/project_reports.php': papers };
