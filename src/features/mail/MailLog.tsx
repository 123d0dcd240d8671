import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Sec } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { MailSending } from './records';

/** What went out lately. */
export const MailLog = ({ log }: { log: MailSending[] }) => (
  <Sec last title={wt('mrep.pv_log')}>
    <View style={styles.column}>
      {log.map(({ at, what, status_t, tone, to, error }, i) => (
        <View key={i} style={styles.entry}>
          <View style={styles.row}>
            <TrText style={styles.what}>
              <TrText style={styles.time}>{`${at} · `}</TrText>
              {what}
            </TrText>
            <Tag tone={tone} text={status_t} />
          </View>
          <TrText style={WT.cap}>{error ? `${to} · ${error}` : to}</TrText>
        </View>
      ))}
      {!log.length && <TrText style={WT.text}>{wt('mrep.pv_log_empty')}</TrText>}
    </View>
  </Sec>
);

const styles = StyleSheet.create({
  column: { gap: 12 },
  entry: { gap: 2 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  what: { ...WT.text, flexShrink: 1, fontFamily: F.b },
  time: { fontFamily: F.r, color: W.mut },
});
