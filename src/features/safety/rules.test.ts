import { setLang } from '@/core/texts';
import type { HseIncident, HseTraining } from './records';
import type { SafetySet } from './requests';
import {
  companyOf,
  defaultProject,
  durationText,
  filterIncidents,
  filterTrainings,
  NO_FILTERS,
  searchableIncidents,
  searchableTrainings,
} from './rules';
import { guestsIn, MERGE, trainingForm } from './trainings/form';

const incident = (id: number, fields: Partial<HseIncident>): HseIncident => ({
  id,
  code: `K-${id}`,
  kind: 'hazard',
  date: '2030-05-03',
  area: 'site',
  description: '',
  status: 'open',
  actions: [],
  photos: [],
  ...fields,
});

const INCIDENTS = searchableIncidents([
  incident(1, { person_name: 'İbrahim Şahin', company: 'tavik_tr', project_id: 7, late_actions: 1 }),
  incident(2, { person_name: 'Ingrid', company: 'tavik_de', kind: 'near_miss', status: 'closed' }),
  incident(3, { company: 'joint', project_id: 7 }),
  incident(4, { company: null, status: 'closed', project_id: 7 }),
]);

test.each([
  [{}, '', [1, 2, 3, 4]],
  [{}, 'tavik_de', [2, 3, 4]],
  [{ noProject: true }, '', [2]],
  [{ kind: 'near_miss' }, '', [2]],
  [{ status: 'closed' }, '', [2, 4]],
  [{ status: 'late' }, '', [1]],
  [{ search: 'ibrahim ' }, '', [1]],
  [{ search: 'İNGRİD' }, '', [2]],
  [{ search: 'k-3' }, 'tavik_tr', [3]],
] as const)('the filters %j and the company "%s" leave %j', (filters, company, ids) => {
  const rows = filterIncidents(INCIDENTS, { ...NO_FILTERS, ...filters }, company);
  expect(rows.map(({ id }) => id)).toEqual(ids);
});

const set = (fields: Partial<SafetySet>) =>
  ({ view: { pid: 0, scope: 0, year: 0 }, projects: [], ...fields }) as SafetySet;

test.each([
  ['the viewer’s own', null, { my_company: 'tavik_de' }, 'tavik_de'],
  ['all for a partner', null, { my_company: 'donau' }, ''],
  ['all on a project’s page', null, { my_company: 'tavik_de', view: { pid: 7, scope: 0, year: 0 } }, ''],
  ['all once he has chosen so', '', { my_company: 'tavik_de' }, ''],
])('the companies shown: %s', (_, company, fields, shown) => {
  expect(companyOf({ ...NO_FILTERS, company }, set(fields))).toBe(shown);
});

const PROJECTS = [
  { id: 3, label: '', can_write: true, phase: 'tamamlandi' },
  { id: 7, label: '', can_write: false },
  { id: 12, label: '', can_write: true },
];
const scope = (id: number) => ({ view: { pid: 0, scope: id, year: 0 } });

test.each([
  ['the page’s own', { view: { pid: 7, scope: 0, year: 0 } }, false, 7],
  ['the chosen one', scope(3), false, 3],
  ['not one that he can only read', scope(7), false, 12],
  ['none, as the list shows', { can_write_general: true }, true, 0],
  ['none is not his to choose', {}, true, 12],
  ['a finished one if there is no other', { projects: PROJECTS.slice(0, 1) }, false, 3],
])('a new record’s project: %s', (_, fields, noProject, project) => {
  expect(defaultProject(set({ projects: PROJECTS, ...fields }), noProject)).toBe(project);
});

test.each([
  [null, '—'],
  [45, '45 '],
  [90, '1,5 '],
  [120, '2 '],
])('%s minutes read "%s"', (minutes, text) => {
  setLang('de');
  expect(durationText(minutes)).toBe(text);
});

const training = {
  topic: 'height',
  trainer: '',
  people: [
    { person_id: 103, name: 'İbrahim Şahin' },
    { name: 'Yılmaz, Ahmet', company: 'Müller, Schmidt GmbH' },
    { name: 'Radu' },
  ],
} as unknown as HseTraining;

test('a training is found by those who attend', () => {
  const found = (search: string) =>
    filterTrainings(searchableTrainings([training]), { ...NO_FILTERS, search, topic: 'height' }).length;
  expect([found('sahin'), found('emre')]).toEqual([1, 0]);
});

test('guests that nobody has touched stay as they are, new ones are read from their line', () => {
  const { guests } = trainingForm(training);
  expect(guestsIn(`${guests}\n\nJan; Huber, Söhne \nEva`, training)).toEqual([
    { name: 'Yılmaz, Ahmet', company: 'Müller, Schmidt GmbH' },
    { name: 'Radu', company: '' },
    { name: 'Jan', company: 'Huber Söhne' },
    { name: 'Eva', company: '' },
  ]);
});

test('who was added or taken off by either of two people is so for both', () => {
  expect(MERGE.people([[1, 2, 3]], [1, 2, 5], [2, 3, 4]).value).toEqual([2, 4, 5]);
  expect(MERGE.guests(['Radu\nEva'], 'Radu\nEva\nJan', 'Eva').value).toBe('Eva\nJan');
  // As it was typed, and as it was stored without an answer.
  expect(MERGE.guests(['Eva'], 'Eva\nJan;Huber, Söhne', 'Eva\nJan; Huber Söhne').value).toBe('Eva\nJan; Huber Söhne');
});
