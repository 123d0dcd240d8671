import { api } from '@/core/server/client';
import type { InternalObstruction } from '@/features/claims/internal/records';
import { days } from '../daily/days';
import { addDays, today } from '../days';
import { standinInTest } from '../inTests';
import { notificationsOf } from '../notifications/notifications';
import { revisions } from '../parts/revisions';
import { HALL } from '../sample/projects';
import { type Account, freshState } from '../state';
import { changeOrders, extraWork } from './changeOrders';
import { notices } from './notices';
import { otherClaims } from './otherClaims';

test('the change orders that revisions and days name are there', () => {
  const state = freshState();
  const known = changeOrders(state, HALL).map(({ no }) => no);
  const revised = revisions(state, HALL).flatMap(({ lines }) => lines.flatMap(line => line.nachtrag_ref ?? []));
  expect(known).toEqual(expect.arrayContaining(revised));
  const booked = days(state, HALL).flatMap(({ sub }) => sub || []);
  expect(extraWork(state, HALL).map(({ code }) => code)).toEqual(expect.arrayContaining(booked));
  expect([revised.length, booked.length]).not.toContain(0);
});

test('a letter says the same to everybody and on every day, but for amounts that somebody may not see', async () => {
  const server = standinInTest('de');
  const [letter] = notices(server.state, HALL).filter(({ no }) => no === 'BA-04');
  Object.assign(letter ?? {}, { notice_sent_on: '2029-12-23', delay_days: 2.25 });
  const paper = async (user: string) => {
    await server.signIn(user);
    return (await fetch(`/api/claims.php?a=paper&pid=${HALL}&of=letter-4`)).text();
  };
  const [full, trimmed] = [await paper('markus'), await paper('emre')];
  expect(full).toMatch(/23\.12\.2029[\s\S]*>2,25\b[\s\S]*6\.850,00 €/);
  expect(trimmed).toBe(full.replace('6.850,00 €', 'In dieser Kopie ausgeblendet'));
});

test('whoever only reports hindrances reads neither letters nor claims by their address', async () => {
  const server = standinInTest();
  Object.assign(otherClaims(server.state, HALL)[0] ?? {}, { html: '<p>4.200 €' });
  const papers = [
    '/api/claims.php?a=paper&of=letter-4',
    '/api/claims.php?a=paper&of=h-pdf',
    '/reports.php?action=nt_view&id=nr-1',
  ];
  for (const [user, status] of [
    ['emre', 200],
    ['mehmet', 403],
    ['petra', 403],
  ] as const) {
    await server.signIn(user);
    const replies = await Promise.all(papers.map(path => fetch(`${path}&pid=${HALL}`)));
    expect([user, ...replies.map(reply => reply.status)]).toEqual([user, status, status, status]);
  }
});

test('of change orders only what the client pays counts as approved', async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  const sums = async () => (await (await fetch(`/api/claims.php?a=get&pid=${HALL}`)).json()).nt_sum;
  expect(await sums()).toMatchObject({ approved_eur: 12_030 });
  Object.assign(changeOrders(server.state, HALL)[1] ?? {}, { status: 'rejected' });
  expect(await sums()).toMatchObject({ approved_eur: 2_380 });
});

test('the project lead hears of each hindrance and each wish for a change order', async () => {
  const { state, signIn } = standinInTest('de');
  const send = (action: string, body: object) => api(`/api/claims.php?a=${action}&pid=${HALL}`, body);
  await signIn('emre');
  await send('ek_req', { subject: 'Konsolen in Achse 4', note: '', photos: [] });
  await expect(send('hind_delete', { id: 4 })).rejects.toThrow();
  await send('hind_int_save', { date_from: today(), description: 'Kran steht', category: 'crane', responsible: 'us' });
  const [markus] = state.users.filter(({ username }) => username === 'markus') as [Account];
  expect(notificationsOf(state, markus).slice(0, 2)).toMatchObject([
    { title: 'Behinderung gemeldet', body: 'BA-05 · Kran steht' },
    { title: 'Nachtrag angefordert', body: 'NT-06 · Konsolen in Achse 4' },
  ]);
});

test('whoever has reported a hindrance ends it until the client gets a notice of it; a voided one is over', async () => {
  const { state, signIn } = standinInTest('de');
  await signIn('emre');
  const ask = (action: string, body?: object) =>
    api<{ rows: InternalObstruction[] }>(`/api/claims.php?a=${action}&pid=${HALL}`, body);
  await ask('hind_int_save', { date_from: today(), description: 'Kran steht', category: 'plans', responsible: 'ag' });
  const own = notices(state, HALL).at(-1);
  const canEnd = async () => (await ask('hind_int_list')).rows.find(({ id }) => id === own?.id)?.can_end;
  expect(await canEnd()).toBe(true);
  Object.assign(own ?? {}, { responsible: 'ag' });
  expect(await canEnd()).toBe(false);
  await expect(ask('hind_int_save', { id: own?.id, ended_on: today() })).rejects.toThrow();
  Object.assign(own ?? {}, { status: 'void' });
  expect(await canEnd()).toBeUndefined();
});

test('a hindrance whose end is only planned goes on', async () => {
  const { signIn } = standinInTest('de');
  await signIn('emre');
  const ask = (action: string, body?: object) =>
    api<{ rows: InternalObstruction[] }>(`/api/claims.php?a=${action}&pid=${HALL}`, body);
  const date_to = addDays(today(), 3);
  await ask('hind_int_save', { date_from: today(), date_to, description: 'Kran steht', responsible: 'ag' });
  expect((await ask('hind_int_list')).rows[0]).toMatchObject({ status: 'open', to: date_to, can_end: true });
});
