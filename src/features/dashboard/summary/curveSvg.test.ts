import { addDays } from '@/core/dates';
import { setLang } from '@/core/texts';
import type { SummaryCurves } from '@/features/dashboard/summaryRecords';
import { type CurveMark, curveSvg } from './curveSvg';

beforeEach(() => setLang('de'));

const MONDAY = '2030-05-06';

/** One week for each value; the real ones end with the current week. */
function curvesOf(plan: (number | null)[], real: number[], today_idx: number | null = real.length - 1): SummaryCurves {
  const everywhere = <T>(value: T) => ({ all: value, shop: value, site: value });
  return {
    weeks: plan.map((value, i) => {
      const done = real[i];
      return {
        w: 19 + i,
        mon: addDays(MONDAY, 7 * i),
        plan: everywhere(value),
        real: done === undefined ? null : everywhere(done),
      };
    }),
    today_idx,
    now: everywhere(real.at(-1) ?? 0),
    share: { shop: 60, site: 40 },
  };
}

const draw = (curves: SummaryCurves, marks: CurveMark[] = []) =>
  curveSvg({ curves, shown: 'all', color: '#123456', marks, name: 'Fortschritt' });

const paths = (svg: string) => [...svg.matchAll(/ d="([^"]+)"/g)].map(([, d]) => d);

/** Where each text stands that matches. */
const places = (svg: string, text: RegExp) =>
  [...svg.matchAll(/<text x="([\d.]+)" y="([\d.]+)"[^>]*text-anchor="(\w+)"[^>]*>([^<]*)</g)].flatMap(
    ([, x, y, anchor, words = '']) => (text.test(words) ? [`${words} ${x} ${y} ${anchor}`] : []),
  );

const weekNumbers = (svg: string) => places(svg, /^\d+\.$/).map(place => Number.parseInt(place, 10) - 19);

test('both curves run over the whole width, and the value of today stands behind the real one', () => {
  const svg = draw(curvesOf([0, 50, 100], [10, 60]));
  expect(paths(svg)).toEqual(['M36.0 204.0 L187.0 117.0 L338.0 30.0', 'M36.0 186.6 L187.0 99.6']);
  expect(places(svg, /60 %/)).toEqual(['60 % 193 115.6 start']);
  expect(places(draw(curvesOf([0, 100], [10, 60])), /60 %/)).toEqual(['60 % 332 115.6 end']);
  expect(places(draw(curvesOf([0, 100], [0])), /^0 %/)).toContain('0 % 42 201 start');
});

test('a single week stands in the middle, with its value but without a curve', () => {
  const svg = draw(curvesOf([40], [25]));
  expect(paths(svg)).toEqual([]);
  expect(svg).toContain('<circle cx="187" cy="160.5"');
  expect(places(svg, /^19\.$/)).toEqual(['19. 187 224 middle']);
});

test('a plan that only covers some weeks has gaps, not zeros', () => {
  expect(paths(draw(curvesOf([null, 0, 100, null], [5])))).toEqual(['M136.7 204.0 L237.3 30.0']);
});

test.each<[string, number, number | null, number[]]>([
  ['few weeks have all their numbers', 6, 2, [0, 1, 2, 3, 4, 5]],
  ['many have every fourth; the last one takes the place of its neighbour', 26, 10, [0, 4, 8, 10, 12, 16, 20, 25]],
  ['and the current week that of any other', 26, 24, [0, 4, 8, 12, 16, 20, 24]],
  ['a finished project has no current week', 17, null, [0, 3, 6, 9, 12, 16]],
])('%s', (_case, count, today, expected) => {
  const plan = Array.from({ length: count }, () => 50);
  expect(weekNumbers(draw(curvesOf(plan, [], today)))).toEqual(expected);
});

test.each<[string, CurveMark[], string[]]>([
  [
    'on the first and the last day of the plan',
    [
      { day: MONDAY, text: 'Beginn' },
      { day: addDays(MONDAY, 69), text: 'Ende' },
    ],
    ['Beginn 36 14 start', 'Ende 338 14 end'],
  ],
  [
    'outside the plan',
    [
      { day: addDays(MONDAY, -1), text: 'Beginn' },
      { day: addDays(MONDAY, 70), text: 'Ende' },
    ],
    [],
  ],
  [
    'so near that the names would meet',
    [
      { day: addDays(MONDAY, 56), text: 'Ende Werkstatt' },
      { day: addDays(MONDAY, 63), text: 'Ende Baustelle' },
    ],
    ['Ende Werkstatt 304.4 27 end', 'Ende Baustelle 338 14 end'],
  ],
])('dates %s', (_case, marks, expected) => {
  const plan = Array.from({ length: 10 }, () => 50);
  expect(places(draw(curvesOf(plan, [], null), marks), /Beginn|Ende/)).toEqual(expected);
});

test('a name from the server cannot break the drawing', () => {
  const svg = draw(curvesOf([50], []), [{ day: MONDAY, text: 'Dach & Wand <1>' }]);
  expect(svg).toContain('Dach &amp; Wand &lt;1');
});
