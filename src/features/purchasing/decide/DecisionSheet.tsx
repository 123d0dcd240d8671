import type { ReactNode } from 'react';
import { dotted } from '@/core/texts';
import { Sheet } from '@/shell/kit/Sheet';
import type { PurchaseAction } from '../records';
import { NewSupplierSheet } from './NewSupplierSheet';
import { PresentState } from './PresentState';
import type { DecisionProps, useDecision } from './useDecision';

type Props = Pick<DecisionProps, 'record' | 'boot'> & {
  title: string;
  /** On its button. */
  label: string;
  /** The right it needs, which may be gone by now. */
  right: PurchaseAction;
  decision: ReturnType<typeof useDecision>;
  onSend: () => unknown;
  children: ReactNode;
};

/** A form in which something is decided about a request, and what the server asks back. */
export function DecisionSheet({ record, boot, title, label, right, decision, onSend, children }: Props) {
  const { asked, closeQuestion, hasChanged, isBusy, decide, close } = decision;
  return (
    <>
      <Sheet
        visible
        title={title}
        sub={dotted(record.row.no, record.row.title)}
        onClose={close}
        actions={[{ label, primary: true, disabled: !record.can?.[right], onPress: onSend }]}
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
