import { decimalParse } from '@/core/numbers';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import type { PnlHost } from './host';

const MOST = 95;

/** Another margin for which the hours are reckoned. */
export function TargetSheet({ host, onClose }: { host: PnlHost; onClose: () => void }) {
  const { pid, look, send } = host;
  const { values, edit, leave, save } = useDraft(`margin for ${pid}`, { margin: '15' });

  async function store() {
    const typed = decimalParse(values.margin);
    if (typed === null || Number.isNaN(typed)) {
      throw new Error(t('Geçerli bir sayı yazın: {f}', { f: t('Kâr oranı (%) — ör. 15') }));
    }
    const margin = Math.min(MOST, Math.max(0, typed));
    await save(async changes => {
      // Those that a colleague has added stay.
      const { targets } = await look();
      const pnlTargets = [...targets, margin].sort((a, b) => a - b);
      if (!targets.includes(margin)) await send('meta_patch', { meta: { pnlTargets } });
      return changes;
    });
    onClose();
  }

  return (
    <Sheet
      visible
      title={t('Kâr hedefi ekle')}
      onClose={() => leave(onClose)}
      actions={[{ label: t('Kaydet'), primary: true, onPress: store }]}
    >
      <TextField
        autoFocus
        selectTextOnFocus
        label={t('Kâr oranı (%) — ör. 15')}
        keyboardType="decimal-pad"
        value={values.margin}
        onChangeText={margin => edit({ margin })}
      />
    </Sheet>
  );
}
