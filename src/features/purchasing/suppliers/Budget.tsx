import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot } from '../records';
import { Entry } from './Entry';
import type { SpendSummary } from './records';
import { spendBudget } from './spend';

/** What a project has left to spend, for those who may know. */
export function Budget({ summary, boot }: { summary: SpendSummary; boot: PurchaseBoot }) {
  const categories = spendBudget(summary, boot);
  if (!categories.length) return null;
  return (
    <View style={styles.body}>
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('p5.buy.bud_h')}
      </TrText>
      {categories.map(({ category, name, spent, budget }) => (
        <Entry key={category.code} of={category} name={name}>
          <TrText style={WT.text}>
            {dotted(
              `${wt('p5.buy.bud_spent')} ${money(spent, 'whole')}`,
              `${wt('p5.buy.bud_b')} ${money(budget, 'whole')}`,
            )}
          </TrText>
          {budget !== null && (
            <TrText style={[WT.text, spent > budget && styles.over]}>
              {wt('p5.buy.bud_diff')} {money(budget - spent, 'whole')}
            </TrText>
          )}
        </Entry>
      ))}
      {!Object.keys(summary.budget).length && <TrText style={WT.cap}>{wt('p5.buy.bud_none')}</TrText>}
    </View>
  );
}

const styles = StyleSheet.create({ body: { gap: 8 }, over: { color: W.red } });
