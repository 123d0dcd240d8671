import type { ComponentProps } from 'react';
import { moneyParse } from '@/core/numbers';
import { MoneyField } from '@/kit/MoneyField';
import type { PnlModel } from './model';
import { currencyOf } from './words';

type Props = Omit<ComponentProps<typeof MoneyField>, 'read' | 'currency'> & { model: PnlModel };

/** An amount in the project's currency. It may hold words, as in "2,4 mn", which the keys for figures lack. */
export const AmountField = ({ model, ...field }: Props) => (
  <MoneyField keyboardType="default" read={moneyParse} currency={currencyOf(model)} {...field} />
);
