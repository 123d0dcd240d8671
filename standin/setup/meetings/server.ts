import { addMeeting, kickOffOf, moveMeeting, weekly } from '../../meetings/meetings';
import { type Pages, projectId } from '../../protocol';
import { checklistOf } from '../checklist/record';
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
      if (found) moveMeeting(state, projectId(c), found, { date, time, teams });
      else addMeeting(state, user, projectId(c), { kind: 'kickoff', date, time, teams });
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
