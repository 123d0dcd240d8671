import { StyleSheet, View } from 'react-native';
import { dtt } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { incomingLog } from './orders';
import type { IncomingList } from './records';

/** What came last. */
export const ReceiptLog = ({ log }: Pick<IncomingList, 'log'>) => (
  <Panel title={wt('p5.recv.log')} bodyStyle={styles.entries}>
    {log.map(({ text, at }, place) => (
      <View key={place}>
        <TrText style={WT.sm}>{incomingLog(text)}</TrText>
        <TrText style={WT.r}>{dtt(at)}</TrText>
      </View>
    ))}
    {!log.length && <EmptyText>{wt('p5.recv.log_empty')}</EmptyText>}
  </Panel>
);

const styles = StyleSheet.create({ entries: { gap: 10 } });
