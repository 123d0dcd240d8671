import { loadWebDict } from '@/core/server/webDict';
import { standinInTest } from '../../../../standin/inTests';
import { certEnd } from './CertLines';
import type { Candidate, TeamCertificate, TeamRequirement } from './records';
import { ruleText, shortfall, teamExpiry, teamFilter, teamWarnings } from './rules';

beforeAll(async () => {
  await standinInTest('de').signIn('markus');
  await loadWebDict(['tm2.', 'kur.']);
});

const candidate = (id: number, more: Partial<Candidate> = {}): Candidate => ({ id, name: `${id}`, certs: [], ...more });

const requirement = (more: Partial<TeamRequirement>): TeamRequirement => ({
  cert_code: 'height',
  area: 'site',
  scope: 'min',
  missing: [],
  ...more,
});

test.each<[string, Partial<Candidate>, Parameters<typeof teamWarnings>[1], string[]]>([
  ['his company', { co: 'tavik_tr' }, 'site', ['Gehört zu TAVIK TR; im Bereich Baustelle arbeitet TAVIK DE']],
  [
    'it in both areas',
    { co: 'tavik_tr' },
    'both',
    [
      'Gehört zu TAVIK TR; im Bereich Werkstatt arbeitet TAVIK DE',
      'Gehört zu TAVIK TR; im Bereich Baustelle arbeitet TAVIK DE',
    ],
  ],
  ['nothing: he belongs to a subcontractor', { co: 'tavik_tr', sub: true }, 'both', []],
  ['nothing: his company works there', { co: 'tavik_de' }, 'both', []],
  [
    'what has run out, and his office',
    { office: true, certs: ['a', 'b'].map(code => ({ code, state: 'expired' })) },
    'site',
    ['Abgelaufen: A, B', 'Arbeitet im Büro'],
  ],
])('against somebody speaks %s', (_, facts, area, expected) => {
  const companies = { shop: ['tavik_de'], site: ['tavik_de'] };
  expect(teamWarnings(candidate(1, facts), area, companies, code => code.toUpperCase())).toEqual(expected);
});

test('a filter never hides whom he has picked', () => {
  const people = [
    candidate(1, { office: true }),
    candidate(2, { in: true }),
    candidate(3, { trade: 'welder' }),
    candidate(4, { office: true, in: true }),
  ];
  const found = (filter: Partial<Parameters<typeof teamFilter>[1]>) =>
    teamFilter(people, { trade: '', onlyNew: true, office: false, picked: [], ...filter }).map(({ id }) => id);
  expect(found({})).toEqual([3]);
  expect(found({ office: true, onlyNew: false, trade: 'welder' })).toEqual([3]);
  expect(found({ picked: [4] })).toEqual([3, 4]);
});

test('a requirement says whom it concerns, and how many are missing', () => {
  const trades = [{ code: 'welder', name: 'Schweißer' }];
  expect(ruleText({ trades }, requirement({ trade: 'welder,, crane' }))).toBe('Berufe: Schweißer, crane');
  expect(ruleText({ trades }, requirement({ min: '2' }))).toBe('Mindestens 2');
  expect(shortfall(requirement({ min: '3', holders: '1' }))).toBe(2);
  expect(shortfall(requirement({ min: 1, holders: 1 }))).toBe(1);
  expect(shortfall(requirement({ scope: 'all', missing: [{ person_id: 1, name: 'A' }] }))).toBe(1);
});

test('what has run out comes before what soon will', () => {
  const member = (name: string, ...states: string[]) => ({
    worker_id: name,
    person_id: 1,
    name,
    certs: states.map(state => ({ code: state, state })),
  });
  const found = teamExpiry([member('A', 'soon', 'ok', 'expired'), member('B', 'soon', 'expired')]);
  expect(found.map(({ m, c }) => `${m.name} ${c.state}`)).toEqual(['A expired', 'B expired', 'A soon', 'B soon']);
});

test.each<[Partial<TeamCertificate>, string]>([
  [{}, ''],
  [{ until: '' }, 'Unbefristet'],
  [{ until: '2031-05-03', ok: 1 as never }, 'bis 03.05.2031'],
  [{ until: '2031-05-03', ok: 0 as never }, 'bis 03.05.2031 · Wartet auf Prüfung'],
])('a certificate with %p', (facts, expected) => {
  expect(certEnd({ code: 'height', state: 'ok', ...facts })).toBe(expected);
});
