import { loginLayout } from './loginLayout';

test.each([
  [360, 640, 328],
  [412, 915, 380],
  [915, 412, 560],
  [1280, 800, 560],
])('on %i × %i the picture covers the screen and the workers sit on its beam', (width, height, cardWidth) => {
  const { background, workers, card, caption } = loginLayout({ width, height }, 24);
  expect(background.left).toBeLessThanOrEqual(0);
  expect(background.left + background.width).toBeGreaterThanOrEqual(width);
  expect(background.height).toBeGreaterThanOrEqual(height);
  expect(workers.top).toBeGreaterThanOrEqual(24 + 16);
  expect([card.width, caption !== null]).toEqual([cardWidth, cardWidth === 560]);
  // The content of the card begins below their boots.
  expect(card.marginTop + card.paddingTop).toBeGreaterThan(workers.top + workers.height);
});
