/*
 * Checks the crew rules against one small crew of three people. The fixture covers the edge cases:
 * somebody without trade or area, a required certificate that has expired, two types with one
 * name, and a required code that is absent from `cert_types`.
 */
import { setLang } from '@/core/texts';
import { type CrewMember, type CrewReply, readCrew } from './records';
import { certCell, certColumns, certSheet, crewRows, lacking, neededOf, withState, workerSheet } from './rules';

// The rules take their labels from the current language when they are called, so the German texts
// expected below depend on this.
beforeEach(() => setLang('de'));

const member = (name: string, more: Partial<CrewMember> = {}): CrewMember => ({
  worker_id: name,
  name,
  trade_name: 'Monteur',
  area: 'site',
  certs: [],
  req_missing: [],
  ...more,
});

/**
 * `readCrew({})` fills in the lists that aren't given here, such as `gaps`.
 */
const crew: CrewReply = {
  ...readCrew({}),
  members: [
    member('Zoran Babić', { trade_name: null, area: '' }),
    member('İbrahim Şahin', {
      certs: [{ cert_code: 'height', state: 'expired', valid_until: '2030-05-03 00:00:00' }],
      req_missing: ['height', 'aid'],
      employer: 'sub',
      employer_name: 'Kran Huber',
      hours: '7.5',
    }),
    member('Anna Roth', {
      trade_name: 'Schweißer',
      area: 'shop',
      certs: [
        { cert_code: 'weld', state: 'ok' },
        { cert_code: 'weld_2', state: 'expired' },
      ],
    }),
  ],
  cert_types: [
    { code: 'weld', name: 'Schweißerpass' },
    { code: 'height', name: 'Höhe' },
    { code: 'weld_2', name: 'Schweißerpass' },
  ],
  requirements: [
    { cert_code: 'height', scope: 'all', in_area: 4 },
    { cert_code: 'aid', scope: 'min' },
  ],
};

const names = (rows: CrewMember[]) => rows.map(({ name }) => name);
const ibrahim = crew.members[1] as CrewMember;

test('people are found by words of different fields, and stand by trade', () => {
  // A lone space holds no words, so it filters nobody out.
  expect(names(crewRows(crew, '', ' '))).toEqual(['İbrahim Şahin', 'Anna Roth', 'Zoran Babić']);
  // Zoran has no area and therefore passes the shop filter too.
  expect(names(crewRows(crew, 'shop', ''))).toEqual(['Anna Roth', 'Zoran Babić']);
  // One word is found in the employer's name, the other in his own; both have to match.
  expect(names(crewRows(crew, '', 'HUBER ibrahim'))).toEqual(['İbrahim Şahin']);
});

test('one that has run out is asked for, but not missing', () => {
  expect(lacking(ibrahim)).toEqual(['aid']);
  expect(names(withState(crew.members, 'req'))).toEqual(['İbrahim Şahin']);
  expect(certCell(ibrahim, 'height')).toEqual({ state: 'expired', label: 'ABGELAUFEN', date: '03.05.2030' });
  expect(certCell(ibrahim, 'aid').state).toBe('missing');
});

test('what the project asks for stands first, also what no list knows', () => {
  // 'aid' has no place among the types, so it follows 'height' but still precedes what isn't
  // required.
  expect(certColumns(crew).map(({ code }) => code)).toEqual(['height', 'aid', 'weld', 'weld_2']);
  // The second requirement has no `min_count`, and the lower bound of 1 applies.
  expect(crew.requirements.map(neededOf)).toEqual([4, 1]);
});

test('both sheets say what the page does', () => {
  expect(certSheet([ibrahim, crew.members[2] as CrewMember], certColumns(crew))).toEqual([
    ['Name', 'Beruf', 'Bereich', 'Höhe *', 'aid *', 'Schweißerpass (weld)', 'Schweißerpass (weld_2)'],
    ['İbrahim Şahin', 'Monteur', 'Baustelle', '03.05.2030 ABGELAUFEN', 'FEHLT (gefordert)', '', ''],
    ['Anna Roth', 'Schweißer', 'Werkstatt', '', '', 'gültig', 'ABGELAUFEN'],
  ]);
  // Row 0 is the heading. The hours arrive as '7.5' and leave as a number.
  expect(workerSheet(crew, [ibrahim])[1]).toEqual([
    'İbrahim Şahin',
    'Monteur',
    'Kran Huber',
    'Baustelle',
    'Höhe (03.05.2030) ABGELAUFEN',
    'aid',
    7.5,
  ]);
});
