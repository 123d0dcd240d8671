/** Every colour of the app, light and dark. Screens take them by name from `theme`. */
const COLORS = {
  ind: ['#1E1D1B', '#45433F'], // brand surface: bands, indigo buttons, selected chips and segments, badges, focused field border, text cursor and selection, pull-to-refresh spinner
  indT: ['#1E1D1B', '#ECEAE4'], // headings, icons, spinners, ghost-button text, progress-bar fill
  ind2: ['#2B2A28', '#33322E'], // pressed state of buttons on or of the brand surface
  ind3: ['#3D3B38', '#55534E'], // third brand tone (the on-track of switches, marks)
  indLn: ['#55534E', '#8E8B85'], // lines and borders on the brand surface
  onInd: ['#FFFFFF', '#FFFFFF'], // text on the brand surface
  onInd2: ['#D4D2CC', '#D4D2CC'], // secondary text on the brand surface and on dark overlays
  band: ['#BDBAB2', '#5A5853'], // small upper-case line above a band's title; border of the brand-tone pill
  pri: ['#2B2A28', '#ECEAE4'], // primary button surface
  priH: ['#000000', '#FFFFFF'], // primary button while pressed
  onPri: ['#F4F2EC', '#161615'], // text on the primary button
  acc: ['#1E1D1B', '#ECEAE4'], // underline of card titles
  red: ['#B3261E', '#F0726A'], // errors, danger buttons, red chips and badges
  redD: ['#8E1D17', '#E05A52'], // danger button while pressed
  onTone: ['#FFFFFF', '#161615'], // text on surfaces in `red` and `ok`
  redBg: ['#FBEDEC', '#3A1D1B'], // ground of error boxes and of rows in a bad state
  redLn: ['#E8B8B4', '#6E3430'], // border of error boxes and of unselected red chips
  grd: ['#F2F1EE', '#121211'], // ground of every screen
  pan: ['#FFFFFF', '#1C1B1A'], // ground of panels: cards, fields, light buttons, dialogs, footers
  quiet: ['#F8F7F4', '#232220'], // ground of notes
  ink: ['#1E1D1B', '#ECEAE4'], // main text
  mut: ['#5C5A55', '#A9A6A0'], // secondary text and icons
  ln: ['#DAD8D2', '#34332F'], // lines and panel borders
  ln2: ['#ECEAE5', '#2A2926'], // light separators, progress-bar tracks, grounds of missing pictures and initials
  fld: ['#C3C0B8', '#4A4843'], // borders of fields, segmented controls, chips and light buttons
  fldH: ['#A3A099', '#615F59'], // stronger field line
  btnH: ['#85827B', '#7A7871'], // border of a pressed chip; planned values in charts
  sel: ['#EEEDE9', '#2C2B28'], // ground of selected rows; brand-tone pill
  press: ['#E7E5E0', '#33322E'], // ground of pressed rows, chips and light buttons
  ph: ['#716E67', '#93908A'], // placeholder text of fields
  scrim: ['rgba(20,19,17,0.45)', 'rgba(0,0,0,0.6)'], // backdrop behind sheets and the side menu
  ok: ['#1E7254', '#5FC795'], // success: the ok tone of segments and pills
  okLn: ['#B7DCCB', '#2D5C47'], // border of the ok pill
  okBg: ['#EEF7F3', '#18292A'], // ground of rows or cells in a good state
  prog: ['#2559AE', '#7FA8EE'], // text of the in-progress pill
  progLn: ['#B9CDEE', '#2E4A78'], // border of the in-progress pill
  progBg: ['#EEF3FB', '#1B2238'], // ground of in-progress marks
  gtx: ['#136345', '#7FD4B3'], // green text of positive tags
  gbg: ['rgba(46,139,110,0.14)', 'rgba(46,139,110,0.2)'], // green ground of positive tags
  wtx: ['#7A5200', '#E6C36A'], // amber text of warnings and pending fixes
  wbg: ['rgba(185,131,16,0.16)', 'rgba(185,131,16,0.22)'], // amber ground of warnings
  wln: ['#E3CB8C', '#6B5A2A'], // amber border of warnings
  rtx: ['#A3161D', '#FF8A8A'], // red text of rejected tags
  rbg: ['rgba(190,32,32,0.11)', 'rgba(190,32,32,0.26)'], // red ground of rejected tags
  btx: ['#1F4E9A', '#9DBDF5'], // blue text of waiting tags
  bbg: ['rgba(47,111,209,0.12)', 'rgba(47,111,209,0.22)'], // blue ground of waiting tags
} as const;

/** The side menu and the splash: a dark panel in both themes. */
const MENU_COLORS = {
  bg: ['#1E1D1B', '#0B0B0A'], // ground of the menu and the splash
  deep: ['#2E2D2A', '#1E1D1B'], // pressed entries
  on: ['#45433F', '#33322E'], // the selected entry
  edge: ['#55534E', '#3D3B38'], // borders and separators
  txt: ['#ECEAE4', '#E2E0DA'], // entry text
  mut: ['#B4B1AA', '#9E9B95'], // secondary text and icons
  acc: ['#FFFFFF', '#FFFFFF'], // accent marks
} as const;

type Table = Record<string, readonly [light: string, dark: string]>;

const pick = <T extends Table>(table: T, isDark: boolean) =>
  Object.fromEntries(Object.entries(table).map(([name, pair]) => [name, pair[isDark ? 1 : 0]])) as Record<
    keyof T,
    string
  >;

export const colorsFor = (isDark: boolean) => pick(COLORS, isDark);
export const menuColorsFor = (isDark: boolean) => pick(MENU_COLORS, isDark);
