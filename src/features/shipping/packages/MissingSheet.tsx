import { toNumber } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { quantityParse } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { BoardHost } from '../board/host';
import { type Made, useBoardTries } from '../board/useBoard';
import { shippingNumber } from '../model/formats';
import type { ShippingPackage, ShippingUnit } from '../records';
import { isAsSeen } from './deeds';

type Props = { host: BoardHost; pack: ShippingPackage; unit: ShippingUnit; onClose: () => void };

/** Pieces of a received package that aren't there after all. */
export function MissingSheet({ host, pack, unit, onClose }: Props) {
  const { pid, send, tell } = host;
  const { id, no } = pack;
  const { key, label, got, n } = unit;
  const here = toNumber(got ?? n);
  const name = `shipping missing ${pid} ${id} ${key}`;
  const { values, isDirty, edit, save, leave } = useDraft(name, { n: amountText(here), note: '' });
  const tries = useBoardTries(name, isDirty);

  async function report() {
    const missing = quantityParse(values.n) ?? 0;
    if (!(missing > 0)) throw new Error(wt('p5.ship.err.missn'));
    const body = { id, key, n: missing, note: values.note };
    // After a lost answer he would else report them twice.
    const made: Made = {
      tries,
      read({ packs }) {
        const unit = packs.find(pack => pack.id === id)?.units.find(unit => unit.key === key);
        return [toNumber(unit?.got ?? unit?.n)];
      },
      isMade: ([now = 0], [before = 0]) => Math.abs(before - missing - now) < 0.0005,
    };
    if (!(await save(() => send('missing', body, isAsSeen(host, pack, unit), made)))) return;
    onClose();
    tell(wt('p5.ship.miss_ok'));
  }

  return (
    <Sheet
      visible
      title={wt('p5.ship.miss_t', { p: label })}
      sub={no}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('p5.ship.miss'), primary: true, onPress: report }]}
    >
      <TrText style={WT.text}>{wt('p5.recv.came_of', { a: shippingNumber(here), b: shippingNumber(n) })}</TrText>
      <TextField
        label={wt('p5.ship.miss_n')}
        keyboardType="decimal-pad"
        selectTextOnFocus
        value={values.n}
        onChangeText={n => edit({ n })}
      />
      <TextField multiline label={wt('p5.buy.note')} value={values.note} onChangeText={note => edit({ note })} />
    </Sheet>
  );
}
