import type { Opening } from '../../../../e2e/bench';
import { scroll } from '../../../../e2e/scroll';
import type { Standin } from '../../../../standin/server';

const TOWER = 12;

/** All of them stand like the one that is copied. */
function manyProjects({ state }: Standin) {
  // Taken out first because its replacement calls it. The copies have ids from 100 to 159 and get
  // the steel of project 12, while lower ids keep their own.
  const { steel } = state;
  for (const user of state.users) user.must_change_pw = false;
  const [tower] = state.projects.filter(({ id }) => id === TOWER);
  if (!tower) return;
  for (let id = 100; id < 160; id++) state.projects.push({ ...tower, id, number: String(3000 + id) });
  state.steel = pid => steel(pid < 100 ? pid : TOWER);
}

const opening = {
  path: '/management?tab=prj',
  user: 'selin',
  until: '[role=link]:has-text("Halle 3")',
  prepare: manyProjects,
} satisfies Partial<Opening>;

export const bench: Opening[] = [
  { name: 'portfolio of 60 projects', ...opening },
  { name: 'its way down', ...opening, steps: scroll },
];
