import type { DatesRecord, SetupMilestone } from './records';
import { datesFault, datesOf, datesPayload, timelineOf, warningsOf, weeksOf } from './rules';

const form = (text: string) => Object.fromEntries(text.split(' ').map(pair => pair.split('=')));
const PLAN = 'plan_start=2030-03-04 plan_end=2030-06-28';

test.each([
  ['', 'kur.err.plan_dates'],
  ['plan_start=2030-06-28 plan_end=2030-03-04', 'kur.err.end_before'],
  [`${PLAN} site_start=2030-06-01 site_end=2030-05-01`, 'kur.err.end_before'],
  [`${PLAN} act=2030-03-11 cause=other`, 'kur.err.act_cause'],
  [`${PLAN} act=2030-03-11 cause=other note=Frost`, undefined],
  [`${PLAN} act=2030-03-04`, undefined],
  [`${PLAN} site_end=2030-07-30`, undefined],
])('"%s" is refused with %s', (text, fault) => {
  expect(datesFault(form(text), [{ key: 'kab', accept: true }])?.[0]).toBe(fault);
});

test('an acceptance follows the end of the plan until it is saved', () => {
  const milestones: SetupMilestone[] = [{ key: 'kab', accept: true }, { key: 'sip' }];
  const record = {
    ...({} as DatesRecord),
    milestones,
    dates: { plan: ['2030-03-04', '2030-06-28'] },
  } satisfies DatesRecord;
  const later = { ...datesOf(record), plan_end: '2030-07-05' };
  expect(datesPayload(later, milestones)).toMatchObject({ ms: { kab: '2030-07-05', sip: '' }, act: ['', '', ''] });
  expect(datesPayload({ ...later, 'ms kab': '2030-07-01' }, milestones).ms).toEqual({ kab: '2030-07-01', sip: '' });
  // Once saved, it is agreed.
  const saved = { ...record, milestones: [{ key: 'kab', accept: true, date: '2030-06-28' }] };
  expect(datesPayload({ ...datesOf(saved), plan_end: '2030-07-05' }, milestones).ms).toMatchObject({
    kab: '2030-06-28',
  });
});

test('weeks count their first and last day', () => {
  const weeks = (end: string) => weeksOf(form(`shop_start=2030-03-04 shop_end=${end}`), 'shop');
  expect(['2030-03-03', '2030-03-04', '2030-03-10', '2030-03-11'].map(weeks)).toEqual([0, 1, 1, 2]);
});

test('what lies outside the plan is told', () => {
  const odd = form(`${PLAN} shop_start=2030-03-01 site_start=2030-06-20 site_end=2030-06-10`);
  expect(warningsOf(odd)).toEqual([
    ['kur.d.w_order', 'site'],
    ['kur.d.w_out', 'shop'],
  ]);
});

test('the timeline ends with the last day, and today may lie one behind it', () => {
  const days = form('plan_start=2030-01-01 plan_end=2030-01-10 shop_start=2030-01-06 shop_end=2030-01-06');
  expect(timelineOf(days, '2030-01-11')).toMatchObject({
    today: 100,
    bars: [{ left: 0, width: 100 }, { left: 50, width: 10 }, null],
  });
  expect(timelineOf(days, '2030-01-12')?.today).toBeNull();
  expect(timelineOf(form('plan_start=2030-01-01'), '2030-01-01')).toBeNull();
});
