import { StyleSheet, View } from 'react-native';
import { isSet, toNumber } from '@/core/figures';
import { recordOf } from '@/core/keys';
import { mergeAs } from '@/core/mergeAs';
import { amountText, moneyParse, numCheck } from '@/core/numbers';
import { lower } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { lang, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { money, numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { MoneyField } from '@/kit/MoneyField';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import { Dot } from './Category';
import type { CostHost } from './host';
import { COST_CATS, type CostCat, type CostControl } from './records';
import { categoryColor, categoryName } from './rules';

/** Those that were set by hand; an empty one is left to the server. */
const budgetForm = ({ costs }: CostControl) =>
  recordOf(COST_CATS, code =>
    costs.budget_src[code] === 'manual' ? amountText(toNumber(costs.cats[code]?.budget)) : '',
  );

const MERGE = recordOf(COST_CATS, () => mergeAs(moneyParse));

/** What each category may cost. */
export function Budgets(host: CostHost) {
  const { data, look, send, tell, pid } = host;
  const { budget_src, budget_auto, cats } = data.costs;
  const draft = useDraft(`cost budgets of ${pid}`, budgetForm(data));
  const { values, newer, isDirty, edit, drop } = draft;
  const canWrite = !!data.can.write;

  async function save(fields?: CostCat[]) {
    numCheck(
      (fields ?? COST_CATS).map(code => [categoryName(data, code), values[code]]),
      moneyParse,
    );
    const reply = await draft.saveOver({
      look,
      read: budgetForm,
      send(_, changes) {
        const budgets = Object.entries(changes).map(([code, text]) => [code, moneyParse(text)]);
        return send('budget_save', { budgets: Object.fromEntries(budgets) });
      },
      merge: MERGE,
      fields,
    });
    if (reply) tell(wt('rk.saved'));
  }

  function leaveToServer(code: CostCat) {
    edit({ [code]: '' });
    return save([code]);
  }

  return (
    <Panel bodyStyle={styles.body}>
      {COST_CATS.map(code => {
        const source = budget_src[code];
        const auto = budget_auto[code];
        const [used, budget] = [toNumber(cats[code]?.used), toNumber(cats[code]?.budget)];
        return (
          <View key={code} style={styles.category}>
            <View style={styles.line}>
              <Dot color={categoryColor(data, code)} />
              <TrText style={[WT.bodyB, styles.name]}>{categoryName(data, code)}</TrText>
              {source ? (
                <Tag text={wt(`ml.bud.${source}`)} tone={source === 'manual' ? 'prog' : undefined} />
              ) : (
                <TrText style={WT.note}>—</TrText>
              )}
            </View>
            <View style={styles.line}>
              <MoneyField
                label={wt('ml.bud.c.bud')}
                accessibilityLabel={`${wt('ml.bud.c.bud')}: ${categoryName(data, code)}`}
                placeholder={isSet(auto) ? numberText(auto) : '—'}
                maxLength={14}
                editable={canWrite}
                read={moneyParse}
                value={values[code]}
                onChangeText={text => edit({ [code]: text })}
                style={styles.name}
              />
              {canWrite && source === 'manual' && (
                <Button kind="ghost" title={wt('ml.bud.to_auto')} onPress={() => leaveToServer(code)} />
              )}
            </View>
            <NewerNote text={newer[code]} onDrop={() => drop([code])} />
            <TrText style={WT.note}>
              {`${wt('ml.bud.c.used')}: ${money(used, 'whole')} · ${wt('ml.bud.c.left')}: `}
              <TrText style={budget > 0 && used > budget && styles.over}>
                {budget ? money(budget - used, 'whole') : '—'}
              </TrText>
            </TrText>
          </View>
        );
      })}
      {canWrite && <Button kind="pri" title={wt('ml.bud.save')} disabled={!isDirty} onPress={() => save()} />}
      <TrText style={WT.note}>{budgetNote(data)}</TrText>
    </Panel>
  );
}

/** Where the automatic budgets come from. */
function budgetNote(data: CostControl) {
  const { revenue, costs, dist } = data;
  const { contract_set, contract } = revenue;
  const share = toNumber(costs.budget_share);
  const parts = Object.entries(dist).map(([code, part]) => {
    const name = categoryName(data, code);
    return `${lang() === 'de' ? name : lower(name)} ${percentText(toNumber(part))}`;
  });
  const automatic = money((toNumber(contract) * share) / 100, 'whole');
  return [
    contract_set ? wt('ml.bud.note', { p: percentText(share), v: automatic }) : wt('ml.bud.no_bed'),
    parts.length > 0 && t('Bütçenin dağılımı: {d}.', { d: parts.join(', ') }),
    t('Planlanan işçilik: {h} sa.', { h: numberText(toNumber(costs.plan_hours)) }),
  ]
    .filter(Boolean)
    .join(' ');
}

const styles = StyleSheet.create({
  body: { gap: 16 },
  category: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  over: { color: W.red },
});
