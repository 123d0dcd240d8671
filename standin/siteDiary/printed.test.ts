import { addNotice } from '../claims/notices';
import { today } from '../days';
import { standinInTest } from '../inTests';
import type { Account } from '../state';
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
