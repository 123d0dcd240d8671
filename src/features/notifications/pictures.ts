import type { Picture } from '../../../e2e/picture';

export const pictures: Picture[] = [
  {
    name: 'notifications',
    path: '/notifications',
    steps: page => page.setViewportSize({ width: page.viewportSize()?.width ?? 412, height: 1900 }),
  },
];
