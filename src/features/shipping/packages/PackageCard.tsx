import { StyleSheet, View } from 'react-native';
import { tonnesText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import type { BoardHost } from '../board/host';
import { shippingNumber, shippingPackStatus, shippingWeight } from '../model/formats';
import { openShippingDocument } from '../model/loadingList';
import type { ShippingPackage, ShippingUnit } from '../records';
import { DeedButton } from './DeedButton';
import { PackageDeeds } from './PackageDeeds';
import { PackageParts } from './PackageParts';
import { arrivalText } from './texts';

type Props = {
  host: BoardHost;
  pack: ShippingPackage;
  /** Seen as the one who receives. */
  isOnSite: boolean;
  isOpen: boolean;
  /** Its deeds come into view. */
  isSought: boolean;
  onToggle: () => void;
  onReceive: () => void;
  onMissing: (unit: ShippingUnit) => void;
};

/** One shipment; while it is packed, all of it shows to whoever packs it. */
export function PackageCard({ host, pack, isOnSite, isOpen, isSought, onToggle, onReceive, onMissing }: Props) {
  const { pid, data: boot } = host;
  const { id, no, plan_no, st, short, lade } = pack;
  const canFold = st !== 'prep' || isOnSite;
  const isWhole = isOpen || !canFold;
  const toggle = wt(isOpen ? 'shp.pk_close' : 'shp.pk_open');
  return (
    <Panel
      title={no}
      lead={dotted(plan_no && wt('shp.pk_plan', { no: plan_no }), arrivalText(pack))}
      extra={<Tag text={wt(shippingPackStatus(pack))} tone={short ? 'late' : undefined} />}
      style={st === 'way' && styles.onItsWay}
      bodyStyle={styles.body}
    >
      <Figures pack={pack} />
      {canFold && (
        <Row>
          {!isOpen && st === 'way' && boot.can.recv && <Button title={wt('p5.recv.take')} onPress={onReceive} />}
          {!!lade && <PdfButton a11y={`PDF ${no}`} onPress={() => openShippingDocument(pid, id, lang())} />}
          <Button aria-expanded={isOpen} a11y={dotted(no, toggle)} onPress={onToggle} />
          {!isOpen && st === 'way' && host.canPack && <DeedButton {...{ host, pack }} deed="cancel" kind="ghost" />}
        </Row>
      )}
      {isWhole && (
        <>
          <TrText style={WT.bodyB}>{dotted(shippingWeight(pack.kg), wt('p5.recv.total'))}</TrText>
          <Heaviest pack={pack} isOnSite={isOnSite} />
          <PackageParts {...{ host, pack, onMissing }} />
          <PackageDeeds {...{ host, pack, isOnSite, isSought, onReceive }} />
        </>
      )}
    </Panel>
  );
}

function Figures({ pack: { parts, kg, pcs } }: { pack: ShippingPackage }) {
  const figures = [
    ['shp.pk_k_parts', shippingNumber(parts)],
    ['shp.pk_k_t', tonnesText(kg)],
    ['shp.pk_k_pcs', shippingNumber(pcs)],
  ] as const;
  return (
    <View style={styles.figures}>
      {figures.map(([caption, value]) => (
        <View key={caption} style={styles.figure}>
          <TrText style={styles.value}>{value}</TrText>
          <TrText style={WT.note}>{wt(caption)}</TrText>
        </View>
      ))}
    </View>
  );
}

/** The crane is chosen for it. */
function Heaviest({ pack: { max, st }, isOnSite }: Pick<Props, 'pack' | 'isOnSite'>) {
  if (!max) return null;
  const text = `${wt('p5.ship.heaviest')}: ${dotted(max.label, shippingWeight(max.kg))}`;
  return <TrText style={WT.text}>{isOnSite && st !== 'done' ? `${text} — ${wt('p5.ship.lift')}` : text}</TrText>;
}

const styles = StyleSheet.create({
  onItsWay: { borderColor: W.acc },
  body: { gap: 12 },
  figures: { flexDirection: 'row', gap: 12 },
  figure: { flex: 1 },
  value: face(F.cb, 22, 25, W.ink, true),
});
