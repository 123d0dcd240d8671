import type { OfflineItem } from '@/core/offline/records';
import { newItem } from '@/core/offline/rules';
import type { ProgressBody } from '@/steel/records';
import { addItem, type DayForm, formOf, partsByKey } from './dayForm';
import {
  bodyIn,
  type DayBase,
  merge,
  type OwnDay,
  shownDay,
  withoutArrived,
  withProgress,
  withWaiting,
} from './ownDay';
import { type DaySaveBody, readDay, readParts } from './records';
import { writeOf } from './saving';

const list = readParts({
  parts: [
    { kind: 'pos', id: '7', label: 'ST-7', pct: { cut: 40 } },
    { kind: 'group', id: 'g1', label: 'G1' },
  ],
  steps: [{ key: 'cut', name: 'Sägen' }],
});

const base = (saved_at: string, fields: object = {}, waiting?: OfflineItem): DayBase => ({
  record: readDay({
    area: 'shop',
    date: '2030-05-03',
    today: '2030-05-03',
    day: saved_at ? { status: 'saved', saved_at, note: 'Regen' } : null,
    ...fields,
  }),
  list,
  parts: partsByKey(list),
  waiting,
});

const stored = { entries: [{ worker_id: 'a', hours: 8, item_kind: 'pos', item_id: '7', item_label: 'ST-7' }] };

/** What a foreman enters over a day, as it waits on his phone. */
function waitingOver(before: DayBase): OfflineItem {
  const { form } = shownDay(before, null);
  form.work.b = 4;
  addItem(form, { kind: 'group', id: 'g1', label: 'G1' }).steps = ['cut'];
  form.note = 'Kran';
  form.progress = { 'pos:7': { cut: 60 }, 'group:g1': { cut: 100 } };
  return { ...writeOf(7, '', before, { form, sentOps: [] }), done: 0 } as OfflineItem;
}

test('a save leads back to what was entered', () => {
  const before = base('1', stored);
  const { form, isNews, isDirty } = shownDay(base('1', stored, waitingOver(before)), null);
  expect([isNews, isDirty]).toEqual([false, false]);
  expect(form.work).toEqual({ a: 8, b: 4 });
  expect(form.alloc).toEqual({ a: { 'group:g1:': 4, 'pos:7:': 4 }, b: { 'group:g1:': 4 } });
  expect(form.items.map(({ label, steps }) => [label, steps])).toEqual([
    ['G1', ['cut']],
    ['ST-7', []],
  ]);
  expect([form.note, form.progress]).toEqual(['Kran', { 'pos:7': { cut: 60 }, 'group:g1': { cut: 100 } }]);
});

test('percentages that were saved without a crew come back with their parts', () => {
  const before = base('');
  const { form } = shownDay(before, null);
  form.progress = { 'pos:7': { cut: 60 } };
  const waiting = { ...writeOf(7, '', before, { form, sentOps: [] }), done: 0 } as OfflineItem;
  const again = shownDay(base('', {}, waiting), null).form;
  expect([again.progress, again.items.map(({ label, steps }) => [label, steps])]).toEqual([
    form.progress,
    [['ST-7', ['cut']]],
  ]);
});

test('someone is asked only when another person has saved', () => {
  const before = base('1', stored);
  const waiting = waitingOver(before);
  const { form } = shownDay(base('1', stored, waiting), null);
  const save = bodyIn(waiting) as DaySaveBody;
  const { items, alloc, work } = save;
  // The server's own order, and without what nobody worked on.
  const entries = alloc
    .map(({ worker_id, item, hours }) => {
      const { kind, id, label, steps } = items[item] as (typeof items)[0];
      return { worker_id, hours, item_kind: kind, item_id: id, item_label: label, step_key: steps.join() };
    })
    .reverse();
  const arrived = { entries, worker_hours: work, day: { status: 'saved', saved_at: '2', note: 'Kran ' } };

  const isNews = (now: DayBase, own: OwnDay | null = null) => shownDay(now, own).isNews;
  expect(isNews(base('2', arrived, waiting))).toBe(false);
  expect(isNews(base('2', { ...arrived, worker_hours: { ...work, b: 5 } }, waiting))).toBe(true);
  expect(isNews(base('2', stored, waiting))).toBe(true);
  const typed: OwnDay = { form, over: before.record, stamp: '1', sent: [], sentOps: [], isDirty: true };
  expect(isNews(base('2', arrived), typed)).toBe(true);
  expect(isNews(base('2', arrived), { ...typed, sent: [save] })).toBe(false);
  // Nor is he asked about his own save after a restart, when its answer was lost and a later one waits.
  const later = writeOf(7, '', before, { form: { ...form, note: 'Kran ab 10' }, sent: [save], sentOps: [] });
  expect(isNews(base('2', arrived, newItem(later, 2)))).toBe(false);
  // What was saved here counts until the record is loaded again.
  const saved = { ...typed, isDirty: false };
  expect(shownDay(before, saved).form).toBe(form);
  expect(shownDay(base('2', arrived), saved).form.note).toBe('Kran ');
});

const radu = (at: number, hours: number, sentAt?: number) => ({ worker: 'a', hours, at, sentAt });

/** The note of the day was typed at 10, over a record from 5. By now it is 20, and Radu (a) has other hours. */
test.each([
  ['on their way', 8, [radu(12, 4)], 4, false],
  ['arrived', 4, [radu(12, 4, 13)], 4, false],
  ['changed twice', 4, [radu(12, 6, 13), radu(14, 4, 15)], 4, false],
  ['older than what was typed', 4, [radu(7, 4, 8)], 8, false],
  ['replaced by a colleague', 6, [radu(12, 4, 13)], 4, true],
  ['set back by a colleague', 8, [radu(12, 4, 13)], 4, true],
  ['known before the record was', 4, [radu(1, 4, 2)], 8, true],
  ['a colleague’s', 4, [], 8, true],
])('own hours from the timesheet, %s', (_, now, hours, shown, isNews) => {
  const record = (present: number) => ({ entries: [], worker_hours: { a: present, b: 8 } });
  const { form, ...before } = shownDay({ ...base('1', record(8)), askedAt: 5 }, null);
  const own: OwnDay = { ...before, form: { ...form, note: 'Kran' }, at: 10, isDirty: true };
  const day = shownDay({ ...base('2', record(now)), askedAt: 20, hours }, own);
  expect([day.form.work.a, day.form.note, day.isNews]).toEqual([shown, 'Kran', isNews]);
});

/** Radu's 8 hours were spent on x. By now the timesheet has given them to y. */
test.each([
  ['stays, whatever else is typed', 8, 9, 'y'],
  ['stays when it was changed here before', 6, 12, 'y'],
  ['gives way to what was changed here since', 6, 9, 'x'],
])('work from the timesheet %s', (_, present, at, expected) => {
  const on = (work: string) => ({
    entries: [{ worker_id: 'a', hours: 8, item_kind: 'type', item_id: work, item_label: work }],
    worker_hours: { a: 8 },
  });
  const { form, ...before } = shownDay({ ...base('1', on('x')), askedAt: 5 }, null);
  const typed = { ...form, work: { a: present }, alloc: { a: { 'type:x:x': present } }, note: 'Kran' };
  const own: OwnDay = { ...before, form: typed, at: 10, isDirty: true };
  const day = shownDay({ ...base('2', on('y')), askedAt: 20, hours: [radu(at, 8, 13)] }, own);
  expect([day.form.alloc.a, day.isNews]).toEqual([{ [`type:${expected}:${expected}`]: expect.any(Number) }, false]);
});

test('what has arrived is no longer entered, what was refused still is', () => {
  const form = {
    ...formOf({ items: [], alloc: [], work: {}, note: 'Kran' }),
    progress: { 'pos:7': { cut: 40, weld: 50 } },
  };
  const own: OwnDay = { ...shownDay(base('1'), null), form, sentOps: [{ path: '' }], isDirty: true };
  const left = withoutArrived(own, base('1'));
  expect([left.form.progress, left.sentOps, left.form.note]).toEqual([{ 'pos:7': { weld: 50 } }, [], 'Kran']);
});

test("a percentage that waits still stands over what its user saw, not over a colleague's newer one", () => {
  const waiting = waitingOver(base('1', stored));
  const newer = withProgress(list, { 'pos:7': { cut: 80 } });
  const now = { ...base('1', stored, waiting), list: newer, parts: partsByKey(newer) };
  const items = writeOf(7, '', now, shownDay(now, null)).ops.flatMap(({ body }) => (body as ProgressBody).items);
  expect(items.filter(item => 'position_id' in item)).toMatchObject([{ pct: 60, base_pct: 40 }]);
});

test('percentages that wait count as entered, and nothing else changes', () => {
  const { parts } = withWaiting(list, waitingOver(base('1', stored)).ops);
  expect(parts.map(({ pct }) => pct)).toEqual([{ cut: 60 }, { cut: 100 }]);
  expect(withWaiting(list, [])).toBe(list);
});

const job = (label: string) => ({ kind: 'other' as const, id: '', label, type_key: '', steps: [], stage: '' });

/** Hours by worker and job. */
function day(hours: Record<string, Record<string, number>>, note = ''): DayForm {
  const labels = [...new Set(Object.values(hours).flatMap(Object.keys))];
  return formOf({
    items: labels.map(job),
    alloc: Object.entries(hours).flatMap(([worker_id, own]) =>
      Object.entries(own).map(([label, n]) => ({ worker_id, item: labels.indexOf(label), hours: n })),
    ),
    work: Object.fromEntries(
      Object.entries(hours).map(([worker, own]) => [worker, Object.values(own).reduce((all, n) => all + n, 0)]),
    ),
    note,
  });
}

test.each([
  ['people of both', { a: { X: 8 } }, { b: { Y: 6 } }, { a: { X: 8 }, b: { Y: 6 } }],
  ['my hours for the same person', { a: { X: 8 } }, { a: { X: 6 } }, { a: { X: 6 } }],
  ['his jobs of both, split anew', { a: { X: 8 } }, { a: { Y: 6 } }, { a: { X: 3, Y: 3 } }],
  ['my own split', { b: { X: 8 } }, { a: { X: 5, Y: 1 } }, { b: { X: 8 }, a: { X: 5, Y: 1 } }],
])('merged: %s', (_, theirs, mine, expected) => {
  const merged = merge(day(theirs as never), day(mine as never));
  expect([merged.work, merged.alloc]).toEqual([day(expected as never).work, day(expected as never).alloc]);
});

test.each([
  ['Regen', 'Kran', 'Regen\nKran'],
  ['Regen', ' ', 'Regen'],
  ['', 'Kran', 'Kran'],
  ['Regen, Kran', 'Kran', 'Regen, Kran'],
  ['Kran', 'Regen, Kran', 'Regen, Kran'],
])('notes %j and %j', (theirs, mine, both) => {
  expect(merge(day({}, theirs), day({}, mine)).note).toBe(both);
});
