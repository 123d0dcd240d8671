import type { Certificate, Person, PoolList } from './records';
import {
  NO_FILTER,
  type PoolFilter,
  poolExpiry,
  poolGroups,
  poolMonths,
  poolPersonDraft,
  searchablePool,
} from './rules';

test.each([
  ['2030-01-01', '2030-01-02', 1],
  ['2030-01-01', '2030-02-15', 1],
  ['2030-01-01', '2030-02-16', 2],
  ['2030-01-01', '2031-01-01', 12],
  ['2030-01-01', '2030-01-01', 0],
  ['2030-01-02', '2030-01-01', 0],
  ['2030-01-01', '', 0],
  [null, '2030-01-01', 0],
])('valid from %s until %s: %i months', (from, until, months) => {
  expect(poolMonths(from, until)).toBe(months);
});

const cert = (code: string, state: Certificate['state'], ok = true): Certificate => ({ code, state, ok });

const person = (id: number, name: string, change: Partial<Person> = {}): Person => ({
  id,
  name,
  employer: 'tavik_de',
  trade: 'welder',
  trade_name: 'Schweißer',
  active: 1,
  apply_missing: [],
  abs: [],
  projects: [],
  certs: [],
  ...change,
});

const POOL: PoolList = {
  people: [
    person(1, 'Ingrid Zeller', { employer: 'sub', employer_name: 'Ohne Eintrag' }),
    person(2, 'İbrahim Şahin', { trade: 'crane', trade_name: 'Kranführer', certs: [cert('height', 'ok', false)] }),
    person(3, 'Zoran Babić', { certs: [cert('crane', 'soon'), cert('old', 'expired')], user: 1 }),
    person(4, 'Anna Huber', { office: 1, certs: [cert('height', 'expired')] }),
    person(5, 'Cem Ak', { active: 0, certs: [cert('height', 'expired')] }),
    person(6, 'Bülent Ak', { trade: 'gone' }),
  ],
  companies: [
    { key: 'tavik_tr', short: 'TAVIK TR', kind: 'own' },
    { key: 'tavik_de', short: 'TAVIK DE', kind: 'own' },
  ],
  trades: [
    { code: 'crane', name: 'Kranführer' },
    { code: 'welder', name: 'Schweißer' },
  ],
  cert_types: [{ code: 'height', name: 'Arbeiten in der Höhe' }],
  cert_types_off: [{ code: 'crane', name: 'Mobilkran' }],
  requests: [],
  today: '2030-05-06',
};

test.each<[string, Partial<PoolFilter>, [string, ...number[]][]]>([
  [
    'by company, trade and name; who has left and who is in the office stays out',
    {},
    [
      ['tavik_de', 2, 3, 6],
      ['sub:Ohne Eintrag', 1],
    ],
  ],
  ['words in any order, with any letters', { q: ' KRAN ibrahim ' }, [['tavik_de', 2]]],
  ['a company that nobody has entered', { q: 'INGRID eintrag' }, [['sub:Ohne Eintrag', 1]]],
  ['a type of certificate that is no longer in use', { q: 'mobilkran' }, [['tavik_de', 3]]],
  ['what only waits to be verified is in order', { bad: true }, [['tavik_de', 3]]],
  [
    'one trade, with all people',
    { trade: 'welder', company: 'tavik_de', inactive: true, office: true },
    [['tavik_de', 4, 5, 3]],
  ],
  ['those with an account', { users: true }, [['tavik_de', 3]]],
])('the pool: %s', (_, filter, expected) => {
  const groups = poolGroups(searchablePool(POOL), { ...NO_FILTER, ...filter });
  expect(groups.map(({ company, people }) => [company, ...people.map(({ id }) => id)])).toEqual(expected);
});

test('what needs something stands by urgency, also that of the office', () => {
  expect(poolExpiry(POOL).map(row => [row.person.id, row.cert.code])).toEqual([
    [3, 'old'],
    [4, 'height'],
    [3, 'crane'],
    [2, 'height'],
  ]);
});

test('a form keeps a company that is not listed, and holds sensitive data only for those who may see them', () => {
  const [first] = POOL.people;
  expect(first && poolPersonDraft(first)).not.toHaveProperty('birth_date');
  expect(first && poolPersonDraft({ ...first, sens: 1 })).toMatchObject({
    company: 'sub:Ohne Eintrag',
    birth_date: '',
  });
});
