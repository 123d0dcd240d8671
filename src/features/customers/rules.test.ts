import { loadWebDict } from '@/core/server/webDict';
import { standinInTest } from '../../../standin/inTests';
import { projectLine } from './rules';

beforeAll(async () => {
  await standinInTest('de').signIn('selin');
  await loadWebDict(['cu.']);
});

test.each([
  [{ t: 12.5, bed: 0, pct: 40 }, true, '12,5 t · keine Auftragssumme · 40 %'],
  [{ t: null, bed: 5000, pct: null }, true, '5.000 €'],
  [{ t: 0, bed: 5000, end: '2030-05-03' }, false, '0,0 t · 03.05.2030'],
])('%o reads "%s"', (project, withMoney, text) => {
  expect(projectLine({ id: 1, name: '', ...project } as Parameters<typeof projectLine>[0], withMoney)).toBe(text);
});
