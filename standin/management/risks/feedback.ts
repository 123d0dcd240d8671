import { HALL } from '../../sample/projects';
import { store } from '../../store';
import type { RuleKey } from './rules';

/** "d": the warning was right. "y": it was a false alarm. */
export type Answer = 'd' | 'y';

type Given = { user: number; pid: number; rule: RuleKey; answer: Answer };

const SAMPLE: Given[] = [
  { user: 10, pid: HALL, rule: 'ncr', answer: 'd' },
  { user: 1, pid: HALL, rule: 'hours', answer: 'd' },
  { user: 10, pid: HALL, rule: 'tasks', answer: 'y' },
];

/** What people think of the warnings: of each the latest answer of each of them. */
export const feedback = store(() => {
  const all = structuredClone(SAMPLE);
  const find = (user: number, pid: number, rule: string) =>
    all.find(each => each.user === user && each.pid === pid && each.rule === rule);
  return {
    answerOf: (user: number, pid: number, rule: RuleKey) => find(user, pid, rule)?.answer,
    count(rule: RuleKey) {
      const answers = all.filter(each => each.rule === rule).map(({ answer }) => answer);
      return { d: answers.filter(each => each === 'd').length, y: answers.filter(each => each === 'y').length };
    },
    give(given: Given) {
      const before = find(given.user, given.pid, given.rule);
      if (before) before.answer = given.answer;
      else all.push(given);
    },
  };
});
