import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays, fmtD, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { requestCertUnseen } from '../../../people/model/requests';
import type { AwMissingCert } from '../records';

/** Days until a requested certificate has to be there. */
const DUE_IN = 14;

/** The certificate that someone lacks, and until when he had it. */
export const lackText = ({ c, u }: { c: string; u?: string | null }) =>
  u ? wt('hg.cw_row', { c, u: fmtD(u) }) : wt('hg.cw_row0', { c });

type Props = {
  pid: number;
  /** The number of the part. */
  no: string;
  warnings: readonly AwMissingCert[];
  canRequest: boolean;
};

/** Those who were just named for a work without the certificate for it. */
export function CertWarnings({ pid, no, warnings, canRequest }: Props) {
  const [requested, setRequested] = useState<Record<string, string>>({});

  async function request({ pid: person_id, code: cert_code }: AwMissingCert) {
    const reply = await requestCertUnseen(pid, {
      person_id,
      cert_code,
      needed_by: addDays(today(), DUE_IN),
      area: 'shop',
      note: wt('hg.cw_req_note', { pos: no }),
    });
    if (!reply) return;
    const text = wt(reply.sub ? 'hg.cw_req_sub' : 'hg.cw_req_ok', { s: reply.seq });
    setRequested(now => ({ ...now, [`${person_id} ${cert_code}`]: text }));
  }

  return (
    <>
      <TrText style={WT.text}>{wt('hg.cw_lead')}</TrText>
      {warnings.map(warning => {
        const key = `${warning.pid} ${warning.code}`;
        const answer = requested[key] ?? (canRequest ? '' : wt('hg.cw_noreq'));
        return (
          <View key={key} style={styles.person}>
            <TrText style={WT.bodyB}>{warning.n}</TrText>
            <TrText style={WT.text}>{lackText(warning)}</TrText>
            {answer ? (
              <TrText role="status" style={WT.note}>
                {answer}
              </TrText>
            ) : (
              <Button title={wt('hg.cw_req')} onPress={() => request(warning)} />
            )}
          </View>
        );
      })}
      <TrText style={WT.note}>{wt('hg.cw_note')}</TrText>
    </>
  );
}

const styles = StyleSheet.create({
  person: { alignItems: 'flex-start', gap: 4, paddingTop: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
