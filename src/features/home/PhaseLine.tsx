import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { W } from '@/kit/tables';
import { LARGE_LETTERS, useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';

type Props = { phases: readonly string[]; phase: number };

/** How far a project has come on its way from the first phase to the last. */
export function PhaseLine({ phases, phase }: Props) {
  const last = phases.length - 1;
  const placeOf = (i: number) => `${last > 0 ? Math.min(100, Math.max(0, (i / last) * 100)) : 0}%` as const;
  // Enlarged, or on a small phone, only the current one has room: about under its dot.
  const { width } = useWindowDimensions();
  const isAlone = useLetterScale() > LARGE_LETTERS || width < 380;
  return (
    <View accessible role="img" aria-label={phases[phase]}>
      <View style={styles.track}>
        <View style={styles.line}>
          <View style={[styles.way, { width: placeOf(phase) }]} />
        </View>
        {phases.map((_, i) => (
          <View key={i} style={[styles.place, { left: placeOf(i) }]}>
            <View style={[styles.dot, i < phase && styles.passed, i === phase && styles.current]} />
          </View>
        ))}
      </View>
      <View style={styles.labels}>
        {isAlone && <View style={{ flex: phase }} />}
        {phases.map(
          (label, i) =>
            (i === phase || !isAlone) && (
              <TrText key={i} numberOfLines={1} style={[styles.label, i === phase && styles.currentLabel]}>
                {label}
              </TrText>
            ),
        )}
        {isAlone && <View style={{ flex: last - phase }} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Inset by half of the current dot, which may stand at either end.
  track: { height: 16, justifyContent: 'center', marginHorizontal: 8 },
  line: { height: 4, backgroundColor: W.ln },
  way: { height: 4, backgroundColor: W.indT },
  place: { position: 'absolute', width: 0, alignItems: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5, borderWidth: 2, borderColor: W.fld, backgroundColor: W.pan },
  passed: { borderColor: W.indT, backgroundColor: W.indT },
  current: { width: 16, height: 16, borderRadius: 8, borderWidth: 4, borderColor: W.red },
  // Not in equal columns, which would cut a long word beside a short one.
  labels: { flexDirection: 'row', justifyContent: 'space-between', gap: 4, marginTop: 3 },
  label: { ...face(F.cm, 12, 16, W.mut), flexShrink: 1 },
  currentLabel: { fontFamily: F.cb, color: W.ink },
});
