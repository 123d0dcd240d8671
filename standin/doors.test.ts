import { api } from '@/core/server/client';
import { standinInTest } from './inTests';
import { pagesOf } from './menus';
import { HALL } from './sample/projects';
import { setRole } from './users/roles';

/** What a page of a project loads, by its row in the menu. */
const REQUESTS = {
  meetings: ['/api/meetings.php?a=boot', '/meetings_print.php?'],
  risks: ['/api/risks.php?a=get'],
  hind_int: ['/api/claims.php?a=hind_int_list'],
  nt: ['/api/claims.php?a=get'],
};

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
  const pages = pagesOf(user, HALL, state);
  for (const [row, paths] of Object.entries(REQUESTS)) {
    for (const path of paths) {
      const { status } = await fetch(`${path}&pid=${HALL}`);
      // Who reports hindrances finds his own.
      const isOpen = pages.includes(row) || (row === 'hind_int' && role === 'field_worker');
      expect([path, status]).toEqual([path, isOpen ? 200 : 403]);
    }
  }
  await api('/api/meetings.php?a=mine');
});
