/*
 * Edits the budgets of all categories in one sheet. `formOf` turns the model into texts, the draft
 * holds what is typed, and `store` checks the texts, merges them with what is newer on the server
 * and sends them all in one request.
 */
import { toNumber } from '@/core/figures';
import { recordOf } from '@/core/keys';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse, numCheck, rounded } from '@/core/numbers';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { NewerNote } from '@/shared/forms/NewerNote';
import { AmountField } from './AmountField';
import type { PnlHost } from './host';
import type { PnlModel } from './model';
import { COST_CATEGORIES } from './records';
import { categoryText } from './words';

/**
 * 0 and a missing budget both become null, so neither shows up as an amount of 0.
 */
const formOf = ({ costs }: PnlModel) =>
  recordOf(COST_CATEGORIES, code => amountText(rounded(toNumber(costs?.cats?.[code]?.budget), 2) || null));

/** What each category may cost; an empty one has no budget. */
export function BudgetSheet({ host, onClose }: { host: PnlHost; onClose: () => void }) {
  const { pid, data: model, look, send, tell } = host;
  const { values, newer, isDirty, edit, drop, leave, saveOver } = useDraft(`budgets of ${pid}`, formOf(model));

  async function store() {
    if (!isDirty) return onClose();
    // Has to come before the sending, where a text without an amount counts as 0 and would take
    // the budget away.
    numCheck(
      COST_CATEGORIES.map(code => [categoryText(model, code), values[code]]),
      moneyParse,
    );
    // `formOf` also reads the newer state, so both sides have the same shape. Each category is
    // merged on its own, by its parsed amount.
    const reply = await saveOver({
      look,
      read: formOf,
      merge: recordOf(COST_CATEGORIES, () => mergeAs(moneyParse)),
      send: form =>
        send('cost_budget_save', { budgets: recordOf(COST_CATEGORIES, code => moneyParse(form[code]) ?? 0) }),
    });
    // Without a reply the sheet stays open and nothing is reported as saved.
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
      {COST_CATEGORIES.map(code => (
        <AmountField
          model={model}
          key={code}
          label={categoryText(model, code)}
          placeholder="—"
          value={values[code]}
          onChangeText={text => edit({ [code]: text })}
        />
      ))}
      {COST_CATEGORIES.filter(code => newer[code] !== undefined).map(code => (
        <NewerNote key={code} text={`${categoryText(model, code)}: ${newer[code]}`} onDrop={() => drop([code])} />
      ))}
    </Sheet>
  );
}
