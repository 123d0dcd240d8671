/*
 * Shows the hourly rate with a button for its sheet, then the products with their costs per unit.
 * The rows are those of ProductRows, fed with this tab's own facts and with the unit label from
 * Products. Editing is offered without a check here, because Setup builds this tab only when
 * setup.mgr is set.
 */
import { useState } from 'react';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { money, shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { SeriesHost } from '../base/host';
import { RateSheet } from '../base/RateSheet';
import type { SerialProduct } from '../base/records';
import { ProductRows } from './ProductRows';
import { unitLabelOf } from './Products';

/** What an hour costs, and what goes into one unit of each product. */
export function Prices({ host }: { host: SeriesHost }) {
  const { products, rate } = host.data;
  const [isOpen, setOpen] = useState(false);
  // A rate of 0 counts as none. This decides both the sentence and whether the button speaks of
  // editing or of setting; its accessible name stays the same in both cases.
  const hasRate = toNumber(rate) > 0;
  return (
    <>
      <Row style={{ justifyContent: 'space-between' }}>
        <TrText style={[WT.note, { flexShrink: 1 }]}>
          {hasRate ? wt('p5.ser.rate_is', { r: money(rate) }) : wt('p5.ser.no_rate')}
        </TrText>
        <Button
          sm
          icon="edit"
          title={wt(hasRate ? 'common.edit' : 'p5.ser.set_rate')}
          a11y={wt('p5.ser.set_rate')}
          onPress={() => setOpen(true)}
        />
      </Row>
      <ProductRows canEdit {...{ host, unitLabelOf, factsOf }} />
      {!products.length && <TrText style={WT.note}>{wt('p5.ser.no_products')}</TrText>}
      {isOpen && <RateSheet host={host} onClose={() => setOpen(false)} />}
    </>
  );
}

/**
 * Stands below its user, which works because it is called only while drawing, after the module has
 * loaded. A missing target is drawn as a red dash, so that it stands out among the costs.
 */
const factsOf = ({ mat_cost, coat_cost, target_h }: SerialProduct) => (
  <>
    {`${wt('p5.ser.mat_per')} ${money(mat_cost)} · ${wt('p5.ser.coat_per')} ${money(coat_cost)} · `}
    {`${wt('p5.ser.target_h')} `}
    {isSet(target_h) ? (
      `${shortNumber(target_h, 3)} ${wt('p5.ser.h')}`
    ) : (
      <TrText style={{ fontFamily: F.sb, color: W.red }}>—</TrText>
    )}
  </>
);
