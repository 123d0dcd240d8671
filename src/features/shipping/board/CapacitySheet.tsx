import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { shippingTon } from '../model/typed';
import type { SheetHost } from './host';

/** What the trucks of this project carry. */
export function CapacitySheet({ host: { pid, data: boot, send, closeSheet, tell } }: { host: SheetHost }) {
  const { values, edit, save, leave } = useDraft(`shipping capacity ${pid}`, { cap_t: amountText(boot.cap_t) });

  async function store() {
    const cap_t = shippingTon(values.cap_t) ?? 0;
    if (!(cap_t >= 0.5 && cap_t <= 100)) throw new Error(wt('shp.err.cap'));
    if (!(await save(() => send('cap_save', { cap_t })))) return;
    closeSheet();
    tell(wt('shp.cap_saved'));
  }

  return (
    <Sheet
      visible
      title={wt('shp.cap')}
      sub={wt('shp.cap_q')}
      onClose={() => leave(closeSheet)}
      actions={[{ label: wt('shp.save'), primary: true, onPress: store }]}
    >
      <TextField
        label={wt('shp.cap_t')}
        hint={wt('shp.cap_help')}
        keyboardType="decimal-pad"
        selectTextOnFocus
        value={values.cap_t}
        onChangeText={cap_t => edit({ cap_t })}
      />
    </Sheet>
  );
}
