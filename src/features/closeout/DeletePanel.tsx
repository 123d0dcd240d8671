import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

/** `found` names the records that stand against it. */
export const DeletePanel = ({ found, onDelete }: { found: string[]; onDelete: () => void }) => (
  <Panel title={wt('kp.del_h')} bodyStyle={styles.column}>
    <TrText style={WT.body}>{wt('kp.del_p')}</TrText>
    {found.length > 0 && <TrText style={WT.bodyB}>{wt('kp.del_found', { n: found.join(', ') })}</TrText>}
    <Button
      icon="trash"
      title={wt('kp.del_btn')}
      disabled={found.length > 0}
      onPress={onDelete}
      style={styles.button}
    />
  </Panel>
);

const styles = StyleSheet.create({ column: { gap: 10 }, button: { alignSelf: 'flex-start' } });
