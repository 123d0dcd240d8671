import type { Picture } from '../../../../e2e/picture';

// Tall enough for all of the screen: what a thumb scrolls through is seen at once.
export const pictures: Picture[] = [
  { name: 'home-manager' },
  { name: 'home-foreman', user: 'emre' },
  { name: 'home-buyer', user: 'okan' },
  { name: 'home-inspector', user: 'petra' },
  { name: 'home-management', user: 'friederike' },
  { name: 'home-nothing', user: 'fatma' },
];
