import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { TickBox } from '@/kit/TickBox';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot, PurchaseRow } from '../records';
import { canReceive } from '../rules/listing';
import type { TabKey } from '../rules/tabs';
import { Fields } from './Fields';
import { Summary } from './Summary';

export type CardDeeds = {
  onOpen: (row: PurchaseRow) => void;
  onReceive: (row: PurchaseRow) => void;
};

type Props = CardDeeds & {
  row: PurchaseRow;
  boot: PurchaseBoot;
  tab: TabKey;
  /** With the steps of its way, else only what the tab is about. */
  hasTrack: boolean;
  isSelected: boolean;
  /** Missing where it can't be selected. */
  onSelect?: () => void;
};

const MAIN: Partial<Record<TabKey, string>> = { sa: 'p5.buy.quote_btn', saord: 'p5.buy.order_btn' };

/** A request in the list. */
export function PurchaseCard({ row, boot, tab, hasTrack, isSelected, onSelect, onOpen, onReceive }: Props) {
  const { no, title, desc, service } = row;
  const Body = hasTrack ? Summary : Fields;
  return (
    <Panel style={styles.card} bodyStyle={styles.body}>
      <View style={[styles.head, onSelect && styles.withBox]}>
        {onSelect && <TickBox label={dotted(no, title)} isOn={isSelected} onPress={onSelect} />}
        <Pressable
          role="button"
          onPress={() => onOpen(row)}
          style={({ pressed }) => [styles.title, pressed && styles.pressed]}
        >
          <TrText style={WT.bodyB}>{title}</TrText>
          <TrText style={WT.cap}>{dotted(no, desc)}</TrText>
        </Pressable>
      </View>
      <Body row={row} boot={boot} tab={tab} />
      <Row style={styles.buttons}>
        {canReceive(boot, row) && (
          <Button title={wt(service ? 'p5.recv.done_btn' : 'p5.buy.recv_btn')} onPress={() => onReceive(row)} />
        )}
        <Button title={wt(MAIN[tab] ?? 'p5.buy.details')} onPress={() => onOpen(row)} />
      </Row>
    </Panel>
  );
}

const styles = StyleSheet.create({
  card: { marginBottom: 10 },
  body: { gap: 10 },
  head: { flexDirection: 'row', marginLeft: -4 },
  // The box stands in line with the texts below.
  withBox: { marginLeft: -14 },
  title: { flex: 1, minHeight: 44, justifyContent: 'center', paddingLeft: 4 },
  pressed: { backgroundColor: W.press },
  buttons: { justifyContent: 'flex-end' },
});
