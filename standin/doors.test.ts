import { api } from '@/core/server/client';
import { standinInTest } from './inTests';
import { TASKS_FROM } from './meetings/boot';
import { pagesOf } from './menus';
import { recipientsOf, reminders, type StoredReminder } from './reminders/reminders';
import { HALL } from './sample/projects';
import type { Account } from './state';
import { addTask, tasks } from './tasks/tasks';
import { SECTIONS } from './users/rights';
import { setRole } from './users/roles';

/** What the pages of a project load, by their rows in the menu. What many pages share isn't here. */
const REQUESTS: Record<string, string[]> = {
  overview: ['/api/overview.php?a=get', '/api/overview.php?a=summary', '/proje_ozeti.php?json=1'],
  progrep: ['/api/progrep.php?a=get'],
  photos: ['/api/fotograflar.php?a=get'],
  files: ['/api.php?action=get_project_files', '/api.php?action=get_project_file'],
  history: ['/history.php?json=1'],
  setup: ['access', 'resp_people'].map(part => `/api/kurulum.php?a=get&part=${part}`),
  bom: ['/api/kurulum.php?a=get', '/api/setup.php?a=get'],
  portal: ['/api/setup.php?a=get', '/client.php?'],
  stages: ['/api/asamalar.php?a=get', '/api/asamalar.php?a=parts', '/api/lookahead.php?a=get', '/lookahead.php?'],
  schedule: ['/api/planfiles.php?a=list'],
  lookahead: ['/api/lookahead.php?a=get', '/lookahead.php?'],
  speed: ['/api/speed.php?a=compare', '/api/speed.php?a=get', '/speed.php?'],
  meetings: ['/api/meetings.php?a=boot', '/meetings_print.php?', '/api/reminders.php?a=list'],
  risks: ['/api/risks.php?a=get'],
  proddash: ['/api/speed.php?a=get', '/speed.php?'],
  productivity: ['/api.php?action=steel_productivity', '/api.php?action=steel_progress_history'],
  partrev: ['/api/partrev.php?a=list&v=2'],
  atolye_takip: ['/api/awform.php?a=get', '/api/awform.php?a=list&v=all'],
  puantaj: ['/api/daily.php?a=puantaj&ym=2027-01&area=shop'],
  shipping: ['/api/ship.php?a=boot'],
  daily: ['/api/daily.php?a=puantaj&ym=2027-01&area=shop'],
  sr: ['/api/diary.php?a=week', '/diary.php?', '/reports.php?action=sr_view'],
  hind_int: ['/api/claims.php?a=hind_int_list'],
  demontaj: ['/api/demontaj.php?a=get'],
  hourssum: ['/api/hours.php?a=summary'],
  kalite: ['/api/quality_context.php?'],
  inspect: [
    '/api/inspections.php?a=list',
    '/api/qual.php?a=itp',
    '/api/qual_dossier_context.php?',
    '/qual_dossier.php?fmt=json',
  ],
  ncr: ['/api/ncr.php?a=list', '/client.php?'],
  checklists: ['/api/checklist.php?a=get', '/api/qual.php?a=itp'],
  dossier: ['/api/qual_dossier_context.php?', '/qual_dossier.php?fmt=json', '/client.php?'],
  hse: ['/api/hse.php?a=list'],
  purchase: ['/api/buy.php?a=boot', '/api/ncr.php?a=missing_list', '/api/buy.php?a=list'],
  recv: ['/api/buy.php?a=list'],
  stdreq: ['/api/stdreq.php?a=boot'],
  nt: ['/api/claims.php?a=get'],
  budget: ['/api.php?action=budget_get'],
  cost: ['/api/cost.php?a=get'],
  pnl: ['/api.php?action=pnl_load'],
  team: ['/api/team.php?a=get'],
  chat: ['chat_get', 'chat_delete', 'file_get'].map(action => `/api.php?action=field_${action}`),
  restpunkte: ['/api/restpunkte.php?a=get', '/abnahme.php?'],
  acceptance: ['/abnahme.php?'],
  finish: ['/api/kapanis.php?a=checks', '/proje_ozeti.php?json=1'],
};

/** Requests that are refused though the menu leads there, or answered though it doesn't. */
async function wrongDoors(user: Account, besides: string[] = []) {
  const open = [...pagesOf(user, HALL).flatMap(row => REQUESTS[row] ?? []), ...besides];
  const wrong: string[] = [];
  for (const path of new Set(Object.values(REQUESTS).flat())) {
    const { status } = await fetch(
      `${path}&pid=${HALL}`,
      path.startsWith('/api.php') ? { method: 'POST', body: '{}' } : {},
    );
    // Behind an open door there may be nothing of that name.
    if ((status !== 403) !== open.includes(path) || status >= 500) wrong.push(`${path} ${status}`);
  }
  return wrong;
}

test.each([
  'management',
  'project_manager',
  'site_manager',
  'fabrication_lead',
  'quality_manager',
  'quality_inspector',
  'hse_officer',
  'purchasing',
  'viewer',
  'field_worker',
])('pages that the menu doesn’t offer are closed to their address, too: %s', async role => {
  const { state, signIn } = standinInTest();
  const user = state.users.find(({ username }) => username === 'mehmet') as (typeof state.users)[number];
  setRole(state, user, role);
  await signIn('mehmet');
  // Who reports hindrances finds his own.
  const reports = role === 'field_worker' ? ['/api/claims.php?a=hind_int_list'] : [];
  // He makes checks of his own.
  const checks = role === 'hse_officer' ? ['/api/inspections.php?a=list'] : [];
  expect(await wrongDoors(user, [...reports, ...checks])).toEqual([]);
  await api('/api/meetings.php?a=mine');
});

test.each(SECTIONS.flatMap(({ key, rows }) => (rows ? [[key, rows] as const] : [])))(
  'whoever is given no level for a section finds its pages neither in the menu nor by their address: %s',
  async (section, rows) => {
    const { state, signIn } = standinInTest();
    const [markus] = state.users.filter(({ username }) => username === 'markus') as [Account];
    await signIn('markus');
    markus.own = { [section]: 'n' };
    const others = SECTIONS.filter(({ key }) => key !== section).flatMap(({ rows: of = [] }) => of);
    expect(pagesOf(markus, HALL).filter(row => rows.includes(row) && !others.includes(row))).toEqual([]);
    // His own checks and reports he finds anywhere, and pages of other sections load some of the workshop's.
    const besides: Record<string, string[]> = {
      inspections: ['/api/inspections.php?a=list'],
      site: ['/api/claims.php?a=hind_int_list'],
      shop: ['/api/partrev.php?a=list&v=2', '/api/awform.php?a=get', '/api/awform.php?a=list&v=all'],
    };
    expect(await wrongDoors(markus, besides[section])).toEqual([]);
  },
);

test('whoever has no chat in his menu reads it nowhere else', async () => {
  const { signIn } = standinInTest();
  await signIn('markus');
  await api(`/api.php?action=field_chat_send&pid=${HALL}`, { body: 'Der Bauherr kürzt uns die Abschlagsrechnung' });
  const read = async (user: string) => {
    await signIn(user);
    const replies = ['/api/app_inbox.php?a=chats', '/api/notify.php?a=list', '/api/app_home.php?a=get'];
    return JSON.stringify(await Promise.all(replies.map(path => api(path)))).includes('Abschlagsrechnung');
  };
  expect([await read('emre'), await read('petra')]).toEqual([true, false]);
});

test('nobody reaches other people or projects by a request of his own making', async () => {
  const { state, signIn } = standinInTest();
  const remind = (form: object) => api<{ id: string }>('/api/reminders.php?a=save', { title: 'Eve gidin', ...form });
  const toAll = { pid: HALL, users: [1, 2, 3] };
  await signIn('mehmet');
  const { id } = await remind(toAll);
  await expect(remind({ ...toAll, id, scope: 'project' })).rejects.toThrow();
  expect(recipientsOf(state, reminders(state).at(-1) as StoredReminder).map(({ name }) => name)).toEqual([
    'Mehmet Işık',
  ]);

  await expect(api('/api/reminders.php?a=history&id=r1')).rejects.toThrow();

  const [selin] = state.users as [Account];
  const task = addTask(state, selin, { pid: 3, title: 'Angebot prüfen', who: selin.id });
  await signIn('markus');
  await expect(remind({ scope: 'project', pid: 3, users: [1] })).rejects.toThrow();
  await api(`/api/meetings.php?a=item_delete&pid=${HALL}`, { id: TASKS_FROM + Number(task.id) }).catch(() => {});
  expect(tasks(state)).toContain(task);
});

test('customers and quotes are told to those who make projects of them', async () => {
  const { signIn } = standinInTest();
  const told = async (user: string) => {
    await signIn(user);
    return JSON.stringify(await api('/api/home.php?a=projects')).includes('A-2024-311');
  };
  expect([await told('markus'), await told('emre')]).toEqual([true, false]);
});

test('only those are named who can open what they answer for', async () => {
  await standinInTest().signIn('selin');
  for (const path of ['restpunkte.php?a=get', 'risks.php?a=get', 'hse.php?a=list']) {
    const { users } = await api<{ users: { name: string }[] }>(`/api/${path}&pid=${HALL}`);
    const names = users.map(({ name }) => name);
    expect(names).toContain('Emre Çağlayan');
    expect(names).not.toContain('Klaus Obermüller');
  }
});
