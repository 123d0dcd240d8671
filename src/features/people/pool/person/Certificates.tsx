/*
 * Shows the certificates one person holds, each with its state, dates, document and the actions
 * the user's rights allow. Verifying and deleting go to the deeds, adding and editing to the
 * certificate sheet, and the document to the viewer. Requests live in the pool's list rather than
 * on the person, so each row looks up its own there.
 */
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Fact, FactList } from '@/kit/Fact';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { certFile } from '@/shared/forms/team/certs';
import { openDoc } from '@/shell/links/documents';
import { TrText } from '@/ui/TrText';
import type { Certificate, Person } from '../../model/records';
import { openRequest, poolMonths, poolRequestLabel, poolTypeName } from '../../model/rules';
import { CertState } from '../CertState';
import { dropCert, verify } from '../deeds';
import type { PoolHost } from '../host';

type Props = { host: PoolHost; person: Person };

/**
 * The same sheet serves adding and editing: opened here without a code it starts a new
 * certificate, while a row passes its code.
 */
export const Certificates = ({ host, person }: Props) => (
  <Panel flush title={wt('tm2.c_certs')} lead={wt('pl.certs_h')}>
    {person.certs.map(cert => (
      <Held key={cert.code} host={host} person={person} cert={cert} />
    ))}
    {!person.certs.length && <EmptyList none={wt('pl.no_certs')} noMatch={null} done={null} />}
    {!!host.can.certs && (
      <Sec last>
        <Button icon="plus" title={wt('pl.cert_add')} onPress={() => host.open({ sheet: 'certificate', person })} />
      </Sec>
    )}
  </Panel>
);

function Held({ host, person, cert }: Props & { cert: Certificate }) {
  const { code, no, from, until, file, ok } = cert;
  const { data: list, can } = host;
  // Matched by person and code, so a certificate still held can carry the tag of a request for the
  // same type beside its own state.
  const request = openRequest(list, person.id, code);
  // Worked out from the two dates instead of being read from the type. The line is left out unless
  // the result is above 0.
  const months = poolMonths(from, until);
  // A file value of 1, as number or string, says merely that there is a document, so the button
  // gets a general title; another value is shown as the title itself. The verify button goes away
  // once ok is set, and needs a right of its own, apart from the one for editing and deleting.
  return (
    <Sec style={{ gap: 8 }}>
      <TrText style={WT.bodyB}>{poolTypeName(list, code)}</TrText>
      <Row>
        <CertState cert={cert} />
        {request && <Tag tone="prog" text={poolRequestLabel(request)} />}
      </Row>
      <FactList>
        <Fact half label={wt('pl.c_no')} value={no} />
        <Fact half label={wt('pl.c_from')} value={fmtD(from)} />
        <Fact half label={wt('pl.c_until')} value={fmtD(until) || wt('tm2.no_expiry')} />
        {months > 0 && <Fact half label={wt('pl.t_months')} value={String(months)} />}
      </FactList>
      {!file && <TrText style={WT.note}>{wt('pl.no_doc')}</TrText>}
      <Row>
        {!!file && (
          <Button
            sm
            icon="doc"
            title={String(file) === '1' ? wt('pl.doc') : file}
            a11y={wt('pl.download')}
            onPress={() => openDoc(certFile({ person_id: person.id, cert_code: code }))}
          />
        )}
        {!ok && !!can.verify && (
          <Button sm icon="check" title={wt('pl.verify')} onPress={() => verify(host, person, cert)} />
        )}
        {!!can.certs && (
          <>
            <Button
              sm
              icon="edit"
              title={wt('pl.cert_edit')}
              onPress={() => host.open({ sheet: 'certificate', person, code })}
            />
            <Button sm kind="ghost" title={wt('pl.cert_del')} onPress={() => dropCert(host, person, cert)} />
          </>
        )}
      </Row>
    </Sec>
  );
}
