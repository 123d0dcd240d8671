/*
 * Lists what a series makes and lets those who may edit add a product through the host's sheet.
 * The rows come from ProductRows without a unit behind the name, since factsOf already names it.
 * Prices borrows the unit label from here, so both tabs call a unit the same.
 */
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { productQuantity, unitName } from '../base/quantities';
import type { SerialProduct } from '../base/records';
import { ProductRows } from './ProductRows';

/** What a series makes. */
export const Products = ({ host, canEdit }: { host: SeriesHost; canEdit: boolean }) => (
  <>
    <TrText style={WT.note}>{wt('p5.ser.su.products_h')}</TrText>
    <ProductRows {...{ host, canEdit, factsOf }} />
    {canEdit && (
      <Row>
        <Button icon="plus" title={wt('p5.ser.prod_add')} onPress={() => host.openSheet({ k: 'prod' })} />
      </Row>
    )}
  </>
);

/** As the server names it, which may have units of its own. */
export const unitLabelOf = ({ unit, unit_l }: SerialProduct) => unit_l || unitName(unit);

function factsOf(product: SerialProduct) {
  // unit is the code, used for comparing; what is shown is the label in counted.
  const { worktype_name, unit, per_piece, unit_kg, stock } = product;
  const counted = unitLabelOf(product);
  // Parts that come out false are left out. That holds for amounts of 0, and for the weight of a
  // product counted in kg, where it would only say kg per kg. A unit_kg of 2.5 on any other unit
  // gives 2.5 kg per that unit.
  return dotted(
    worktype_name,
    `${wt('p5.ser.unit_track')}: ${counted}`,
    toNumber(per_piece) > 0 && `${wt('p5.ser.per_piece_c')} ${shortNumber(per_piece, 3)} ${counted}`,
    unit !== 'kg' && toNumber(unit_kg) > 0 && `${shortNumber(unit_kg, 3)} kg / ${counted}`,
    `${wt('p5.ser.in_stock_c')} ${productQuantity(product, stock)}`,
  );
}
