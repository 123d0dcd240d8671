import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { SegLine } from '@/kit/ProgBar';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { WorkSummary as Summary } from '../units/records';

type Type = Summary['types'][0];

/** What was done on the day. */
export function WorkSummary({ summary, used }: { summary: Summary; used: ReadonlySet<string> }) {
  const types = summary.types.filter(({ key, q, kg }) => toNumber(q) || toNumber(kg) || used.has(key));
  return (
    <View role="group" aria-label={wt('hg.sum_l')} style={styles.tiles}>
      {types.map(type => (
        <View key={type.key} style={styles.tile}>
          <TrText style={styles.value}>{amountOf(type)}</TrText>
          <View style={styles.label}>
            <SegLine color={type.color || W.indT} w={14} />
            <TrText style={[WT.note, styles.name]}>{wt('hg.sum_type', { t: type.name })}</TrText>
          </View>
        </View>
      ))}
      <View style={styles.tile}>
        <TrText style={styles.value}>{wt('hg.sum_parts', { n: numberText(summary.parts) })}</TrText>
        <TrText style={WT.note}>{wt('hg.sum_parts_s')}</TrText>
      </View>
    </View>
  );
}

function amountOf({ unit, q, kg }: Type): string {
  if (unit && unit !== 'kg') return `${numberText(toNumber(q), 1)} ${wt(`hg.u_${unit}`)}`;
  return toNumber(kg) >= 1000 ? `${numberText(toNumber(kg) / 1000, 1)} t` : `${numberText(toNumber(kg))} kg`;
}

const styles = StyleSheet.create({
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  // The lines at the right and at the bottom lie outside of the block.
  tile: {
    flexGrow: 1,
    flexBasis: '45%',
    gap: 2,
    marginRight: -1,
    marginBottom: -1,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRightWidth: 1,
    borderBottomWidth: 1,
    borderColor: W.ln2,
  },
  value: face(F.cb, 20, 24, W.ink, true),
  label: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
});
