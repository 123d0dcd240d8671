import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Person } from '@/kit/PeoplePicker';
import type { HseListReply } from './records';

/** The pool as a choice: first who works on the project. */
export function byTeam({ pool, teams }: HseListReply, project: number): Person[] {
  const team = new Set(teams[project]);
  const [own, others] = [wt('hse.grp_team'), wt('hse.grp_pool')];
  const people = pool.map(({ id, name, trade, company }) => ({
    id,
    name,
    role: team.has(id) ? own : others,
    sub: dotted(trade, company),
  }));
  return [...people.filter(({ id }) => team.has(id)), ...people.filter(({ id }) => !team.has(id))];
}
