import type { ReactNode } from 'react';
import { dotted } from '@/core/texts';
import { Sheet } from '@/kit/Sheet';
import { NewSupplierSheet } from './NewSupplierSheet';
import { PresentState } from './PresentState';
import type { ShownPurchase, useDecision } from './useDecision';

type Props = ShownPurchase & {
  title: string;
  /** On its button. */
  label: string;
  /** It can't be sent any more, and the user has seen why. */
  isOver?: boolean;
  decision: ReturnType<typeof useDecision>;
  onSend: () => unknown;
  children: ReactNode;
};

/** A form in which something is decided about a request, and what the server asks back. */
export function DecisionSheet({ record, boot, title, label, isOver, decision, onSend, children }: Props) {
  const { asked, closeQuestion, hasChanged, isBusy, decide, close } = decision;
  return (
    <>
      <Sheet
        visible
        title={title}
        sub={dotted(record.row.no, record.row.title)}
        onClose={close}
        actions={[{ label, primary: true, disabled: isOver, onPress: onSend }]}
      >
        {children}
        {hasChanged && <PresentState row={record.row} boot={boot} />}
      </Sheet>
      {asked && (
        <NewSupplierSheet
          question={asked.question}
          isBusy={isBusy}
          onAnswer={answer => decide(asked.decision, answer)}
          onClose={closeQuestion}
        />
      )}
    </>
  );
}
