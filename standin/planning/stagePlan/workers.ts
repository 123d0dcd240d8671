import type { SteelBaseReply } from '@/steel/records';
import { memberIn, people } from '../../people/people';
import { tradeIn } from '../../people/records';
import type { State } from '../../state';

/** Who can be put into the crews of a project's stages; whoever has left its team is inactive. */
export function workersOf(state: State, pid: number): Pick<SteelBaseReply, 'workers' | 'roles'> {
  const team = people(state).filter(({ teams }) => teams.some(each => each.pid === pid));
  const trades = [...new Set(team.map(({ trade }) => trade))];
  return {
    workers: team.map(person => ({
      id: person.worker_id,
      name: person.name,
      role_id: trades.indexOf(person.trade) + 1,
      active: memberIn(person, pid) ? 1 : 0,
    })),
    roles: trades.map((trade, i) => ({
      id: i + 1,
      name_tr: tradeIn('tr', trade),
      name_de: tradeIn('de', trade),
      name_en: tradeIn('en', trade),
    })),
  };
}
