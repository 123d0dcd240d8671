import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { type EntryForm, typedText, typedWeight, usualWeight, weigh } from './form';
import type { DismantlingRow } from './records';
import { perMetre } from './rules';

type Props = { form: EntryForm; row?: DismantlingRow; onChange: (kg: string | null) => void };

/** The weight of a piece: it follows from profile, length and count until somebody types another one. */
export function WeightField({ form, row, onChange }: Props) {
  // While he is typing, "12," is no slip, and an empty field stays empty.
  const [typing, setTyping] = useState<string | null>(null);
  const usual = usualWeight(form, row);
  const { size, length, count, kg } = weigh(form);
  const isOther = kg !== null && form.kg !== null;

  function type(text: string) {
    setTyping(text);
    onChange(typedWeight(text, usual));
  }

  function follow() {
    setTyping(null);
    onChange(null);
  }

  function hintText() {
    if (isOther) return wt('dm.kg_man', { kg: shortNumber(kg) });
    if (kg === null) return size && wt('dm.calc_nolen');
    return wt('dm.calc', { kgm: perMetre(size?.kg), m: shortNumber(length / 1000, 3), q: count, kg: shortNumber(kg) });
  }

  const hint = hintText();
  return (
    <>
      <TextField
        label={wt('dm.f_kg')}
        keyboardType="decimal-pad"
        maxLength={10}
        value={typing ?? form.kg ?? typedText(usual)}
        onChangeText={type}
        onBlur={() => setTyping(null)}
      />
      {!!hint && <TrText style={[WT.note, isOther && styles.other]}>{hint}</TrText>}
      {isOther && <Button icon="undo" title={wt('dm.kg_reset')} onPress={follow} />}
    </>
  );
}

const styles = StyleSheet.create({ other: { fontFamily: F.sb, color: W.red } });
