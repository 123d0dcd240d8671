import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { MailPreviewData } from './records';

/** Who gets the mail, and why. */
export const Recipients = ({ preview: { rcpt, cert_note, no_mail } }: { preview: MailPreviewData }) => (
  <Sec title={`${wt('mrep.pv_rcpt')} (${rcpt.length})`}>
    <View style={styles.column}>
      {!!cert_note && <TrText style={WT.note}>{cert_note}</TrText>}
      {rcpt.map(({ name, lang, email, why }, i) => (
        <View key={i}>
          <TrText style={WT.bodyB}>
            {name}
            <TrText style={styles.lang}>{` · ${lang}`}</TrText>
          </TrText>
          <TrText style={WT.cap}>{`${email} · ${why}`}</TrText>
        </View>
      ))}
      {!rcpt.length && <TrText style={WT.text}>{wt('mrep.pv_no_rcpt')}</TrText>}
      {no_mail.length > 0 && <TrText style={WT.text}>{wt('mrep.pv_no_mail', { n: no_mail.join(', ') })}</TrText>}
    </View>
  </Sec>
);

const styles = StyleSheet.create({ column: { gap: 10 }, lang: { ...WT.text, color: W.mut } });
