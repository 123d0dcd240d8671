import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ProjectHead } from './summaryRecords';

/** What the project is: its state, its numbers, for whom, where, when and by whom. */
export function HeadLine({ head }: { head: ProjectHead }) {
  const { status, nos, client, location, start, end, pms } = head;
  const isRunning = status !== 'done' && status !== 'prep';
  const facts = [
    nos,
    client,
    location,
    (start || end) && `${fmtD(start) || '?'} – ${fmtD(end) || '?'}`,
    pms.length > 0 && wt('hg.ov_pm', { n: pms.join(', ') }),
  ];
  return (
    <View style={styles.line}>
      <Tag text={wt(`hg.ov_st_${status}`)} tone={isRunning ? 'done' : undefined} />
      <TrText style={[WT.note, styles.facts]}>{dotted(...facts)}</TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 8 },
  facts: { flex: 1 },
});
