import { setLang } from '@/core/texts';
import { menuIndex, searchMenu } from './menuSearch';
import type { SideData, SideProject } from './records';

setLang('tr');

const project = (id: number, number: string, name: string): SideProject => ({
  id,
  number,
  name,
  home: `/project_overview.php?pid=${id}`,
  chat: 0,
  groups: [
    {
      g: 'Kalite',
      items: [
        { label: 'Başlık', sec: '_sub', href: '/ncr.php' },
        { label: 'Portal' },
        {
          label: 'Denetimler',
          href: `/inspections.php?pid=${id}`,
          tabs: [
            { label: 'Hepsi', href: `/inspections.php?pid=${id}` },
            { label: 'Ölçüm planı', href: `/inspections.php?pid=${id}&iq=itp` },
          ],
        },
      ],
    },
  ],
});

const hall = project(7, '2417', 'Regensburg');
const tower = project(12, '2503', 'Şişli Kulesi');
const side = {
  tasks_row: { label: 'Görevlerim', href: '/gorevlerim.php' },
  company: [{ label: 'IŞIKLAR', href: '/customers.php' }],
} as unknown as SideData;

const found = (index: ReturnType<typeof menuIndex>, typed: string) =>
  searchMenu(index, typed)?.map(({ label, sub }) => (sub ? `${label} (${sub})` : label));

test.each([
  ['  ', undefined],
  ['sisli', ['Şişli Kulesi (projeyi aç)', 'Denetimler (Kalite)', 'Ölçüm planı (Denetimler)']],
  ['PLANI 2417', ['Ölçüm planı (Denetimler)']],
  ['olcum', ['Ölçüm planı (Denetimler)', 'Ölçüm planı (Denetimler)']],
  ['isik', ['IŞIKLAR']],
  ['şirket', ['Görevlerim', 'IŞIKLAR']],
  ['hepsi', []],
  ['portal', []],
])('"%s" outside of projects', (typed, results) => {
  expect(found(menuIndex([hall, tower], 12, side), typed)).toEqual(results);
});

test('the project of the screen comes first, the company last, and never more than 80', () => {
  const index = menuIndex([hall, tower], 12, side);
  expect([...new Set(searchMenu(index, 'e')?.map(({ heading }) => heading))]).toEqual([
    '2503 · Şişli Kulesi',
    '2417 · Regensburg',
    'Şirket',
  ]);
  const many = Array.from({ length: 50 }, (_, i) => project(i, `${i}`, 'Halle'));
  expect(searchMenu(menuIndex(many, 0, side), 'halle')).toHaveLength(80);
});

test('a project that has no number yet stands under its name alone', () => {
  const index = menuIndex([project(12, '', 'Şişli Kulesi')], 0, null);
  expect(searchMenu(index, 'kule')?.[0]?.heading).toBe('Şişli Kulesi');
});

test('in a project only its own pages are found, without a heading', () => {
  const index = menuIndex([hall, tower], 12, side, tower);
  expect(searchMenu(index, 'kule')?.map(({ heading, label }) => heading + label)).toEqual([
    'Denetimler',
    'Ölçüm planı',
  ]);
  expect(searchMenu(index, 'regensburg')).toEqual([]);
});
