import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { SiteFrame } from '@/shared/web/SiteFrame';
import type { SiteHref } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';

/** The mail as its recipients see it. */
export const MailFrame = ({ subject, raw }: { subject: string; raw: SiteHref }) => (
  <Panel flush>
    <TrText style={[WT.bodyB, styles.subject]}>
      <TrText style={styles.caption}>{wt('mrep.pv_c_what')}</TrText>
      {`  ${subject || '—'}`}
    </TrText>
    <View aria-label={wt('mrep.pv_frame')} style={styles.frame}>
      <SiteFrame href={raw} />
    </View>
  </Panel>
);

const styles = StyleSheet.create({
  subject: { paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  caption: { ...face(F.csb, 12, 17, W.mut), letterSpacing: 0.6, textTransform: 'uppercase' },
  frame: { height: 640, backgroundColor: W.grd },
});
