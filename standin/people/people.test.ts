import { addDays, today } from '../days';
import { allPurchases } from '../purchasing/purchases';
import { HALL } from '../sample/projects';
import { freshState, type State } from '../state';
import { gapsOf } from './certGaps';
import { requestCert } from './certRequests';
import { certOf, leave, personWith } from './people';
import type { Person } from './records';
import { addRequirement, type Requirement, requirements } from './requirements';

let state: State;
beforeEach(() => {
  state = freshState();
  requirements(state, HALL).length = 0;
});

const person = (id: number) => personWith(state, id) as Person;
const until = (id: number, days: number) =>
  Object.assign(certOf(person(id), 'welder') ?? {}, { valid_until: addDays(today(), days) });
const ask = (change: Partial<Requirement> = {}) =>
  addRequirement(state, HALL, {
    cert_code: 'welder',
    area: 'shop',
    scope: 'all',
    min: 1,
    trades: ['welder'],
    source: 'manual',
    ...change,
  });
const gaps = () => gapsOf(state, HALL, 'de').map(({ kind, person_id, need }) => [kind, person_id ?? need]);

// Of the shop's welders 102 has no certificate; 101, 112 and 116 have one.
test.each<[string, Partial<Requirement>, () => unknown, unknown[]]>([
  ['everybody of a trade', {}, () => {}, [['missing', 102]]],
  [
    'it was valid until yesterday',
    {},
    () => until(112, -1),
    [
      ['missing', 102],
      ['expired', 112],
    ],
  ],
  [
    'today is its last day',
    {},
    () => until(112, 0),
    [
      ['missing', 102],
      ['soon', 112],
    ],
  ],
  [
    'it has no end',
    {},
    () => Object.assign(certOf(person(112), 'welder') ?? {}, { valid_until: '' }),
    [['missing', 102]],
  ],
  ['who has left the team', {}, () => leave(person(102), HALL, 'Markus'), []],
  ['three of all are enough', { scope: 'min', min: 3, trades: [] }, () => {}, []],
  ['one of them drops out soon', { scope: 'min', min: 3, trades: [] }, () => until(112, 9), [['soon', 112]]],
  ['one of them dropped out', { scope: 'min', min: 3, trades: [] }, () => until(112, -9), [['short', 1]]],
])('what a crew lacks: %s', (_what, requirement, change, expected) => {
  ask(requirement);
  change();
  expect(gaps()).toEqual(expected);
});

test('a kind of certificate is asked for once in an area', () => {
  expect([ask(), ask({ trades: ['fitter'] }), ask({ area: 'site' })]).toEqual(['new', 'merged', 'new']);
  expect(requirements(state, HALL).map(({ trades }) => trades)).toEqual([['welder', 'fitter'], ['welder']]);
  expect(ask({ scope: 'min', trades: [] })).toBe('replaced');
});

test('a certificate is bought once, until its purchase is rejected; subcontractors get their own', () => {
  const [markus] = state.users.filter(({ username }) => username === 'markus');
  if (!markus) throw new Error();
  const request = (person_id: number) =>
    requestCert(state, markus, person(person_id), { pid: HALL, cert_code: 'first_aid' });
  const { purchase, from } = request(102);
  expect([from, request(102).purchase]).toEqual(['tavik', purchase]);
  const bought = allPurchases(state).find(({ id }) => id === purchase);
  Object.assign(bought ?? {}, { st: 'rej' });
  expect(request(102).purchase).toBe(Number(purchase) + 1);
  expect(request(107)).toMatchObject({ from: 'sub', purchase: undefined });
});
