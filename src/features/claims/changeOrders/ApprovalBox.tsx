import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Approval, ClaimsData } from '../model/records';
import type { ChangeOrder } from './records';
import { approvalTag } from './rules';

function storyOf({ ok, state, by, at, note, ask_by }: Approval) {
  const deed = { n: by, d: fmtD(at), m: note };
  if (ok) return wt('ek.mgr.ok_by', deed);
  if (state === 'ask') return wt('ek.mgr.ask_by', { n: ask_by || '—' });
  if (state === 'fix') return wt('ek.mgr.fix_by', deed);
  return state === 'changed' ? wt('ek.mgr.changed', deed) : wt('ek.mgr.none_h');
}

type Props = {
  order: ChangeOrder;
  can: ClaimsData['can'];
  isBusy: boolean;
  onAsk: () => Promise<unknown>;
  onDecide: () => Promise<unknown>;
};

/** Whether the management agrees that the client gets it. */
export function ApprovalBox({ order, can, isBusy, onAsk, onDecide }: Props) {
  const mgr = order.mgr ?? {};
  const mayAsk = !mgr.ok && mgr.state !== 'ask' && (can.nt_write || can.send_nt);
  return (
    <View style={styles.box}>
      <Row>
        <TrText style={WT.bodyB}>{wt('ek.mgr.title')}</TrText>
        <Tag {...approvalTag(mgr)} />
      </Row>
      <TrText style={WT.note}>{storyOf(mgr)}</TrText>
      <Row>
        {mayAsk && <Button sm icon="send" title={wt('ek.mgr.ask')} disabled={isBusy} onPress={onAsk} />}
        {can.nt_ok && (
          <Button sm title={wt(mgr.ok ? 'ek.mgr.review' : 'ek.mgr.decide')} disabled={isBusy} onPress={onDecide} />
        )}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 8, padding: 12, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.quiet },
});
