import { standinInTest } from '../inTests';
import { HALL } from '../sample/projects';
import { levelsOf } from './rights';
import { ROLES, setRole } from './roles';

/** Of what doesn't exist: whoever may write reads that it is gone. */
const WRITES: [section: string, address: string, body: object][] = [
  ['files', '/api.php?action=project_file_save', { file: {} }],
  ['meetings', '/api/meetings.php?a=meeting_close', { id: 0 }],
  ['ncr', '/api/ncr.php?a=create', { project_id: HALL, kind: 'group', id: 'none' }],
  ['planning', '/api/asamalar.php?a=assign', { keys: [], code: 'none' }],
];

test.each(Object.keys(ROLES))('whoever may write by the table of rights is let in, and nobody else: %s', async role => {
  const { state, signIn } = standinInTest();
  const user = state.users.find(({ username }) => username === 'mehmet') as (typeof state.users)[number];
  setRole(state, user, role);
  await signIn('mehmet');
  for (const [section, address, body] of WRITES) {
    const { status } = await fetch(`${address}&pid=${HALL}`, { method: 'POST', body: JSON.stringify(body) });
    expect([section, status !== 403]).toEqual([section, levelsOf(state, user)[section] === 'w']);
  }
});
