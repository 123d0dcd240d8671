/*
 * Draws the pool's certificate requests as rows of a long list, or a line of text when there are
 * none. Each row shows person, certificate type, project and the date of need, and ends in a state
 * tag with at most one button. That button either calls approve directly or opens the sheet for an
 * arrived certificate; nothing is kept in state here, so a row follows host.data.
 */
import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FactLine } from '@/kit/Fact';
import { LongRows } from '@/kit/LongRows';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { CertRequest } from '../model/records';
import { poolRequestLabel, poolTypeName } from '../model/rules';
import { approve } from './deeds';
import type { PoolHost } from './host';
import { PersonLink } from './PersonLink';

/** The certificates that were asked for. */
export const RequestsTab = ({ host }: { host: PoolHost }) => (
  <>
    <Panel flush>
      {host.data.requests.length ? (
        <LongRows
          rows={host.data.requests}
          draw={request => <RequestRow key={request.id} host={host} request={request} />}
        />
      ) : (
        <EmptyList none={wt('pl.r_none')} noMatch={null} done={null} />
      )}
    </Panel>
    <TrText style={WT.note}>{wt('pl.r_h')}</TrText>
  </>
);

function RequestRow({ host, request }: { host: PoolHost; request: CertRequest }) {
  const { person_id, name, cert_code, project, need, from_sub, status, pst } = request;
  const isOpen = status === 'open';
  // An open request is worded by poolRequestLabel. For the rest "done" has its own text, and
  // whatever other status comes falls to the cancelled text and the muted tag.
  const state = isOpen ? poolRequestLabel(request) : wt(status === 'done' ? 'pl.r_done' : 'pl.r_cancel');
  // A closed request gets no button. An open one offers approval while pst is "requested" and the
  // user may approve; in all other open cases it offers arrival to those with the certs right. So
  // somebody with certs but not approve sees the arrival button even at "requested".
  return (
    <Sec style={styles.record}>
      <PersonLink host={host} id={person_id} name={name} />
      <TrText style={WT.text}>{poolTypeName(host.data, cert_code)}</TrText>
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
          (pst === 'requested' && host.can.approve ? (
            <Button sm icon="check" title={wt('pl.r_approve')} onPress={() => approve(host, request)} />
          ) : (
            !!host.can.certs && (
              <Button sm title={wt('pl.r_arrived')} onPress={() => host.open({ sheet: 'arrived', request })} />
            )
          ))}
      </Row>
    </Sec>
  );
}

const styles = StyleSheet.create({ record: { gap: 5 } });
