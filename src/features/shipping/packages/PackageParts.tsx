import { StyleSheet, View } from 'react-native';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { BoardHost } from '../board/host';
import { UnitRow } from '../board/UnitRow';
import { hasOwnUnit, shippingNumber, shippingQuantity, shippingWeight } from '../model/formats';
import type { ShippingPackage, ShippingProductLine, ShippingUnit } from '../records';
import { DeedButton } from './DeedButton';
import { isShort } from './shortages';

type Props = { host: BoardHost; pack: ShippingPackage; onMissing: (unit: ShippingUnit) => void };

/** What is in a package, and what of it arrived. */
export function PackageParts({ host, pack, onMissing }: Props) {
  const isReceived = pack.st === 'done';
  return (
    <View>
      {pack.std.map(line => (
        <Product key={line.product_id} line={line} isReceived={isReceived} />
      ))}
      <LongRows
        rows={pack.units}
        draw={unit => <Part key={unit.key} {...{ host, pack, unit }} onMissing={() => onMissing(unit)} />}
      />
    </View>
  );
}

type PartProps = Pick<Props, 'host' | 'pack'> & { unit: ShippingUnit; onMissing: () => void };

function Part({ host, pack, unit, onMissing }: PartProps) {
  const { data: boot, canPack } = host;
  const { recv: canReceive } = boot.can;
  const isReceived = pack.st === 'done';
  const lacks = isReceived && isShort(unit);
  const deed = { host, pack, unit };
  if (!isReceived && !canPack) return <UnitRow unit={unit} />;
  return (
    <UnitRow unit={unit}>
      {isReceived && <Arrived line={unit} />}
      {lacks && canReceive && <DeedButton {...deed} deed="late" />}
      {isReceived && toNumber(unit.got ?? unit.n) > 0.0005 && (canReceive || canPack) && (
        <Button sm title={wt('p5.ship.miss')} onPress={onMissing} />
      )}
      {lacks && canPack && <DeedButton {...deed} deed="resend" />}
      {canPack && <DeedButton {...deed} deed={pack.st === 'prep' ? 'unpack' : 'wasNotIn'} kind="ghost" />}
    </UnitRow>
  );
}

function Product({ line, isReceived }: { line: ShippingProductLine; isReceived: boolean }) {
  const { code, name, serial, n, kgu, unit_l } = line;
  const weight = isSet(kgu) && {
    a: shippingWeight(kgu),
    b: shippingWeight(toNumber(kgu) * toNumber(n)),
    u: unit_l ?? '',
  };
  return (
    <View style={styles.product}>
      <TrText style={WT.bodyB}>{code}</TrText>
      <TrText style={WT.note}>{dotted(name, wt('p5.ship.std'), serial)}</TrText>
      <TrText style={WT.note}>
        {dotted(
          shippingQuantity(line, n),
          weight && wt(hasOwnUnit(line) ? 'p5.ship.kg_line_u' : 'p5.ship.kg_line', weight),
        )}
      </TrText>
      {isReceived && (
        <Row>
          <Arrived line={line} />
        </Row>
      )}
    </View>
  );
}

/** How much of it arrived, at the head of a row. */
export function Arrived({ line }: { line: Pick<ShippingUnit, 'got' | 'n'> }) {
  if (!isSet(line.got)) return null;
  const text = wt('p5.recv.came_of', { a: shippingNumber(line.got), b: shippingNumber(line.n) });
  return <Tag text={text} tone={isShort(line) ? 'bad' : 'done'} style={styles.arrived} />;
}

const styles = StyleSheet.create({
  arrived: { alignSelf: 'center' },
  product: { gap: 4, paddingVertical: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
});
