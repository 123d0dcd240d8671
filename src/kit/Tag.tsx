import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { W } from './tables';

type Look = readonly [ground: string, text: string, line: string];

const TONES = {
  dark: [W.ind, W.onInd, W.ind],
  late: [W.red, W.onTone, W.red],
  prog: [W.pan, W.prog, W.progLn],
  done: [W.pan, W.ok, W.okLn],
  soon: [W.wbg, W.wtx, W.wln],
  bad: [W.redBg, W.red, W.redLn],
  mut: [W.pan, W.mut, W.ln],
} satisfies Record<string, Look>;

const NEUTRAL: Look = [W.pan, W.ink, W.ln];

/** A status label. Tones also come from the server; one that isn't known here looks neutral. */
export function Tag({ text, tone, style }: { text?: string; tone?: string; style?: StyleProp<ViewStyle> }) {
  const [ground, color, line] = (TONES as Record<string, Look>)[tone ?? ''] ?? NEUTRAL;
  return (
    <View style={[styles.tag, { backgroundColor: ground, borderColor: line }, style]}>
      <TrText numberOfLines={1} style={[styles.text, { color }]}>
        {text}
      </TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    paddingHorizontal: 7,
    paddingVertical: 1,
    borderWidth: 1,
    borderRadius: W.r.tag,
  },
  text: { fontFamily: F.csb, fontSize: 13, lineHeight: 17 },
});
