import * as part from './iconParts';
import { box, circle } from './iconParts';
import type { Drawing } from './SvgIcon';

const drawings = {
  search: { line: `${circle(10.5, 10.5, 6.5)}M15.3 15.3 20.5 20.5` },
  plus: { line: 'M12 5v14M5 12h14' },
  minus: { line: 'M5 12h14' },
  check: { line: part.TICK },
  send: { line: part.PLANE },
  cal: { line: part.CALENDAR },
  trash: { line: 'M4 6.5h16M9 6.5v-3h6v3M6 6.5l.9 12.2a2 2 0 0 0 2 1.8h6.2a2 2 0 0 0 2-1.8L18 6.5M10 11v5M14 11v5' },
  msg: { line: 'M5.5 4h13a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2H8.5l-5 4V6a2 2 0 0 1 2-2z' },
  bell: { line: part.BELL },
  user: { line: part.PERSON },
  clip: {
    line: 'M20 11.5l-8.3 8.3a5.2 5.2 0 0 1-7.4-7.4l8.3-8.3a3.5 3.5 0 0 1 5 5l-8.3 8.2a1.8 1.8 0 0 1-2.5-2.5l7.6-7.6',
  },
  pin: { line: 'M8 3.5h8M9.5 3.5v6L6 14v1.5h12V14l-3.5-4.5v-6M12 15.5V21' },
  list: { line: 'M3 6l1.5 1.5L7.5 4M3 12.5 4.5 14l3-3.5M3 19l1.5 1.5 3-3.5M11.5 6H21M11.5 12.5H21M11.5 19H21' },
  gear: {
    line: `M10.5 5.8 10.7 3.2 13.3 3.2 13.5 5.8 15.3 6.5 17.3 4.8 19.2 6.7 17.5 8.7 18.2 10.5 20.8 10.7 20.8 13.3 18.2 13.5 17.5 15.3 19.2 17.3 17.3 19.2 15.3 17.5 13.5 18.2 13.3 20.8 10.7 20.8 10.5 18.2 8.7 17.5 6.7 19.2 4.8 17.3 6.5 15.3 5.8 13.5 3.2 13.3 3.2 10.7 5.8 10.5 6.5 8.7 4.8 6.7 6.7 4.8 8.7 6.5z${circle(12, 12, 2.6)}`,
  },
  out: { line: part.DOORWAY + part.WAY_OUT },
  home: { line: `${part.HOUSE}M10 20.5v-6h4v6` },
  'chev-down': { line: part.DOWN },
  'chev-up': { line: 'M6 15l6-6 6 6' },
  mic: { line: `${box(9, 3, 6, 11, 3)}M5.5 11a6.5 6.5 0 0 0 13 0M12 17.5V21M8.5 21h7` },
  menu: { line: part.LINES },
  x: { line: part.CROSS },
  edit: { line: 'M5 16l.8-3.8L14.5 3.5l3 3L8.8 15.2zM4.5 20.5h15' },
  alert: { line: `${part.TRIANGLE}M12 10.5v4M12 17.2v.01` },
  flag: { line: 'M5.5 21V4h13.5l-3.5 4.5L19 13H5.5' },
  play: { line: 'M7 5v14l11.5-7z', fill: 'M7 5v14l11.5-7z' },
  pause: { line: box(6, 5, 4, 14, 1) + box(14, 5, 4, 14, 1) },
  ext: { line: 'M6.5 17.5l11-11M8.5 6.5h9v9' },
  undo: { line: 'M8.5 4.5 4 9l4.5 4.5M4 9h10.5a5.25 5.25 0 0 1 0 10.5H9' },
  doc: { line: part.SHEET + part.FOLD + part.SHEET_TEXT },
  img: { line: part.PICTURE + circle(8.8, 9.6, 1.6) },
  next: { line: part.RIGHT },
  prev: { line: part.LEFT },
  cam: { line: part.CAMERA + circle(12, 13, 3.3) },
  truck: {
    line: `M4.8 17H2.5V6h11.5v11H9.2M14 9.5h4l3.5 4V17h-2.3M14 17h.8${circle(7, 17.5, 2.2)}${circle(17, 17.5, 2.2)}`,
  },
  shield: { line: part.SHIELD + part.SHIELD_TICK },
  clock: { line: `${circle(12, 12, 8.5)}M12 7.2V12l3.2 2` },
  cart: { line: part.CART },
} satisfies Record<string, Drawing>;

/** The outline icons of the page kit. */
export const W_ICONS = {
  ...drawings,
  camera: drawings.cam,
  image: drawings.img,
  file: drawings.doc,
  back: drawings.prev,
} satisfies Record<string, Drawing>;

export type WIconName = keyof typeof W_ICONS;
