/*
 * Lists what was agreed about risks, then the tasks that are late, and lets the user choose which
 * projects to follow. Measures and tasks are limited to the projects in `asked`, and so to the
 * chosen company. Whether a measure is still pending isn't stored: `isPending` derives it from the
 * warnings that stand now, and both the rows and the count rely on it.
 */
import type { Block, TableRow } from '@/features/management/records';
import { daysBetween, today } from '../../days';
import { isLate, openTasks } from '../../tasks/tasks';
import { followBlock } from '../risks/blocks';
import { type Measure, measures, meetingOf, remindKey } from '../risks/measures';
import { type Asked, countOf, filtersOf, nameOf } from './asked';

/**
 * `asked` has already moved closed warnings from `warnings` to `passed`. Closing a warning
 * therefore settles its measures just as an improved figure does.
 */
const isPending = ({ projects }: Asked, { pid, k }: Measure) =>
  projects.some(({ id, warnings }) => id === pid && warnings.some(warning => warning.k === k));

/** What was agreed about risks, the latest first: those whose warning still stands can be asked about. */
const ofProjects = ({ state, projects }: Asked) =>
  measures(state)
    .filter(({ pid }) => projects.some(({ id }) => id === pid))
    .reverse();

/**
 * Uses the same test as `measureRow`, so the number equals that of the rows with a button to
 * remind.
 */
export const pendingMeasures = (asked: Asked) => ofProjects(asked).filter(measure => isPending(asked, measure)).length;

export function measuresTab(asked: Asked): Block[] {
  const { state, projects, text } = asked;
  const taken = ofProjects(asked).map(measure => measureRow(asked, measure));
  // Sorting the dates as text puts the task that has been due longest first, as long as they are
  // written with the year first.
  const late = projects
    .flatMap(({ id }) => openTasks(state, id))
    .filter(isLate)
    .sort((a, b) => a.due.localeCompare(b.due));
  return [
    filtersOf(asked, 'onlem'),
    { t: 'h', lvl: 2, text: text('v.measures') },
    { t: 'table', head: [text('v.subject'), text('v.for'), text('v.sent'), text('v.state')], rows: taken },
    ...(taken.length ? [] : [{ t: 'note', text: text('v.no_measure') } as const]),
    { t: 'h', lvl: 2, text: text('v.tasks_late'), badge: countOf(late.length, 'y') },
    ...late.map(({ id, pid, no, title, who, due }): Block => {
      // Either may be undefined; `filter(Boolean)` below removes it, so no separator is left over.
      const names = [
        projects.find(project => project.id === pid)?.number,
        state.users.find(each => each.id === who)?.name,
      ];
      return {
        t: 'row',
        title,
        sub: [no, ...names].filter(Boolean).join(' · '),
        badge: { n: text('v.days', { n: daysBetween(due, today()) }), c: 'y' },
        href: `/meetings.php?pid=${pid}&task=${id}`,
      };
    }),
    ...(late.length ? [] : [{ t: 'check', tone: 'ok', title: text('v.none_late') } as const]),
    ...follow(
      asked,
      projects.map(({ id }) => id),
    ),
  ];
}

/** Whose measures the user wants to hear of. */
export const follow = ({ state, user, text }: Asked, pids: number[]): Block[] =>
  pids.length
    ? [{ t: 'h', lvl: 2, text: text('v.follow'), sub: text('v.follow_h') }, followBlock(state, user, pids)]
    : [];

function measureRow(asked: Asked, measure: Measure): TableRow {
  const { state, projects, text, to, words } = asked;
  const { pid, subject, to: people, mailed, at } = measure;
  const project = projects.find(({ id }) => id === pid);
  // The names come in the order of `state.users`, not in that of `people`. If none of the ids
  // belongs to a user, the cell shows `mailed` instead.
  const names = state.users.filter(({ id }) => people.includes(id)).map(({ name }) => name);
  const meeting = meetingOf(state, measure);
  // Decides both the chip and the button, so a settled measure can't be asked about. The link to
  // the risk is there either way.
  const pending = isPending(asked, measure);
  return {
    cells: [
      { text: subject, subs: project && [nameOf(project)] },
      { text: (names.length ? names : mailed).join(', ') },
      { text: words.date(at), subs: meeting ? [`${meeting.no} · ${words.date(meeting.date)}`] : null },
      {
        chip: pending ? { text: text('v.pending'), c: 'o' } : { text: text('v.settled'), c: 'g' },
        btns: pending ? [{ act: 'remind', key: remindKey(measure), text: text('v.remind') }] : null,
        links: [{ text: text('v.to_risk'), q: to('risk', { p: String(pid) }) }],
      },
    ],
  };
}
