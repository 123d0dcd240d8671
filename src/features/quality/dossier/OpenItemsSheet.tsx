import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { DeliveryReply } from './records';

type Props = {
  pid: number;
  open: DeliveryReply;
  /** What is to be settled before, open records among it. */
  warnings: readonly string[];
  onDeliver: () => Promise<void>;
  onClose: () => void;
};

/** Asks before a dossier with gaps goes to the customer. */
export function OpenItemsSheet({ pid, open: { ncr = 0, insp = 0 }, warnings, onDeliver, onClose }: Props) {
  function look(page: string) {
    onClose();
    return openHref(`/${page}?pid=${pid}`);
  }
  return (
    <Sheet
      visible
      title={wt('kp.qd_open_t')}
      onClose={onClose}
      actions={[{ label: wt('kp.qd_open_go'), primary: true, onPress: onDeliver }]}
    >
      <TrText style={WT.body}>
        {warnings.length
          ? `${warnings.join('\n')}\n\n${t('Yine de teslim edilsin mi? Müşteri bu durumu görür.')}`
          : wt('kp.qd_open_b', { a: ncr, b: insp })}
      </TrText>
      <View style={styles.buttons}>
        {ncr > 0 && <Button title={wt('kp.qd_open_ncr')} onPress={() => look('ncr.php')} />}
        {insp > 0 && <Button title={wt('kp.qd_open_insp')} onPress={() => look('inspections.php')} />}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } });
