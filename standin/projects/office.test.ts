import { post } from '@/features/projects/host';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { HALL } from '../sample/projects';
import { filesOf } from './office';

const reason = { close_reason: 'Rest übernimmt der Bauherr' };

test('a project that is completed or opened twice remembers the first time', async () => {
  const { state, signIn } = standinInTest('de');
  await signIn('selin');
  const hall = filesOf(state).find(({ entry }) => entry.id === HALL);
  for (const _ of 'ab') await post({ action: 'complete', id: HALL, ...reason });
  expect(hall).toMatchObject({ before: 'montaj', entry: { completed: true, phase: 'tamamlandi' } });
  await expect(post({ action: 'update', id: HALL, name: 'Halle' })).rejects.toThrow(/Keine Berechtigung/);

  await post({ action: 'reopen', id: HALL });
  Object.assign(hall?.entry ?? {}, { phase: 'kaplama' });
  await post({ action: 'reopen', id: HALL });
  expect(hall?.entry).toMatchObject({ completed: false, phase: 'kaplama' });
});

test('whoever is named in the data of a project may open it, and hears of it once', async () => {
  const { state, signIn } = standinInTest('de');
  await signIn('selin');
  const tuncay = state.users.find(({ username }) => username === 'tuncay') as (typeof state.users)[0];
  expect(tuncay.projects).not.toContain(HALL);
  const before = notificationsOf(state, tuncay).length;
  for (const name of ['Halle', 'Halle 3']) {
    await post({ action: 'update', id: HALL, name, site_chief_name: tuncay.name });
  }
  expect(tuncay.projects).toContain(HALL);
  expect(notificationsOf(state, tuncay)).toHaveLength(before + 1);
});
