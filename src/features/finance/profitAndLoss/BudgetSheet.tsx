import { n0 } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { amountText, cents, moneyParse, numCheck } from '@/core/numbers';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { MoneyField } from '@/kit/MoneyField';
import { Sheet } from '@/kit/Sheet';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { PnlHost } from './host';
import type { PnlModel } from './model';
import { type Centre, PNL_CC } from './records';
import { pnlCatLabel, pnlCur } from './words';

const forAll = <V,>(of: (code: Centre) => V) =>
  Object.fromEntries(PNL_CC.map(code => [code, of(code)])) as Record<Centre, V>;

const formOf = ({ costs }: PnlModel) => forAll(code => amountText(cents(n0(costs?.cats?.[code]?.budget)) || null));

/** What each category may cost; an empty one has no budget. */
export function BudgetSheet({ host, onClose }: { host: PnlHost; onClose: () => void }) {
  const { pid, model, look, send, tell } = host;
  const { values, newer, isDirty, edit, drop, leave, saveOver } = useDraft(`budgets of ${pid}`, formOf(model));

  async function store() {
    if (!isDirty) return onClose();
    numCheck(
      PNL_CC.map(code => [pnlCatLabel(model, code), values[code]]),
      moneyParse,
    );
    const reply = await saveOver({
      look,
      read: formOf,
      merge: forAll(() => mergeAs(moneyParse)),
      send: form => send('cost_budget_save', { budgets: forAll(code => moneyParse(form[code]) ?? 0) }),
    });
    if (!reply) return;
    tell(t('Kaydedildi'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={t('Bütçeler')}
      onClose={() => leave(onClose)}
      actions={[{ label: t('Kaydet'), primary: true, onPress: store }]}
    >
      {PNL_CC.map(code => (
        <MoneyField
          key={code}
          label={pnlCatLabel(model, code)}
          placeholder="—"
          keyboardType="default"
          read={moneyParse}
          currency={pnlCur(model)}
          value={values[code]}
          onChangeText={text => edit({ [code]: text })}
        />
      ))}
      {PNL_CC.filter(code => newer[code] !== undefined).map(code => (
        <NewerNote key={code} text={`${pnlCatLabel(model, code)}: ${newer[code]}`} onDrop={() => drop([code])} />
      ))}
    </Sheet>
  );
}
