import { wt } from '@/core/server/webDict';
import { TextField } from '@/shell/kit/TextField';

type Props = { value: string; onChangeText: (notes: string) => void; placeholder?: string; editable?: boolean };

export const NotesField = (props: Props) => (
  <TextField multiline label={wt('kp.notes')} hint={wt('kp.notes_hint')} maxLength={4000} {...props} />
);
