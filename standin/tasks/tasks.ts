import { stamp, today } from '../days';
import { tell } from '../notifications/deeds';
import { notify, takeBack } from '../notifications/notifications';
import type { Account, State } from '../state';
import { store } from '../store';
import { isNamed } from '../users/names';
import { hiddenFrom, mayWrite, seesRow } from '../users/rights';
import type { Words } from '../words';
import type { Task } from './records';
import { sampleTasks } from './sample';

// tasks(state)                          those of all projects, in the order they were given
// openTasks(state, pid)                 what is still to be done in a project
// tasksOf(state, user)                  what he still has to do, the most urgent first
// ownersIn(state, pid)                  who can be given something to do there
// isLate(task)
// addTask(state, by, { pid, title, who, … })    numbers it, and tells whom it is for
// removeTask(state, task)
// tellOwner(state, by, task)            tells him again, when it was somebody else's before
// tellOf(state, people, task, title, body)      each finds it in his own place
// tellPartner(state, by, task, title)   he and whoever gave it to him hear what the other does
// seesAll(user)                         he leads the meetings, and sees all that they have given people to do
// hrefOf(user, task)                    where he finds it
// tellLate(state, user)                 reminds him of what is late

export const tasks = store((): Task[] => sampleTasks());

const byDate = (a: Task, b: Task) => ((a.due || '9') < (b.due || '9') ? -1 : 1);

export const openTasks = (state: State, pid: number) =>
  tasks(state).filter(task => task.pid === pid && task.status !== 'done');

export const tasksOf = (state: State, { id, projects }: Account) =>
  projects
    .flatMap(pid => openTasks(state, pid))
    .filter(({ who }) => who === id)
    .sort(byDate);

/** Whom something can be given to do: he finds it with the meetings, or among his own tasks. */
export const ownersIn = (state: State, pid: number) =>
  state.users.filter(
    user =>
      !user.status && user.projects.includes(pid) && (seesRow(user, 'meetings') || !hiddenFrom(user).includes('tasks')),
  );

export const isLate = ({ status, due }: Task) => status !== 'done' && !!due && due < today();

export const seesAll = (user: Account) => mayWrite(user, 'meetings');

export const hrefOf = (user: Account, { pid, id }: Pick<Task, 'pid' | 'id'>) =>
  seesRow(user, 'meetings') ? `/meetings.php?pid=${pid}&task=${id}` : `/gorevlerim.php?task=${id}`;

/** With the day that it was due: a postponed one may be late again. */
const lateKey = ({ id, due }: Task) => `${id} ${due}`;

/** What the sample begins with is no news. */
const told = store(() => new Set(sampleTasks().filter(isLate).map(lateKey)));

/** Reminds him of what is late, once. */
export function tellLate(state: State, user: Account) {
  for (const task of tasksOf(state, user).filter(isLate)) {
    if (told(state).has(lateKey(task))) continue;
    told(state).add(lateKey(task));
    tell(state, {
      people: [user.id],
      type: 'task_due',
      title: ['Görev gecikti', 'Aufgabe ist überfällig', 'Task is overdue'],
      body: `${task.no} ${task.title}`,
      pid: task.pid,
      route: hrefOf(user, task),
      of: lateOf(task),
    });
  }
}

type NewTask = Pick<Task, 'pid' | 'title' | 'who'> & Partial<Pick<Task, 'desc' | 'due' | 'meeting_id' | 'topic'>>;

export function addTask(state: State, by: Account, form: NewTask) {
  const all = tasks(state);
  const last = Math.max(0, ...all.map(({ id }) => Number(id)));
  const task: Task = {
    desc: '',
    due: '',
    meeting_id: 0,
    topic: '',
    ...form,
    id: String(last + 1),
    no: `A-${last + 1}`,
    status: 'open',
    created_by: by.name,
    created_at: stamp(),
  };
  all.push(task);
  tellOwner(state, by, task);
  return task;
}

/** Nobody is led to what he no longer finds. */
export function removeTask(state: State, task: Task) {
  const all = tasks(state);
  all.splice(all.indexOf(task), 1);
  takeBack(state, noticeOf(task), lateOf(task), talkOf(task));
}

/** Whoever has done it is asked no more, and what was postponed isn't late. */
export function settle(state: State, task: Task) {
  if (task.status === 'done') takeBack(state, noticeOf(task));
  if (!isLate(task)) takeBack(state, lateOf(task));
}

/** What only its owner is told. */
const noticeOf = ({ id }: Task) => `task ${id}`;
const lateOf = ({ id }: Task) => `task ${id} late`;

/** What others hear of it, too. */
const talkOf = ({ id }: Task) => `task ${id} talk`;

/** Each finds the task in his own place. */
export function tellOf(state: State, people: Account[], task: Task, title: Words, body: string, of = talkOf(task)) {
  for (const user of people)
    notify(state, [user], { type: 'task', title, body, pid: task.pid, route: hrefOf(user, task), of });
}

/** Whoever answers for a task hears of it, unless he has given it to himself; it is nobody else's any more. */
export function tellOwner(state: State, by: Account, task: Task) {
  const owner = state.users.filter(({ id }) => id === task.who && id !== by.id);
  takeBack(state, noticeOf(task), lateOf(task));
  tellOf(state, owner, task, ['Yeni görev', 'Neue Aufgabe', 'New task'], task.title, noticeOf(task));
}

/** Of the one who does a task and the one who gave it, whoever hasn't just changed it. */
export function tellPartner(state: State, by: Account, task: Task, title: Words, more = '') {
  const both = state.users.filter(user => user.id === task.who || isNamed(user, task.created_by));
  const others = both.filter(user => user !== by);
  tellOf(state, others, task, title, [task.title, more].filter(Boolean).join(' · '));
}
