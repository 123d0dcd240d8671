import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { LongRows } from '@/kit/LongRows';
import { EmptyText } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { CertRequest } from '../model/records';
import { poolRequestLabel, poolTypeName } from '../model/rules';
import { approve } from './deeds';
import type { Desk } from './desk';
import { PersonLink } from './PersonLink';

/** The certificates that were asked for. */
export const RequestsTab = ({ desk }: { desk: Desk }) => (
  <>
    <Panel flush>
      {desk.list.requests.length ? (
        <LongRows
          rows={desk.list.requests}
          draw={request => <RequestRow key={request.id} desk={desk} request={request} />}
        />
      ) : (
        <EmptyText>{wt('pl.r_none')}</EmptyText>
      )}
    </Panel>
    <TrText style={WT.note}>{wt('pl.r_h')}</TrText>
  </>
);

function RequestRow({ desk, request }: { desk: Desk; request: CertRequest }) {
  const { person_id, name, cert_code, project, need, from_sub, status, pst } = request;
  const isOpen = status === 'open';
  const state = isOpen ? poolRequestLabel(request) : wt(status === 'done' ? 'pl.r_done' : 'pl.r_cancel');
  return (
    <Sec style={styles.record}>
      <PersonLink desk={desk} id={person_id} name={name} />
      <TrText style={WT.text}>{poolTypeName(desk.list, cert_code)}</TrText>
      <FactLine label={wt('pl.r_proj')} value={project} />
      <TrText style={WT.note}>
        {dotted(
          `${wt('tm2.br_need')}: ${fmtD(need) || '—'}`,
          from_sub ? wt('pl.r_sub', { c: from_sub }) : wt('tm2.br_tavik'),
        )}
      </TrText>
      <Row>
        <Tag tone={isOpen ? 'prog' : status === 'done' ? 'done' : 'mut'} text={state} />
        {isOpen &&
          (pst === 'requested' && desk.can.approve ? (
            <Button sm icon="check" title={wt('pl.r_approve')} onPress={() => approve(desk, request)} />
          ) : (
            !!desk.can.certs && (
              <Button sm title={wt('pl.r_arrived')} onPress={() => desk.open({ sheet: 'arrived', request })} />
            )
          ))}
      </Row>
    </Sec>
  );
}

const styles = StyleSheet.create({ record: { gap: 5 } });
