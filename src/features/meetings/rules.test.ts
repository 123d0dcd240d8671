import { addDays, today } from '@/core/dates';
import type { MeetingTask } from '../tasks/base/records';
import { placeIn } from './place';
import { type Meeting, type MeetingRisk, readBoot } from './records';
import { findTasks, groupTasks, indexOf, NO_FILTER, risksIn, type TaskFilter, timelineOf } from './rules';
import { mergePeople } from './sheets/forms';

test.each<[hash: string, place: object]>([
  ['', { view: 'aksiyonlar', task: '' }],
  ['/aksiyonlar/7%2F2', { view: 'aksiyonlar', task: '7/2' }],
  ['#/toplantilar/12', { view: 'toplantilar', task: '', meeting: 12, hasMinutes: true }],
  ['m12', { view: 'toplantilar', task: '', meeting: 12, hasMinutes: true }],
  ['toplantilar/12/5', { view: 'toplantilar', task: '5', meeting: 12, hasMinutes: true }],
  ['m12/5', { view: 'aksiyonlar', task: '5' }],
  ['toplantilar', { view: 'toplantilar', task: '' }],
  ['sabit', { view: 'sabit', task: '' }],
  ['basliklar', { view: 'toplantilar', isTopics: true }],
  ['aksiyonlar/100%', { view: 'aksiyonlar', task: '100%' }],
])('the link #%s', (hash, place) => {
  expect(placeIn(hash)).toEqual(place);
});

type Row = [no: string, due: number | null, rest?: Partial<MeetingTask>];

const ROWS: Row[] = [
  ['A-1', null],
  ['A-2', 5, { topic: 'site', meeting_id: 2, who: 'Işıl', who_id: 4 }],
  ['A-10', -4, { topic: 'old' }],
  ['A-9', -4, { topic: 'site', meeting_id: 1 }],
  ['A-3', 0, { status: 'prog', meeting_id: 99 }],
  ['A-4', -20, { status: 'done', done_at: '2026-05-01 10:00' }],
];

const boot = readBoot({
  tasks: ROWS.map(([no, due, rest]) => ({
    id: no,
    no,
    title: no,
    status: 'open',
    due: due === null ? '' : addDays(today(), due),
    ...rest,
  })),
  meetings: [
    { id: 1, date: '2026-05-04' },
    { id: 2, date: '2026-05-11' },
  ],
  topics: [{ code: 'buy' }, { code: 'site' }],
});

const noOf = ({ no }: MeetingTask) => no;

test.each<[filter: Partial<TaskFilter>, found: string]>([
  [{}, 'A-4 A-9 A-10 A-3 A-2 A-1'],
  [{ state: 'open' }, 'A-9 A-10 A-3 A-2 A-1'],
  [{ state: 'late' }, 'A-9 A-10'],
  [{ state: 'week' }, 'A-3'],
  [{ state: 'done' }, 'A-4'],
  [{ who: '4' }, 'A-2'],
  [{ search: 'ISIL' }, 'A-2'],
  [{ topic: 'site', meeting: 1 }, 'A-9'],
])('of the tasks, %j finds %s', (filter, found) => {
  const { listed } = findTasks(boot, indexOf(boot), { ...NO_FILTER, ...filter });
  // What was due first is late no more once it is done.
  expect(listed.map(noOf).sort().join()).toBe(found.split(' ').sort().join());
  if (filter.state === 'open') expect(listed.map(noOf).join(' ')).toBe(found);
});

test.each([
  ['topic', 'site: A-2 A-9 | : A-1 A-3 A-4 | old: A-10'],
  ['mt', '2: A-2 | 1: A-9 | : A-1 A-10 A-3 A-4'],
  ['who', '—: A-1 A-10 A-9 A-3 A-4 | Işıl: A-2'],
  ['', ': A-1 A-2 A-10 A-9 A-3 A-4'],
] as const)('grouped by "%s", what belongs nowhere is there too', (by, expected) => {
  const groups = groupTasks(boot.tasks, by, boot);
  expect(groups.map(({ key, tasks }) => `${key}: ${tasks.map(noOf).join(' ')}`).join(' | ')).toBe(expected);
});

test('a meeting counts what is left of it, and today’s has been', () => {
  expect(indexOf(boot).leftOf({ id: 1 })).toEqual({ open: 1, late: 1 });
  expect(indexOf(boot).counts).toEqual({ open: 5, late: 2, week: 1, done: 1 });
  expect(timelineOf(boot.meetings, '2026-05-04').past).toBe(1);
});

type RiskRow = [id: number, score: number, created: string, closed?: string, meeting?: number];

const RISKS: RiskRow[] = [
  [1, 12, '2026-05-04'],
  [2, 15, '2026-05-05'],
  [3, 12, '2026-04-01', '2026-05-04'],
  [4, 20, '2026-04-01', '2026-05-03'],
  [5, 4, '2026-06-01', undefined, 1],
];

test.each([
  ['weekly', [1, 3, 5]],
  ['client', [5]],
])('a meeting of the kind %s talks about the risks %j', (kind, expected) => {
  const risks = RISKS.map(([id, score, created_at, closed_at, meeting_id]) => ({
    id,
    score,
    created_at: `${created_at} 08:00`,
    closed_at,
    meeting_id,
    status: closed_at ? 'closed' : 'open',
  })) as MeetingRisk[];
  const meeting = { id: 1, kind, date: '2026-05-04' } as Meeting;
  expect(risksIn({ ...boot, risks }, meeting)?.map(({ id }) => id)).toEqual(expected);
  expect(risksIn({ ...boot, risks: null }, meeting)).toBeNull();
});

test('two people change who comes: both are heard', () => {
  expect(mergePeople([[1, 2, 3]], [1, 3, 4], [1, 2, 3, 5])).toEqual({ value: [1, 3, 5, 4], isClash: false });
});
