import type { ReactNode } from 'react';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { TrText } from '@/ui/TrText';
import { Sheet } from './Sheet';
import { TextField } from './TextField';
import { WT } from './tables';

type Props = {
  /** Names the deed and its record: "purchase reject 12". */
  of: string;
  title: string;
  sub?: string;
  question?: string;
  label?: string;
  placeholder?: string;
  /** On the button that sends it. */
  button: string;
  isDanger?: boolean;
  /** It may also be done without a reason. */
  isOptional?: boolean;
  /** How many characters the server takes. */
  most?: number;
  /** Undefined when nothing was sent, as in `save` of `useDraft`: then the sheet stays open. */
  onSend: (reason: string) => Promise<object | null | undefined>;
  onClose: () => void;
  /** Above the field. */
  children?: ReactNode;
};

/** Asks why, before something is rejected, cancelled or taken back. What is typed stays until it was sent. */
export function ReasonSheet(props: Props) {
  const { of, title, sub, question, label = t('Neden'), placeholder, button, isDanger, isOptional, most = 500 } = props;
  const { onSend, onClose, children } = props;
  const { values, edit, save, leave } = useDraft(`reason ${of}`, { reason: '' });

  async function send() {
    const reason = values.reason.trim();
    if (!reason && !isOptional) throw new Error(t('Nedenini yazın.'));
    if ((await save(() => onSend(reason))) !== undefined) onClose();
  }

  return (
    <Sheet
      visible
      title={title}
      sub={sub}
      onClose={() => leave(onClose)}
      actions={[{ label: button, onPress: send, ...(isDanger ? { kind: 'danger' } : { primary: true }) }]}
    >
      {!!question && <TrText style={WT.body}>{question}</TrText>}
      {children}
      <TextField
        multiline
        label={label}
        placeholder={placeholder}
        maxLength={most}
        value={values.reason}
        onChangeText={reason => edit({ reason })}
      />
    </Sheet>
  );
}
