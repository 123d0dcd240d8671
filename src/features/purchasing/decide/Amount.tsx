import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { amountParse } from '@/core/numbers';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { amountNote } from '../rules/amounts';

type Props = ComponentProps<typeof TextField> & { value: string };

/** An amount of money, and below it how it is understood. */
export const Amount = ({ style, ...field }: Props) => (
  <View style={[{ gap: 4 }, style]}>
    <TextField placeholder="0" keyboardType="decimal-pad" {...field} />
    {!!field.value.trim() && (
      <TrText style={[WT.cap, Number.isNaN(amountParse(field.value)) && { color: W.red }]}>
        {amountNote(field.value)}
      </TrText>
    )}
  </View>
);
