import type { Area } from '@/steel/records';
import { focusOf } from './focus';
import { blocksOf } from './layouts';
import type { ProjectOverview } from './records';
import type { ProjectSummary } from './summaryRecords';

const overview = (viewer: ProjectOverview['viewer']) => ({ viewer }) as ProjectOverview;
const summary = (can_switch: boolean, focus = 'pm', areas: Area[] = []) =>
  ({ view: { can_switch, focus, areas, links: {} } }) as unknown as ProjectSummary;

const one = (area: Area) => summary(true, 'pm', [area]);

test.each<[string, Parameters<typeof focusOf>[0], string, boolean]>([
  ['the server’s choice', { overview: overview({ focus: 'site' }), summary: null }, 'site', false],
  ['a focus that can’t be chosen', { overview: overview({ focus: 'buy' }), summary: null }, 'pm', false],
  ['one set by the summary', { overview: overview({ focus: 'site' }), summary: summary(false, 'buy') }, 'buy', false],
  [
    'that stays whatever was chosen',
    { overview: overview({}), summary: summary(false, 'hse'), chosen: 'shop' },
    'hse',
    false,
  ],
  ['a manager, by his role', { overview: overview({}), summary: null, role: 'management' }, 'pm', true],
  [
    'a viewer, by his role',
    { overview: overview({ focus: 'site' }), summary: null, role: 'viewer', stored: 'shop' },
    'site',
    false,
  ],
  [
    'the server knows better',
    { overview: overview({ can_switch: false }), summary: null, role: 'admin', chosen: 'shop' },
    'pm',
    false,
  ],
  [
    'this visit before the last',
    { overview: overview({}), summary: summary(true), chosen: 'shop', stored: 'site' },
    'shop',
    true,
  ],
  [
    'the last before the default',
    { overview: overview({ focus: 'shop' }), summary: summary(true), stored: 'site' },
    'site',
    true,
  ],
  [
    'nonsense from the store',
    { overview: overview({ focus: 'shop' }), summary: summary(true), stored: 'hse' },
    'shop',
    true,
  ],
  [
    'an area without work',
    { overview: overview({ focus: 'site' }), summary: one('site'), stored: 'shop' },
    'site',
    true,
  ],
  [
    'and none for the default',
    { overview: overview({ focus: 'shop' }), summary: one('site'), stored: 'shop' },
    'pm',
    true,
  ],
])('focus: %s', (_case, given, focus, canSwitch) => {
  expect(focusOf(given)).toMatchObject({ focus, canSwitch });
});

test('the switcher leaves out areas without work', () => {
  expect(focusOf({ overview: overview({}), summary: one('site') }).allowed).toEqual(['pm', 'quality', 'site']);
});

test.each([
  ['pm', ['week', 'issues'], ['week', 'issues', 'costs']],
  ['pm', ['curves', 'week'], ['curves', 'costs', 'week']],
  ['site', ['curves', 'week'], ['curves', 'week', 'costs']],
  ['quality', null, ['recent', 'costs']],
])('costs among the sections of "%s"', (focus, blocks, expected) => {
  const layout = { pm: { kpi: [], blocks: ['recent'] }, ...(blocks && { [focus]: { kpi: [], blocks } }) };
  expect(blocksOf({ layout, costs: {} }, focus)).toEqual(expected);
  expect(blocksOf({ layout }, focus)).toEqual(expected.filter(name => name !== 'costs'));
});
