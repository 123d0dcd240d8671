import type { ReactNode } from 'react';
import { dotted } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import type { PurchaseStatus } from '../records';
import type { ShownPurchase } from './changeAsSeen';
import { NewSupplierSheet } from './NewSupplierSheet';
import { PresentState } from './PresentState';
import type { useDecisionForm } from './useDecisionForm';

type Props = ShownPurchase & {
  title: string;
  /** On its button. */
  label: string;
  /** It can't be sent any more. */
  isOver?: boolean;
  decision: ReturnType<typeof useDecisionForm>;
  onSend: () => unknown;
  children: ReactNode;
};

const ENDED: PurchaseStatus[] = ['recv', 'rej', 'can'];

/** A form in which something is decided about a request, and what the server asks back. */
export function DecisionSheet({ record, boot, title, label, decision, onSend, children, ...props }: Props) {
  const { asked, answer, hasChanged, close } = decision;
  const { isOver = ENDED.includes(record.row.st) } = props;
  return (
    <>
      <Sheet
        visible
        title={title}
        sub={dotted(record.row.no, record.row.title)}
        onClose={close}
        actions={[{ label, primary: true, disabled: hasChanged && isOver, onPress: onSend }]}
      >
        {children}
        {hasChanged && <PresentState row={record.row} boot={boot} />}
      </Sheet>
      {asked && <NewSupplierSheet question={asked.question} onAnswer={answer} />}
    </>
  );
}
