import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import type { Position } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import type { PackForm } from './form';
import type { restFinder } from './rest';

type Props = {
  position: Position;
  /** Missing while nothing was typed. */
  text?: string;
  /** NaN while the text is no number. */
  qty: number;
  restOf: ReturnType<typeof restFinder>;
  onType: (change: PackForm['typed']) => void;
};

/** The pieces of a position in a list; red when there are more than are left. */
export const PackItem = memo(function PackItem({ position, text, qty, restOf, onType }: Props) {
  const { pos_no, profile, length_mm, weight_unit_kg } = position;
  const id = String(position.id);
  const { needed, rest } = restOf(position);
  const isWrong = !(qty <= rest + 1e-9);
  const facts = dotted(
    `${t('Toplam / kalan')} ${numberText(needed)} / ${numberText(rest)}`,
    `${t('Boy')} ${toNumber(length_mm) ? numberText(length_mm) : '—'}`,
    `${numberText(toNumber(qty) * toNumber(weight_unit_kg), 2)} kg`,
  );
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <TrText numberOfLines={1} style={WT.bodyB}>
          {dotted(pos_no, profile) || '—'}
        </TrText>
        <TrText style={[WT.cap, isWrong && styles.red]}>{facts}</TrText>
      </View>
      <TextField
        accessibilityLabel={t('Adet {no}', { no: pos_no })}
        keyboardType="decimal-pad"
        selectTextOnFocus
        value={text ?? amountText(qty)}
        onChangeText={typed => onType({ [id]: typed })}
        style={styles.quantity}
        inputStyle={[styles.number, isWrong && styles.red]}
      />
      <Button kind="ghost" icon="x" a11y={t('Çıkar')} onPress={() => onType({ [id]: null })} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  texts: { flex: 1, gap: 2, paddingRight: 4 },
  quantity: { width: 76 },
  number: { textAlign: 'right' },
  red: { color: W.red },
});
