import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { amountParse } from '@/core/numbers';
import { t } from '@/core/texts';
import { money } from '@/core/written';
import { TrText } from '@/ui/TrText';
import { TextField } from './TextField';
import { W, WT } from './tables';

type Props = ComponentProps<typeof TextField> & {
  /** As it was typed, or a stored amount written by `amountText`. */
  value: string;
  /** The rule by which the form reads it, also when it sends it. */
  read?: (text: string) => number | null;
  currency?: string | null;
};

/** An amount of money, and below it how it is understood. */
export function MoneyField({ read = amountParse, currency, style, ...field }: Props) {
  const amount = read(field.value);
  const isWrong = Number.isNaN(amount);
  return (
    <View style={[{ gap: 4 }, style]}>
      <TextField placeholder="0" keyboardType="decimal-pad" {...field} />
      {amount !== null && (
        <TrText aria-live="polite" style={[WT.cap, isWrong && { color: W.red }]}>
          {isWrong ? t('Okunamadı. Örnek: 1250,50') : `= ${money(amount, 'price', currency)}`}
        </TrText>
      )}
    </View>
  );
}
