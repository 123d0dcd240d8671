import { setLang } from '@/core/texts';
import type { TeamMember, TeamRecord } from '@/shared/forms/team/records';
import { T } from '@/shared/forms/team/sample';
import { teamFilter, teamHelpers } from './team';

setLang('tr');

const team: TeamRecord = {
  members: [
    { name: 'Işık Demir', trade_name: 'Montajcı', area: 'site', employer: 'tavik_tr' },
    { name: 'IŞIK ÇELİK', trade_name: 'Montajcı', area: 'shop', employer: 'tavik_de' },
    { name: 'Radu Ionescu', area: '', employer: 'sub', employer_name: 'Donau Montagebau' },
    {
      name: 'Can Ay',
      trade_name: 'Kaynakçı',
      area: 'shop',
      certs: [{ cert_code: 'weld' }],
      req_missing: ['weld', 'crane'],
    },
  ],
  cert_types: [{ code: 'weld', name: 'EN ISO 9606-1' }],
  companies: { tavik_de: 'TAVIK İSTANBUL' },
};
const helpers = teamHelpers(team, T);

test.each([
  ['all, by trade and name', '', '', ['Can Ay', 'IŞIK ÇELİK', 'Işık Demir', 'Radu Ionescu']],
  ['the shop and those of both', 'shop', '', ['Can Ay', 'IŞIK ÇELİK', 'Radu Ionescu']],
  ['a name in capitals', '', 'ışık', ['IŞIK ÇELİK', 'Işık Demir']],
  ['every word, anywhere', '', ' işık istanbul ', []],
  ['every word, anywhere', '', ' ışık istanbul ', ['IŞIK ÇELİK']],
  ['a certificate', '', '9606', ['Can Ay']],
  ['a subcontractor', 'site', 'donau', ['Radu Ionescu']],
])('finds %s', (_case, area, query, names) => {
  expect(teamFilter(team, helpers, area, query).map(({ name }) => name)).toEqual(names);
});

test('codes read as names', () => {
  const employer = (member: Partial<TeamMember>) => helpers.empLbl({ name: '', ...member });
  expect(employer({ employer: 'tavik_de' })).toBe('TAVIK İSTANBUL');
  expect(employer({ employer: 'tavik_tr' })).toBe('TAVIK TR');
  expect(employer({ employer: 'sub' })).toBe('Taşeron');
  expect(employer({})).toBe('');
  expect(['shop', ''].map(helpers.areaLbl)).toEqual(['Atölye', 'Atölye ve şantiye']);
  expect(helpers.reqMissing(team.members[3] as TeamMember)).toEqual(['crane']);
});
