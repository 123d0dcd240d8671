import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { isSet } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { BoardActions } from '../host';
import type { AwBoard, AwNcr, AwNcrList, AwPart } from '../records';
import { AW_CHECKS } from '../rules';

type Props = {
  ncrs: AwNcrList;
  /** Those that can be opened, by their keys; all where nobody knows them. */
  parts?: ReadonlyMap<string, AwPart>;
  can: AwBoard['can'];
  actions: NcrActions;
};

type NcrActions = Pick<BoardActions, 'onNcr' | 'onPart' | 'onReport'>;

/** What was found wrong in the workshop, and how often someone did the work or had checked it. */
export const Ncrs = memo(function Ncrs({ ncrs: { list, open, by_doer, by_qc }, parts, can, actions }: Props) {
  return (
    <Panel
      title={wt('hg.aw_ncrs')}
      lead={wt('hg.aw_ncrs_n', { n: list.length, o: open ?? 0 })}
      extra={can.ncr && <Button sm title={wt('hg.ncr_report')} onPress={actions.onNcr} />}
      bodyStyle={styles.body}
    >
      {list.length ? (
        <LongRows
          stretch={4}
          rows={list}
          draw={ncr => <Ncr key={ncr.no} ncr={ncr} isOnBoard={!parts || parts.has(ncr.key)} actions={actions} />}
        />
      ) : (
        <EmptyList none={wt('hg.aw_no_ncr')} noMatch={null} done={null} />
      )}
      <Persons title="hg.aw_by_doer" counted="hg.aw_err_n" persons={by_doer} />
      <Persons title="hg.aw_by_qc" counted="hg.aw_qc_n" persons={by_qc} />
    </Panel>
  );
});

type NcrProps = { ncr: AwNcr; isOnBoard: boolean; actions: NcrActions };

function Ncr({ ncr, isOnBoard, actions }: NcrProps) {
  const { no, open, key, k, pos, work, at, text, doers, qc_by, qc_res, qc_id, by, date } = ncr;
  const check = isSet(qc_id) && AW_CHECKS.find(each => each === work);
  return (
    <View style={styles.ncr}>
      <Row>
        <TrText style={WT.bodyB}>{no}</TrText>
        <Tag tone={open ? 'bad' : 'done'} text={wt(open ? 'hg.open' : 'hg.closed')} />
      </Row>
      <TrText style={WT.text}>{dotted(wt(`hg.ncr_w_${work}`), wt(`hg.ncr_at_${at}`))}</TrText>
      {!!text && <TrText style={WT.text}>{text}</TrText>}
      <TrText style={WT.note}>
        {wt('hg.ncr_doer')}: {doers.join(', ') || '—'}
      </TrText>
      <TrText style={WT.note}>
        {wt('hg.ncr_qc')}: {dotted(qc_by || '—', qc_res === 'ok' && wt('hg.ncr_had_ok'))}
      </TrText>
      <TrText style={WT.note}>
        {wt('hg.aw_reporter')}: {dotted(by, fmtD(date))}
      </TrText>
      <Row style={styles.links}>
        <Button title={pos || wt('hg.aws_part')} disabled={!isOnBoard} onPress={() => actions.onPart(key)} />
        {check && <Button title={wt('hg.ncr_see_rep')} onPress={() => actions.onReport({ unit: key, k, check })} />}
      </Row>
    </View>
  );
}

/** Title and count are keys of the server's texts. Without `counted` the server has put the count in words. */
type PersonsProps = { title: string; counted?: string; persons: Record<string, number | string> };

export function Persons({ title, counted, persons }: PersonsProps) {
  const lines = Object.entries(persons).map(([name, n]) => dotted(name, counted ? wt(counted, { n }) : String(n)));
  return (
    <View style={styles.persons}>
      <TrText role="heading" style={WT.h3}>
        {wt(title)}
      </TrText>
      {(lines.length ? lines : [wt('hg.aw_none_rec')]).map(line => (
        <TrText key={line} style={WT.text}>
          {line}
        </TrText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  ncr: { gap: 4, paddingBottom: 12, marginBottom: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  links: { marginTop: 4 },
  persons: { gap: 4 },
});
