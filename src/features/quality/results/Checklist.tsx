import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { type Answer, itemText, type WorkItem } from '../model/items';
import { Seg3 } from './Seg3';

type Props = {
  items: readonly WorkItem[];
  /** How far it is. */
  sub?: string;
  onAllOk: () => void;
  onAnswer: (place: number, answer: Answer) => void;
  /** Items may also not apply. */
  na?: boolean;
  /** What else there is to say of an item. */
  more: (item: WorkItem, place: number) => ReactNode;
};

/** The items of an inspection, each with its answer beside it. */
export const Checklist = ({ items, sub, onAllOk, onAnswer, na, more }: Props) => (
  <View>
    <View style={styles.head}>
      <View style={styles.text}>
        <TrText accessibilityRole="header" style={WT.h3}>
          {wt('in.checklist')}
        </TrText>
        {!!sub && <TrText style={WT.note}>{sub}</TrText>}
      </View>
      <Button sm icon="check" title={wt('in.qx_allok')} onPress={onAllOk} />
    </View>
    {items.map((item, i) => (
      <View key={i} style={styles.item}>
        <View style={styles.line}>
          <TrText style={[WT.body, styles.text]}>{itemText(item)}</TrText>
          <Seg3 item={item} na={na} onAnswer={answer => onAnswer(i, answer)} />
        </View>
        {more(item, i)}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 8 },
  text: { flex: 1 },
  item: { gap: 8, paddingVertical: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
});
