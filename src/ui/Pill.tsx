import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from './TrText';
import { C, F, RAD } from './theme';

type Look = { ground: string; text: string; border: string };

const OPEN: Look = { ground: C.pan, text: C.ink, border: C.ln };
const RED: Look = { ground: C.red, text: C.onTone, border: C.red };
const OK: Look = { ground: C.pan, text: C.ok, border: C.okLn };

const TONES = {
  open: OPEN,
  prog: { ground: C.pan, text: C.prog, border: C.progLn },
  ok: OK,
  done: OK,
  late: RED,
  red: RED,
  bad: { ground: C.redBg, text: C.red, border: C.redLn },
  soon: { ground: C.wbg, text: C.wtx, border: C.wln },
  mut: { ground: C.ln2, text: C.mut, border: C.ln2 },
  ind: { ground: C.sel, text: C.indT, border: C.band },
  dark: { ground: C.ind, text: C.onInd, border: C.ind },
} satisfies Record<string, Look>;

export type PillTone = keyof typeof TONES;

type Props = { text?: string; tone?: PillTone; style?: StyleProp<ViewStyle> };

/** The state of a thing in a word or two. A tone that isn't known looks open. */
export function Pill({ text, tone = 'open', style }: Props) {
  const look = TONES[tone] ?? OPEN;
  return (
    <View style={[styles.line, style]}>
      <View style={[styles.pill, { backgroundColor: look.ground, borderColor: look.border }]}>
        <TrText numberOfLines={1} style={[styles.text, { color: look.text }]}>
          {text}
        </TrText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Keeps the pill as wide as its text, below other things as well as beside them.
  line: { flexDirection: 'row' },
  pill: { flexShrink: 1, paddingHorizontal: 7, paddingVertical: 1, borderWidth: 1, borderRadius: RAD.tag },
  text: { fontFamily: F.csb, fontSize: 13, lineHeight: 17 },
});
