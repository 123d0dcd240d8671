import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { TrText } from '@/ui/TrText';
import { shippingQuantity } from '../model/formats';
import { chosenProducts, shippingNextNo, shippingPackageBody, shippingPackageError } from '../model/packages';
import { shippingDefaultEta } from '../model/plans';
import type { ShippingBoot, ShippingPlan } from '../records';
import type { BoardHost } from './host';
import { forgetPacked } from './packing';

/** What a package is made from. */
const sourcesOf = ({ plans, loose, std_stock, packs }: ShippingBoot) => [
  plans,
  loose,
  std_stock,
  packs.map(({ id }) => id),
];

/** Makes a package of what is ticked: on one truck, or without a plan on all. */
export function PackPanel({ host, plan }: { host: BoardHost; plan?: ShippingPlan }) {
  const { data: boot, packing, etas, setEta, send, tellMade } = host;
  const id = plan?.id ?? 0;
  const eta = etas[id] ?? shippingDefaultEta(boot, plan);

  async function create() {
    const draft = { choices: packing.read(), eta, plan: id };
    const fault = shippingPackageError(boot, draft);
    if (fault) throw new Error(wt(...fault));
    const isAsSeen = (now: ShippingBoot) => !!now.can.pack && isSame(sourcesOf(now), sourcesOf(boot));
    const now = await send('create', shippingPackageBody(boot, draft), isAsSeen);
    if (!now) return;
    forgetPacked(packing, id);
    const made = now.packs.find(({ id }) => !boot.packs.some(known => known.id === id));
    if (made) tellMade(made.id);
  }

  const readProducts = () =>
    chosenProducts(boot, packing.read())
      .map(({ product, n }) => `+ ${product.code}: ${shippingQuantity(product, n)}`)
      .join('\n');
  const products = useSyncExternalStore(packing.watch, readProducts, readProducts);

  return (
    <View style={styles.panel}>
      <DateField
        label={wt('p5.ship.eta_l')}
        min="2020-01-01"
        max={EVER.max}
        value={eta}
        onChange={day => setEta(id, day)}
      />
      {/* Their ticks stand far from here. */}
      {!!products && <TrText style={WT.text}>{products}</TrText>}
      <Button title={wt(plan ? 'shp.pk_from' : 'p5.ship.newpk', { no: shippingNextNo(boot) })} onPress={create} />
      <TrText style={WT.cap}>{wt(plan ? 'shp.pk_from_hint' : 'p5.ship.newpk_hint')}</TrText>
    </View>
  );
}

const styles = StyleSheet.create({ panel: { gap: 8 } });
