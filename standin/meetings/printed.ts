import type { Context } from 'hono';
import { reportTable } from '../../src/shared/report/reportBody';
import { daysBetween, today } from '../days';
import { docPage } from '../pages';
import { type Env, projectId } from '../protocol';
import { isLate, tasks } from '../tasks/tasks';
import { textIn } from '../texts/serverTexts';
import { fold, speech } from '../words';
import { type Meeting, meetings } from './meetings';

/** `/meetings_print.php`: the minutes of one meeting or of all, or the list of tasks, on paper. */
export function printed(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { id, list, st, quick, who, topic, mt, q = '', lang = user.lang } = c.req.query();
  const { date } = speech(lang);
  const text = (key: string) => textIn(lang, `meet.${key}`);
  const given = tasks(state).filter(task => task.pid === pid);
  const nameOf = (id: number) => state.users.find(user => user.id === id)?.name ?? '';
  const row = (task: (typeof given)[number]) => [
    `${task.no} ${task.title}`,
    nameOf(task.who),
    date(task.due),
    text(`st_${task.status}`),
  ];

  const minutes = (meeting: Meeting) => [
    { group: `${meeting.no} · ${text(`kind.${meeting.kind}`)} · ${date(meeting.date)}` },
    [
      `${text('participants')}: ${[...meeting.people.map(nameOf), ...meeting.guests.map(({ name }) => name)].join(', ')}`,
    ],
    ...meeting.entries.map(entry => [`${text(entry.kind)}: ${entry.text}`]),
    ...given.filter(task => task.meeting_id === meeting.id).map(row),
  ];
  const isListed = (task: (typeof given)[number]) =>
    (!st || (task.status === 'done') === (st === 'done')) &&
    (quick !== 'late' || isLate(task)) &&
    (quick !== 'week' || (task.status !== 'done' && Math.abs(daysBetween(today(), task.due) + 0.5) <= 2.5)) &&
    fold(`${task.no} ${task.title} ${nameOf(task.who)}`).includes(fold(q)) &&
    (!who || String(task.who) === who) &&
    (!topic || task.topic === topic) &&
    (!mt || String(task.meeting_id) === mt);
  const all = meetings(state, pid).filter(meeting => !id || meeting.id === Number(id));
  return docPage(c, {
    lang,
    title: text(list ? 'v_actions' : 'minutes'),
    sub: state.projects.find(project => project.id === pid)?.name,
    html: reportTable({
      columns: [{ head: text('task'), width: '46%' }, { head: text('who') }, { head: text('due') }, {}],
      rows: list ? given.filter(isListed).map(row) : all.flatMap(minutes),
    }),
  });
}
