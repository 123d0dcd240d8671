import { post } from '@/features/projects/host';
import type { DiaryWeek } from '@/features/siteDiary/records';
import { addNotice, notices } from '../claims/notices';
import { addDays, mondayOf, today } from '../days';
import { standinInTest } from '../inTests';
import { packagesOf } from '../shipping/packages';
import type { Account } from '../state';
import { sum } from '../sum';
import { addNote } from './diary';

test('the client reads in his week what concerns him, and nothing that stays among us', async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  const { state } = server;
  const emre = state.users.find(({ username }) => username === 'emre') as Account;
  for (const responsible of ['ag', 'tavik'] as const) {
    addNotice(state, emre, 7, {
      date_from: today(),
      category: 'access',
      responsible,
      description: `Von ${responsible}`,
    });
  }
  const note = { kind: 'n', src: 'de', tr: {}, ev_time: '' } as const;
  addNote(state, emre, 7, today(), { ...note, body: 'Kran ist da', internal: false });
  addNote(state, emre, 7, today(), { ...note, body: 'Nur für uns', internal: true });
  const papers = ['/diary.php?pid=7', '/api/claims.php?a=paper&pid=7&of=h-pdf'].map(path =>
    fetch(path).then(reply => reply.text()),
  );
  const [week, list] = await Promise.all(papers);
  for (const paper of [week, list]) {
    expect(paper).toContain('Von ag');
    expect(paper).not.toContain('Von tavik');
  }
  expect(week).toContain('Kran ist da');
  expect(week).not.toContain('Nur für uns');
});

test('a hindrance that ends earlier than it began ended on the next day, or goes on until that hour', async () => {
  const server = standinInTest('de');
  await server.signIn('emre');
  const night = { category: 'access', responsible: 'ag', from: '22:00', to: '02:00', description: 'Gleis gesperrt' };
  const [before, tonight] = [addDays(today(), -3), today()];
  for (const day of [before, tonight]) {
    const body = JSON.stringify({ ...night, day, photo_ids: [] });
    await fetch('/api/diary.php?a=hind_add&pid=7', { method: 'POST', body });
  }
  expect(notices(server.state, 7).slice(-2)).toMatchObject([
    { ended_on: addDays(before, 1), status: 'ended' },
    { ended_on: '', date_to: addDays(tonight, 1), status: 'open' },
  ]);
});

test('all that has arrived stands in the diary, also what was erected on the same day; a part is erected once', async () => {
  const server = standinInTest('de');
  await server.signIn('emre');
  const week = (query = '') => fetch(`/api/diary.php?a=week&pid=7${query}`).then(reply => reply.json());
  const { weeks } = (await week()) as DiaryWeek;
  const all: DiaryWeek[] = await Promise.all(weeks.map(({ yr, kw }) => week(`&yr=${yr}&kw=${kw}`)));
  const first = weeks.at(-1)?.mon ?? '';
  const arrived = packagesOf(server.state, 7, 'de')
    .filter(({ received_at }) => received_at && received_at >= first)
    .flatMap(({ units, std }) => [...units, ...std]);
  expect(sum(all, ({ days }) => sum(days, ({ kg }) => Number(kg[0])))).toBe(
    sum(arrived, ({ got, kgu }) => Math.round(Number(got) * Number(kgu ?? 0))),
  );
  const erected = all.flatMap(({ days }) => days.flatMap(({ work }) => work.filter(({ step }) => step === 2)));
  expect(erected.length).toBeGreaterThan(0);
  expect(new Set(erected.map(({ part }) => part)).size).toBe(erected.length);
});

test('no week from before a project began lacks its report', async () => {
  const server = standinInTest('de');
  await server.signIn('selin');
  const { new_id: pid = 0 } = await post({ action: 'create', name: 'Halle 4', number: '2701' });
  const mondays = async () => {
    const { weeks }: DiaryWeek = await fetch(`/api/diary.php?a=week&pid=${pid}`).then(reply => reply.json());
    return weeks.map(({ mon }) => mon);
  };
  const [now, before] = [0, -7].map(days => mondayOf(addDays(today(), days)));
  expect(await mondays()).toEqual([now]);
  server.state.steel(pid).dates.plan = [before ?? '', today()];
  expect(await mondays()).toEqual([now, before]);
});
