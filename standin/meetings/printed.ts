import type { Context } from 'hono';
import { type Content, reportTable, written } from '@/shared/report/reportBody';
import { daysBetween, today } from '../days';
import { pageId } from '../menus';
import { docPage } from '../pages';
import type { Env } from '../protocol';
import { risks } from '../risks/risks';
import type { Task } from '../tasks/records';
import { isLate, seesAll, tasks } from '../tasks/tasks';
import { textIn } from '../texts/serverTexts';
import { fold, speech } from '../words';
import { meetings } from './meetings';
import type { Meeting } from './records';
import { topicsIn } from './topics';

/** A text as it was typed, line by line, with the table that was pasted to it. */
const withTable = (text: string, table: string[][] = []): Content => ({
  html:
    written(text).replaceAll('\n', '<br>') +
    (table.length ? reportTable({ columns: (table[0] ?? []).map(() => ({})), rows: table }) : ''),
});

/** `/meetings_print.php`: the minutes of one meeting or of all, or the list of tasks, on paper. */
export function printed(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = pageId(c, 'meetings');
  const { id, list, st, quick, who, topic, mt, q = '', lang = user.lang } = c.req.query();
  const { date } = speech(lang);
  const text = (key: string) => textIn(lang, `meet.${key}`);
  const given = tasks(state).filter(task => task.pid === pid);
  const nameOf = (id: number) => state.users.find(user => user.id === id)?.name ?? '';
  const row = (task: Task): Content[] => [
    withTable(`${task.no} ${task.title}`, task.table),
    nameOf(task.who),
    date(task.due),
    text(`st_${task.status}`),
  ];

  function minutes({ id, no, kind, date: day, time, held_by, people, guests, risk, entries }: Meeting) {
    const own = given.filter(task => task.meeting_id === id);
    const about = risks(state, pid).find(each => each.id === risk);
    const names = [...people.map(nameOf), ...guests.map(({ name }) => `${name} (${text('guest')})`)];
    const known = topicsIn(state, pid, lang);
    const codes = new Set(
      [...known, ...[...entries, ...own].map(each => ({ code: each.topic }))].map(each => each.code),
    );
    return [
      { group: [no, text(`kind.${kind}`), `${date(day)} ${time}`.trim()].join(' · ') },
      [`${text('held_by')}: ${nameOf(held_by)}`],
      ...(names.length ? [[`${text('participants')}: ${names.join(', ')}`]] : []),
      ...(about ? [[`${text('rb_title')}: ${about.no} ${about.title}`]] : []),
      ...[...codes].flatMap(code => {
        const said = entries.filter(entry => entry.topic === code);
        const rows = [
          ...said.map(entry => [withTable(`${text(entry.kind)}: ${entry.text}`, entry.table)]),
          ...own.filter(task => task.topic === code).map(row),
        ];
        const name = known.find(each => each.code === code)?.name ?? (code === 'risk' ? text('topic_risk') : code);
        return rows.length ? [{ group: name || '—' }, ...rows] : [];
      }),
    ];
  }

  const isListed = (task: Task) =>
    (seesAll(user) || task.who === user.id) &&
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
