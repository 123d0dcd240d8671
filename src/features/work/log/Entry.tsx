import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { WorkLogEntry } from './records';
import { workLogValues } from './values';

export function Entry({ entry }: { entry: WorkLogEntry }) {
  const { part, before, after, at, day, kg, noCount, area } = workLogValues(entry);
  const { sub, step, reason, by } = entry;
  const lines = [
    `${wt('hg.wl_old')}: ${before} · ${wt('hg.wl_new')}: ${after}`,
    `${wt('hg.wl_at')}: ${at}`,
    day,
    `${wt('hg.wl_by')}: ${by || '—'}`,
    dotted(`${wt('hg.wl_kg')}: ${kg}`, area),
    noCount,
  ];
  return (
    <Panel>
      <View style={styles.head}>
        <View style={styles.what}>
          <TrText style={WT.bodyB}>{part}</TrText>
          {!!sub && <TrText style={WT.note}>{sub}</TrText>}
          <TrText style={WT.text}>{step}</TrText>
          {!!reason && <TrText style={WT.text}>{reason}</TrText>}
        </View>
        <TrText style={[styles.after, toNumber(entry.new) < toNumber(entry.old) && styles.lowered]}>{after}</TrText>
      </View>
      {lines.filter(Boolean).map(line => (
        <TrText key={line} style={WT.note}>
          {line}
        </TrText>
      ))}
    </Panel>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 12, marginBottom: 6 },
  what: { flex: 1 },
  after: face(F.cb, 24, 28, W.ink, true),
  lowered: { color: W.red },
});
