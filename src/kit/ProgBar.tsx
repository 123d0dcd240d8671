import { StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { W } from './tables';

type Props = {
  pct?: number | string | null;
  /** The figure after the bar. */
  text?: string | null;
  behind?: boolean;
  /** What counts as full. */
  cap?: number;
  width?: number;
};

export function ProgBar({ pct, text, behind, cap, width }: Props) {
  const share = ((Number(pct) || 0) / (cap || 100)) * 100;
  const fill = { width: `${Math.min(100, Math.max(0, share))}%`, backgroundColor: behind ? W.red : W.indT } as const;
  return (
    <View style={[styles.row, { width }]}>
      <View style={styles.track}>
        <View style={[styles.fill, fill]} />
      </View>
      {text != null && <TrText style={styles.text}>{text}</TrText>}
    </View>
  );
}

/** The swatch of a legend or of a work area. */
export const SegLine = ({ color, w = 22, h = 5 }: { color: string; w?: number; h?: number }) => (
  <View style={{ width: w, height: h, borderRadius: 3, backgroundColor: color }} />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  track: { flex: 1, height: 6, overflow: 'hidden', borderRadius: 3, backgroundColor: W.ln2 },
  fill: { height: 6, borderRadius: 3 },
  text: { ...face(F.csb, 12.5, 17, W.ink, true), minWidth: 34, textAlign: 'right' },
});
