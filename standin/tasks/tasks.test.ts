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
  await change({ op: 'status', status: 'done' });
  await change({ op: 'status', status: 'done' });
  const told = (user: Account) =>
    notificationsOf(state, user).flatMap(({ type, body }) => (type === 'task' ? body : []));
  expect(told(markus)).toEqual(['Anker nachmessen', 'Anker nachmessen · Achse 4 fehlt noch']);
  expect(told(emre)).toEqual(['Anker nachmessen']);
});
