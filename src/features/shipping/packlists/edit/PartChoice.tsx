import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { dotted, t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { CheckBox } from '@/kit/Check';
import { CONTROL, W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PickPart } from './picking';

type Props = { part: PickPart; shop: number; isChosen: boolean; onPress: (key: string) => void };

/** A part that can be chosen, with how far it is. */
export const PartChoice = memo(function PartChoice({ part, shop, isChosen, onPress }: Props) {
  const { unit, isPacked } = part;
  const { key, kind, label, descr, n, type_name, stage, kg } = unit;
  return (
    <Pressable
      role="checkbox"
      aria-checked={isChosen}
      onPress={() => onPress(key)}
      style={({ pressed }) => [styles.row, isChosen && styles.chosen, pressed && styles.pressed]}
    >
      <CheckBox isOn={isChosen} style={styles.box} />
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>
          {[label, descr].filter(Boolean).join(' — ')}
          {kind === 'group' && <TrText style={WT.note}>{` · ${t('{n} poz', { n })}`}</TrText>}
        </TrText>
        <TrText style={WT.cap}>
          {dotted(
            type_name,
            stage && t('Aşama {s}', { s: stage }),
            t('atölye {p}', { p: percentText(shop) }),
            isPacked && t('pakette'),
          )}
        </TrText>
      </View>
      <TrText style={WT.text}>{`${numberText(kg)} kg`}</TrText>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: CONTROL,
    flexDirection: 'row',
    gap: 10,
    paddingHorizontal: 8,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  chosen: { backgroundColor: W.sel },
  pressed: { backgroundColor: W.press },
  box: { marginTop: 2.5 },
  texts: { flex: 1, gap: 2 },
});
