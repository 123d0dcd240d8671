import { colorsFor } from './colors';

/** How bright a colour is to the eye, from 0 to 1. */
function brightness(color: string) {
  const [r = 0, g = 0, b = 0] = [1, 3, 5].map(
    place => (Number.parseInt(color.slice(place, place + 2), 16) / 255) ** 2.2,
  );
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
}

function contrast(one: string, other: string) {
  const [dark = 0, bright = 0] = [brightness(one), brightness(other)].sort((a, b) => a - b);
  return (bright + 0.05) / (dark + 0.05);
}

const SURFACES = [
  ['onTone', 'red'],
  ['onTone', 'redD'],
  ['onTone', 'ok'],
  ['onInd', 'ind'],
  ['onInd2', 'ind'],
  ['onPri', 'pri'],
  ['red', 'redBg'],
  ['mut', 'pan'],
  ['mut', 'quiet'],
  ['ph', 'pan'],
  ['ink', 'fld'],
] as const;

test.each(SURFACES)('%s can be read on %s in the sun', (text, surface) => {
  for (const colors of [colorsFor(false), colorsFor(true)]) {
    expect(contrast(colors[text], colors[surface])).toBeGreaterThan(4.5);
  }
});
