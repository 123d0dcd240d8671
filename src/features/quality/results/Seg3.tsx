import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { CONTROL, W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { type Answer, answerOf, itemText } from '../model/items';
import type { InspectionItem } from '../records';

const ICONS = { ok: 'check', nok: 'x' } as const;

type Props = {
  item: InspectionItem;
  onAnswer: (answer: Answer) => void;
  /** It may also not apply. */
  na?: boolean;
};

/** The answer to an item, small enough to stand beside its text. */
export function Seg3({ item, onAnswer, na }: Props) {
  const given = answerOf(item);
  const answers: Answer[] = na ? ['ok', 'nok', 'na'] : ['ok', 'nok'];
  return (
    <View style={styles.row}>
      {answers.map((answer, i) => {
        const isSelected = answer === given;
        const tone = answer === 'nok' ? { ground: W.red, text: W.onTone } : { ground: W.ind, text: W.onInd };
        const color = isSelected ? tone.text : W.mut;
        return (
          <Pressable
            key={answer}
            role="button"
            aria-label={wt(`in.${answer}`)}
            accessibilityHint={itemText(item)}
            aria-selected={isSelected}
            onPress={() => onAnswer(answer)}
            style={({ pressed }) => [
              styles.answer,
              i > 0 && styles.line,
              pressed && styles.pressed,
              isSelected && { backgroundColor: tone.ground },
            ]}
          >
            {answer === 'na' ? (
              <TrText style={[WT.cond, { color }]}>{wt('in.na')}</TrText>
            ) : (
              <WIcon name={ICONS[answer]} color={color} />
            )}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: W.fld,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  answer: { minWidth: 56, minHeight: CONTROL, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8 },
  line: { borderLeftWidth: 1, borderColor: W.ln },
  pressed: { backgroundColor: W.press },
});
