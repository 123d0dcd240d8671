import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import {
  currentProjects,
  isInOrder,
  openRequest,
  type PoolExpiryRow,
  poolCompany,
  poolCompanyKey,
  poolExpiry,
  poolRequestLabel,
  poolTypeName,
} from '../model/rules';
import { CertState } from './CertState';
import { verify } from './deeds';
import type { PoolHost } from './host';
import { PersonLink } from './PersonLink';

/** The certificates that need something: a new one, or somebody who verifies them. */
export function ExpiryTab({ host }: { host: PoolHost }) {
  const { data: list } = host;
  const rows = useMemo(() => poolExpiry(list), [list]);
  return (
    <>
      <TrText style={WT.note}>{wt('pl.exp_h')}</TrText>
      <Panel flush>
        {rows.length ? (
          <LongRows
            rows={rows}
            draw={row => <Line key={`${row.person.id} ${row.cert.code}`} host={host} row={row} />}
          />
        ) : (
          <EmptyList
            none={wt('pl.no_certs')}
            noMatch={null}
            done={wt('tm2.no_exp')}
            hasAny={list.people.some(({ certs }) => certs.length)}
          />
        )}
      </Panel>
    </>
  );
}

function Line({ host, row: { person, cert } }: { host: PoolHost; row: PoolExpiryRow }) {
  const { data: list } = host;
  const company = poolCompany(list, poolCompanyKey(person)).short;
  return (
    <Sec style={styles.record}>
      <PersonLink host={host} id={person.id} name={person.name} />
      <TrText style={WT.note}>{dotted(person.trade_name, company)}</TrText>
      <TrText style={WT.text}>{poolTypeName(list, cert.code)}</TrText>
      <Row>
        <CertState cert={cert} />
        <TrText style={WT.note}>{fmtD(cert.until) || '—'}</TrText>
      </Row>
      <NextStep host={host} row={{ person, cert }} />
    </Sec>
  );
}

function NextStep({ host, row: { person, cert } }: { host: PoolHost; row: PoolExpiryRow }) {
  const { data: list, can } = host;
  if (isInOrder(cert)) {
    return can.verify ? (
      <Row>
        <Button sm icon="check" title={wt('pl.verify')} onPress={() => verify(host, person, cert)} />
      </Row>
    ) : null;
  }
  const request = openRequest(list, person.id, cert.code);
  if (request) return <Tag tone="prog" text={poolRequestLabel(request)} />;
  const [project] = currentProjects(person);
  if (!project) return <TrText style={WT.note}>{wt('pl.no_project_req')}</TrText>;
  return can.certs ? (
    <Row>
      <Button
        sm
        icon="send"
        title={wt('tm2.br_open')}
        onPress={() => host.open({ sheet: 'request', person, code: cert.code, pid: project.pid })}
      />
    </Row>
  ) : null;
}

const styles = StyleSheet.create({ record: { gap: 5 } });
