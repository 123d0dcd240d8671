/*
 * These tests check when a closed warning stays closed, using late tasks of the sample project.
 * Each starts from `withClosed`, which gives a fresh state with the closure already stored. They
 * then change the rule, the closure or the tasks in place and call `level` again, which works the
 * warnings out anew from that state.
 */
import { addDays, today } from '../../days';
import { HALL } from '../../sample/projects';
import { freshState } from '../../state';
import { openTasks } from '../../tasks/tasks';
import { speech } from '../../words';
import { rules } from './rules';
import { passed, warningsOf } from './warnings';

/** Somebody has closed the warning about late tasks, which wasn't critical. */
function withClosed() {
  const state = freshState();
  const closed = { at: today(), by: 'Selin', how: 'Neu verteilt', lv: 'o' as const };
  passed(state, HALL).tasks = closed;
  const rule = rules(state).th.find(({ k }) => k === 'tasks');
  if (!rule) throw new Error('No such rule');
  function level() {
    const warning = warningsOf(state, HALL, speech('de')).find(({ k }) => k === 'tasks');
    return warning?.passed ? 'closed' : warning?.lv;
  }
  expect(level()).toBe('closed');
  return { state, closed, rule, level };
}

test('a closed warning is back once it is critical, or after some time', () => {
  const { closed, rule, level } = withClosed();
  rule.v = [1, 2];
  expect(level()).toBe('y');
  rule.v = [1, null];
  // Now the level is `o`, as when it was closed, so only the age of the closure can bring it back.
  closed.at = addDays(today(), -14);
  expect(level()).toBe('o');
});

test('what comes up after it has ended is another warning; nothing late is none', () => {
  const { state, rule, level } = withClosed();
  const late = openTasks(state, HALL);
  rule.v = [0, null];
  for (const task of late) task.status = 'done';
  expect(level()).toBeUndefined();
  // The `level()` call just before matters: finding no late task, `warningsOf` deleted the stored
  // closure. Without that call the reopened tasks would still count as closed.
  for (const task of late) task.status = 'open';
  expect(level()).toBe('o');
});
