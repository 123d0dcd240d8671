import * as part from './iconParts';
import { box, circle } from './iconParts';
import type { Drawing } from './SvgIcon';

const CLIPBOARD = `M8.5 4.5H6a2 2 0 0 0-2 2V19a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2V6.5a2 2 0 0 0-2-2h-2.5${box(8.5, 2.5, 7, 4, 1)}`;

export const FILE: Drawing = { line: part.SHEET + part.SHEET_TEXT, accent: part.FOLD };

/** The icons of the menus by name. */
export const M_ICONS: Record<string, Drawing | undefined> = {
  chev: { line: part.RIGHT },
  chevd: { line: part.DOWN },
  chevl: { line: part.LEFT },
  x: { line: part.CROSS },
  menu: { line: part.LINES },
  check: { line: part.TICK },
  search: { line: `${circle(11, 11, 6.5)}M15.8 15.8 20 20` },
  bell: { line: part.BELL },
  user: { line: part.PERSON },
  send: { line: part.PLANE },
  wind: { line: 'M3 10h12.5a3 3 0 1 0-3-3M3 14h14.5a3 3 0 1 1-3 3' },
  rain: {
    line: 'M7 15h10.5a3.5 3.5 0 0 0 .6-6.95A6 6 0 0 0 6.6 7.2 4 4 0 0 0 7 15z',
    accent: 'M8.5 18.5l-1 2.5M13 18.5l-1 2.5M17.5 18.5l-1 2.5',
  },
  rail: { line: `${box(3.5, 4.5, 17, 15, 2)}M9 4.5v15M16.2 9.5 13.7 12l2.5 2.5` },
  cal: { line: part.CALENDAR, fill: box(13.5, 13.5, 4, 4, 0.7) },
  stamp: {
    line: `${circle(12, 6, 3)}M10.7 8.7 10 13M13.3 8.7l.7 4.3${box(4.5, 13, 15, 4.5, 1.2)}`,
    accent: 'M5 21.5h14',
  },
  list: { line: `${CLIPBOARD}M13.5 11.5H16M13.5 16.5H16M8.7 16.5v.01`, accent: 'M7.7 11.3 9 12.6l2-2.6' },
  line: { line: `M5.8 19H12v-3M12 8V5h6.2${circle(4, 19, 1.8)}${circle(20, 5, 1.8)}`, accent: circle(12, 12, 3.5) },
  bolt: {
    line: 'M2.5 12a8.5 8.5 0 0 1 17 0M6.5 12a4.5 4.5 0 0 1 9 0M21 21l-6.5-6M14.5 19.5V15H19',
    fill: circle(11, 12, 2),
  },
  cloud: {
    line: 'M5.5 21V2.5L16.5 7M3 7.5h18M3 21h5M12.5 21h6.8a2 2 0 0 0 .3-4 2.9 2.9 0 0 0-5.5-.5 2.3 2.3 0 0 0-1.6 4.5z',
    accent: 'M15.5 7.5V10',
    fill: box(13.2, 9.7, 4.6, 2.8, 0.6),
  },
  chat: {
    line: 'M13.5 4h-8a2 2 0 0 0-2 2v15l5-4h10a2 2 0 0 0 2-2v-4M7.8 9h5M7.8 13h8',
    fill: circle(18.7, 5.5, 3),
  },
  alert: { line: part.TRIANGLE, accent: 'M12 10.5v4', fill: circle(12, 17.2, 1.2) },
  hist: { line: 'M4.1 8.8A8.5 8.5 0 1 1 3.6 13.5M3.5 4v4.8h4.8', accent: 'M12 7.5V12l3 2' },
  mega: {
    line: 'M3.5 9.5v5h3.5l7 4v-13l-7 4zM7 14.5V19a1.5 1.5 0 0 0 3 0v-2.7',
    accent: 'M17 9.7a3.4 3.4 0 0 1 0 4.6M19.5 7a7.3 7.3 0 0 1 0 10',
  },
  pen: { line: 'M4 20l1.2-4.8L15.8 4.6a2 2 0 0 1 2.8 0l.8.8a2 2 0 0 1 0 2.8L8.8 18.8z', accent: 'M13.3 7.1l3.6 3.6' },
  clock: { line: `${box(4, 2, 16, 20, 2.5)}${circle(12, 9.4, 4.6)}M12 9.2V7.6M9 18h6`, accent: 'M12 9.6l1.6 1.2' },
  trend: { line: 'M12 20.5h8v-4h-6v-9h6v-4H4v4h6v9', fill: box(3, 15.5, 9.5, 6, 1) },
  camera: { line: part.CAMERA + circle(12, 13, 3.8), fill: circle(12, 13, 1.6) },
  flag: { line: 'M5.5 21V3.5', fill: 'M5.5 3.5h15l-4 5 4 5h-15z' },
  file: FILE,
  users: {
    line: `${circle(9, 8.5, 3.5)}M2.5 20.5a6.5 6 0 0 1 13 0M16 5.2a3.5 3.5 0 0 1 0 6.6M18.5 15a6.5 6 0 0 1 3 5.5`,
    accent: 'M5.5 8.5a3.5 3.5 0 0 1 7 0',
  },
  truck: {
    line: `M4.5 17.5H2.5V14H15M15 17.5V7.5h3.3l3.2 4.7v5.3h-1.7M9 17.5h6${circle(6.8, 18, 2.2)}${circle(17.4, 18, 2.2)}`,
    accent: 'M4 14V6.5h8V14',
  },
  plus: { line: CLIPBOARD, accent: 'M12 10.5v6.5M8.7 13.8h6.6' },
  meet: { line: 'M3 12h5.5M15.5 12H21M9.5 14.5l-4 4M14.5 9.5l4-4', accent: circle(12, 12, 3.5) },
  report: { line: `${part.SHEET}${part.FOLD}M8.7 17.5v-1.5M12 17.5V14`, accent: 'M15.3 17.5v-5' },
  compare: { line: 'M3 9.5h9v-6h9M3 20.5h9v-6h9', fill: circle(12, 6.5, 2.2) + circle(12, 17.5, 2.2) },
  inspect: { line: `${circle(10.5, 10.5, 7.5)}M16 16l4.8 4.8`, accent: 'M6.8 11.8 8.7 9l2.2 3.3L13 9l1.3 2' },
  ncr: { line: part.SHEET + part.FOLD, accent: 'M9.5 12.5l5 5M14.5 12.5l-5 5' },
  helmet: { line: `M5 16v-1a7 7 0 0 1 14 0v1${box(2.5, 16, 19, 3.5, 1.2)}M9.5 8.4V4.5h5v3.9`, accent: 'M12 8v5' },
  incident: { line: 'M7 20v-5.5a5 5 0 0 1 10 0V20M4 20h16', accent: 'M12 3v2.5M4.5 6l1.8 1.8M19.5 6l-1.8 1.8' },
  train: {
    line: 'M12 17.5H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v3M7 8.5h9M7 12.5h4',
    fill: `${circle(17, 14, 3.2)}M14.8 16v6l2.2-1.4 2.2 1.4v-6z`,
  },
  home: { line: part.HOUSE, fill: 'M9.5 20.5v-7h5v7z' },
  client: { line: 'M3 20.5V12l5-3.5V12l5-3.5V4h7.5v16.5zM7 16h3', fill: box(14.5, 13.5, 3.6, 3.6, 0.5) },
  book: { line: 'M12 6.5C10 5 7 4.5 3 4.5v14c4 0 7 .5 9 2 2-1.5 5-2 9-2v-14c-4 0-7 .5-9 2zv14', accent: 'M16.5 5.3v6' },
  offer: { line: part.SHEET + part.FOLD, accent: 'M14.8 12a3.2 3.2 0 1 0 0 5M8.7 14.5h3.6' },
  gear: {
    line: `${circle(12, 12, 5.8)}M12 3.5v2.7M12 17.8v2.7M3.5 12h2.7M17.8 12h2.7M6 6l1.9 1.9M16.1 16.1 18 18M6 18l1.9-1.9M16.1 7.9 18 6`,
    fill: circle(12, 12, 2),
  },
  logout: { line: part.DOORWAY, accent: part.WAY_OUT },
  order: { line: part.CART, accent: 'M13.2 8v7M7 11.5h12' },
  shield: { line: part.SHIELD, accent: part.SHIELD_TICK },
  image: { line: part.PICTURE, fill: circle(8.8, 9.6, 2.2) },
  folder: { line: 'M5 19.5h14a2 2 0 0 0 2-2V9a2 2 0 0 0-2-2h-7L9.7 4.5H5a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2z' },
  block: {
    line: `${box(2.5, 7.5, 19, 7, 1)}M6.5 14.5v6M17.5 14.5v6M4.5 20.5h4M15.5 20.5h4M12 7.5V4`,
    accent: 'M6.5 14l3-6M11.5 14l3-6M16.5 14l3-6',
  },
};
