import { posPayload } from './position';

test('a position goes to the server whole, but for what is kept there', () => {
  const position = {
    id: 'p1',
    pos_no: 'P1',
    assembly: null,
    type_key: 'profil',
    qty: '2',
    area_m2: 'abc',
    weight_total_kg: 95,
    note: '',
    cut_incl: '0',
    plan_start: '2024-05-06 12:00',
    tags_json: '["Eilt","",null]',
    params_json: '{"a":1}',
    group_id: 'g1',
    coating: 'boya',
    steps_off_json: '["kap"]',
  };
  expect(posPayload(position)).toEqual({
    id: 'p1',
    stueckliste_id: '',
    pos_no: 'P1',
    assembly: '',
    zone: '',
    description: '',
    stage: '',
    type_key: 'profil',
    profile: '',
    material: '',
    qty: 2,
    length_mm: 0,
    area_m2: 0,
    weight_unit_kg: 0,
    weight_total_kg: 95,
    note: null,
    params: { a: 1 },
    tags: ['Eilt'],
    plan_start: '2024-05-06',
    plan_end: '',
    cut_incl: 0,
  });
  const broken = posPayload({ id: 'p2', tags_json: '{"a"', params_json: '{"a"', cut_incl: null });
  expect(broken).toMatchObject({ tags: [], cut_incl: 1 });
  expect(broken).not.toHaveProperty('params');
});
