import { StyleSheet, View } from 'react-native';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { Tag } from '@/kit/Tag';
import type { BoardHost } from '../board/host';
import { UnitRow } from '../board/UnitRow';
import { shippingNumber } from '../model/formats';
import type { ShippingPackage, ShippingUnit } from '../records';
import { DeedButton } from './DeedButton';
import { isProduct, isShort, linesOf } from './shortages';

type Props = { host: BoardHost; pack: ShippingPackage; onMissing: (unit: ShippingUnit) => void };

/** What is in a package, and what of it arrived. */
export const PackageParts = ({ host, pack, onMissing }: Props) => (
  <View>
    <LongRows
      rows={linesOf(pack)}
      draw={unit => <Part key={unit.key} {...{ host, pack, unit }} onMissing={() => onMissing(unit)} />}
    />
  </View>
);

type PartProps = Pick<Props, 'host' | 'pack'> & { unit: ShippingUnit; onMissing: () => void };

function Part({ host, pack, unit, onMissing }: PartProps) {
  const { recv: canReceive } = host.data.can;
  // Products are counted with the whole package alone.
  const isPart = !isProduct(unit);
  const canPack = host.canPack && isPart;
  const isReceived = pack.st === 'done';
  const lacks = isReceived && isShort(unit);
  const deed = { host, pack, unit };
  if (!isReceived && !canPack) return <UnitRow unit={unit} />;
  return (
    <UnitRow unit={unit}>
      {isReceived && <Arrived line={unit} />}
      {lacks && canReceive && <DeedButton {...deed} deed="late" />}
      {isReceived && isPart && toNumber(unit.got ?? unit.n) > 0.0005 && (canReceive || canPack) && (
        <Button sm title={wt('p5.ship.miss')} onPress={onMissing} />
      )}
      {lacks && canPack && <DeedButton {...deed} deed="resend" />}
      {canPack && (
        <DeedButton
          {...deed}
          deed={pack.st === 'prep' ? 'unpack' : 'wasNotIn'}
          // Alone it would read like a note on the part.
          kind={isReceived ? 'ghost' : undefined}
        />
      )}
    </UnitRow>
  );
}

/** How much of it arrived, at the head of a row. */
export function Arrived({ line }: { line: Pick<ShippingUnit, 'got' | 'n'> }) {
  if (!isSet(line.got)) return null;
  const text = wt('p5.recv.came_of', { a: shippingNumber(line.got), b: shippingNumber(line.n) });
  return <Tag text={text} tone={isShort(line) ? 'bad' : 'done'} style={styles.arrived} />;
}

const styles = StyleSheet.create({ arrived: { alignSelf: 'center' } });
