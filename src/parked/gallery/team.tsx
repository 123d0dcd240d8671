import { RouteCtx } from '@/shell/nav/route';
import { HALL } from '../../../standin/sample/projects';
import OlderTeam from '../people/OlderTeam';
import { SignedIn } from '../testing/SignedIn';

export default () => (
  <SignedIn>
    <RouteCtx value={{ name: 'team', params: { pid: HALL } }}>
      <OlderTeam />
    </RouteCtx>
  </SignedIn>
);
