import type { Context } from 'hono';
import { addNotice, inWords } from '../claims/notices';
import { clientOf } from '../customers/customers';
import { addDays, stamp, today } from '../days';
import { type Trade, tradeIn, trades } from '../people/records';
import { photos } from '../photoBrowser/photos';
import { keepPhotos } from '../photoBrowser/uploads';
import { type Actions, type Env, type Pages, projectId, refuse } from '../protocol';
import { readFigure } from '../words';
import { addNote, entryOf, noteWith, photoFacts } from './diary';
import { printed } from './printed';
import { sampleReports } from './sample';
import { LANGS, photoId, rightsIn, serviceWeather, weekReply } from './week';

/** The project of a change, and what is sent. */
async function changing(c: Context<Env>, may: 'can_write' | 'can_hind' | 'any' = 'can_write') {
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  if (may !== 'any' && !rightsIn(c.var, pid)[may]) refuse('Bu işlem için yetkiniz yok.', 403);
  return { pid, ...c.var, sent: await c.req.json() };
}

/** A note that the user may change: his own, unless he leads the project. */
async function noteOf(c: Context<Env>, isTranslation = false) {
  const { pid, state, sent } = await changing(c, isTranslation ? 'can_write' : 'any');
  const note = noteWith(state, pid, sent.id) ?? refuse('Bulunamadı.', 404);
  const shown = weekReply(c).days.flatMap(({ notes, expl }) => [...notes, ...expl]);
  if (!isTranslation && shown.find(({ id }) => id === note.id)?.can_del === false)
    refuse('Bu işlem için yetkiniz yok.', 403);
  return { pid, state, note, sent };
}

function checkTime(...times: string[]) {
  if (times.some(time => time && !/^([01]\d|2[0-3]):[0-5]\d$/.test(time))) refuse('Saat 14:30 biçiminde olmalı.');
}

/** A figure as people type it, or none. */
function figure(lang: string | undefined, text: string) {
  const value = readFigure(lang, text);
  if (Number.isNaN(value)) refuse('Geçerli bir sayı yazın.');
  return text === '' ? null : value;
}

async function photoOf(c: Context<Env>) {
  const { pid, state, sent } = await changing(c);
  const all = photos(state, pid);
  const photo = all.find(({ k, s }) => s === 'diary' && photoId(k) === sent.id) ?? refuse('Bulunamadı.', 404);
  return { pid, state, sent, all, photo };
}

const diaryActions: Actions = {
  week(c) {
    const { wx, trades: areAsked } = c.req.query();
    if (areAsked) return { trades: Object.fromEntries(trades(c.var.state).map(key => [key, namesOf(key)])) };
    return { ...weekReply(c), ...(wx && { wx: serviceWeather(c) }) };
  },
  parts(c) {
    const { groups, positions } = c.var.state.steel(projectId(c));
    return {
      parts: [
        ...groups.map(({ code: p, name: d }) => ({ p, d })),
        ...positions.map(({ pos_no: p, description: d }) => ({ p, d })),
      ],
    };
  },
  async day_set(c) {
    const { pid, state, sent } = await changing(c);
    const { day, work_print, extra } = sent;
    const entry = entryOf(state, pid, day);
    if (work_print !== undefined) entry.work_print = !!work_print;
    if (extra) entry.extra = extra;
    return weekReply(c);
  },
  async wx_set(c) {
    const { pid, state, user, sent } = await changing(c);
    const slots = sent.slots.map(({ s, c: degrees, w, p }: Record<string, string>, i: number) => ({
      t: ['07:00', '12:00', '16:00'][i],
      s,
      c: figure(user.lang, degrees ?? ''),
      w: figure(user.lang, w ?? ''),
      p: figure('en', p ?? ''),
    }));
    entryOf(state, pid, sent.day).slots = slots;
    return weekReply(c);
  },
  async wx_reset(c) {
    const { pid, state, sent } = await changing(c);
    entryOf(state, pid, sent.day).slots = undefined;
    return weekReply(c);
  },
  async note_add(c) {
    const { pid, state, user, sent } = await changing(c);
    const { day, internal, ...form } = sent;
    checkTime(sent.ev_time);
    const tr = Object.fromEntries(LANGS.flatMap(code => (sent[`tr_${code}`] ? [[code, sent[`tr_${code}`]]] : [])));
    const { kind, body, src, ev_time } = form;
    addNote(state, user, pid, day, { kind, body, src, ev_time, internal: !!internal, tr });
    return weekReply(c);
  },
  async note_edit(c) {
    const { note, sent } = await noteOf(c);
    const { body, internal, ev_time } = sent;
    checkTime(ev_time);
    const at = ev_time || (note.wrote ?? '').slice(11);
    Object.assign(note, { body, internal: !!internal, at, ev: !!ev_time, edited: true });
    return weekReply(c);
  },
  async note_tr(c) {
    const { note, sent } = await noteOf(c, true);
    for (const code of LANGS) if (code in sent) note.tr[code] = sent[code];
    return weekReply(c);
  },
  async note_del(c) {
    const { pid, state, note } = await noteOf(c);
    for (const date of weekReply(c).days.map(each => each.date)) {
      const entry = entryOf(state, pid, date);
      entry.notes = entry.notes.filter(each => each !== note);
    }
    return weekReply(c);
  },
  async upload(c) {
    const { state, user } = c.var;
    const pid = projectId(c) || refuse('Proje bulunamadı', 404);
    if (!rightsIn(c.var, pid).can_hind) refuse('Bu işlem için yetkiniz yok.', 403);
    const form = await c.req.formData();
    const text = (name: string) => String(form.get(name) ?? '');
    const keys = await keepPhotos(c);
    const row = { at: stamp(), by: user.name, s: 'diary', a: 'site', d: text('day'), c: text('caption') } as const;
    photos(state, pid).unshift(...keys.map(k => ({ k, ...row })));
    const facts = { part: text('part'), pdf: text('in_pdf') === '1', ev: text('ev_time') };
    for (const key of keys) photoFacts(state, pid).set(key, facts);
    return { ...weekReply(c), ids: keys.map(photoId) };
  },
  async photo_set(c) {
    const { pid, state, sent, photo } = await photoOf(c);
    const { caption, pdf, part, ev_time, day } = sent;
    checkTime(ev_time);
    if (day > today()) refuse('Bu gün henüz gelmedi.');
    const isMoved = photo.d !== day;
    Object.assign(photo, { c: caption, d: day });
    photoFacts(state, pid).set(photo.k, { part, pdf: !!pdf, ev: ev_time });
    return { ...weekReply(c), ...(isMoved && { moved: day }) };
  },
  async photo_del(c) {
    const { all, photo } = await photoOf(c);
    all.splice(all.indexOf(photo), 1);
    return weekReply(c);
  },
  async hind_add(c) {
    const { pid, state, user, sent } = await changing(c, 'can_hind');
    const { day, category, responsible, from, to, description, affected, letter, affected_l, photo_ids } = sent;
    checkTime(from, to);
    // Earlier than its start, the end is on the next day.
    const lastDay = to && (from && to < from ? addDays(day, 1) : day);
    const isOver = !!to && `${lastDay} ${to}` <= stamp();
    const notice = addNotice(state, user, pid, {
      date_from: day,
      category,
      responsible,
      description,
      affected,
      photo_ids,
      time_from: from,
      time_to: to,
      // Both stay: the words of whoever writes, and those for the client.
      ...(letter && {
        ...inWords(user.lang, description, affected),
        ...inWords(clientOf(state, pid)?.report_lang, letter, affected_l),
      }),
      date_to: lastDay,
      ...(isOver && { ended_on: lastDay, status: 'ended' as const }),
    });
    return { ...weekReply(c), no: notice.no };
  },
};

const namesOf = (key: Trade) => Object.fromEntries(LANGS.map(code => [code, tradeIn(code, key)]));

/** Reports from before there was a diary. */
function legacy(c: Context<Env>) {
  const report = sampleReports(projectId(c)).find(({ id }) => id === Number(c.req.query('id')));
  return printed(c, report?.monday ?? refuse('Bulunamadı.', 404));
}

export const pages: Pages = {
  '/api/diary.php': diaryActions,
  '/diary.php': c => printed(c),
  '/reports.php': { sr_view: legacy },
};
