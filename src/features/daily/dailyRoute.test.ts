import type { MenuEntry } from '@/shell/nav/records';
import { dailyDestination, firstShown, hasPuantaj } from './dailyRoute';

const TODAY = '2030-05-03';

test.each([
  ['a page', [{ k: 'puantaj', label: '', href: '/puantaj.php' }], true],
  [
    'a page far down',
    [{ k: 'a', label: '', items: [{ k: 'b', label: '', items: [{ k: 'puantaj', label: '', href: '/p' }] }] }],
    true,
  ],
  ['a row that leads nowhere', [{ k: 'puantaj', label: '' }], false],
  ['no menu', undefined, false],
] as [string, MenuEntry[] | undefined, boolean][])('%s tells of a timesheet: %s', (_case, entries, has) => {
  expect(hasPuantaj(entries)).toBe(has);
});

test.each([
  [{}, '/puantaj.php?pid=7&gun=1'],
  [{ date: '2030-05-02', area: 'site' }, '/puantaj.php?pid=7&gun=1&date=2030-05-02&area=site'],
  [
    { hash: '/gun/2030-05-01/shop', date: '2030-05-02', area: 'site' },
    '/puantaj.php?pid=7&gun=1&date=2030-05-01&area=shop',
  ],
  [{ date: '2030-5-2&a=x', area: 'office' }, '/puantaj.php?pid=7&gun=1'],
  [{ part: '17', kind: 'group', area: 'shop' }, '/work_done.php?pid=7&part=g%3A17&area=shop'],
  [{ part: '17', kind: 'pos' }, '/work_done.php?pid=7&part=p%3A17'],
  [{ part: '1&a=x' }, '/work_done.php?pid=7&part=1%26a%3Dx'],
  ...['/kayit', 'kayit/2030-05-01', '/hafta', '/ozet', '/elle'].map(hash => [{ hash, part: '17' }, '']),
] as [object, string][])('with a timesheet %j leads to "%s"', (params, link) => {
  expect(dailyDestination({ pid: 7, ...params }, true)).toBe(link);
  expect(dailyDestination({ pid: 7, ...params }, false)).toBe('');
});

test.each([
  [{}, { view: 'gun', date: TODAY }],
  [{ hash: '/kayit/2030-05-01/site/tavik_de' }, { view: 'gun', date: '2030-05-01', area: 'site', site: 'tavik_de' }],
  [{ hash: '/kayit/2030-05-01/site//NT-05' }, { view: 'gun', date: '2030-05-01', area: 'site', sub: 'NT-05' }],
  [
    { hash: '/hafta', date: '2030-05-02', area: 'shop' },
    { view: 'hafta', date: '2030-05-02', area: 'shop' },
  ],
  [
    { hash: '/ay/2030-05-04/hall/other', site: 'tavik_tr' },
    { view: 'gun', date: TODAY, site: 'tavik_tr' },
  ],
])('%j begins with %j', (params, shown) => {
  expect(firstShown(params, TODAY)).toEqual({ area: '', site: '', sub: '', ...shown });
});
