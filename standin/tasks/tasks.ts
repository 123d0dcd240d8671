import { stamp, today } from '../days';
import { notify } from '../notifications/notifications';
import type { Account, State } from '../state';
import { store } from '../store';
import type { Task } from './records';
import { sampleTasks } from './sample';

// tasks(state)                          those of all projects, in the order they were given
// openTasks(state, pid)                 what is still to be done in a project
// tasksOf(state, user)                  what he still has to do, the most urgent first
// isLate(task)
// addTask(state, by, { pid, title, who, … })    numbers it, and tells whom it is for
// tellOwner(state, by, task)            tells him again, when it was somebody else's before

export const tasks = store((): Task[] => sampleTasks());

const byDate = (a: Task, b: Task) => ((a.due || '9') < (b.due || '9') ? -1 : 1);

export const openTasks = (state: State, pid: number) =>
  tasks(state).filter(task => task.pid === pid && task.status !== 'done');

export const tasksOf = (state: State, { id, projects }: Account) =>
  projects
    .flatMap(pid => openTasks(state, pid))
    .filter(({ who }) => who === id)
    .sort(byDate);

export const isLate = ({ status, due }: Task) => status !== 'done' && !!due && due < today();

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

/** Whoever answers for a task hears of it, unless he has given it to himself. */
export function tellOwner(state: State, by: Account, { pid, title, who, id }: Task) {
  notify(
    state,
    state.users.filter(user => user.id === who && user.id !== by.id),
    {
      type: 'task',
      title: ['Yeni görev', 'Neue Aufgabe', 'New task'],
      body: title,
      pid,
      route: `/meetings.php?pid=${pid}&task=${id}`,
    },
  );
}
