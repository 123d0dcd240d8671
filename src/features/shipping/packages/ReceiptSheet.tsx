import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { LongRows } from '@/kit/LongRows';
import { AlertBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { BoardHost } from '../board/host';
import { shippingNumber, shippingQuantity } from '../model/formats';
import type { ShippingPackage } from '../records';
import { arrivalText } from './texts';
import { useReceipt } from './useReceipt';

type Props = { host: BoardHost; pack: ShippingPackage; onClose: () => void };

/** Counts what arrived on site. */
export function ReceiptSheet({ host, pack, onClose }: Props) {
  const { today } = host.data;
  const { draft, edit, count, receive, close } = useReceipt(host, pack, onClose);
  const isReceived = pack.st === 'done';
  const lines = [
    ...pack.std.map(line => ({
      key: `std ${line.product_id}`,
      title: line.code,
      name: line.name,
      all: shippingQuantity(line, line.n),
      value: draft.std[line.product_id],
      type: (text: string) => count('std', line.product_id, text),
    })),
    ...pack.units.map(({ key, label, name, n }) => ({
      key,
      title: label,
      name,
      all: shippingNumber(n),
      value: draft.got[key],
      type: (text: string) => count('got', key, text),
    })),
  ];

  return (
    <Sheet
      visible
      title={wt('p5.recv.take')}
      sub={pack.no}
      onClose={close}
      actions={[!isReceived && { label: wt('p5.buy.recv_btn'), primary: true, onPress: receive }]}
    >
      {isReceived && <AlertBox>{arrivalText(pack)}</AlertBox>}
      <TrText style={WT.note}>{wt('p5.ship.short_hint')}</TrText>
      <LongRows
        rows={lines}
        gap={12}
        draw={({ key, title, name, all, value, type }) => (
          <View key={key} style={styles.line}>
            <View style={styles.name}>
              <TrText style={WT.bodyB}>{title}</TrText>
              {!!name && <TrText style={WT.note}>{name}</TrText>}
            </View>
            <TextField
              label={`${wt('p5.recv.came')} / ${all}`}
              accessibilityLabel={`${title}: ${wt('p5.recv.came')}`}
              keyboardType="decimal-pad"
              selectTextOnFocus
              editable={!isReceived}
              value={value}
              onChangeText={type}
              style={styles.count}
            />
          </View>
        )}
      />
      <DateField
        label={wt('p5.ship.recv_at')}
        past
        min="2020-01-01"
        max={today}
        value={draft.date}
        onChange={date => edit({ date })}
        disabled={isReceived}
      />
      <TextField
        label={wt('p5.buy.note_no')}
        maxLength={80}
        editable={!isReceived}
        value={draft.note_no}
        onChangeText={note_no => edit({ note_no })}
      />
      <TextField
        multiline
        label={wt('p5.buy.note')}
        maxLength={2000}
        editable={!isReceived}
        value={draft.note}
        onChangeText={note => edit({ note })}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  name: { flex: 1, paddingBottom: 4 },
  count: { width: 140 },
});
