import { StyleSheet } from 'react-native';
import { shortEuro } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Panel } from '@/kit/Panel';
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
    <Panel title={wt('p5.buy.bud_h')} bodyStyle={styles.body}>
      {categories.map(({ category, name, spent, budget }) => (
        <Entry key={category.code} of={category} name={name}>
          <TrText style={WT.text}>
            {dotted(`${wt('p5.buy.bud_spent')} ${shortEuro(spent)}`, `${wt('p5.buy.bud_b')} ${shortEuro(budget)}`)}
          </TrText>
          {budget !== null && (
            <TrText style={[WT.text, spent > budget && styles.over]}>
              {wt('p5.buy.bud_diff')} {shortEuro(budget - spent)}
            </TrText>
          )}
        </Entry>
      ))}
      {!Object.keys(summary.budget).length && <TrText style={WT.cap}>{wt('p5.buy.bud_none')}</TrText>}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 8, paddingTop: 2 }, over: { color: W.red } });
