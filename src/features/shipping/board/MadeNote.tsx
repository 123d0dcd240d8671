import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ShippingPackage } from '../records';

type Props = { pack: ShippingPackage; onOpen: () => void };

/** Says that a package was made, and leads to it: what can be done with it stands far below the button. */
export const MadeNote = ({ pack, onOpen }: Props) => (
  <View style={styles.note}>
    <TrText aria-live="polite" style={[WT.text, styles.text]}>
      {wt('p5.ship.created')}
    </TrText>
    <Button title={wt('shp.pk_open')} a11y={dotted(pack.no, wt('shp.pk_open'))} onPress={onOpen} />
  </View>
);

const styles = StyleSheet.create({
  note: {
    position: 'absolute',
    top: 8,
    left: 12,
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 8,
    paddingLeft: 12,
    borderWidth: 1,
    borderColor: W.acc,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  text: { flex: 1 },
});
