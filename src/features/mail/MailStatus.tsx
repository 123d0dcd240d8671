import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Sec } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { MailPreviewData } from './records';

/** Whether and when the mail goes out. */
export const MailStatus = ({ preview: { enabled, next_w, sent_w, cron } }: { preview: MailPreviewData }) => (
  <Sec title={wt('mrep.pv_status')}>
    <View style={styles.column}>
      <View style={styles.row}>
        <Tag tone={enabled ? 'done' : 'mut'} text={wt(enabled ? 'mrep.pv_on_s' : 'mrep.pv_off_s')} />
        <TrText style={[WT.text, styles.text]}>{wt(enabled ? 'mrep.pv_on' : 'mrep.pv_off')}</TrText>
      </View>
      <TrText style={WT.text}>{next_w + (sent_w ? ` · ${wt('mrep.pv_sent_w', { n: sent_w })}` : '')}</TrText>
      <TrText style={WT.text}>{wt('mrep.pv_next_c')}</TrText>
      <TrText style={WT.note}>{cron}</TrText>
    </View>
  </Sec>
);

const styles = StyleSheet.create({
  column: { gap: 6 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  text: { flexShrink: 1 },
});
