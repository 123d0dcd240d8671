import { StyleSheet } from 'react-native';
import { fmtDT } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Panel, Sec } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseDetailRecord } from '../records';

/** What became of a request, the latest first. */
export const Log = ({ log }: Pick<PurchaseDetailRecord, 'log'>) => (
  <Panel flush title={wt('p5.buy.hist')}>
    {log.toReversed().map(({ text, by_name, at }, i) => (
      <Sec key={log.length - i} last={i === log.length - 1} style={styles.entry}>
        <TrText selectable style={WT.sm}>
          {text}
        </TrText>
        <TrText style={WT.cap}>{dotted(by_name, fmtDT(at))}</TrText>
      </Sec>
    ))}
  </Panel>
);

const styles = StyleSheet.create({ entry: { gap: 1, paddingVertical: 8 } });
