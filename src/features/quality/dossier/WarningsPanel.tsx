import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

export const WarningsPanel = ({ warnings }: { warnings: string[] }) => (
  <Panel title={wt('kp.qd_warn')} lead={wt('kp.qd_warn_p')} bodyStyle={styles.list}>
    {warnings.map((warning, i) => (
      <TrText key={i} style={[WT.text, styles.warning]}>
        {warning}
      </TrText>
    ))}
    {!warnings.length && <TrText style={WT.text}>{wt('kp.qd_w_ok')}</TrText>}
  </Panel>
);

const styles = StyleSheet.create({ list: { gap: 6 }, warning: { color: W.red } });
