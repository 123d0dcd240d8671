import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot } from '../records';
import type { PurchaseGroup } from '../rules/groups';
import type { TabKey } from '../rules/tabs';
import { Caption } from './Caption';
import type { Line, Unfolded } from './lines';
import { type CardDeeds, PurchaseCard } from './PurchaseCard';

type Props = CardDeeds & {
  line: Line;
  boot: PurchaseBoot;
  tab?: TabKey;
  isSelected: boolean;
  onSelect?: () => void;
  onUnfold: (group: string, change: Unfolded) => void;
};

export function ListLine({ line, onUnfold, tab, ...card }: Props) {
  switch (line.is) {
    case 'heading':
      return (
        <Heading group={line.group} isOpen={line.isOpen} onPress={() => onUnfold(line.key, { isOpen: !line.isOpen })} />
      );
    case 'none':
      return <TrText style={[WT.note, styles.line]}>{wt('p5.buy.p.none')}</TrText>;
    case 'more':
      return (
        <Row style={styles.line}>
          <Button
            title={wt(line.what === 'isWhole' ? 'p5.show_all' : 'p5.buy.p.closed', { n: line.count })}
            onPress={() => onUnfold(line.group, { [line.what]: true })}
          />
        </Row>
      );
    default:
      return tab ? <PurchaseCard {...card} row={line.row} tab={tab} hasTrack={line.is === 'card'} /> : <View />;
  }
}

type HeadingProps = { group: PurchaseGroup; isOpen: boolean; onPress: () => void };

function Heading({ group: { label, rows, project }, isOpen, onPress }: HeadingProps) {
  if (!project) {
    return (
      <TrText role="heading" style={[WT.h3, styles.heading]}>
        {dotted(label, `${rows.length}`)}
      </TrText>
    );
  }
  const { quotes, approved, late } = project;
  return (
    <Pressable role="button" aria-expanded={isOpen} onPress={onPress} style={styles.project}>
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{dotted(label, wt('p5.buy.p.open', { n: rows.length }))}</TrText>
        <Row>
          <Caption isBad>{quotes > 0 && wt('p5.buy.p.quote', { n: quotes })}</Caption>
          <Caption>{approved > 0 && wt('p5.buy.p.appr', { n: approved })}</Caption>
          <Caption isBad>{late > 0 && wt('p5.buy.p.late', { n: late })}</Caption>
        </Row>
      </View>
      <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={18} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { marginBottom: 10 },
  heading: { marginTop: 4, marginBottom: 6 },
  project: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, marginBottom: 8 },
  texts: { flex: 1, gap: 2 },
});
