import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { PurchaseRow } from '../records';
import { yearsAround } from '../rules/days';
import { etaWarning } from '../rules/order';

type Props = ComponentProps<typeof DateField> & { row: PurchaseRow; today: string; value: string };

/** When an order is to arrive, and whether that is too late. */
export function EtaField({ row, today, ...field }: Props) {
  const warning = etaWarning(row, field.value, today);
  return (
    <View style={{ gap: 4 }}>
      <DateField {...yearsAround(today)} {...field} />
      {!!warning && <TrText style={[WT.note, { color: W.red }]}>{warning}</TrText>}
    </View>
  );
}
