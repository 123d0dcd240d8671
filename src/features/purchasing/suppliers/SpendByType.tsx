import { StyleSheet, View } from 'react-native';
import { sum, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { W, WT } from '@/kit/tables';
import { Svg } from '@/shared/charts/native';
import { TrText } from '@/ui/TrText';
import type { PurchaseType } from '../records';
import { Entry } from './Entry';
import type { SpendSummary } from './records';
import { spendShare, spendTypeName, spendYears } from './spend';
import { spendRing } from './spendRing';
import type { Spend } from './useSpend';

type Props = { summary: SpendSummary; types: PurchaseType[]; spend: Spend; hasProject: boolean };

const RING = 180;

/** For what the money went, and of which time. */
export function SpendByType({ summary, types, spend, hasProject }: Props) {
  const { types: spent, total } = summary;
  const { year, setYear, isProject, setProject, isOld } = spend;
  const orders = (count: unknown) => `${wt('p5.buy.c.orders')} ${toNumber(count)}`;
  return (
    <View style={styles.body}>
      {hasProject ? (
        <SegTabs
          full
          options={[
            [true, wt('p5.buy.sp_proj')],
            [false, wt('p5.buy.all_projects')],
          ]}
          value={isProject}
          onChange={setProject}
        />
      ) : (
        <TrText style={WT.text}>{wt('p5.buy.all_projects')}</TrText>
      )}
      {!isProject && (
        <Select
          label={wt('p5.buy.year')}
          options={spendYears().map(each => [each, each])}
          value={year}
          onChange={setYear}
        />
      )}
      {spent.length ? (
        <View aria-busy={isOld} style={[styles.body, isOld && styles.old]}>
          <View style={styles.ring}>
            <Svg svg={spendRing(summary, types)} width={RING} />
          </View>
          {spent.map(({ code, sum: amount, cnt, top }) => (
            <Entry key={code} of={types.find(type => type.code === code)} name={spendTypeName(types, code)}>
              <TrText style={WT.text}>{dotted(money(amount, 'whole'), spendShare(amount, total), orders(cnt))}</TrText>
              {!!top && (
                <TrText style={WT.cap}>
                  {wt('p5.buy.c.top')}: {top}
                </TrText>
              )}
            </Entry>
          ))}
          <TrText style={[WT.bodyB, styles.total]}>
            {dotted(wt('p5.buy.total'), money(total ?? 0, 'whole'), orders(sum(spent, ({ cnt }) => toNumber(cnt))))}
          </TrText>
        </View>
      ) : (
        <EmptyList none={wt('p5.buy.spend_empty')} noMatch={null} done={null} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  old: { opacity: 0.4 },
  ring: { alignItems: 'center' },
  total: { paddingTop: 10, borderTopWidth: 1, borderTopColor: W.ln },
});
