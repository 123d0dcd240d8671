import type { Context } from 'hono';
import type { RiskRegister, RiskSuggestion } from '@/features/risks/records';
import { today } from '../days';
import { addMeeting, meetings } from '../meetings/meetings';
import { pageId, readersOf } from '../menus';
import { tell } from '../notifications/deeds';
import { notify, takeBack } from '../notifications/notifications';
import { gapsOf } from '../people/certGaps';
import { filesOf } from '../projects/office';
import { isOver, needRunning } from '../projects/over';
import { progressOf } from '../projects/progress';
import { isManager } from '../projects/projectList';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import { addRoom } from '../setup/record';
import type { State } from '../state';
import { store } from '../store';
import { tasks } from '../tasks/tasks';
import { isNamed } from '../users/names';
import { date as day, englishDays, germanDays, say, type Words } from '../words';
import { addRisk, changeRisk, levelOf, risks, type StoredRisk, scoreOf } from './risks';

type Template = [key: string, cat: string, prob: number, impact: number, title: Words, measure: Words];

const TEMPLATES: Template[] = [
  [
    ...(['wind', 'weather', 3, 4] as const),
    ['Rüzgâr montajı durdurur', 'Wind hält die Montage auf', 'Wind stops the erection'],
    [
      'Kaldırma sınırını ve yedek işi belirle.',
      'Grenzwert und Ersatzarbeit festlegen.',
      'Set the limit and work to do instead.',
    ],
  ],
  [
    ...(['anchors', 'plan', 3, 5] as const),
    ['Ankrajlar yerinde değil', 'Anker sitzen nicht an der richtigen Stelle', 'Anchors are off their place'],
    ['Sevkiyattan önce ölç.', 'Vor dem Versand aufmessen.', 'Survey them before shipping.'],
  ],
  [
    ...(['price', 'cost', 2, 4] as const),
    ['Çelik fiyatı artar', 'Der Stahlpreis steigt', 'The price of steel rises'],
    ['Fiyatı siparişle sabitle.', 'Preis mit dem Abruf festschreiben.', 'Fix the price with the order.'],
  ],
];

const dismissed = store((_, __: number) => new Set<string>());

/** What the project's records give cause to think about. */
function suggestionsOf(c: Context<Env>, pid: number): RiskSuggestion[] {
  const { state, user } = c.var;
  const { slip } = progressOf(state, pid);
  const gaps = gapsOf(state, pid, user.lang).filter(({ kind }) => kind !== 'soon');
  const found: (false | Omit<RiskSuggestion, 'score'>)[] = [
    slip > 0 && {
      key: 'slip',
      cat: 'plan',
      prob: 4,
      impact: 4,
      link_href: `/lookahead.php?pid=${pid}`,
      title: say(user.lang, [
        `Proje ${slip} gün geride`,
        `Das Projekt liegt ${germanDays(slip)} zurück`,
        `The project is ${englishDays(slip)} behind`,
      ]),
      link_label: say(user.lang, ['Önümüzdeki haftalar', 'Vorschau', 'Look-ahead']),
    },
    gaps.length > 0 && {
      key: 'certs',
      cat: 'hse',
      prob: 3,
      impact: 4,
      link_href: `/certs.php?pid=${pid}`,
      title: say(user.lang, [
        `Eksik sertifika: ${gaps.length}`,
        `Fehlende Nachweise: ${gaps.length}`,
        `Certificates missing: ${gaps.length}`,
      ]),
      link_label: say(user.lang, ['Sertifikalar', 'Nachweise', 'Certificates']),
    },
  ];
  return found.flatMap(each =>
    each && !dismissed(state, pid).has(each.key) ? [{ ...each, score: scoreOf(each) }] : [],
  );
}

/** The decision or note of a meeting that a risk is made from. */
function noteIn(state: State, pid: number, id: number) {
  const found = meetings(state, pid).flatMap(meeting => meeting.entries.map(entry => ({ entry, meeting })));
  return found.find(({ entry }) => entry.id === id);
}

/** What is to be done about a risk, also by the meetings that were held about it. */
export function tasksOf(state: State, pid: number, { id }: StoredRisk) {
  const held = meetings(state, pid).flatMap(meeting => (meeting.risk === id ? meeting.id : []));
  return tasks(state)
    .filter(task => task.pid === pid && (task.risk === id || held.includes(task.meeting_id)))
    .map(({ id, no, title, who, due, status }) => ({
      id,
      no,
      title,
      due,
      status,
      who: state.users.find(user => user.id === who)?.name,
    }));
}

function registerOf(c: Context<Env>, more: Partial<RiskRegister> = {}): RiskRegister {
  const { state, user } = c.var;
  const pid = pageId(c, 'risks') || refuse('Proje bulunamadı', 404);
  const all = risks(state, pid);
  const manager = filesOf(state).find(({ entry }) => entry.id === pid)?.pm_name;
  const item = noteIn(state, pid, Number(c.req.query('from_item')));
  return {
    rows: all.map(risk => {
      const given = tasksOf(state, pid, risk);
      const isOpen = risk.status !== 'closed';
      return {
        ...risk,
        score: scoreOf(risk),
        level: levelOf(risk),
        tasks: given,
        owner: state.users.find(({ id }) => id === risk.owner_id)?.name,
        review_late: isOpen && !!risk.review_on && risk.review_on < today(),
        link_href: risk.link_kind === 'meeting' ? `/meetings.php?pid=${pid}#/toplantilar/${risk.link_id}` : '',
        can_close: isOpen && (given.length ? given.every(({ status }) => status === 'done') : risk.status === 'watch'),
      };
    }),
    suggestions: suggestionsOf(c, pid),
    templates: TEMPLATES.map(([key, , prob, impact, title, measure]) => ({
      key,
      prob,
      impact,
      title: say(user.lang, title),
      measure: say(user.lang, measure),
      added: all.some(({ template }) => template === key),
    })),
    users: readersOf(state, pid, 'risks').map(({ id, name }) => ({ id, name })),
    pm_ids: state.users.filter(each => isNamed(each, manager)).map(({ id }) => id),
    me: user.id,
    can: isManager(user, 'meetings') && !isOver(state, pid),
    ...(item && { from_item: { id: item.entry.id, text: item.entry.text, meeting: item.meeting.no } }),
    ...more,
  };
}

/** Answers a change, and says whether a risk has become red by it. */
const change = (apply: (c: Context<Env>, all: StoredRisk[]) => Promise<unknown>) => async (c: Context<Env>) => {
  if (!isManager(c.var.user, 'meetings')) refuse('Bu işlem için yetkiniz yok.', 403);
  needRunning(c.var.state, projectId(c));
  const all = risks(c.var.state, projectId(c));
  const red = () => all.filter(risk => levelOf(risk) === 'red' && risk.status !== 'closed').length;
  const before = red();
  const more = await apply(c, all);
  return registerOf(c, { ...(more as Partial<RiskRegister>), turned_red: red() > before });
};

type SaveBody = Omit<StoredRisk, 'cat' | 'no'> & { category: string; meeting_item_id?: number };

const riskWith = (all: StoredRisk[], id: number) => all.find(risk => risk.id === id) ?? refuse('Bulunamadı.', 404);

const noticeOf = (c: Context<Env>, { id }: StoredRisk) => `risk ${projectId(c)} ${id}`;

/** Whoever answers for a risk hears of it; it is nobody else's any more. */
function tellOwner(c: Context<Env>, risk: StoredRisk) {
  const { state, user } = c.var;
  const pid = projectId(c);
  takeBack(state, noticeOf(c, risk));
  tell(state, {
    by: user.name,
    people: [risk.owner_id],
    type: 'task',
    title: ['Bir riskten siz sorumlusunuz', 'Sie sind für ein Risiko verantwortlich', 'You are in charge of a risk'],
    body: risk.title,
    pid,
    route: `/risks.php?pid=${pid}`,
    of: noticeOf(c, risk),
  });
}

/** One that is closed asks nobody any more, until it is opened again. */
function update(c: Context<Env>, risk: StoredRisk, fields: Partial<StoredRisk>) {
  const { owner_id, status } = risk;
  changeRisk(risk, fields);
  if (risk.status === 'closed') takeBack(c.var.state, noticeOf(c, risk));
  else if (risk.owner_id !== owner_id || status === 'closed') tellOwner(c, risk);
}

addRoom({ done: { risks: (state, pid) => risks(state, pid).length > 0 } });

export const pages: Pages = {
  '/api/risks.php': {
    get: c => registerOf(c),
    save: change(async (c, all) => {
      const { id, category: cat, meeting_item_id, ...form } = await c.req.json<SaveBody>();
      const { state, user } = c.var;
      const pid = projectId(c);
      const known = id ? riskWith(all, id) : undefined;
      if (known) return update(c, known, { ...form, cat });
      const { meeting } = noteIn(state, pid, meeting_item_id ?? 0) ?? {};
      const link = meeting && { link_kind: 'meeting', link_id: meeting.id, link_label: meeting.no };
      tellOwner(c, addRisk(state, user, pid, { ...form, ...link, cat }));
    }),
    delete: change(async (c, all) => {
      const { id } = await c.req.json<{ id: number }>();
      const [risk] = all.splice(all.indexOf(riskWith(all, id)), 1);
      if (risk) takeBack(c.var.state, noticeOf(c, risk));
    }),
    status: change(async (c, all) => {
      const { id, status } = await c.req.json<Pick<StoredRisk, 'id' | 'status'>>();
      update(c, riskWith(all, id), { status });
    }),
    sg_dismiss: change(async c => {
      dismissed(c.var.state, projectId(c)).add((await c.req.json<{ key: string }>()).key);
    }),
    sg_accept: change(async c => {
      const pid = projectId(c);
      const { key, ...form } = await c.req.json<{ key: string; prob: number; impact: number }>();
      const found = suggestionsOf(c, pid).find(each => each.key === key) ?? refuse('Bulunamadı.', 404);
      const risk = { ...form, title: found.title, cat: found.cat, source: 'auto' };
      tellOwner(c, addRisk(c.var.state, c.var.user, pid, risk));
      dismissed(c.var.state, pid).add(key);
    }),
    tpl_add: change(async c => {
      const { state, user } = c.var;
      const { items } = await c.req.json<{ items: { key: string; prob: number; impact: number }[] }>();
      for (const { key, prob, impact } of items) {
        const [, cat = 'other', , , title, measure] = TEMPLATES.find(each => each[0] === key) ?? [];
        if (!title || !measure) refuse('Bulunamadı.', 404);
        const texts = { title: say(user.lang, title as Words), measure: say(user.lang, measure as Words) };
        addRisk(state, user, projectId(c), { ...texts, cat, prob, impact, template: key, source: 'template' });
      }
      return { added: items.length };
    }),
    meet: change(async (c, all) => {
      const { state, user } = c.var;
      const pid = projectId(c);
      const { id, date, time, people } = await c.req.json<{
        id: number;
        date: string;
        time: string;
        people: number[];
      }>();
      const { no, title } = riskWith(all, id);
      const meeting = addMeeting(state, user, pid, { kind: 'coord', date, time, people, risk: id });
      const asked = state.users.filter(each => each !== user && people.includes(each.id));
      const about = (lang: string) => `${no} · ${title} · ${day(lang, date)} ${time}`;
      notify(state, asked, {
        type: 'other',
        title: ['Risk toplantısı', 'Besprechung zu einem Risiko', 'Meeting about a risk'],
        body: [about('tr'), about('de'), about('en')],
        pid,
        route: `/meetings.php?pid=${pid}#/toplantilar/${meeting.id}`,
      });
      return { meeting_no: meeting.no, meeting_id: meeting.id };
    }),
  },
};
