import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { DateField } from '@/shared/forms/calendar/DateField';
import { LongRows } from '@/shell/kit/LongRows';
import { AlertBox } from '@/shell/kit/notices';
import { Sheet } from '@/shell/kit/Sheet';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import type { BoardCtx } from '../board/context';
import { shippingNumber, shippingQuantity } from '../model/formats';
import {
  type ShippingReceiveDraft,
  shippingReceiveBody,
  shippingReceiveDraft,
  shippingReceiveError,
} from '../model/receipt';
import type { ShippingPackage } from '../records';
import { asSeen } from './deeds';
import { arrivalText } from './texts';

type Props = { ctx: BoardCtx; pack: ShippingPackage; onClose: () => void };

/** What was counted, for the lines that the package has by now. */
const countedOf = (lines: Record<string, string>, typed: Record<string, string>) =>
  Object.fromEntries(Object.entries(lines).map(([key, all]) => [key, typed[key] ?? all]));

/** Counts what arrived on site. */
export function ReceiptSheet({ ctx, pack, onClose }: Props) {
  const { pid, boot, change, tell } = ctx;
  const untouched = shippingReceiveDraft(pack, boot.today);
  // Only the counted lines are kept: the others follow the package.
  const { values, edit, save, leave } = useDraft<ShippingReceiveDraft>(`shipping receipt ${pid} ${pack.id}`, {
    ...untouched,
    got: {},
    std: {},
  });
  const draft = {
    ...values,
    got: countedOf(untouched.got, values.got),
    std: countedOf(untouched.std, values.std),
  };
  const isReceived = pack.st === 'done';

  async function receive() {
    const fault = shippingReceiveError(pack, draft, boot.today);
    if (fault) throw new Error(wt(...fault));
    const reply = await save(() => change('receive', shippingReceiveBody(pack, draft), asSeen(ctx, pack)));
    if (!reply) return;
    onClose();
    tell(wt(reply.result?.short ? 'p5.ship.recv_short' : 'p5.ship.recv_ok'));
  }

  const lines = [
    ...pack.std.map(line => ({
      key: `std ${line.product_id}`,
      title: line.code,
      name: line.name,
      all: shippingQuantity(line, line.n),
      value: draft.std[line.product_id],
      count: (text: string) => edit({ std: { ...values.std, [line.product_id]: text } }),
    })),
    ...pack.units.map(({ key, label, name, n }) => ({
      key,
      title: label,
      name,
      all: shippingNumber(n),
      value: draft.got[key],
      count: (text: string) => edit({ got: { ...values.got, [key]: text } }),
    })),
  ];

  return (
    <Sheet
      visible
      title={wt('p5.recv.take')}
      sub={pack.no}
      onClose={() => leave(onClose)}
      actions={isReceived ? [] : [{ label: wt('p5.buy.recv_btn'), primary: true, onPress: receive }]}
    >
      {isReceived && <AlertBox>{arrivalText(pack)}</AlertBox>}
      <TrText style={WT.r}>{wt('p5.ship.short_hint')}</TrText>
      <LongRows
        rows={lines}
        gap={12}
        draw={({ key, title, name, all, value, count }) => (
          <View key={key} style={styles.line}>
            <View style={styles.name}>
              <TrText style={WT.bodyB}>{title}</TrText>
              {!!name && <TrText style={WT.r}>{name}</TrText>}
            </View>
            <TextField
              label={`${wt('p5.recv.came')} / ${all}`}
              accessibilityLabel={`${title}: ${wt('p5.recv.came')}`}
              keyboardType="decimal-pad"
              selectTextOnFocus
              editable={!isReceived}
              value={value}
              onChangeText={count}
              style={styles.count}
            />
          </View>
        )}
      />
      <DateField
        label={wt('p5.ship.recv_at')}
        past
        min="2020-01-01"
        max={boot.today}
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
