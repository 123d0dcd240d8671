import { View } from 'react-native';
import { toNumber } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { hasOwnUnit, shippingQuantity } from '../model/formats';
import { shippingProductKey } from '../model/packages';
import type { ShippingStockItem } from '../records';
import type { BoardHost } from './host';
import { usePackChoice } from './packing';

/** Standard products that can go along with a package. */
export function Stock({ host }: { host: BoardHost }) {
  const { std_stock } = host.data;
  return (
    <Panel title={wt('p5.ship.std_stock')}>
      {std_stock.map(product => (
        <Product key={product.product_id} host={host} product={product} />
      ))}
      {!std_stock.length && <EmptyList none={wt('p5.ship.std_empty')} noMatch={null} done={null} />}
    </Panel>
  );
}

type Props = { host: BoardHost; product: ShippingStockItem };

function Product({ host, product }: Props) {
  const { code, name, serial, stock } = product;
  const about = dotted(name, serial, wt('p5.ship.in_stock', { n: shippingQuantity(product, stock) }));
  if (host.canPack) return <Packable {...{ host, product, about }} />;
  return (
    <View>
      <TrText style={WT.bodyB}>{code}</TrText>
      <TrText style={WT.note}>{about}</TrText>
    </View>
  );
}

function Packable({ host, product, about }: Props & { about: string }) {
  const { code, stock, unit_l } = product;
  const [{ isOn, n }, choose] = usePackChoice(host.packing, shippingProductKey(product));
  const all = amountText(toNumber(stock));
  return (
    <View>
      <Check label={code} sub={about} value={isOn} onChange={isOn => choose({ isOn: isOn || undefined })} />
      {isOn && (
        <TextField
          label={(hasOwnUnit(product) && unit_l) || wt('p5.ship.qty')}
          accessibilityLabel={`${code}: ${wt('p5.ship.qty')}`}
          keyboardType="decimal-pad"
          selectTextOnFocus
          value={n ?? all}
          onChangeText={text => choose({ n: text === all ? undefined : text })}
        />
      )}
    </View>
  );
}
