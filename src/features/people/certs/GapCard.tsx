import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { type CertGap, type GapRequest, gapLine, gapTone } from '../model/gaps';
import type { OpenGap } from './host';
import { areaText, fieldNames } from './rules';

type Props = {
  row: CertGap;
  /** Before the gap itself, such as its project. */
  place?: string | null;
  mayRequest: boolean;
  mayAct: boolean;
  /** When nobody has done anything about it yet. */
  idle?: ReactNode;
  open: (gap: OpenGap) => void;
};

/** What somebody lacks, what has been done about it, and what can be. */
export function GapCard({ row, place, mayRequest, mayAct, idle, open }: Props) {
  const { person_id, name, cert_name, kind, area, req, requests, candidates, apply_missing, action } = row;
  const request = person_id ? row.request : requests[0];
  const canRequest = mayRequest && (person_id ? !request?.active : candidates.length > 0);
  const canAct = mayAct && !action;
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <TrText style={[WT.bodyB, styles.name]}>{person_id ? dotted(name, cert_name) : cert_name}</TrText>
        <Tag tone={gapTone(kind)} text={wt(`cg.k.${kind}`)} />
      </View>
      <TrText style={WT.note}>{dotted(place, gapLine(row), areaText(area), req && wt('cg.req_flag'))}</TrText>
      {request && <Request request={request} />}
      {!!person_id && apply_missing.length > 0 && (
        <TrText style={[WT.note, styles.bad]}>{wt('cg.apply_missing', { f: fieldNames(apply_missing) })}</TrText>
      )}
      {!person_id && candidates.length > 0 && (
        <TrText
          numberOfLines={3}
          style={WT.note}
        >{`${wt('cg.cands')}: ${candidates.map(each => each.name).join(', ')}`}</TrText>
      )}
      {action && <TrText style={WT.note}>{wt('cg.act_state', { w: action.who ?? '', d: fmtD(action.due) })}</TrText>}
      {!request && !action && idle}
      {(canRequest || canAct) && (
        <Row>
          {canRequest && (
            <Button sm icon="send" title={wt('cg.request')} onPress={() => open({ kind: 'request', row })} />
          )}
          {canAct && (
            <Button sm kind="ghost" icon="flag" title={wt('cg.action')} onPress={() => open({ kind: 'action', row })} />
          )}
        </Row>
      )}
    </View>
  );
}

function Request({ request: { pr_status, seq, at, needed_by, reject_reason } }: { request: GapRequest }) {
  const isSub = pr_status === 'sub';
  const state = wt(`cg.pr.${pr_status}`);
  return (
    <>
      <TrText style={WT.note}>
        {dotted(
          isSub ? wt('cg.req_sub') : `${wt('cg.req')}${seq ? ` S-${seq}` : ''}`,
          isSub ? `${state} ${fmtD(at)}`.trim() : state,
          needed_by && wt('cg.req_need', { d: fmtD(needed_by) }),
        )}
      </TrText>
      {pr_status === 'rejected' && (
        <TrText style={[WT.note, styles.bad]}>
          {[reject_reason && wt('cg.rej_why', { r: reject_reason }), wt('cg.rej_next')].filter(Boolean).join(' ')}
        </TrText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  name: { flex: 1 },
  bad: { color: W.red },
});
