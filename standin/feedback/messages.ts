import { stamp } from '../days';
import type { Account, State } from '../state';
import { store } from '../store';
import type { Message } from './records';
import { SAMPLE } from './sample';

// feedback(state)                  what users have reported, the latest first
// newFeedback(state)               how much of it nobody has looked into yet
// report(state, by, { body, … })   adds one

export const STATUSES = ['new', 'review', 'done', 'wont'];

export type Report = Pick<Message, 'body' | 'page' | 'url' | 'pid' | 'device' | 'shot'>;

const UNSEEN = { status: 'new', updated_at: '', admin_note: '', reply: '' };

export const feedback = store((state): Message[] =>
  SAMPLE.map(({ by, ...message }, i) => ({
    ...UNSEEN,
    id: SAMPLE.length - i,
    page: '',
    url: '',
    pid: 0,
    device: 'phone',
    shot: '',
    by: state.users.find(({ username }) => username === by) as Account,
    ...message,
  })),
);

export const newFeedback = (state: State) => feedback(state).filter(({ status }) => status === 'new').length;

export function report(state: State, by: Account, said: Report) {
  const all = feedback(state);
  all.unshift({ ...UNSEEN, ...said, id: (all[0]?.id ?? 0) + 1, by, created_at: `${stamp()}:00` });
}
