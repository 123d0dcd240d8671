import { loadWebDict } from '@/core/server/webDict';
import { standinInTest } from '../../../standin/inTests';
import { newsAudienceLabel } from './audience';

const list = {
  rows: [],
  can: true,
  roles: [
    { key: 'a', name: 'Einkauf' },
    { key: 'b', name: 'Montage' },
  ],
  projects: [{ id: 7, no: '2417' }],
};

beforeAll(async () => {
  await standinInTest('de').signIn('selin');
  await loadWebDict(['news.']);
});

test.each([
  [[], [], 'Alle'],
  [['a', 'b'], [], 'Einkauf, Montage'],
  [['gone'], [], 'gone'],
  [[], [7], 'Alle Rollen · nur 2417'],
  [['a'], [7, 99], 'Einkauf · nur 2417, #99'],
])('roles %j of projects %j: %s', (roles, projects, label) => {
  expect(newsAudienceLabel({ roles, projects }, list)).toBe(label);
});
