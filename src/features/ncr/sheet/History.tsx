import { StyleSheet, View } from 'react-native';
import { dtt } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { EmptyText } from '@/kit/notices';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { isStepBack, ncrLogText } from '../model/log';
import type { NcrLogLine } from '../records';

const MOST = 60;

/** What became of a record, the latest first. */
export function History({ log }: { log: NcrLogLine[] }) {
  if (!log.length) return <EmptyText>—</EmptyText>;
  return (
    <View>
      {log
        .slice(-MOST)
        .toReversed()
        .map((line, i) => (
          <View key={log.length - i} style={styles.line}>
            <TrText style={[WT.sm, isStepBack(line) && styles.back]}>
              {ncrLogText(line)}
              {line.auto && ` (${wt('ncr.log.auto')})`}
            </TrText>
            <TrText style={WT.cap}>{dotted(line.by, dtt(line.at))}</TrText>
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { gap: 1, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  back: { color: W.red },
});
