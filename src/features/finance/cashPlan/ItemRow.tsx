import { Pressable, StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { dotted } from '@/core/texts';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { BudgetItem, ItemState, Priority } from './records';
import { categoryText, dayText, euros, isQuote, numberOf, priorityOf, priorityText, stateOf, stateText } from './rules';

/** Only what is urgent is said. */
const PRIORITY_TONES: Partial<Record<Priority, string>> = { critical: 'bad', high: 'soon' };
const STATE_TONES: Partial<Record<ItemState, string>> = { quote: 'prog', ordered: 'soon', paid: 'done' };

type Props = { item: BudgetItem; short?: boolean; onPress: () => void };

export function ItemRow({ item, short, onPress }: Props) {
  const { title, supplier, note, amount, category, due_date } = item;
  const [priority, state] = [priorityOf(item), stateOf(item)];
  const due = dayText(due_date);
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      <View style={styles.head}>
        <TrText style={[WT.body, styles.title]}>
          <TrText style={WT.id}>{numberOf(item)}</TrText> {title}
        </TrText>
        <TrText style={WT.bodyB}>{`${isQuote(item) ? '~\u00a0' : ''}${euros(toNumber(amount))}`}</TrText>
      </View>
      {short ? (
        <TrText style={WT.note}>{due}</TrText>
      ) : (
        <>
          {!!(supplier || note) && <TrText style={WT.note}>{dotted(supplier, note)}</TrText>}
          <Row>
            {PRIORITY_TONES[priority] && <Tag tone={PRIORITY_TONES[priority]} text={priorityText(priority)} />}
            <Tag tone="mut" text={categoryText(category)} />
            {state !== 'open' && <Tag tone={STATE_TONES[state]} text={stateText(state)} />}
            <TrText style={WT.note}>{due}</TrText>
          </Row>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { gap: 4, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  pressed: { backgroundColor: W.press },
  // A large amount takes the next line where letters are large.
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', columnGap: 10 },
  title: { flexGrow: 1, flexShrink: 1, flexBasis: 150 },
});
