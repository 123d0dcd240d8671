import { today } from '../days';
import { standinInTest } from '../inTests';
import { HALL } from '../sample/projects';
import type { Account } from '../state';
import { levelsOf } from './rights';
import { ROLES, setRole } from './roles';

type Write = [section: string, address: string, body?: object];

/** Of what doesn't exist: whoever may write reads that it is gone. */
const WRITES: Write[] = [
  ['files', '/api.php?action=project_file_save', { file: {} }],
  ['meetings', '/api/meetings.php?a=meeting_close', { id: 0 }],
  ['ncr', '/api/ncr.php?a=create', { project_id: HALL, kind: 'group', id: 'none' }],
  ['planning', '/api/asamalar.php?a=assign', { keys: [], code: 'none' }],
];

/** What other roles may do, too, in part. */
const MORE: Write[] = [
  ['customers', '/api/customers.php?a=contact_del'],
  ['finance', '/api/cost.php?a=cost_item_del', { id: 0 }],
  ['purchasing', '/api/ncr.php?a=missing_save'],
  ['people', '/api/certs.php?a=delete'],
  ['setup', '/api/kurulum.php?a=access_del'],
  ['claims', '/api/claims.php?a=hind_delete'],
  ['site', '/api/demontaj.php?a=check_set'],
  ['site', '/api/progrep.php?a=save_week', { yr: 2030, kw: 1 }],
  ['hours', '/api/daily.php?a=absence_day'],
  ['shipping', '/api.php?action=steel_delete_packlist'],
  ['inspections', '/api/inspections.php?a=reinspect'],
];

const { state, signIn } = standinInTest();

async function isLetIn([_, address, body = {}]: Write) {
  const { status } = await fetch(`${address}&pid=${HALL}`, { method: 'POST', body: JSON.stringify(body) });
  return status !== 403;
}

test.each(Object.keys(ROLES))('whoever may write by the table of rights is let in, and nobody else: %s', async role => {
  const user = state.users.find(({ username }) => username === 'mehmet') as Account;
  setRole(state, user, role);
  await signIn('mehmet');
  for (const write of WRITES) {
    expect([write[0], await isLetIn(write)]).toEqual([write[0], levelsOf(user)[write[0]] === 'w']);
  }
});

test.each([...WRITES, ...MORE])('an administrator’s level counts more than the role: %s', async (...write) => {
  const [section] = write;
  const [markus] = state.users.filter(({ username }) => username === 'markus') as [Account];
  await signIn('markus');
  const answers: boolean[] = [];
  for (const level of ['n', 'r', 'w'] as const) {
    markus.own = { [section]: level };
    answers.push(await isLetIn(write));
  }
  expect(answers).toEqual([false, false, true]);
});

test.each([
  ['site_manager', 'purchasing', '/api/buy.php?a=list'],
  ['site_manager', 'purchasing', '/api/buy.php?a=boot'],
  ['field_worker', 'hse', `/api/hse.php?a=list&pid=${HALL}`],
  ['fabrication_lead', 'hours', `/api/daily.php?a=puantaj&area=site&ym=${today().slice(0, 7)}&pid=${HALL}`],
  ['hse_officer', 'people', '/api/app_inbox.php?a=side'],
])('a lower level shows nobody more than before: %s, %s', async (role, section, address) => {
  const user = state.users.find(({ username }) => username === 'mehmet') as Account;
  setRole(state, user, role);
  await signIn('mehmet');
  const records = async () => (await (await fetch(address)).text()).split('{').length;
  user.own = {};
  const before = await records();
  for (const level of ['r', 'n'] as const) {
    user.own = { [section]: level };
    expect(await records()).toBeLessThanOrEqual(before);
  }
});

test('who is given a level reads no more projects than before', async () => {
  const user = state.users.find(({ username }) => username === 'mehmet') as Account;
  setRole(state, user, 'viewer');
  user.own = { purchasing: 'r' };
  await signIn('mehmet');
  const { rows } = await (await fetch('/api/buy.php?a=boot')).json();
  expect(new Set(rows.map(({ pid }: { pid: number }) => pid))).toEqual(new Set([HALL]));
});

test('nobody is offered what his level doesn’t open', async () => {
  const [ingrid] = state.users.filter(({ username }) => username === 'ingrid') as [Account];
  const me = await signIn('ingrid');
  expect(me?.can).toEqual({ audit: true, hse: true });
  ingrid.own = { inspections: 'r', hse: 'n' };
  expect((await signIn('ingrid'))?.can).toEqual({});
});
