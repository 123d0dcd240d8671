import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money, percentText } from '@/core/written';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { BudgetBar, Dot } from './Category';
import { COST_CATS, type CostControl } from './records';
import { categoryColor, categoryName } from './rules';

/** What each category has cost of its budget, and all together. */
export function Summary({ data }: { data: CostControl }) {
  const { cats, labour_split } = data.costs;
  const total = toNumber(data.costs.total);
  const budget = toNumber(data.costs.budget_total);
  return (
    <Panel bodyStyle={styles.body}>
      {!!labour_split?.no_rate && <AlertBox>{wt('ml.rate_none')}</AlertBox>}
      {COST_CATS.map(code => {
        const cost = cats[code];
        if (!cost) return null;
        const [used, own] = [toNumber(cost.used), toNumber(cost.budget)];
        return (
          <Line
            key={code}
            name={categoryName(data, code)}
            color={categoryColor(data, code)}
            isOver={!!cost.over}
            {...{ used, budget: own }}
            text={dotted(
              own
                ? wt('ml.row_sub', { b: money(own, 'whole'), p: percentText(toNumber(cost.budget_pct)) })
                : wt('ml.no_budget'),
              !!cost.over && wt('ml.over_by', { v: money(used - own, 'whole') }),
              toNumber(cost.expected) !== 0 && wt('ml.exp_plus', { v: money(cost.expected, 'whole') }),
            )}
          />
        );
      })}
      <View style={styles.total}>
        <Line
          name={wt('ml.total_row')}
          isOver={budget > 0 && total > budget}
          used={total}
          budget={budget}
          text={
            budget
              ? dotted(
                  wt('ml.row_sub', { b: money(budget, 'whole'), p: percentText((total / budget) * 100) }),
                  total > budget
                    ? wt('ml.over_by', { v: money(total - budget, 'whole') })
                    : wt('ml.left', { v: money(budget - total, 'whole') }),
                )
              : wt('ml.no_budget')
          }
        />
      </View>
      <TrText style={WT.note}>{wt('ml.sum_note')}</TrText>
    </Panel>
  );
}

type LineProps = { name: string; color?: string; isOver: boolean; used: number; budget: number; text: string };

function Line({ name, color, isOver, used, budget, text }: LineProps) {
  const look = [WT.bodyB, isOver && styles.over];
  return (
    <View style={styles.line}>
      <View style={styles.head}>
        {color && <Dot color={color} />}
        <TrText style={[look, styles.name]}>{name}</TrText>
        <TrText style={look}>{money(used, 'whole')}</TrText>
      </View>
      <BudgetBar used={used} budget={budget} />
      <TrText style={WT.note}>{text}</TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 16 },
  line: { gap: 5 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  over: { color: W.red },
  total: { paddingTop: 12, borderTopWidth: 2, borderTopColor: W.ink },
});
