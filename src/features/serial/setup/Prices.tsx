import { useState } from 'react';
import { fmtN, isSet, n0, seriesEuro } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Link } from '@/kit/Link';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { SeriesHost } from '../base/host';
import { RateSheet } from '../base/RateSheet';
import { ProductRow } from './ProductRow';

/** What an hour costs, and what goes into one unit of each product. */
export function Prices({ host }: { host: SeriesHost }) {
  const { products, rate } = host.boot;
  const [isOpen, setOpen] = useState(false);
  const hasRate = n0(rate) > 0;
  return (
    <>
      <Row>
        <TrText style={WT.r}>{hasRate ? wt('p5.ser.rate_is', { r: seriesEuro(rate) }) : wt('p5.ser.no_rate')}</TrText>
        <Link onPress={() => setOpen(true)}>{wt(hasRate ? 'common.edit' : 'p5.ser.set_rate')}</Link>
      </Row>
      {products.map(product => {
        const { id, unit_l, mat_cost, coat_cost, target_h } = product;
        return (
          <ProductRow key={id} product={product} unit={unit_l} onEdit={() => host.openSheet({ k: 'prod', product })}>
            {`${wt('p5.ser.mat_per')} ${seriesEuro(mat_cost)} · ${wt('p5.ser.coat_per')} ${seriesEuro(coat_cost)} · `}
            {`${wt('p5.ser.target_h')} `}
            {isSet(target_h) ? (
              `${fmtN(target_h, 3)} ${wt('p5.ser.h')}`
            ) : (
              <TrText style={{ fontFamily: F.sb, color: W.red }}>—</TrText>
            )}
          </ProductRow>
        );
      })}
      {!products.length && <TrText style={WT.r}>{wt('p5.ser.no_products')}</TrText>}
      {isOpen && <RateSheet host={host} onClose={() => setOpen(false)} />}
    </>
  );
}
