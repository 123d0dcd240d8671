import { setLang } from '@/core/texts';
import { shapes, wordsIn } from '@/shared/charts/readSvg';
import { SHAPES, sectionDrawing } from './drawing';
import { SECTIONS } from './sections';

/** Left, top, width and height of each rectangle, and the radius of each circle. */
function drawn(name: string) {
  for (const { key, sizes } of SECTIONS) {
    const size = sizes.find(each => each.name === name);
    if (!size) continue;
    const svg = sectionDrawing(SHAPES[key], size);
    const boxes = shapes(svg, 'rect').map(({ x, y, width, height }) => [x, y, width, height].map(Number));
    return [[...boxes, ...shapes(svg, 'circle').map(({ r }) => Number(r))], wordsIn(svg)];
  }
}

const FLANGES = [
  [46, 46, 198, 14.8],
  [46, 229.2, 198, 14.8],
];

beforeEach(() => {
  setLang('de');
});

test.each([
  ['HEB 200', [...FLANGES, [140.5, 60.4, 8.9, 169.3]], ['h 200', 'b 200']],
  [
    'RHS 200×100×5',
    [
      [95.5, 46, 99, 198],
      [100.5, 51, 89.1, 188.1],
    ],
    ['h 200', 'b 100'],
  ],
  ['50×5', [[46, 135.1, 198, 19.8]], ['t 5', 'b 50']],
  ['CHS 114,3×3', [99, 93.8], ['Ø 114,3']],
])('%s is drawn to scale, with its dimensions', (name, parts, words) => {
  expect(drawn(name)).toEqual([parts, words]);
});
