import { today } from '../days';
import type { Account, State } from '../state';

// user.away = { from, to, deputy }     his absence; undefined when there is none
// isAway(user)                         today, or on a given day
// absentFor(state, user)               those whose deputy he is today

export const isAway = ({ away }: Account, day = today()) => !!away && away.from <= day && away.to >= day;

export const absentFor = (state: State, { id }: Account) =>
  state.users.filter(each => each.away?.deputy === id && isAway(each));
