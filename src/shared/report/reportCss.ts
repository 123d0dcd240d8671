import { FONTS } from './fonts';
import { printCss } from './printCss';

const RANGES = {
  'latin-ext':
    'U+0100-02BA,U+02BD-02C5,U+02C7-02CC,U+02CE-02D7,U+02DD-02FF,U+0304,U+0308,U+0329,U+1D00-1DBF,U+1E00-1E9F,' +
    'U+1EF2-1EFF,U+2020,U+20A0-20AB,U+20AD-20C4,U+2113,U+2C60-2C7F,U+A720-A7FF',
  latin:
    'U+0000-00FF,U+0131,U+0152-0153,U+02BB-02BC,U+02C6,U+02DA,U+02DC,U+0304,U+0308,U+0329,U+2000-206F,U+20AC,' +
    'U+2122,U+2191,U+2193,U+2212,U+2215,U+FEFF,U+FFFD',
};

type Font = (typeof FONTS)[number];

/** The faces of all documents; `address` says where the file of each is. */
export const fontFaces = (address: (font: Font, place: number) => string) =>
  FONTS.map(
    (font, i) =>
      `@font-face{font-family:'${font.family}';font-weight:${font.weight};font-style:normal;font-display:swap;` +
      `src:url(${address(font, i)}) format('woff2');unicode-range:${RANGES[font.subset]}}`,
  ).join('\n');

/** The print stylesheet of a document that carries everything inside it, about 350 KB with its fonts. */
export const reportCss = fontFaces(({ woff2 }) => `data:font/woff2;base64,${woff2}`) + printCss;
