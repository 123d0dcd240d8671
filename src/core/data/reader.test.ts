import { byPlace, optional, orBlank, orEmpty, reader } from './reader';

type Member = { name: string; photos: string[] };
type Team = {
  name: string;
  tasks: string[];
  members: Member[];
  companies: Record<string, string>;
  shifts: Record<string, number[]>;
  leader?: Member | null;
  hours: { 7: number; 12: number };
  span?: [from: string, to: string];
  /** Null for everywhere. */
  areas?: string[] | null;
};

const readMember = reader<Member>({ photos: [] });
const readTeam = reader<Team>({
  tasks: [],
  members: [readMember],
  companies: {},
  shifts: { each: [] },
  leader: readMember,
  areas: optional([]),
});

const NONE = { tasks: [], members: [], companies: {}, shifts: {} };
const ANNA = { name: 'Anna', photos: ['1'] };

test.each([
  ['nothing', {}, NONE],
  ['an empty record', [], NONE],
  ['no record', null, null],
  [
    'null',
    { tasks: null, members: null, companies: null, shifts: null, leader: null, areas: null },
    { ...NONE, leader: null, areas: null },
  ],
  ['no list at all', { tasks: false, members: 'x', companies: 0 }, NONE],
  ['empty maps as lists', { companies: [], shifts: [], tasks: {} }, NONE],
  [
    'records that are none',
    { members: [null, ANNA], tasks: ['a', null] },
    { ...NONE, members: [ANNA], tasks: ['a', null] },
  ],
  ['lists with gaps', { tasks: { 1: 'a', 4: 'b' }, areas: { 2: 'c' } }, { ...NONE, tasks: ['a', 'b'], areas: ['c'] }],
  [
    'faults further down',
    {
      members: [ANNA, { name: 'Ben' }],
      shifts: { early: [6], late: null },
      leader: { name: 'Eva', photos: { 3: '9' } },
    },
    {
      ...NONE,
      members: [ANNA, { name: 'Ben', photos: [] }],
      shifts: { early: [6], late: [] },
      leader: { name: 'Eva', photos: ['9'] },
    },
  ],
])('%s', (_name, reply, expected) => {
  const before = JSON.stringify(reply);
  expect(readTeam(reply)).toEqual(expected);
  expect(JSON.stringify(reply)).toBe(before);
});

test('a record without a fault is the same object, and what nobody names stays as it is', () => {
  const team = { ...NONE, members: [ANNA], shifts: { early: [6] }, leader: ANNA, hours: { 7: 8, 12: 4 }, span: null };
  expect(readTeam(team)).toBe(team);
  const mended = readTeam({ ...team, tasks: null });
  expect([mended.members, mended.hours, mended.span]).toEqual([team.members, team.hours, null]);
  expect(mended.members).toBe(team.members);
});

test('what a screen reads in any case is there, and among pieces null keeps its place', () => {
  type Part = { no: string; hours: { shop?: number }; pieces: ({ no: string } | null)[] };
  const readPart = reader<Part>({ no: orBlank, hours: orEmpty, pieces: byPlace });
  const pieces = [null, { no: '2' }];
  expect([null, 7].map(no => readPart({ no, hours: null, pieces }))).toEqual([
    { no: '', hours: {}, pieces },
    { no: '7', hours: {}, pieces },
  ]);
});
