import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Link } from '@/kit/Link';
import { TickBox } from '@/kit/TickBox';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { TrText } from '@/ui/TrText';
import type { CheckItem, CheckTick } from './records';
import { tickText } from './rules';

type Props = {
  item: CheckItem;
  tick?: CheckTick;
  warning?: string;
  canEdit: boolean;
  onToggle: () => Promise<unknown>;
  onDetails: (tick: CheckTick) => void;
  onDelete: () => Promise<void>;
};

export const CheckRow = ({ item, tick, warning, canEdit, onToggle, onDetails, onDelete }: Props) => (
  <View style={styles.row}>
    <TickBox label={item.label} isOn={!!tick} onPress={canEdit ? onToggle : undefined} />
    <View style={styles.texts}>
      <TrText style={[WT.body, tick && styles.done]}>{item.label}</TrText>
      {item.hint === 'torque' && <TorqueLink />}
      {tick && <TrText style={WT.note}>{tickText(tick)}</TrText>}
      {!!warning && <TrText style={styles.warning}>{warning}</TrText>}
      {tick && canEdit && <Button sm title={wt('ac.detail')} onPress={() => onDetails(tick)} style={styles.details} />}
    </View>
    {canEdit && <Button kind="ghost" icon="x" a11y={wt('ac.del')} onPress={onDelete} style={styles.delete} />}
  </View>
);

function TorqueLink() {
  const page = '/library.php#torque';
  return useMayOpen()(page) && <Link onPress={() => openHref(page)}>{wt('ac.torque_link')}</Link>;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: W.ln2 },
  texts: { flex: 1, gap: 4, paddingVertical: 10, paddingRight: 12 },
  done: { color: W.mut },
  warning: { ...WT.note, color: W.soon },
  delete: { alignSelf: 'flex-start' },
  details: { alignSelf: 'flex-start', marginTop: 4 },
});
