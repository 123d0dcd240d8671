/*
 * Lists the certificate types in use and, in a second panel drawn only when it has rows, those
 * taken out of use. Both panels share one row component, told apart by isOff. Buttons appear with
 * the certs right alone: the type sheet opens empty to add and with a type to edit, while
 * switching on and deleting go through the deeds.
 */
import { StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { CertType } from '../model/records';
import { dropType, switchType } from './deeds';
import type { PoolHost } from './host';

/** The kinds of certificates that there are. */
export function TypesTab({ host }: { host: PoolHost }) {
  const { cert_types, cert_types_off } = host.data;
  return (
    <>
      <Panel flush>
        {cert_types.map(type => (
          <TypeRow key={type.code} host={host} type={type} />
        ))}
      </Panel>
      {!!host.can.certs && <Button icon="plus" title={wt('pl.t_add')} onPress={() => host.open({ sheet: 'type' })} />}
      <TrText style={WT.note}>{wt('pl.t_h')}</TrText>
      {cert_types_off.length > 0 && (
        <Panel flush title={wt('pl.t_off_title')} lead={wt('pl.t_off_h')}>
          {cert_types_off.map(type => (
            <TypeRow key={type.code} isOff host={host} type={type} />
          ))}
        </Panel>
      )}
    </>
  );
}

/**
 * A type out of use leaves out its validity and HSE lines and offers to be switched on in the
 * place of editing. Delete stands on both kinds of row and first leads to a sheet with the type's
 * usage, so the press itself removes nothing.
 */
function TypeRow({ host, type, isOff }: { host: PoolHost; type: CertType; isOff?: boolean }) {
  const { code, name, tr, de, en, months, hse, n } = type;
  // Months that count as 0 mean no expiry: 24 gives "24", 0 gives the text for no expiry.
  const valid = toNumber(months) ? String(toNumber(months)) : wt('tm2.no_expiry');
  // The filter drops translations equal to the heading and the Set drops repeats: with name A and
  // translations A, B, B the note shows B once.
  return (
    <Sec style={styles.record}>
      <TrText style={WT.bodyB}>{name || code}</TrText>
      <TrText style={WT.note}>{dotted(...new Set([tr, de, en].filter(each => each !== name)))}</TrText>
      {!isOff && <FactLine label={wt('pl.t_months')} value={valid} />}
      {!isOff && <FactLine label={wt('pl.t_hse')} value={wt(hse ? 'pl.t_hse_y' : 'pl.t_hse_n')} />}
      <FactLine label={wt('pl.co_people')} value={String(toNumber(n))} />
      {!!host.can.certs && (
        <Row>
          {isOff ? (
            <Button sm title={wt('pl.t_on')} onPress={() => switchType(host, code, 'on')} />
          ) : (
            <Button sm icon="edit" title={wt('kur.edit')} onPress={() => host.open({ sheet: 'type', type })} />
          )}
          <Button sm kind="ghost" title={wt('pl.t_del')} onPress={() => dropType(host, code)} />
        </Row>
      )}
    </Sec>
  );
}

const styles = StyleSheet.create({ record: { gap: 5 } });
