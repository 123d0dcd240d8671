import { addMeeting, kickOffOf, weekly } from '../../meetings/meetings';
import { invite, move } from '../../meetings/server';
import { type Pages, projectId } from '../../protocol';
import { checklistOf } from '../checklist/record';
import { responsible } from '../people/responsible';
import { addRoom } from '../record';
import { openToEdit } from '../rights';

addRoom({
  done: {
    kickoff: (state, pid) => !!kickOffOf(state, pid),
    weekly: (state, pid) => weekly(state, pid).on,
  },
});

type KickOff = { date: string; time: string; teams: string };
type Weekly = { on: 0 | 1; dow: number; time: string; teams: string };

export const pages: Pages = {
  '/api/setup.php': {
    async save_kickoff(c) {
      openToEdit(c);
      const { state, user } = c.var;
      const { date, time, teams } = await c.req.json<KickOff>();
      const found = kickOffOf(state, projectId(c));
      if (found) move(c, found, { date, time, teams });
      else {
        const named = responsible(state, projectId(c)).map(post => post.user.id);
        const people = [...new Set([user.id, ...named])];
        invite(c, addMeeting(state, user, projectId(c), { kind: 'kickoff', date, time, teams, people }));
      }
      return checklistOf(c);
    },
    async save_weekly(c) {
      openToEdit(c);
      const { on, dow, time, teams } = await c.req.json<Weekly>();
      Object.assign(weekly(c.var.state, projectId(c)), { on: on === 1, dow, time, teams });
      return checklistOf(c);
    },
  },
};
