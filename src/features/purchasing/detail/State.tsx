import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { Track } from '../list/Track';
import type { PurchaseApproval, PurchaseDetailRecord, PurchaseRow } from '../records';
import { stateText } from '../rules/state';

/** What a request waits for, how far it has come, and who is to approve it. */
export function State({ row, appr }: Pick<PurchaseDetailRecord, 'row' | 'appr'>) {
  const isWaiting = row.st === 'req' || row.st === 'quote';
  return (
    <Panel bodyStyle={styles.body}>
      <TrText role="status" style={[WT.bodyB, (row.late || row.st === 'rej') && styles.bad]}>
        {stateText(row)}
      </TrText>
      <Track row={row} />
      {isWaiting && !!appr?.who.length && <Approval row={row} appr={appr} />}
    </Panel>
  );
}

/** After so many working days without an answer, the approval goes one level up. */
const MOST_DAYS = 2;

function Approval({ row, appr }: { row: PurchaseRow; appr: PurchaseApproval }) {
  const { who, esc, esc_on, days, via } = appr;
  const names = who.map(({ name, away }) => (away ? `${name} (${away})` : name)).join(', ');
  const escalation = esc
    ? wt('p5.buy.appr_esc', { n: MOST_DAYS })
    : esc_on && wt('p5.buy.appr_esc_on', { d: fmtDM(esc_on), n: MOST_DAYS });
  return (
    <View style={styles.approval}>
      <TrText style={WT.text}>{wt('p5.buy.appr_who', { n: names })}</TrText>
      {row.st === 'quote' && (
        <TrText style={[WT.note, esc && styles.bad]}>
          {dotted(escalation, toNumber(days) > 0 && wt('p5.buy.wait_wd', { n: days }))}
        </TrText>
      )}
      {via && (
        <TrText style={[WT.text, styles.bold]}>
          {via.via === 'deputy' ? wt('p5.buy.appr_via_dep', { n: via.for }) : wt('p5.buy.appr_via_esc')}
        </TrText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 10 },
  bad: { color: W.red },
  bold: { fontFamily: F.b },
  approval: { gap: 2 },
});
