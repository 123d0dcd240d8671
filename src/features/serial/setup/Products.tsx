import { fmtN, n0 } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { productQuantity } from '../base/quantities';
import type { SerialProduct } from '../base/records';
import { ProductRow } from './ProductRow';

/** What a series makes. */
export const Products = ({ host, canEdit }: { host: SeriesHost; canEdit: boolean }) => (
  <>
    <TrText style={WT.r}>{wt('p5.ser.su.products_h')}</TrText>
    {host.boot.products.map(product => (
      <ProductRow
        key={product.id}
        product={product}
        onEdit={canEdit ? () => host.openSheet({ k: 'prod', product }) : undefined}
      >
        {factsOf(product)}
      </ProductRow>
    ))}
    {canEdit && (
      <Row>
        <Button icon="plus" title={wt('p5.ser.prod_add')} onPress={() => host.openSheet({ k: 'prod' })} />
      </Row>
    )}
  </>
);

function factsOf(product: SerialProduct) {
  const { worktype_name, unit, unit_l, per_piece, unit_kg, stock } = product;
  return dotted(
    worktype_name,
    `${wt('p5.ser.unit_track')}: ${unit_l}`,
    n0(per_piece) > 0 && `${wt('p5.ser.per_piece_c')} ${fmtN(per_piece, 3)} ${unit_l}`,
    unit !== 'kg' && n0(unit_kg) > 0 && `${fmtN(unit_kg, 3)} kg / ${unit_l}`,
    `${wt('p5.ser.in_stock_c')} ${productQuantity(product, stock)}`,
  );
}
