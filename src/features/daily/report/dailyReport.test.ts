/** @jest-environment node */
import { loadWebDict } from '@/core/server/webDict';
import { setLang } from '@/core/texts';
import { onPaper, paperFaults } from '@/shared/report/testing/onPaper';
import { standinInTest } from '../../../../standin/inTests';
import { dailyReport } from './dailyReport';
import { sampleWeek } from './sampleWeek';

beforeAll(async () => {
  const server = standinInTest('de');
  await server.signIn('markus');
  setLang('de');
  await loadWebDict(['day.', 'common.']);
});

const words = (html: string) => html.replace(/<style>.*?<\/style>/s, '').replace(/(<[^>]*>)+/g, '|');

/** A week with one job of a steel part on each of two days. */
function twoDays(steps: [old: number | null, now: number | null][]) {
  const week = sampleWeek(1, 1, 2);
  for (const [i, [old, now]] of steps.entries()) {
    const [item] = week.days[i]?.areas.shop?.items ?? [];
    if (item) Object.assign(item, { kg: 100 + i, steps: [{ name: 'Schweißen', old, new: now }] });
    delete week.days[i]?.areas.site;
  }
  return words(dailyReport(week).html);
}

test.each<[string, [number | null, number | null][], string[]]>([
  [
    'raised twice',
    [
      [0, 50],
      [50, 100],
    ],
    ['Teile mit Fortschritt|1|101 kg', 'Schweißen |0 → 50\u00A0%|'],
  ],
  [
    'raised, then lowered',
    [
      [null, 50],
      [50, 20],
    ],
    ['Teile mit Fortschritt|1|100 kg', 'Schweißen |50 → 20\u00A0%|'],
  ],
  [
    'never changed',
    [
      [50, null],
      [50, null],
    ],
    ['Teile mit Fortschritt|0|0 kg', '|Schweißen|'],
  ],
])('a part %s', (_case, steps, shown) => {
  for (const text of shown) expect(twoDays(steps)).toContain(text);
});

test('hours without a job show in red from 0,02 on, a split only where there is a stage', () => {
  const week = sampleWeek(2, 1, 1);
  const figures = (unsplit: number) =>
    words(dailyReport({ ...week, summary: { total: 0, heads: 0, unsplit: { shop: 0, site: unsplit } } }).html);
  expect(figures(0.01)).toContain('|Arbeitstage|1|');
  expect(figures(0.02)).toContain('|nicht aufgeteilt|0,02 Std.|');
  expect(figures(0)).toContain('|Stunden je Abschnitt|');
  expect(figures(0)).not.toContain('Stunden je Arbeitsgang');
});

test('a week without records may come without its sums', () => {
  const week = { ...sampleWeek(0, 0, 0), summary: null };
  expect(words(dailyReport(week).html)).toContain('|Stunden gesamt|0 Std.|');
});

onPaper('the printed week', print => {
  test.each([
    [0, 1, 0],
    [3, 1, 5],
    [3, 12, 1],
    [60, 1, 5],
    [60, 40, 6],
  ])('%i people, %i jobs, %i days', async (heads, jobs, days) => {
    const pages = await print(`week-${heads}-${jobs}-${days}`, dailyReport(sampleWeek(heads, jobs, days)));
    expect(paperFaults(pages, ['Name', 'Summe', 'Bauleitung', 'Teil oder Arbeit'])).toEqual([]);
  });

  test('a word that no column could hold doesn’t shrink the page', async () => {
    const week = sampleWeek(3, 1, 1);
    const [item] = week.days[0]?.areas.shop?.items ?? [];
    const word = 'Geländerpfostenfuß'.repeat(12);
    Object.assign(item ?? {}, { label: word, descr: word, steps: [{ name: word, old: 0, new: 50 }] });
    expect(paperFaults(await print('week-long-words', dailyReport(week)), [])).toEqual([]);
  });
});
