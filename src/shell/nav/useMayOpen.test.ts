import { act, renderHook } from '@testing-library/react-native';
import { keysOf } from '@/core/keys';
import { api } from '@/core/server/client';
import { standinInTest } from '../../../standin/inTests';
import { ROLES } from '../../../standin/users/roles';
import { loadSide } from './side';
import { useMayOpen } from './useMayOpen';

const server = standinInTest();

/** Links, and what their pages load. */
const PAGES = {
  '/asamalar.php?pid=7': '/api/asamalar.php?a=get&pid=7',
  '/schedule.php?pid=7': '/api/planfiles.php?a=list&pid=7',
  '/lookahead.php?pid=7': '/api/lookahead.php?a=get&pid=7',
  '/speed.php?pid=7': '/api/speed.php?a=get&pid=7',
  '/project_reports.php?pid=7': '/api/claims.php?a=get&pid=7',
  '/project_reports.php?pid=7#hind': '/api/claims.php?a=get&pid=7',
  '/ncr.php?pid=7': '/api/ncr.php?a=list&pid=7',
  '/meetings.php?pid=7': '/api/meetings.php?a=boot&pid=7',
  '/risks.php?pid=7': '/api/risks.php?a=get&pid=7',
  '/restpunkte.php?pid=7': '/api/restpunkte.php?a=get&pid=7',
  '/purchasing.php?pid=7': '/api/buy.php?a=boot&pid=7',
  '/quality.php?pid=7': '/api/quality_context.php?pid=7',
  '/certs.php?pid=7': '/api/certs.php?a=list&pid=7',
  '/certs.php': '/api/certs.php?a=list',
};

async function links() {
  await act(() => loadSide(7));
  const { result, unmount } = renderHook(useMayOpen);
  const offered = keysOf(PAGES).filter(result.current);
  unmount();
  return offered;
}

test.each(keysOf(ROLES))('a %s is offered the links that the server opens to him', async role => {
  for (const user of server.state.users) if (user.username === 'markus') user.role = role;
  await server.signIn('markus');
  const open: string[] = [];
  for (const [link, path] of Object.entries(PAGES)) {
    await api(path).then(
      () => open.push(link),
      () => {},
    );
  }
  expect(await links()).toEqual(open);
});

test('without the menu of a project no link to it is withheld', async () => {
  await server.signIn('markus');
  const answer = { projects: [{ id: 7 }], tasks: {}, company: [] };
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(answer));
  expect(await links()).toEqual(keysOf(PAGES));
});
