import { CorrectionSheet } from '../decide/CorrectionSheet';
import { GroupQuoteSheet } from '../decide/GroupQuoteSheet';
import { OrderSheet } from '../decide/OrderSheet';
import { QuoteSheet } from '../decide/QuoteSheet';
import type { DecisionProps } from '../decide/useDecisionForm';
import type { PurchaseQuote } from '../records';
import type { ActionKey } from './Actions';
import { EndSheet } from './EndSheet';
import { RentalSheet } from './RentalSheet';

export type OpenedSheet = {
  is: Exclude<ActionKey, 'send' | 'recall' | 'unpick' | 'recv' | 'withdraw' | 'del'>;
  /** The quote that gets another price. */
  revised?: PurchaseQuote;
};

type Props = DecisionProps & { sheet: OpenedSheet };

/** The form for what can't be decided with a press. */
export function Sheets({ sheet: { is, revised }, ...props }: Props) {
  switch (is) {
    case 'quote':
      return <QuoteSheet chosen={revised} {...props} />;
    case 'multi':
      return <GroupQuoteSheet {...props} />;
    case 'order':
      return <OrderSheet {...props} />;
    case 'edit':
      return <CorrectionSheet {...props} />;
    case 'short':
    case 'reject':
      return <EndSheet end={is} {...props} />;
    default:
      return <RentalSheet {...props} />;
  }
}
