import { addDays, today } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { Link } from '@/kit/Link';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import type { SerialProduct } from '../base/records';
import { unitCost } from '../base/unitCost';
import { seriesWeek } from '../base/weeks';

/** What one unit has cost on the day, by what is saved, beside that of last week. */
export function CostLine({ product, host }: { product: SerialProduct; host: SeriesHost }) {
  const { day, date, rate, hist } = host.data;
  const made = { n: day?.qty[product.id], h: day?.hours[product.id] };
  const unit = { u: product.unit_l ?? '' };

  if (toNumber(made.n) && !toNumber(made.h)) {
    return (
      <Row>
        <TrText style={WT.note}>{wt('p5.ser.cost_wait', unit)}</TrText>
        <Link onPress={() => host.go('puantaj', { d: date ?? '' })}>{wt('p5.ser.enter_hours')}</Link>
      </Row>
    );
  }

  const cost = unitCost(made, rate, product);
  const before = unitCost(hist?.w[seriesWeek(addDays(today(), -7))]?.[product.id] ?? {}, rate, product);
  if (cost === null && before === null) return <TrText style={WT.note}>{wt('p5.ser.no_cost')}</TrText>;
  if (cost === null) {
    return (
      <TrText style={WT.note}>
        {wt('p5.ser.lastweek_cost', unit)} <TrText style={WT.bodyB}>{money(before)}</TrText>
      </TrText>
    );
  }
  const isCheaper = before !== null && cost <= before;
  return (
    <TrText style={WT.note}>
      {wt('p5.ser.unit_today', unit)} <TrText style={WT.bodyB}>{money(cost)}</TrText>
      {before !== null && (
        <>
          {` · ${wt('p5.ser.lastweek')} ${money(before)} `}
          <TrText style={[WT.bodyB, { color: isCheaper ? W.ok : W.red }]}>
            {wt(isCheaper ? 'p5.ser.cheaper' : 'p5.ser.pricier', { x: money(Math.abs(cost - before)) })}
          </TrText>
        </>
      )}
    </TrText>
  );
}
