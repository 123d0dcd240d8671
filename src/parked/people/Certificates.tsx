import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Link } from '@/kit/Link';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { CertChip } from '@/shared/forms/team/CertChip';
import { certFile } from '@/shared/forms/team/certs';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { PersonCert } from './records';

type Held = { certs: readonly PersonCert[]; missing?: readonly string[]; nameOf: (code: string) => string };

export const CertChips = ({ certs, missing = [], nameOf }: Held) => (
  <Row style={styles.chips}>
    {certs.map(cert => (
      <CertChip key={cert.cert_code} c={cert} name={nameOf(cert.cert_code)} />
    ))}
    {missing.map(code => (
      <CertChip key={code} miss name={nameOf(code)} />
    ))}
  </Row>
);

type Props = Held & {
  person: number;
  pid?: number;
  /** Where the user may change them: one he holds, or one he lacks. */
  onEdit?: (code: string) => void;
  /** Closes the sheet that they stand in: a document has a screen of its own. */
  onLeave: () => void;
};

/** What somebody lacks and what he holds, in his sheet. */
export function Certificates({ certs, missing = [], nameOf, person, pid, onEdit, onLeave }: Props) {
  function openFile(cert_code: string) {
    onLeave();
    openSite(certFile({ person_id: person, cert_code, pid }));
  }

  return (
    <View>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('people.certs')}
      </TrText>
      {missing.map(code => (
        <View key={code} style={styles.row}>
          <View style={styles.text}>
            <TrText style={WT.bodyB}>{nameOf(code)}</TrText>
            <TrText style={WT.note}>{wt('team.req_missing')}</TrText>
            <CertChip miss name={wt('team.gap_one')} />
          </View>
          {onEdit && <Button sm title={wt('team.add_missing')} onPress={() => onEdit(code)} />}
        </View>
      ))}
      {certs.map(({ cert_code, cert_no, valid_until, verified_at, verified_by, file_id, state }) => (
        <View key={cert_code} style={styles.row}>
          <View style={styles.text}>
            <TrText style={WT.bodyB}>{nameOf(cert_code)}</TrText>
            <TrText style={WT.note}>
              {dotted(cert_no, valid_until ? `${wt('people.valid_until')} ${fmtD(valid_until)}` : wt('people.no_end'))}
            </TrText>
            <TrText style={WT.note}>
              {verified_at ? wt('people.cert_ok', { n: verified_by || '—' }) : wt('people.cert_pend')}
            </TrText>
            {!!file_id && <Link onPress={() => openFile(cert_code)}>{wt('people.cert_open')}</Link>}
            {!!state && state !== 'ok' && (
              <Tag tone={state === 'expired' ? 'bad' : 'soon'} text={wt(`people.${state}`)} />
            )}
          </View>
          {onEdit && (
            <Button icon="gear" a11y={`${wt('common.edit')}: ${nameOf(cert_code)}`} onPress={() => onEdit(cert_code)} />
          )}
        </View>
      ))}
      {!certs.length && !missing.length && <TrText style={WT.note}>{wt('people.no_certs')}</TrText>}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { gap: 4 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: W.ln2,
  },
  text: { flex: 1, gap: 2 },
});
