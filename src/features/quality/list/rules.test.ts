import type { InspScope } from '../host';
import { type Inspection, type InspectionList, type InspectionStatus, readInspectionList } from '../records';
import { byProject, hasSamples, leadKey, repeatedIds, shownStatus, statusTone } from './rules';

const list = (statuses: InspectionStatus[], more: Partial<InspectionList> = {}) =>
  readInspectionList({ today: '2030-05-03', ...more, inspections: statuses.map(status => ({ status })) });

const all: InspScope = { pid: 0, isMine: false, area: '' };
const hall: InspScope = { ...all, pid: 7 };

test.each([
  ['what is open', ['passed', 'open'], {}, undefined, 'open'],
  ['all, when nothing is open', ['passed'], {}, undefined, ''],
  ['all to a manager', ['open'], { manager_view: true }, undefined, ''],
  ['what was chosen', ['open'], {}, 'failed', 'failed'],
  ['all, when that was chosen', ['open'], {}, '', ''],
] as const)('the list shows %s', (_, statuses, more, chosen, status) =>
  expect(shownStatus(list([...statuses], more), chosen)).toBe(status),
);

test.each<[Partial<Inspection>, string]>([
  [{ status: 'open', due_on: '2030-05-02' }, 'bad'],
  [{ status: 'open', due_on: '2030-05-03' }, 'prog'],
  [{ status: 'open', due_on: null }, 'prog'],
  [{ status: 'na' }, 'prog'],
  [{ status: 'cancelled', due_on: '2030-05-02' }, 'mut'],
  [{ status: 'failed' }, 'late'],
])('%p is shown as %s', (inspection, tone) => expect(statusTone(inspection as Inspection, '2030-05-03')).toBe(tone));

test.each<[InspScope, string, string]>([
  [{ ...hall, area: 'site' }, 'admin', 'in.lead_site'],
  [all, 'project_manager', 'in.mgr_lead'],
  [{ ...all, isMine: true }, 'project_manager', 'in.lead'],
  [hall, 'hse_officer', 'in.hse_lead'],
  [all, 'quality_inspector', 'in.lead'],
])('%p of a %s begins with %s', (scope, role, key) =>
  expect(leadKey({ ...scope, data: list([], { role }) })).toBe(key),
);

test('samples are picked for a whole project', () => {
  const able = list([], { can_sample: true });
  expect(hasSamples({ ...hall, data: able })).toBe(true);
  for (const scope of [all, { ...hall, isMine: true }, { ...hall, area: 'shop' } as const]) {
    expect(hasSamples({ ...scope, data: able })).toBe(false);
  }
  expect(hasSamples({ ...hall, data: list([]) })).toBe(false);
});

test('a failed inspection is repeated once at a time', () => {
  const repeats = [
    { status: 'open', reinspect_of: 1 },
    { status: 'passed', reinspect_of: 2 },
    { status: 'open', reinspect_of: 0 },
  ];
  expect([...repeatedIds(repeats as Inspection[])]).toEqual([1]);
});

test('what belongs to no project has a group of its own', () => {
  const inspections = [{ project_id: 7 }, { project_id: 0 }, { project_id: null }, {}] as Inspection[];
  expect([...byProject(inspections)].map(([pid, group]) => [pid, group.length])).toEqual([
    [7, 1],
    [0, 3],
  ]);
});
