import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { partHref } from '@/shell/links/partHref';
import { standinInTest } from '../../../standin/inTests';
import { albumOf, countsOf, firstTab } from './album';
import { captionOf, statusOf, timeText } from './captions';
import { contentOf, isFound } from './content';
import { stepOf } from './FullPhoto';
import { galleryRows, gridOf } from './gallery';
import { linksOf } from './links';
import type { PhotoBrowserData, PhotoRow } from './records';

const known: PhotoBrowserData = {
  sources: { field: true },
  rows: [],
  units: { 'group:12': { code: 'DB-2', name: 'Dachbinder' } },
  insp: { 40: { no: '214', st: 'failed', u: 'group:12' } },
  ncr: { 9: { code: 'NCR-09', st: 'in_fix' } },
};

let count = 0;
const photo = (fields: Partial<PhotoRow> = {}): PhotoRow => ({
  k: `pt-${++count}`,
  at: '2030-05-03 14:07',
  s: 'part',
  ...fields,
});
const photos = (n: number, at = '2030-05-03 14:07') => Array.from({ length: n }, () => photo({ at }));

beforeAll(async () => {
  setLang('de');
  await standinInTest().signIn('markus');
  await loadWebDict(['fo.', 'ncr.st.', 'hg.ck_t.']);
});

test.each([
  [412, 3, 113],
  [543, 3, 157],
  [544, 4, 117],
  [640, 4, 141],
  [1280, 4, 141],
])('a window of %i has %i columns of %i', (width, columns, tile) => {
  expect(gridOf(width)).toEqual({ columns, tile });
});

test.each([
  [60, 60, 20, undefined],
  [61, 60, 20, 1],
  [200, 60, 20, 140],
  [200, 120, 40, 80],
])('of %i photos %i show, in %i rows', (n, shown, rows, waiting) => {
  const drawn = galleryRows(photos(n), shown, 3);
  expect(drawn.filter(({ is }) => is === 'tiles')).toHaveLength(rows);
  expect(drawn.find(row => row.is === 'more')?.n).toBe(waiting);
});

test('a day begins a row of its own, and its heading counts what does not show yet', () => {
  const list = [...photos(4, '2030-05-03 14:07'), ...photos(9, '2030-05-02 08:00')];
  const rows = galleryRows(list, 6, 3);
  expect(rows.map(row => (row.is === 'tiles' ? [row.from, row.photos.length] : `${row.is} ${row.n}`))).toEqual([
    'day 4',
    [0, 3],
    [3, 1],
    'day 9',
    [4, 2],
    'more 7',
  ]);
});

test('photos stand in every group that they belong to, each once, and the first tab with some opens', () => {
  const twice = photo({ a: 'site', u: 'group:12' });
  const chat = photo({ s: 'chat' });
  const album = albumOf({ ...known, rows: [twice, chat, { ...twice, c: 'again' }, photo({ s: 'insp', i: '40' })] });
  expect(countsOf(album)).toEqual({ saha: 1, atolye: 0, parcalar: 1, denetimler: 1, diger: 1 });
  expect(album.ofUnits).toEqual([{ key: 'group:12', photos: [twice] }]);
  expect(firstTab(album)).toBe('saha');
  expect(firstTab(albumOf({ ...known, rows: [photo({ s: 'ncr', n: '9', a: 'shop' })] }))).toBe('atolye');
  expect(firstTab(albumOf({ ...known, rows: [chat] }))).toBe('saha');
});

test('units go by their code, inspections and NCRs by their latest photo', () => {
  const units = { 'pos:1': { code: 'B-10', name: '' }, 'pos:2': { code: 'b-9', name: '' } };
  const early = photo({ s: 'ncr', n: '1', at: '2030-05-01 09:00' });
  const rows = [early, photo({ s: 'ncr', n: '2' }), photo({ u: 'pos:1' }), photo({ u: 'pos:2' })];
  const album = albumOf({ ...known, units, rows });
  expect([...album.ofUnits, ...album.ofNcrs].map(({ key }) => key)).toEqual(['pos:2', 'pos:1', 'n:2', 'n:1']);
});

test.each<[Partial<PhotoRow>, caption: string, status: string | undefined]>([
  [{ s: 'field', x: 'defect', st: 'open' }, 'Mangelmeldung', 'Offen bad'],
  [{ s: 'field', st: 'done' }, 'Notiz von der Baustelle', 'Erledigt done'],
  [{ s: 'part', st: 'nok' }, 'Teil geprüft: nicht in Ordnung', 'Nicht in Ordnung bad'],
  [{ s: 'part' }, 'Foto des Teils', undefined],
  [{ s: 'insp', i: '40' }, 'Prüfung 214', 'Nicht bestanden bad'],
  [{ s: 'insp', i: '41', st: 'ok' }, 'Prüfung ', undefined],
  [{ s: 'ncr', n: '9', x: 'fix' }, 'NCR-09: Nacharbeit', 'In Nacharbeit bad'],
  [{ s: 'ncr', n: '8' }, 'NCR', undefined],
  [{ s: 'aw', x: 'weld' }, 'Werkstattprüfung · Schweißnahtprüfung', undefined],
  [{ s: 'aw', x: 'later' }, 'Werkstattprüfung', undefined],
  [{ s: 'ship', x: 'note' }, 'Lieferschein', undefined],
  [{ s: 'drone' as 'dem' }, 'Foto', undefined],
])('%o reads "%s"', (fields, caption, status) => {
  expect(captionOf(photo(fields), known)).toBe(caption);
  const mark = statusOf(photo(fields), known);
  expect(mark ? `${mark.text} ${mark.tone}` : undefined).toBe(status);
});

const PART = '/part.php?pid=7&kind=group&id=12';

test.each<[Partial<PhotoRow>, string[]]>([
  [{ s: 'part', x: 'quality' }, [`${PART}&tab=kalite`]],
  [{ s: 'part' }, [`${PART}&tab=genel`]],
  [{ s: 'part', u: 'group:13' }, []],
  [{ s: 'insp', i: '40' }, [`${PART}&tab=kalite`, `${PART}&tab=kalite`]],
  [{ s: 'insp', i: '40', u: '' }, ['/inspections.php?pid=7']],
  [{ s: 'ncr', n: '9' }, ['/ncr.php?pid=7&open=9']],
  [{ s: 'aw', uk: 'B 2/1' }, ['/aw_form.php?pid=7&part=B%202%2F1', `${PART}&tab=imalat`]],
  [{ s: 'diary', d: '2021-01-03' }, ['/diary.php?pid=7&yr=2020&kw=53&d=2021-01-03', PART]],
  [{ s: 'chat' }, ['/chat.php?pid=7']],
  [{ s: 'dem' }, ['/demontaj.php?pid=7']],
])('%o leads to %o', (fields, links) => {
  const found = linksOf(photo({ u: 'group:12', ...fields }), known, 7);
  expect(found.map(({ href }) => href)).toEqual(links);
});

test('an id may hold colons, and whatever is no assembly is a position', () => {
  expect(partHref(7, 'pos:a:1')).toBe('/part.php?pid=7&kind=pos&id=a%3A1');
  expect(partHref(7, 'other:3')).toBe('/part.php?pid=7&kind=pos&id=3');
});

test.each([
  ['2030-05-03 14:07:12', '03.05.2030 14:07'],
  ['2030-05-03 00:00:00', '03.05.2030'],
  ['2030-05-03', '03.05.2030'],
  ['', ''],
])('the time "%s" reads "%s"', (at, text) => {
  expect(timeText(at)).toBe(text);
});

test('a unit that is gone keeps its photos, and a long list can be searched', () => {
  const rows = Array.from({ length: 9 }, (_, i) => photo({ u: `group:${i + 5}` }));
  const asked = { pid: 7, selected: null, columns: 3, shown: {} };
  const found = (query: string) => contentOf(albumOf({ ...known, rows }), 'parcalar', { ...asked, query });
  expect(found('')).toMatchObject({ search: 'Teilenummer oder Name', rows: { length: 9 } });
  expect(found('').rows[0]).toMatchObject({ title: 'Gelöschtes Teil' });
  expect(found(' DACH ').rows).toMatchObject([{ title: 'DB-2', sub: 'Dachbinder' }]);
  expect(found('x').rows).toMatchObject([{ is: 'text', text: 'Kein Teil passt zur Suche.' }]);
});

test('the search forgives accents and the Turkish i', () => {
  expect(['Träger', 'TRAGER', 'Treppe'].map(text => isFound(text, ' trag'))).toEqual([true, true, false]);
  expect(['ısı', 'ISI', 'isi'].map(text => isFound(text, 'I'))).toEqual([true, true, true]);
});

test.each([
  [-51, 0, 1],
  [-50, 0, 0],
  [51, 10, -1],
  [60, -90, 0],
])('a finger that moves by %i, %i leads on by %i', (x, y, step) => {
  expect(stepOf(x, y)).toBe(step);
});
