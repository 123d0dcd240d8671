import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { NcrListReply } from '../records';
import { type WaitRow, waitRows } from './waiting';

type Props = {
  list: NcrListReply;
  /** Goes to the page where its parts are checked. */
  onCheck(key: string): unknown;
  onOpen(key: string): unknown;
};

/** What an area has to check and to repair, by non-conformance. */
export function WaitParts({ list, onCheck, onOpen }: Props) {
  const rows = useMemo(() => waitRows(list), [list]);
  return (
    <Panel flush title={dotted(wt('ncr.ar_wait_h'), numberText(rows.length))} lead={wt('ncr.ar_wait_s')}>
      {rows.length ? (
        <LongRows rows={rows} draw={row => <Waiting key={row.key} row={row} onCheck={onCheck} onOpen={onOpen} />} />
      ) : (
        <EmptyList none={wt('ncr.ar_wait_none')} noMatch={null} done={null} />
      )}
    </Panel>
  );
}

function Waiting({ row, onCheck, onOpen }: { row: WaitRow } & Pick<Props, 'onCheck' | 'onOpen'>) {
  const { key, code, ncr, waiting, inWork, rejected, by, at, status } = row;
  const facts = dotted(
    waiting > 0 && wt('ncr.ck_wait_n', { n: waiting }),
    inWork > 0 && wt('ncr.ar_inprog', { n: inWork }),
    status && wt(`ncr.st.${status}`),
  );
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <TrText style={WT.body}>
          <TrText style={WT.bodyB}>{code}</TrText>
          {ncr && `  ${ncr}`}
        </TrText>
        <TrText style={WT.note}>{facts}</TrText>
        {rejected > 0 && (
          <TrText style={[WT.note, styles.bad]}>{dotted(wt('ncr.ps.rej_before'), numberText(rejected))}</TrText>
        )}
        {!!by && (
          <TrText style={WT.note}>
            {wt('ncr.ar_wait_by')}: {dotted(by, fmtD(at))}
          </TrText>
        )}
      </View>
      <Button
        title={wt(waiting ? 'ncr.ar_check' : 'ncr.ar_open')}
        onPress={() => (status ? onOpen(key) : onCheck(key))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  texts: { flex: 1, gap: 2 },
  bad: { color: W.red },
});
