import type { Area } from '@/steel/records';
import { addDays, mondayOf, today, weekOf } from '../../days';
import { people } from '../../people/people';
import { HALL, PLAIN } from '../../sample/projects';
import { planHeads } from '../../setup/checklist/manpower';
import { freshState } from '../../state';
import { speech } from '../../words';
import { capacityOf } from './capacity';

const next = weekOf(addDays(mondayOf(today()), 7));

/** A pool of six: two in the shop, two on site, one for both, one free. */
function withPool() {
  const state = freshState();
  const areas: (Area | '' | undefined)[] = ['shop', 'shop', 'site', 'site', '', undefined];
  people(state).splice(areas.length);
  people(state).forEach((person, i) => {
    const area = areas[i];
    person.teams = area === undefined ? [] : [{ pid: HALL, area }];
  });
  return state;
}

const ofNextWeek = (state: ReturnType<typeof freshState>, ids = [HALL]) => {
  const { weeks, ...rest } = capacityOf(state, ids, '', speech('de'));
  return { ...rest, week: weeks.find(({ kw }) => kw === next.kw) };
};

test.each<[shop: number, site: number, expected: object]>([
  [2, 2, { need: 4, gap: 2, from_flex: 0, short: false, shop_short: false, site_short: false }],
  [4, 1, { need: 5, gap: 1, from_flex: 2, short: false, shop_short: true, site_short: false }],
  [2, 5, { need: 7, gap: -1, from_flex: 2, short: true, shop_short: false, site_short: true }],
  [5, 0, { need: 5, gap: 1, from_flex: 2, short: true, shop_short: true, site_short: false }],
])('%i people for the shop and %i for the site', (shop, site, expected) => {
  const state = withPool();
  planHeads(state.steel(HALL), 'shop', { [next.k]: shop, '2000-01': 1 });
  planHeads(state.steel(HALL), 'site', { [next.k]: site, '2000-01': 1 });
  const { pool, week, no_plan } = ofNextWeek(state);
  expect(pool).toEqual({ total: 6, shop: 2, site: 2, unassigned: 1, free: 1 });
  expect(week).toMatchObject({ shop, site, ...expected });
  expect(no_plan).toBe('');
});

test('whoever is in two teams is planned twice only while both need him', () => {
  const state = withPool();
  const [person] = people(state);
  person?.teams.push({ pid: PLAIN, area: 'site' });
  const plan = (heads: number) => planHeads(state.steel(PLAIN), 'site', { [next.k]: heads, '2000-01': 1 });
  plan(0);
  expect(ofNextWeek(state).double).toEqual([]);
  plan(1);
  expect(ofNextWeek(state).double).toMatchObject([{ name: person?.name, weeks: [next.kw] }]);
});
