import { View } from 'react-native';
import { n0 } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Check } from '@/shell/kit/Check';
import { EmptyText } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { hasOwnUnit, shippingQuantity } from '../model/formats';
import type { ShippingStockItem } from '../records';
import type { BoardCtx } from './context';

/** Standard products that can go along with a package. */
export function Stock({ ctx }: { ctx: BoardCtx }) {
  const { std_stock } = ctx.boot;
  return (
    <Panel title={wt('p5.ship.std_stock')}>
      {std_stock.map(product => (
        <Product key={product.product_id} ctx={ctx} product={product} />
      ))}
      {!std_stock.length && <EmptyText>{wt('p5.ship.std_empty')}</EmptyText>}
    </Panel>
  );
}

function Product({ ctx: { canPack, packing, pack }, product }: { ctx: BoardCtx; product: ShippingStockItem }) {
  const { product_id: id, code, name, serial, stock, unit_l } = product;
  const { products, productCounts } = packing;
  const about = dotted(name, serial, wt('p5.ship.in_stock', { n: shippingQuantity(product, stock) }));
  if (!canPack) {
    return (
      <View>
        <TrText style={WT.bodyB}>{code}</TrText>
        <TrText style={WT.r}>{about}</TrText>
      </View>
    );
  }
  return (
    <View>
      <Check
        label={code}
        sub={about}
        value={products[id]}
        onChange={isOn => pack({ products: { ...products, [id]: isOn } })}
      />
      {products[id] && (
        <TextField
          label={(hasOwnUnit(product) && unit_l) || wt('p5.ship.qty')}
          accessibilityLabel={`${code}: ${wt('p5.ship.qty')}`}
          keyboardType="decimal-pad"
          selectTextOnFocus
          value={productCounts[id] ?? amountText(n0(stock))}
          onChangeText={text => pack({ productCounts: { ...productCounts, [id]: text } })}
        />
      )}
    </View>
  );
}
