import type { Context } from 'hono';
import type { MeetingFile } from '@/features/tasks/base/records';
import { stamp, today } from '../days';
import { notify, takeBack } from '../notifications/notifications';
import { keepPhotos } from '../photoBrowser/uploads';
import { isManager } from '../projects/projectList';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import { nextId, store } from '../store';
import type { Task } from '../tasks/records';
import { leads, membersOf } from '../tasks/server';
import { addTask, removeTask, tasks } from '../tasks/tasks';
import { uploadOf } from '../uploads';
import { date, speech, type Words } from '../words';
import { boot, TASKS_FROM } from './boot';
import { addMeeting, meetings, moveMeeting, pinned } from './meetings';
import { printed } from './printed';
import type { Entry, Meeting } from './records';
import { topics, topicsIn } from './topics';

/** What was attached to the minutes, by its id. */
const attached = store(() => new Map<string, MeetingFile>());

/** Minutes that went out: to how many, and in which language. */
export const mails = store((): { meeting: string; to: number; lang: string }[] => []);

const NO_RIGHT = 'Bu işlem için yetkiniz yok.';
const GONE = 'Bulunamadı.';

type Body = Record<string, unknown>;

/** A change by somebody who may make it; the reply is everything, with what it adds. */
const change =
  <B extends Body>(does: (c: Context<Env>, body: B, pid: number) => unknown, mayDo = leads) =>
  async (c: Context<Env>) => {
    const pid = projectId(c);
    if (!mayDo(c)) refuse(NO_RIGHT, 403);
    const added = does(c, await c.req.json<B>(), pid);
    return Object.assign(boot(c), added);
  };

const meetingWith = (c: Context<Env>, id: unknown) =>
  meetings(c.var.state, projectId(c)).find(each => each.id === Number(id)) ?? refuse(GONE, 404);

/** The list in which an entry stands, and its place there. */
function placeOf(c: Context<Env>, id: unknown): [Entry[], number] {
  const { state } = c.var;
  const pid = projectId(c);
  const lists = [pinned(state, pid), ...meetings(state, pid).map(({ entries }) => entries)];
  for (const list of lists) {
    const place = list.findIndex(entry => entry.id === Number(id));
    if (place >= 0) return [list, place];
  }
  return refuse(GONE, 404);
}

type Form = Pick<Meeting, 'kind' | 'date' | 'time' | 'teams' | 'people' | 'guests'> & { held_by_id?: number };

const formOf = ({ held_by_id, ...form }: Partial<Form>) => ({ ...form, ...(held_by_id && { held_by: held_by_id }) });

/** Each finds only what he has heard last of a meeting. */
const noticeOf = (pid: number, { id }: Meeting, user: number) => `meeting ${pid} ${id} ${user}`;

const tellPeople = (c: Context<Env>, meeting: Meeting, people: number[], title: Words) => {
  const { id, no, date: day, time } = meeting;
  const { state, user } = c.var;
  const pid = projectId(c);
  const when = (lang: string) => `${no} · ${date(lang, day)} ${time}`;
  const told = state.users.filter(each => each !== user && people.includes(each.id));
  // One that is off leaves its number to the next: that it is off is read beside the news of that.
  const isOff = !meetings(state, pid).some(each => each.id === id);
  for (const each of told) {
    const of = noticeOf(pid, meeting, each.id);
    takeBack(state, of);
    notify(state, [each], {
      type: 'other',
      title,
      body: [when('tr'), when('de'), when('en')],
      pid,
      route: `/meetings.php?pid=${pid}#/toplantilar/${id}`,
      of: isOff ? undefined : of,
    });
  }
};

/** Tells those who are to come, but for a meeting that is entered afterwards. */
export function invite(c: Context<Env>, meeting: Meeting, people = meeting.people) {
  if (meeting.date >= today()) tellPeople(c, meeting, people, ['Yeni toplantı', 'Neue Besprechung', 'New meeting']);
}

/** Whoever is new or left out hears so, the others only of another day or time. */
export function move(c: Context<Env>, meeting: Meeting, to: Parameters<typeof moveMeeting>[3]) {
  const before = { ...meeting };
  moveMeeting(c.var.state, projectId(c), meeting, to);
  const { people, date: day, time } = meeting;
  const wasAsked = (id: number) => before.people.includes(id);
  const isAsked = (id: number) => people.includes(id);
  invite(
    c,
    meeting,
    people.filter(id => !wasAsked(id)),
  );
  if (before.date < today() && day < today()) return;
  tellPeople(
    c,
    before,
    before.people.filter(id => !isAsked(id)),
    [
      'Bu toplantıya katılmanız gerekmiyor',
      'Sie müssen nicht zur Besprechung kommen',
      'You needn’t come to this meeting',
    ],
  );
  if (before.date === day && before.time === time) return;
  const title: Words = ['Toplantının zamanı değişti', 'Besprechung verlegt', 'Meeting moved'];
  tellPeople(c, meeting, people.filter(wasAsked), title);
}

type NewItem = Pick<Entry, 'topic' | 'text' | 'table'> & {
  kind: 'task' | Entry['kind'];
  meeting_id: number;
  pin?: boolean;
  files?: string[];
  risk_id?: number;
} & Pick<Task, 'due' | 'reminder'> & { who_id: number };

function addItem(c: Context<Env>, item: NewItem, pid: number) {
  const { state, user } = c.var;
  const { kind, meeting_id, topic, text, due, reminder, who_id } = item;
  const files = (item.files ?? []).flatMap(id => attached(state).get(id) ?? []);
  const table = item.table ?? [];
  const meeting = meeting_id ? meetingWith(c, meeting_id) : null;
  if (meeting?.closed) refuse(NO_RIGHT, 409);
  if (kind === 'task') {
    const task = addTask(state, user, { pid, title: text, who: who_id, due, meeting_id, topic });
    Object.assign(task, { reminder, table, files, late_in: due < today(), risk: item.risk_id });
    return;
  }
  const list = meeting?.entries ?? pinned(state, pid);
  const all = [pinned(state, pid), ...meetings(state, pid).map(({ entries }) => entries)].flat();
  const id = nextId(all);
  list.push({ id, kind, topic, text, table, files, pin: !!item.pin, by: user.name, at: stamp() });
}

export const pages: Pages = {
  '/meetings_print.php': printed,
  '/api/meetings.php': {
    boot,
    meeting_create: change<Form>((c, form, pid) => {
      const { state, user } = c.var;
      const last = meetings(state, pid).at(-1);
      const meeting = addMeeting(state, user, pid, { people: last?.people ?? [user.id], ...formOf(form) } as Form);
      invite(c, meeting);
      return { id: meeting.id };
    }),
    meeting_update: change<Form & { id: number }>((c, { id, ...form }) => {
      move(c, meetingWith(c, id), formOf(form) as Form);
    }),
    meeting_close: change<{ id: number; lang: string }>((c, { id, lang }) => {
      const { state, user } = c.var;
      const meeting = meetingWith(c, id);
      const { people, guests, no } = meeting;
      const invited = [...state.users.filter(each => people.includes(each.id)), ...guests];
      const unreached = invited.filter(({ email }) => !email).map(({ name }) => name);
      const sent = invited.length - unreached.length;
      Object.assign(meeting, { closed: true, sent: sent ? { at: stamp(), by: user.name, lang } : undefined });
      mails(state).push({ meeting: no, to: sent, lang });
      const { say } = speech(user.lang);
      const names = unreached.join(', ');
      return {
        sent,
        mail_error: names && say(`E-posta adresi yok: ${names}`, `Ohne E-Mail-Adresse: ${names}`, `No email: ${names}`),
      };
    }),
    meeting_reopen: change<{ id: number }>((c, { id }) => {
      Object.assign(meetingWith(c, id), { closed: false, sent: undefined });
    }),
    meeting_delete: change<{ id: number }>((c, { id }, pid) => {
      const all = meetings(c.var.state, pid);
      const meeting = meetingWith(c, id);
      all.splice(all.indexOf(meeting), 1);
      takeBack(c.var.state, ...meeting.people.map(id => noticeOf(pid, meeting, id)));
      if (meeting.date < today() || meeting.closed) return;
      tellPeople(c, meeting, meeting.people, ['Toplantı iptal edildi', 'Besprechung abgesagt', 'Meeting cancelled']);
    }),
    item_add: change<NewItem>(addItem),
    item_update: change<Partial<Entry>>((c, { id, ...fields }) => {
      const [list, place] = placeOf(c, id);
      Object.assign(list[place] as Entry, fields, 'table' in fields && { table: fields.table ?? [] });
    }),
    item_delete: change<{ id: number }>((c, { id }, pid) => {
      const { state } = c.var;
      const task = tasks(state).find(each => each.id === String(id - TASKS_FROM) && each.pid === pid);
      if (task) removeTask(state, task);
      else {
        const [list, place] = placeOf(c, id);
        list.splice(place, 1);
      }
    }),
    topic_save: change<{ code: string; name: string; color: string }>(
      (c, { code, name, color }, pid) => {
        const all = topics(c.var.state, pid);
        const topic = all.find(each => each.code === code);
        if (code && !topic) refuse(GONE, 404);
        if (topic) Object.assign(topic, { color }, name !== topicNow(c, pid, code) && { name });
        else all.push({ code: `t${Date.now().toString(36)}${all.length}`, name, color });
      },
      c => isManager(c.var.user, 'meetings'),
    ),
    topic_move: change<{ code: string; dir: 'up' | 'down' }>(
      (c, { code, dir }, pid) => {
        const all = topics(c.var.state, pid);
        const from = all.findIndex(each => each.code === code);
        all.splice(Math.max(0, from + (dir === 'up' ? -1 : 1)), 0, ...all.splice(from, 1));
      },
      c => isManager(c.var.user, 'meetings'),
    ),
    topic_delete: change<{ code: string }>(
      (c, { code }, pid) => {
        const all = topics(c.var.state, pid);
        all.splice(0, all.length, ...all.filter(each => each.code !== code));
      },
      c => isManager(c.var.user, 'meetings'),
    ),
    async finish_project(c) {
      const pid = projectId(c);
      if (!isManager(c.var.user, 'meetings')) refuse(NO_RIGHT, 403);
      return { sent: membersOf(c.var.state, pid).length, mail_error: '' };
    },
    async upload(c) {
      const { state } = c.var;
      if (!leads(c)) refuse(NO_RIGHT, 403);
      const keep = String((await c.req.formData()).get('keep') ?? '30');
      const ids = await keepPhotos(c);
      const files = ids.map((id): MeetingFile => {
        const { name = '', size = 0 } = uploadOf(state, id) ?? {};
        return { id, name, size, keep };
      });
      for (const file of files) attached(state).set(file.id, file);
      return { files };
    },
  },
};

const topicNow = (c: Context<Env>, pid: number, code: string) =>
  topicsIn(c.var.state, pid, c.var.user.lang).find(topic => topic.code === code)?.name;
