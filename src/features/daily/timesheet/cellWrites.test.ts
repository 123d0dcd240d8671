import type { OfflineItem } from '@/core/offline/records';
import { newItem } from '@/core/offline/rules';
import { shownDay } from '../day/ownDay';
import { readDay } from '../day/records';
import { writeOf } from '../day/saving';
import { cellsIn, cellWrite, withWrites } from './cellWrites';
import { readTimesheet } from './records';
import { valueAt } from './timesheetModel';

const DAY = '2030-05-03';
const month = readTimesheet({
  area: 'site',
  team: [{ worker_id: 'ada' }, { worker_id: 'ben' }, { worker_id: 'eve' }],
  hours: { ada: { [DAY]: 8 }, ben: { [DAY]: 10 } },
});

/** A day that waits: Ada has gone, Ben was there for 5 hours, beside 2 hours of extra work. */
function waitingDay(area = 'site', sub = ''): OfflineItem {
  const busy = {
    ben: [
      { pid: 7, area, sub: 'NT-1', h: 2 },
      { pid: 8, area, h: 3 },
    ],
  };
  const record = readDay({ area, date: DAY, worker_hours: { ada: 8, ben: 8 }, busy, day: { saved_at: '1' } });
  const base = { record, list: { parts: [], steps: [], type_names: {} }, parts: new Map() };
  const { form } = shownDay(base, null);
  return newItem(writeOf(7, sub, base, { form: { ...form, work: { ben: 5 } }, sentOps: [] }), 2);
}

const hoursIn = (items: OfflineItem[]) => {
  const now = withWrites(items, 7, month);
  return ['ada', 'ben', 'eve'].map(worker => valueAt(now, worker, DAY).hours);
};

test('a day that waits stands in its timesheet, with the extra work', () => {
  expect(hoursIn([waitingDay()])).toEqual([0, 7, 0]);
  expect(cellsIn([waitingDay()], 7, month).map(({ worker }) => worker)).toEqual(['ada', 'ben']);
  expect(hoursIn([waitingDay('shop')])).toEqual([8, 10, 0]);
  // The day itself has gone out, and only its percentages wait.
  expect(hoursIn([{ ...waitingDay(), done: 1 }])).toEqual([8, 10, 0]);
});

test('of a day and a cell the later one counts', () => {
  const change = { worker: 'ada', day: DAY, value: { hours: 6, kind: '' }, before: { hours: 8, kind: '' } } as const;
  const cell = newItem(cellWrite(7, month, change), 2);
  expect([hoursIn([waitingDay(), cell]), hoursIn([cell, waitingDay()])]).toEqual([
    [6, 7, 0],
    [0, 7, 0],
  ]);
});
