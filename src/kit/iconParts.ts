/** Shapes that several icons share, as path data on a canvas of 24 by 24 for lines 2 wide. */

export const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;

/** A rectangle with rounded corners. */
export function box(x: number, y: number, w: number, h: number, r: number) {
  const corner = (dx: number, dy: number) => `a${r} ${r} 0 0 1 ${dx} ${dy}`;
  const across = w - 2 * r;
  const down = h - 2 * r;
  return `M${x + r} ${y}h${across}${corner(r, r)}v${down}${corner(-r, r)}h${-across}${corner(-r, -r)}v${-down}${corner(r, -r)}z`;
}

export const TICK = 'M5 12.5 9.5 17 19 7.5';
export const CROSS = 'M6 6l12 12M18 6 6 18';
export const LINES = 'M4 6.5h16M4 12h16M4 17.5h16';
export const RIGHT = 'M9 6l6 6-6 6';
export const LEFT = 'M15 6l-6 6 6 6';
export const DOWN = 'M6 9l6 6 6-6';
export const BELL = 'M6 10a6 6 0 0 1 12 0c0 4.2.8 6.3 2 8H4c1.2-1.7 2-3.8 2-8zM9.8 21.2a2.6 2.6 0 0 0 4.4 0';
export const PERSON = `${circle(12, 8, 4)}M4 21a8 5.5 0 0 1 16 0`;
export const PLANE = 'M20.5 3.5 14.5 20.5 10.5 13.5 3.5 9.5zL10.5 13.5';
export const CALENDAR = `${box(3.5, 5, 17, 15.5, 2)}M3.5 10.5h17M8 3v4M16 3v4`;
export const SHEET = 'M13.5 3H7a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V8.5z';
export const FOLD = 'M13.5 3v5.5H19';
export const SHEET_TEXT = 'M9 13h6M9 17h6';
export const TRIANGLE = 'M12 4 21.5 20h-19z';
export const PICTURE = `${box(3.5, 4.5, 17, 15, 2)}M20.5 15 16 10.5l-9 9`;
export const CAMERA = 'M5 7.5h2.7L9.2 5h5.6l1.5 2.5H19a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2v-8a2 2 0 0 1 2-2z';
export const SHIELD = 'M12 3l7.5 2.7v5.8c0 4.7-3 7.8-7.5 9.5-4.5-1.7-7.5-4.8-7.5-9.5V5.7z';
export const SHIELD_TICK = 'M8.7 12l2.4 2.4 4.4-4.8';
export const CART = `M2.5 4h2.7l2.4 11.5h10.3L20.5 7.5H6${circle(9, 19.8, 1)}${circle(16.7, 19.8, 1)}`;
export const DOORWAY = 'M10 4H6.5a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2H10';
export const WAY_OUT = 'M10 12h10.5M16.5 8l4 4-4 4';
export const HOUSE = 'M3 11.5 12 4l9 7.5M5.5 9.5v11h13v-11';
