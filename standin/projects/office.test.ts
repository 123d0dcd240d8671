import { api } from '@/core/server/client';
import type { ChatList } from '@/features/chat/inbox/records';
import type { NotificationPage } from '@/features/notifications/records';
import { loadPool } from '@/features/people/pool/requests';
import { post } from '@/features/projects/host';
import type { PurchaseBoot } from '@/features/purchasing/records';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { HALL, PLAIN } from '../sample/projects';
import { freshState } from '../state';
import { filesOf, updateMenus } from './office';
import { progressOf } from './progress';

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

test('what no longer runs is taken out by the management alone, and by nobody who may not open it', async () => {
  const { signIn } = standinInTest('de');
  await signIn('markus');
  const refused = [
    ['unarchive', 18, /Keine Berechtigung/],
    ['restore', 21, /nicht gefunden/],
  ] as const;
  for (const [action, id, why] of refused) await expect(post({ action, id })).rejects.toThrow(why);
  await signIn('selin');
  for (const [action, id] of refused) await post({ action, id });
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

test('of a project in the bin no list of all projects has anything left', async () => {
  const { state, signIn } = standinInTest('de');
  Object.assign(filesOf(state).find(({ entry }) => entry.id === HALL) ?? {}, { deleted: { at: '', by: '' } });
  updateMenus(state);
  await signIn('okan');
  const { rows } = await api<PurchaseBoot>('/api/buy.php?a=boot');
  const { people, requests } = await loadPool();
  const places = [...rows, ...people.flatMap(({ projects }) => projects)].flatMap(({ pid }) => pid || []);
  expect(places).not.toContain(HALL);
  expect([places.length > 0, requests]).toEqual([true, []]);
  const { total, chats } = await api<ChatList>('/api/app_inbox.php?a=chats');
  expect([total, chats.map(({ pid }) => pid)]).toEqual([0, expect.not.arrayContaining([HALL])]);
  const { items } = await api<NotificationPage>('/api/notify.php?a=list');
  expect(items.map(({ pid }) => pid)).not.toContain(HALL);
});

test('unfinished work is foreseen for no day that has passed, however far ahead of its plan; past its end it is behind', () => {
  const state = freshState();
  function endingIn(days: number) {
    const dates = { start_date: addDays(today(), -90), end_date: addDays(today(), days) };
    Object.assign(state.steel(PLAIN).stages[0] ?? {}, dates);
    return progressOf(state, PLAIN);
  }
  const { pct, plan, forecast } = endingIn(7);
  expect(pct).toBeGreaterThan(plan ?? 100);
  expect(forecast).toBe(today());
  const late = endingIn(-7);
  expect([late.plan, late.forecast > today()]).toEqual([100, true]);
});
