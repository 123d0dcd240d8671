import { focusOf } from './focus';
import { blocksOf } from './layouts';
import type { Area, ProjectOverview } from './records';
import type { ProjectSummary } from './summaryRecords';

const overview = (viewer: ProjectOverview['viewer']) => ({ viewer }) as ProjectOverview;
const summary = (can_switch: boolean, focus = 'pm', areas: Area[] = []) =>
  ({ view: { can_switch, focus, areas, links: {} } }) as unknown as ProjectSummary;

const one = (area: Area) => summary(true, 'pm', [area]);

test.each<[string, Parameters<typeof focusOf>[0], string, boolean]>([
  ['the server’s choice', { D: overview({ focus: 'site' }), G: null }, 'site', false],
  ['a focus that can’t be chosen', { D: overview({ focus: 'buy' }), G: null }, 'pm', false],
  ['one set by the summary', { D: overview({ focus: 'site' }), G: summary(false, 'buy') }, 'buy', false],
  ['that stays whatever was chosen', { D: overview({}), G: summary(false, 'hse'), chosen: 'shop' }, 'hse', false],
  ['a manager, by his role', { D: overview({}), G: null, role: 'management' }, 'pm', true],
  ['a viewer, by his role', { D: overview({ focus: 'site' }), G: null, role: 'viewer', stored: 'shop' }, 'site', false],
  [
    'the server knows better',
    { D: overview({ can_switch: false }), G: null, role: 'admin', chosen: 'shop' },
    'pm',
    false,
  ],
  ['this visit before the last', { D: overview({}), G: summary(true), chosen: 'shop', stored: 'site' }, 'shop', true],
  ['the last before the default', { D: overview({ focus: 'shop' }), G: summary(true), stored: 'site' }, 'site', true],
  ['nonsense from the store', { D: overview({ focus: 'shop' }), G: summary(true), stored: 'hse' }, 'shop', true],
  ['an area without work', { D: overview({ focus: 'site' }), G: one('site'), stored: 'shop' }, 'site', true],
  ['and none for the default', { D: overview({ focus: 'shop' }), G: one('site'), stored: 'shop' }, 'pm', true],
])('focus: %s', (_case, given, focus, canSwitch) => {
  expect(focusOf(given)).toMatchObject({ focus, canSwitch });
});

test('the switcher leaves out areas without work', () => {
  expect(focusOf({ D: overview({}), G: one('site') }).allowed).toEqual(['pm', 'quality', 'site']);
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
