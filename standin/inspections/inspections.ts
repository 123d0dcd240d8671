import { storyChecks } from '../parts/sample/story';
import { HALL } from '../sample/projects';
import { store } from '../store';
import { inspected } from './sample';

/** The checks of a project's parts, the oldest first. */
export const inspections = store((state, pid: number) => {
  const steel = state.steel(pid);
  const checks = inspected(steel);
  return pid === HALL ? [...checks, ...storyChecks(steel, checks.length)] : checks;
});
