import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import type { WorkUnit } from '@/steel/workRecords';
import { TrText } from '@/ui/TrText';
import type { Place, WorkBanner } from '../units/banner';
import { workShipKey } from '../units/model';
import { workPercent } from '../units/prefs';
import type { CardActions, Setting } from './setting';

const PLACES: Place[] = ['shop', 'ready', 'plan', 'pk', 'yolda', 'miss', 'site'];

type Props = { banner: WorkBanner; setting: Setting; unit: WorkUnit; piece?: number; actions: CardActions };

/** Where a part or a piece is, in place of its steps. */
export function WorkStatus({ banner, setting, unit, piece = 0, actions }: Props) {
  const { title, places, one } = banner;
  const { area, can } = setting;
  const isShop = area === 'shop';
  const lines = PLACES.flatMap(place => {
    const there = places.get(place);
    const text = there && placeText(place, banner);
    return text ? [one ? text : `${wt('hg.n_units', { n: there.n })} ${text}`] : [];
  });
  return (
    <View style={styles.box}>
      <TrText style={WT.bodyB}>{wt(title)}</TrText>
      <TrText style={WT.note}>{dotted(...lines)}</TrText>
      <Row>
        {isShop && can.ship && places.has('ready') && (
          <Button
            title={wt('hg.ship_plan')}
            onPress={() => actions.onForm({ name: 'ship', keys: [workShipKey(unit.key)], piece })}
          />
        )}
        {isShop && can.ship && places.has('plan') && (
          <Button title={wt('hg.ship_unplan')} onPress={() => actions.onUnplan(unit, piece)} />
        )}
        {!isShop && can.receive && (places.has('yolda') || places.has('miss')) && (
          <Button title={wt('hg.receive')} onPress={actions.onReceive} />
        )}
        {isShop && !piece && can.write && <Button title={wt('hg.reopen')} onPress={() => actions.onReopen(unit)} />}
      </Row>
    </View>
  );
}

function placeText(place: Place, { places, progress, now }: WorkBanner): string {
  const { no, date } = places.get(place)?.example ?? {};
  if (place === 'shop') {
    return dotted(wt('hg.in_shop', { p: workPercent(progress) }), now && wt('hg.now', { s: now }));
  }
  return wt(`hg.st_${place}`, { no: no ?? '', d: fmtD(date) || '—' });
}

const styles = StyleSheet.create({
  box: {
    gap: 6,
    padding: 12,
    borderLeftWidth: 4,
    borderLeftColor: W.okLn,
    borderRadius: W.r.ctl,
    backgroundColor: W.quiet,
  },
});
