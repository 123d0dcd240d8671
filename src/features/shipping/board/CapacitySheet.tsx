import { mergeAs } from '@/core/mergeAs';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import { shippingTon } from '../model/typed';
import type { ShippingBoot } from '../records';
import type { SheetHost } from './host';

const capacityIn = ({ cap_t }: ShippingBoot) => ({ cap_t: amountText(cap_t) });

/** What the trucks of this project carry. */
export function CapacitySheet({ host }: { host: SheetHost }) {
  const { pid, data: boot, look, send, closeSheet, tell } = host;
  const draft = useDraft(`shipping capacity ${pid}`, capacityIn(boot));

  async function store() {
    const cap_t = shippingTon(draft.values.cap_t) ?? 0;
    if (!(cap_t >= 0.5 && cap_t <= 100)) throw new Error(wt('shp.err.cap'));
    const save = () =>
      draft.saveOver({
        look,
        read: capacityIn,
        merge: { cap_t: mergeAs(shippingTon) },
        send: () => send('cap_save', { cap_t }),
      });
    if (draft.isDirty && !(await save())) return;
    closeSheet();
    tell(wt('shp.cap_saved'));
  }

  return (
    <Sheet
      visible
      title={wt('shp.cap')}
      sub={wt('shp.cap_q')}
      onClose={() => draft.leave(closeSheet)}
      actions={[{ label: wt('shp.save'), primary: true, onPress: store }]}
    >
      <DraftText
        draft={draft}
        name="cap_t"
        label={wt('shp.cap_t')}
        hint={wt('shp.cap_help')}
        keyboardType="decimal-pad"
        selectTextOnFocus
      />
    </Sheet>
  );
}
