import { StyleSheet, View } from 'react-native';
import { TrText } from './TrText';
import { C, F, RAD } from './theme';

type Look = { ground: string; text: string; border: string };

const OPEN: Look = { ground: C.pan, text: C.ink, border: C.ln };

const TONES = {
  open: OPEN,
  prog: { ground: C.pan, text: C.prog, border: C.progLn },
  ok: { ground: C.pan, text: C.ok, border: C.okLn },
  late: { ground: C.red, text: C.onTone, border: C.red },
  red: { ground: C.red, text: C.onTone, border: C.red },
  mut: { ground: C.ln2, text: C.mut, border: C.ln2 },
  ind: { ground: C.sel, text: C.indT, border: C.band },
} satisfies Record<string, Look>;

export type PillTone = keyof typeof TONES;

/** The state of a thing in a word or two. A tone that isn't known looks open. */
export function Pill({ text, tone = 'open' }: { text: string; tone?: PillTone }) {
  const look = TONES[tone] ?? OPEN;
  return (
    <View style={styles.line}>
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
  pill: { flexShrink: 1, paddingHorizontal: 7, paddingVertical: 2, borderWidth: 1, borderRadius: RAD.tag },
  text: { fontFamily: F.csb, fontSize: 13, lineHeight: 16 },
});
