import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { quantity, unitName, unitOf } from '../base/quantities';
import type { SerialProduct } from '../base/records';
import { type DayHours, per } from './dayHours';

type Props = { products: SerialProduct[]; madeOf: (product: SerialProduct) => unknown; hours: DayHours };

/** What each kind of work has brought on the day; what is counted in another unit stands apart. */
export function ByType({ products, madeOf, hours }: Props) {
  const groups = new Map<string, { title: string; unit?: string | null; made: number; spent: number }>();
  for (const product of products) {
    const { worktype, worktype_name, unit } = product;
    const key = `${worktype} ${unitOf(product)}`;
    const group = groups.get(key) ?? { title: dotted(worktype_name, unitName(unit)), unit, made: 0, spent: 0 };
    group.made += toNumber(madeOf(product));
    group.spent += hours.hoursOf(product.id);
    groups.set(key, group);
  }
  return (
    <Panel title={wt('p5.ser.by_type')} compactHeader bodyStyle={{ gap: 10 }}>
      {[...groups].map(([key, { title, unit, made, spent }]) => (
        <TrText key={key} style={WT.note}>
          <TrText style={WT.bodyB}>{title}</TrText>
          {'\n'}
          {dotted(
            `${wt('p5.ser.made')}: ${quantity(made, unit)}`,
            `${wt('p5.ser.hours')}: ${shortNumber(spent, 1)}`,
            `${wt('p5.ser.h_per')}: ${per(spent, made)}`,
          )}
        </TrText>
      ))}
    </Panel>
  );
}
