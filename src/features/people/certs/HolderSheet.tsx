import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { W, WT } from '@/kit/tables';
import { certFile } from '@/shared/forms/team/certs';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { forgetCertificate } from '../model/forgetCertificate';
import { HeldChip } from './Holders';
import type { RegisterHost } from './host';
import type { HeldCertificate, Holder, Register } from './records';
import { heldIn, jobOf } from './rules';

type Props = {
  host: RegisterHost;
  holder: Holder;
  /** Opens the form for one of his certificates; empty for a new one. */
  edit: (code: string) => void;
  onClose: () => void;
};

/** Somebody with all his certificates. */
export function HolderSheet({ host, holder, edit, onClose }: Props) {
  const mayWrite = !!host.data.can?.write;
  return (
    <Sheet
      visible
      title={holder.name}
      sub={jobOf(holder)}
      onClose={onClose}
      actions={[
        mayWrite
          ? { label: wt('cr.add'), primary: true, onPress: () => edit('') }
          : { label: wt('common.close'), onPress: onClose },
      ]}
    >
      {!holder.certs.length && <TrText style={WT.note}>{wt('cr.none')}</TrText>}
      {holder.certs.map(cert => (
        <Held key={cert.cert_code} {...{ host, holder, cert, onClose }} edit={() => edit(cert.cert_code)} />
      ))}
    </Sheet>
  );
}

type HeldProps = Pick<Props, 'host' | 'holder' | 'onClose'> & { cert: HeldCertificate; edit: () => void };

function Held({ host, holder, cert, edit, onClose }: HeldProps) {
  const { pid, data: register, look, send, isBusy } = host;
  const { can, cert_types } = register;
  const { cert_code, cert_no, issued_on, valid_until, note, verified, verified_by, updated_by, file } = cert;
  const address = { person_id: holder.id, cert_code };
  const post = (action: string) => () => send(action, address);

  /** On the certificate as the user sees it. */
  const seen = { shown: register, look, find: (now: Register) => heldIn(now, holder.id, cert_code) };

  const verify = () => decide({ ...seen, wanted: { verified: true }, send: post('verify') });

  async function remove() {
    if (!(await confirm(wt('cr.del'), wt('cr.del_q'), wt('cr.del'), true))) return;
    await decide({ ...seen, wanted: null, send: post('delete') });
    forgetCertificate(holder.id, cert_code, pid);
  }

  const facts = dotted(
    cert_no && `${wt('cr.no')} ${cert_no}`,
    issued_on && `${wt('cr.issued')} ${fmtD(issued_on)}`,
    valid_until && `${wt('cr.until')} ${fmtD(valid_until)}`,
    note,
  );
  return (
    <View style={styles.card}>
      <HeldChip cert={cert} types={cert_types} />
      {!!facts && <TrText style={WT.note}>{facts}</TrText>}
      <TrText style={WT.note}>
        {dotted(verified ? wt('cr.verified', { n: verified_by || '—' }) : wt('cr.pending'), updated_by)}
      </TrText>
      <Row>
        {!!file && (
          <Button
            sm
            icon="clip"
            title={wt('cr.file_open')}
            // A picture has a screen of its own, which would open under the sheet.
            onPress={() => {
              onClose();
              return openSite(certFile({ ...address, pid: pid || undefined }));
            }}
          />
        )}
        {!verified && !!can?.verify && <Button sm title={wt('cr.verify')} disabled={isBusy} onPress={verify} />}
        {!!can?.write && <Button sm title={wt('cr.edit')} onPress={edit} />}
        {!!can?.write && <Button sm kind="ghost" title={wt('cr.del')} disabled={isBusy} onPress={remove} />}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6, paddingBottom: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
});
