import type { TextStyle } from 'react-native';
import { C, F, face, RAD } from '@/ui/theme';

/** Colours of the page kit: those of the theme, and the series colours that stay the same in light and dark. */
export const W = {
  ...C,
  textSel: C.press,
  soonBg: C.wbg,
  soon: C.wtx,
  soonLn: C.wln,
  line: {
    muh: '#2F6FD1',
    sat: '#6E4BC4',
    atl: '#C2611F',
    boy: '#178A9A',
    mon: '#B98310',
    kal: '#2E8B6E',
    kur: '#5E6B7A',
  },
  area: { shop: '#C2611F', site: '#B98310', quality: '#2E8B6E' },
  r: { ...RAD, pill: 12 },
};

/** The least height of a button, a field or a tab. With its `touchMargin` it suits a thumb in a glove. */
export const CONTROL = 44;

/** Text styles of the page kit, for a `TrText`. */
export const WT = {
  h1: face(F.cb, 26, 29, W.indT),
  h2: face(F.cb, 19, 23, W.indT),
  h3: { ...face(F.csb, 13, 17, W.mut), letterSpacing: 0.8, textTransform: 'uppercase' },
  body: face(F.r, 15, 21, W.ink, true),
  bodyB: face(F.sb, 15, 21, W.ink, true),
  text: face(F.r, 14, 19, W.ink, true),
  note: face(F.r, 13, 18, W.mut, true),
  cap: face(F.r, 12.5, 17, W.mut, true),
  id: face(F.cb, 14, 19, W.indT),
  cond: face(F.csb, 14, 18, W.ink),
  link: { ...face(F.csb, 14, 18, W.indT), textDecorationLine: 'underline' },
} satisfies Record<string, TextStyle>;
