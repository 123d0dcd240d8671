/*
 * Edits the price of the project, a draft with a single field. `store` checks the amount, asks
 * whether it is right, merges it with a newer one if needed and sends it. The sheet closes after a
 * save only once there is a reply.
 */
import { confirm } from '@/core/dialogs';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse } from '@/core/numbers';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { numberText } from '@/core/written';
import { Sheet } from '@/kit/Sheet';
import { NewerNote } from '@/shared/forms/NewerNote';
import { AmountField } from './AmountField';
import type { PnlHost } from './host';
import type { PnlModel } from './model';
import { moneyHelp, shortText } from './words';

/**
 * A missing price, 0 and a text that is no number all become null.
 */
const formOf = ({ meta }: PnlModel) => ({ amount: amountText(Number(meta.totalPrice) || null) });

export function ContractSheet({ host, onClose }: { host: PnlHost; onClose: () => void }) {
  const { pid, data: model, look, send, money, tell } = host;
  const { values, newer, isDirty, edit, drop, leave, saveOver } = useDraft(`contract of ${pid}`, formOf(model));

  async function store() {
    const amount = moneyParse(values.amount);
    // Checked before `isDirty`, so an empty field is refused even if nobody has touched it.
    if (!amount || amount < 0) throw new Error(t('Geçerli bir tutar girin.'));
    if (!isDirty) return onClose();
    // May be empty, and then the brackets are left out.
    const short = shortText(amount);
    const v = `${money(amount)}${short && ` (${short})`}`;
    // A no keeps the sheet open with what was typed.
    if (!(await confirm(t('Proje bedeli'), t('Proje bedeli {v} olarak kaydedilsin mi?', { v }), t('Kaydet')))) return;
    const reply = await saveOver({
      look,
      read: formOf,
      merge: { amount: mergeAs(moneyParse) },
      // Parses the form that `saveOver` hands over, not the `amount` from above, since merging may
      // have changed it.
      send: form => send('meta_patch', { meta: { totalPrice: moneyParse(form.amount) } }),
    });
    if (!reply) return;
    tell(t('Kaydedildi'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={t('Proje bedeli')}
      onClose={() => leave(onClose)}
      actions={[{ label: t('Kaydet'), primary: true, onPress: store }]}
    >
      <AmountField
        model={model}
        label={t('Proje bedeli')}
        placeholder={`${numberText(2_400_000)} / ${shortText(2_400_000)}`}
        hint={moneyHelp(values.amount)}
        autoCorrect={false}
        value={values.amount}
        onChangeText={amount => edit({ amount })}
      />
      <NewerNote text={newer.amount} onDrop={() => drop(['amount'])} />
    </Sheet>
  );
}
