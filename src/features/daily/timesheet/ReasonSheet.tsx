import { useState } from 'react';
import { useLeaveGuard } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';

const LONGEST_REASON = 300;

/** Asks why an approved day is changed; the answer is empty when the user would rather not. */
export function ReasonSheet({ onAnswer }: { onAnswer: (reason: string) => void }) {
  const [text, setText] = useState('');
  const reason = text.trim();
  const leave = useLeaveGuard(reason !== '');
  return (
    <Sheet
      visible
      title={wt('hg.pj_reason_t')}
      onClose={() => leave(() => onAnswer(''))}
      actions={[{ label: wt('common.save'), primary: true, disabled: !reason, onPress: () => onAnswer(reason) }]}
    >
      <TrText style={WT.body}>{wt('hg.pj_reason_q')}</TrText>
      <TextField
        accessibilityLabel={wt('hg.pj_reason_t')}
        value={text}
        onChangeText={setText}
        multiline
        maxLength={LONGEST_REASON}
      />
    </Sheet>
  );
}
