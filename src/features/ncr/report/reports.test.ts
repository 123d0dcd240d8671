/** @jest-environment node */
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { samplePhoto } from '@/shared/report/sampleReport';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../standin/inTests';
import { NO_FILTER } from '../model/filter';
import { ncrPhotoPath } from '../model/photoPath';
import type { NcrRecord } from '../records';
import { ncrListReport } from './listReport';
import { type NcrSections, ncrReport } from './ncrReport';
import { sampleItems, sampleList, sampleNcr } from './sampleNcr';

beforeAll(async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  setLang('de');
  await loadWebDict(['ncr.', 'in.', 'common.']);
});

const bare = { inspection: null, multi: null, fix_note: '', fix_at: null, photo_list: [], log: [] };

test.each<[string, Partial<NcrRecord>, Partial<NcrSections>, string]>([
  ['of which little is known', bare, {}, 'Befund|Bewertung und Maßnahmen|Fotos'],
  [
    'with all that there is',
    { verified_by: 'Ayşe' },
    {},
    'Befund|Prüfung D-12|Bewertung und Maßnahmen|Teile · 2|Fotos der Teile|Kosten|Ausgeführte Nacharbeit|' +
      'Verifizierung und Abschluss|Fotos|Verlauf',
  ],
  [
    'whose photos are those of its parts',
    { photo_list: [], inspection: null, log: [], fix_note: '', fix_at: null },
    { parts: false, cost: false },
    'Befund|Bewertung und Maßnahmen|Fotos der Teile',
  ],
  [
    'for the customer',
    { ...bare, photo_list: sampleNcr(0, 2).photo_list },
    { photos: false },
    'Befund|Bewertung und Maßnahmen',
  ],
])('the sections of a record %s', (_case, fields, choice, titles) => {
  const has = { insp: true, parts: true, photos: true, cost: true, hist: true, ...choice };
  const { html } = ncrReport({ ...sampleNcr(2, 4), ...fields }, sampleList, new Map(), has);
  expect([...html.matchAll(/<h2>(.*?)<\/h2>/g)].map(([, title]) => title).join('|')).toBe(titles);
});

test('without its costs a record doesn’t tell how they changed', () => {
  const has = { insp: true, parts: true, photos: true, cost: false, hist: true };
  const { html } = ncrReport(sampleNcr(2, 4), sampleList, new Map(), has);
  expect(html).toContain('Verantwortlich: 27 → 28');
  expect(html).not.toMatch(/€|Kosten|Std\./);
});

test('a list of all projects is grouped by project', () => {
  const items = sampleItems(3).map((item, i) => ({ ...item, project_id: [12, 9, 7][i] ?? 0 }));
  const groups = (pid: number, proj = '') => {
    const { html } = ncrListReport({ list: sampleList, pid, area: '' }, { ...NO_FILTER, proj }, items);
    return [...html.matchAll(/<tr class="grp">(.*?)<\/tr>/g)].map(([, row = '']) => row.replace(/<[^>]*>/g, ''));
  };
  expect(groups(0)).toEqual(['2417 · Logistikzentrum Regensburg – Halle 3 (1)', 'Köprü Köln-Niehl (1)', ' (1)']);
  expect([groups(7), groups(0, '7')]).toEqual([[], []]);
});

test('a long finding is cut', () => {
  const [item] = sampleItems(1);
  const items = item ? [{ ...item, descr: 'Pore '.repeat(100), corrective: '' }] : [];
  const { html } = ncrListReport({ list: sampleList, pid: 7, area: '' }, NO_FILTER, items);
  expect(html.match(/Pore/g)?.length).toBe(44);
});

/** All but every tenth. */
function photosOf({ photo_list, multi }: NcrRecord) {
  const ofParts = multi?.parts.flatMap(({ photos }) => photos.map(({ url }) => url)) ?? [];
  const paths = [...photo_list.map(ncrPhotoPath), ...ofParts].filter((_, i) => i % 10 !== 9);
  return new Map(paths.map((path, i) => [path, samplePhoto(i % 4 === 3)]));
}

onPaper('on paper', print => {
  const SIGN = 'Erstellt';

  test.each([
    [0, 0, false],
    [0, 1, false],
    [0, 60, false],
    [1, 60, false],
    [12, 60, true],
    [45, 60, false],
    [200, 0, false],
  ])('a record with %i parts and %i photos', async (parts, photos, isLong) => {
    const record = sampleNcr(parts, photos, isLong);
    const pages = await print(`ncr-${parts}-${photos}`, ncrReport(record, sampleList, photosOf(record)));
    expect(paperFaults(pages, ['#', 'Teil', SIGN])).toEqual([]);
  });

  test.each([0, 3, 60, 300])('a list of %i', async length => {
    const view = { list: sampleList, pid: 0, area: '' } as const;
    const pages = await print(`ncr-list-${length}`, ncrListReport(view, NO_FILTER, sampleItems(length)));
    expect(paperFaults(pages, ['NCRTeil', 'Kosten', SIGN])).toEqual([]);
  });

  test('beside a long part and large costs the numbers stay whole', async () => {
    const view = { list: sampleList, pid: 0, area: '' } as const;
    const label = 'HAUPTTRÄGER_ACHSE_12_ABSCHNITT_NORD_MONTAGESTOSS';
    const items = sampleItems(3).map(item => ({
      ...item,
      label,
      cost: 234567.89,
      responsible: 'Hohenstein-Waldenburg',
    }));
    const [page] = await print('ncr-list-wide', ncrListReport(view, NO_FILTER, items));
    for (const { code } of items) expect(page?.lines.some(({ text }) => text.startsWith(code))).toBe(true);
  });
});
