import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import type { BoardHost } from '../board/host';
import { shippingWeight } from '../model/formats';
import { openShippingDocument } from '../model/loadingList';
import type { ShippingPackage } from '../records';
import { DeedButton } from './DeedButton';

type Props = { host: BoardHost; pack: ShippingPackage; isOnSite: boolean; isSought: boolean; onReceive: () => void };

/** What can be done with a package as a whole. */
export function PackageDeeds({ host, pack, isOnSite, isSought, onReceive }: Props) {
  const { pid, data: boot, canPack } = host;
  const { st, id } = pack;
  const canReceive = !!boot.can.recv;
  const deed = { host, pack };
  const hint = hintOf(pack, boot.can);
  const view = useRevealed(isSought);
  return (
    <View ref={view} style={styles.deeds}>
      <Row>
        {st === 'prep' && canPack && <DeedButton {...deed} deed="send" />}
        {st !== 'done' && canReceive && <Button title={wt('p5.recv.take')} onPress={onReceive} />}
        {st === 'done' && (canReceive || canPack) && <DeedButton {...deed} deed="takeBack" />}
        {st === 'way' && canPack && !canReceive && <DeedButton {...deed} deed="unsend" />}
        {st !== 'done' && !isOnSite && boot.can_buy && (
          <Button title={wt('p5.ship.truck_req')} onPress={() => requestTruck(pid, pack)} />
        )}
        {canPack && <DeedButton {...deed} deed={st === 'prep' ? 'remove' : 'cancel'} kind="ghost" />}
      </Row>
      {!!hint && <TrText style={WT.note}>{wt(hint)}</TrText>}
      {!isOnSite && (
        <Row>
          <TrText style={WT.text}>{wt('p5.ship.lade')}</TrText>
          {(['tr', 'de', 'en'] as const).map(lang => (
            <Button
              key={lang}
              title={lang.toUpperCase()}
              a11y={`${pack.no}: ${wt('p5.ship.lade')} ${lang.toUpperCase()}`}
              onPress={() => openShippingDocument(pid, id, lang)}
            />
          ))}
        </Row>
      )}
    </View>
  );
}

function hintOf({ st }: ShippingPackage, { pack, recv }: BoardHost['data']['can']): string {
  if (st === 'way') return recv ? 'p5.ship.take_hint' : 'p5.ship.way_hint';
  if (st === 'done') return '';
  return recv ? 'p5.ship.take_nosend' : pack ? '' : 'p5.ship.prep_hint';
}

/** Opens a purchase request that says what the truck is for. */
function requestTruck(pid: number, { no, kg, eta }: ShippingPackage) {
  const title = wt('p5.ship.truck_title', { no, kg: shippingWeight(kg) });
  return openHref(`/purchasing.php?pid=${pid}&new=1&title=${encodeURIComponent(title)}&need=${eta ?? ''}&dest=site`);
}

const styles = StyleSheet.create({ deeds: { gap: 12 } });
