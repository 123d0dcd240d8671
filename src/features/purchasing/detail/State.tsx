import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { n0 } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Panel } from '@/shell/kit/Panel';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { PurchaseApproval, PurchaseDetailRecord, PurchaseRow } from '../records';
import { stateText, trackOf } from '../rules/state';

/** What a request waits for, how far it has come, and who is to approve it. */
export function State({ row, appr }: Pick<PurchaseDetailRecord, 'row' | 'appr'>) {
  const isWaiting = row.st === 'req' || row.st === 'quote';
  return (
    <Panel bodyStyle={styles.body}>
      <TrText role="status" style={[WT.bodyB, (row.late || row.st === 'rej') && styles.bad]}>
        {stateText(row)}
      </TrText>
      <View style={styles.track}>
        {trackOf(row).map(({ key, label, sub, state }) => (
          <View key={key} style={[styles.step, state === 'on' && styles.now]}>
            <TrText style={[WT.sm, state === 'on' && styles.nowText]}>{label}</TrText>
            {!!sub && <TrText style={WT.cap}>{sub}</TrText>}
          </View>
        ))}
      </View>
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
      <TrText style={WT.sm}>{wt('p5.buy.appr_who', { n: names })}</TrText>
      {row.st === 'quote' && (
        <TrText style={[WT.r, esc && styles.bad]}>
          {dotted(escalation, n0(days) > 0 && wt('p5.buy.wait_wd', { n: days }))}
        </TrText>
      )}
      {via && (
        <TrText style={[WT.sm, styles.nowText]}>
          {via.via === 'deputy' ? wt('p5.buy.appr_via_dep', { n: via.for }) : wt('p5.buy.appr_via_esc')}
        </TrText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 10 },
  bad: { color: W.red },
  track: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  // Two beside each other.
  step: {
    flexGrow: 1,
    flexBasis: '43%',
    minWidth: 110,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.tag,
  },
  now: { backgroundColor: W.textSel },
  nowText: { fontFamily: F.b, color: W.ink },
  approval: { gap: 2 },
});
