import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { CloseOutData } from './records';

/** What the user wants to do with the project as it is `shown` to him; `action` is the server's name for it. */
export type Question = { action: 'complete' | 'reopen' | 'delete'; shown: CloseOutData };

type Props = {
  question: Question;
  /** A condition for completing isn't met. */
  isMissing: boolean;
  onConfirm: () => Promise<void>;
  onClose: () => void;
};

export function ConfirmSheet({ question: { action }, isMissing, onConfirm, onClose }: Props) {
  const [title, text, label] = {
    complete: [wt('kp.confirm_t'), wt(isMissing ? 'kp.confirm_miss' : 'kp.confirm_b'), wt('kp.finish')],
    reopen: [wt('kp.reopen'), wt('kp.reopen_q'), wt('kp.reopen')],
    delete: [wt('kp.del_btn'), wt('kp.del_q'), wt('kp.del_btn')],
  }[action];
  const look = action === 'delete' ? ({ kind: 'danger' } as const) : { primary: true };
  return (
    <Sheet visible title={title} onClose={onClose} actions={[{ label: label ?? '', onPress: onConfirm, ...look }]}>
      <TrText style={WT.body}>{text}</TrText>
    </Sheet>
  );
}
