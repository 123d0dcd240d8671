import { api } from '@/core/server/client';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { HALL } from '../sample/projects';
import type { Account } from '../state';
import { addTask } from './tasks';

test('whoever gave a task hears what is said of it, and once that it is done', async () => {
  const { state, signIn } = standinInTest('de');
  const [markus, emre] = ['markus', 'emre'].map(name => state.users.find(each => each.username === name)) as [
    Account,
    Account,
  ];
  const { id } = addTask(state, markus, { pid: HALL, title: 'Anker nachmessen', who: emre.id });
  await signIn('emre');
  const change = (op: object) => api(`/api/meetings.php?a=task&pid=${HALL}`, { id, ...op });
  await change({ op: 'update', text: 'Achse 4 fehlt noch' });
  const told = (user: Account) =>
    notificationsOf(state, user).flatMap(({ type, body }) => (type === 'task' ? body : []));
  expect(told(emre)).toEqual(['Anker nachmessen']);
  await change({ op: 'status', status: 'done' });
  await change({ op: 'status', status: 'done' });
  expect(told(markus)).toEqual(['Anker nachmessen', 'Anker nachmessen · Achse 4 fehlt noch']);
  expect(told(emre)).toEqual([]);
});

test('only its owner is led to a task, and nobody once it is gone', async () => {
  const { state, signIn } = standinInTest('de');
  const [markus, emre, jonas] = ['markus', 'emre', 'jonas'].map(name =>
    state.users.find(({ username }) => username === name),
  ) as [Account, Account, Account];
  const { id } = addTask(state, markus, { pid: HALL, title: 'Anker nachmessen', who: emre.id });
  const told = () =>
    [emre, jonas].map(user => notificationsOf(state, user).filter(({ body }) => body === 'Anker nachmessen').length);
  const change = (op: object) => api(`/api/meetings.php?a=task&pid=${HALL}`, { id, ...op });
  await signIn('emre');
  await change({ op: 'update', text: 'Achse 4 fehlt noch' });
  const heard = () => notificationsOf(state, markus).filter(({ body }) => body.includes('Achse 4'));
  expect(heard()).toHaveLength(1);
  await signIn('markus');
  expect(told()).toEqual([1, 0]);
  await change({ op: 'edit', who_id: jonas.id });
  expect(told()).toEqual([0, 1]);
  await change({ op: 'delete' });
  expect([...told(), ...heard()]).toEqual([0, 0]);
});
