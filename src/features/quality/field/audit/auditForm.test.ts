import { setLang } from '@/core/texts';
import { readInspectionList } from '../../records';
import { firstForm, otherPlace, withType, writeOf } from './auditForm';
import { offeredProjects, offeredTypes } from './lists';

test.each([
  ['the same place', { project_id: 0, location: 'Tor 3' }, ''],
  ['no place at all', undefined, ''],
  [
    'an earlier place',
    { project_id: 0, location: '' },
    'Gespeichert ist noch der frühere Ort: Werkstatt · ohne Projekt',
  ],
  ['an earlier project', { project_id: 7, location: 'Tor 3', pnum: '2417' }, /: Werkstatt · Tor 3 · 2417$/],
])('the user reads where his audit is, when the server names %s', (_, place, text) => {
  setLang('de');
  const lists = readInspectionList({ self_types: ['quality'], today: '2030-05-03' });
  const form = withType(firstForm(lists, 0), 'quality', lists);
  const items = form.items.map(item => ({ ...item, ok: true }));
  const request = writeOf({ ...form, items, location: ' Tor 3 ' }, undefined);
  const told = otherPlace(request, [{ inspection: place && { area: 'shop', ...place } }]);
  if (text instanceof RegExp) expect(told).toMatch(text);
  else expect(told).toBe(text);
});

test('completed projects are left out but for the one that the user comes from; types stand in their order', () => {
  const projects_all = [
    { id: 7, name: 'A', phase: 'montaj' },
    { id: 8, name: 'B', phase: 'tamamlandi' },
    { id: 9, name: 'C', phase: 'tamamlandi' },
  ];
  const lists = readInspectionList({ today: '2030-05-03', projects_all, self_types: ['quality', 'workshop_audit'] });
  expect(offeredProjects(lists, 9).map(({ id }) => id)).toEqual([7, 9]);
  expect(offeredTypes(lists)).toEqual(['workshop_audit', 'quality']);
  expect(offeredTypes({ ...lists, can_self: false })).toEqual([]);
});
